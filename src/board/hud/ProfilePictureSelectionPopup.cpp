/*
 * Shows a grid of all the configured pictures and lets the player pick one. Build makes one button
 * for each entry of PictureConfigs, in the same order, so an index means the same in items, in the
 * list and in the stored choice. Locks and the tick are set by SetItems, on each showing and after
 * each choice.
 */
#include "board/hud/ProfilePictureSelectionPopup.h"

#include "board/hud/PlayerProfileManager.h"
#include "board/hud/PlayerProfileView.h"
#include "framework/GameplayUIManager.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"

static constexpr int columns = 3;
static constexpr float slotSize = 244;

void ProfilePictureSelectionPopup::Build() {
	BuildPopup(900, 1240, "Your Picture").With([this](Ui panel) {
		// Three slots of 244, two gaps of 20 and 10 to spare: 782.
		panel.List().Size(3 * slotSize + 2 * 20 + 10, 1060).At(Anchor::Top, {0, 120}).With([this](Ui rows) {
			rows.Grid(columns, 20).With([this](Ui grid) {
				for (const ProfilePictureConfig& config : PlayerProfileManager::PictureConfigs()) {
					// The size before the push is the position of this entry: 0 for the first, 1
					// for the second. The click handler captures it by value.
					const int index = int(items.size());
					Button* button = grid.Button("", ButtonRole::Ghost).Named("Picture").Size(slotSize, slotSize);
					button->onClick.Add(this, [this, index] { OnItemClick(index); });
					Ui inside(*button);
					items.push_back({inside.Icon(config.GetSprite()).Size(172, 172).At(Anchor::Center, {0, -6}),
									 inside.Icon("lock").Size(84, 84).At(Anchor::BottomRight, {-6, -14}),
									 inside.Icon("circle").Size(92, 92).At(Anchor::BottomRight, {0, -8}).Do([](Icon& disc) {
										 disc.tint = Theme::good;
										 Ui(disc).Icon("check").Size(66, 66);
									 })});
				}
			});
		});
	});
}

// Levels and discoveries may have changed since the last showing, so the locks are worked out
// anew.
void ProfilePictureSelectionPopup::OnShowStart() {
	PopupView::OnShowStart();
	SetItems();
}

void ProfilePictureSelectionPopup::SetItems() {
	for (size_t i = 0; i < items.size(); ++i) {
		const bool isLocked = PlayerProfileManager::PictureConfigs()[i].IsLocked();
		items[i].picture->tint = isLocked ? Color{0.5f, 0.5f, 0.5f} : Color{};
		items[i].lock->Object().SetActive(isLocked);
		items[i].tick->Object().SetActive(int(i) == PlayerProfileManager::CurrentIndex());
	}
}

void ProfilePictureSelectionPopup::OnItemClick(int index) {
	const ProfilePictureConfig& config = PlayerProfileManager::PictureConfigs()[size_t(index)];
	if (config.IsLocked()) {
		if (!config.item.empty())
			return ToastMessageView::Tell("Discover this Character To Unlock!");
		// Stored levels count from 0: an unlockLevel of 4 reads as "Reach Level 5".
		return ToastMessageView::Tell("Reach Level {0} To Unlock!", {std::to_string(config.unlockLevel + 1)});
	}
	GameplayUIManager::Instance()->GetView<PlayerProfileView>()->UpdatePlayerProfilePicture(index);
	// After the choice is stored, since the tick is placed by CurrentIndex.
	SetItems();
}
