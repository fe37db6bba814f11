#include "mapgame/habitats/MetaHabitatInfoView.h"

#include "board/items/ResourceManager.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"

static constexpr float slotSize = 168;

void MetaHabitatInfoView::Build() {
	BuildPopup(940, 1120).With([this](Ui panel) {
		panel.Icon("rays").Size(620, 620).At(Anchor::Top, {0, 40})->tint = Color::Hex(0xcdf08f, 0.6f);
		animalImage = panel.Icon("").Size(420, 420).At(Anchor::Top, {0, 130});
		animalName = panel.Text("", TextRole::Heading).Size(840, 70).At(Anchor::Top, {0, 566});
		panel.Text("Merge its little ones, and it will move in here.", TextRole::Body).Do(Localized::Add).Size(800, 100).At(Anchor::Top, {0, 646});
		slots = &panel.Row(34).At(Anchor::Bottom, {0, -110})->Object();
	});
}

void MetaHabitatInfoView::Show(int itemId, const std::string& areaName) {
	Show([=, this] {
		const ResourceManager& resources = *ResourceManager::Instance();
		const int top = resources.GetItemMaxLevel(itemId);
		titleText->SetText(Localized::Translate(areaName));
		animalImage->SetPicture(resources.GetIconRender(itemId, top));
		animalName->SetText(Localized::Translate(resources.GetItemName(itemId, top)));
		slots->DestroyChildren();
		for (int level = 0; level <= top; ++level)
			AddSlot(itemId, level, level == top);
	});
}

void MetaHabitatInfoView::AddSlot(int itemId, int level, bool isLast) {
	const bool isFound = GameMode::Current().record->discovery.IsItemDiscovered(itemId, level);
	Ui(*slots).Panel(Look::Slot).Size(slotSize, slotSize).With([&](Ui slot) {
		Icon* picture = slot.Icon(ResourceManager::Instance()->GetIconRender(itemId, level)).Fill(14);
		picture->gray = isFound ? 0 : 1;
		picture->tint = Color{1, 1, 1, isFound ? 1 : 0.55f};
		if (isFound)
			slot.Icon("check").Size(62, 62).At(Anchor::BottomRight, {12, 12})->tint = Theme::good;
		else
			slot.Text("?", TextRole::Title).Size(slotSize, 110).At(Anchor::Center);
		if (!isLast)
			slot.Icon("chevron").Size(28, 28).At(Anchor::Right, {31, 0})->tint = Theme::accent;
	});
}
