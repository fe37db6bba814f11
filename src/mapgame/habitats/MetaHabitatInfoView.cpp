/*
 * Shows an animal, its habitat and the chain of levels that leads to it. Build() lays out empty
 * pictures and labels once, and Show() fills them for one chain and area, then has AddSlot() draw
 * a slot for each level. The stories come from a content file that is read once and kept.
 */
#include "mapgame/habitats/MetaHabitatInfoView.h"

#include "board/cells/Area.h"
#include "board/items/ResourceManager.h"
#include "engine/store/LaterContent.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"
#include "mapgame/animals/AnimalCategory.h"
#include "mapgame/landmarks/MetaLandmarkItem.h"
#include "mapgame/landmarks/MetaLandmarkItemHelper.h"

static constexpr float slotSize = 168;

void MetaHabitatInfoView::Build() {
	BuildPopup(940, 1230).With([this](Ui panel) {
		panel.Icon("rays").Size(620, 620).At(Anchor::Top, {0, 40})->tint = Color::Hex(0xcdf08f, 0.6f);
		habitatImage = panel.Icon("").Size(430, 430).At(Anchor::Top, {-110, 96});
		animalImage = panel.Icon("").Size(320, 320).At(Anchor::Top, {150, 236});
		rarityIconImage = panel.Icon("").Size(84, 84).At(Anchor::TopRight, {-64, 110});
		animalName = panel.Text("", TextRole::Heading).Size(840, 70).At(Anchor::Top, {0, 566});
		animalStory = panel.Text("", TextRole::Body).Size(820, 130).At(Anchor::Top, {0, 646});
		panel.Text("Merge its little ones, and it will move in here.", TextRole::Small).Do(Localized::Add).Size(800, 60).At(Anchor::Top, {0, 800});
		slots = &panel.Row(34).At(Anchor::Bottom, {0, -110})->Object();
	});
}

// By the name of the chain.
static std::string StoryOf(int itemId) {
	// Read at the first call only; later calls search the map in memory.
	static const auto stories = ContentFile("mapgame/stories.json").Read<std::map<std::string, std::string>>();
	// Stories are listed by chain name, while callers know the id. Adding " 0" names the chain's
	// first level, which FindItem() can turn into an id.
	for (const auto& [chain, story] : stories)
		if (const auto item = ResourceManager::Instance()->FindItem(chain + " 0"); item && item->id == itemId)
			return story;
	return "";
}
// The result is dropped. The call is there to fill the static map, so that opening the window
// needn't read the file.
static const LaterContent later{[] { StoryOf(-1); }};

void MetaHabitatInfoView::Show(int itemId, int top, const Area& area) {
	// The area is captured by reference and has to exist until this has run; id and level are
	// copied.
	Show([=, this, &area] {
		const ResourceManager& resources = *ResourceManager::Instance();
		titleText->SetText(Localized::Translate(area.areaName));
		// Null if no landmark is found for the area, so it is checked before its icon is asked
		// for.
		const MetaLandmarkItem* home = MetaLandmarkItemHelper::Instance()->Find(area.AreaId());
		habitatImage->SetPicture(home ? resources.GetIconRender(home->itemID, home->level) : "");
		rarityIconImage->SetPicture(AnimalCategoryHelper::Picture(AnimalCategoryHelper::GetCatagaryById(itemId)));
		animalImage->SetPicture(resources.GetIconRender(itemId, top));
		animalName->SetText(Localized::Translate(resources.GetItemName(itemId, top)));
		animalStory->SetText(Localized::Translate(StoryOf(itemId)));
		// The window is used again for other animals, whose slots would otherwise stay in the row.
		slots->DestroyChildren();
		// Top is included: with top at 3 there are four slots, for levels 0 to 3, and a chevron
		// after each of the first three.
		for (int level = 0; level <= top; ++level)
			AddSlot(itemId, level, level == top);
	});
}

void MetaHabitatInfoView::AddSlot(int itemId, int level, bool isLast) {
	// Decides the whole look of the slot: found levels are in colour with a check mark, others
	// gray, paler and under a question mark.
	const bool isFound = GameMode::Current().record->discovery.IsItemDiscovered(itemId, level);
	Ui(*slots).Panel(Look::Slot).Size(slotSize, slotSize).With([&](Ui slot) {
		Icon* picture = slot.Icon(ResourceManager::Instance()->GetIconRender(itemId, level)).Fill(14);
		picture->gray = isFound ? 0 : 1;
		picture->tint = Color{1, 1, 1, isFound ? 1 : 0.55f};
		if (isFound)
			slot.Icon("check").Size(62, 62).At(Anchor::BottomRight, {12, 12})->tint = Theme::good;
		else
			slot.Text("?", TextRole::Title).Size(slotSize, 110).At(Anchor::Center);
		// Moved out of the slot towards its neighbour, which the last one doesn't have.
		if (!isLast)
			slot.Icon("chevron").Size(28, 28).At(Anchor::Right, {31, 0})->tint = Theme::accent;
	});
}
