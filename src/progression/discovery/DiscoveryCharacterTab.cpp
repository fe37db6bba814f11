/*
 * Puts the friends' cards in a grid below a panel that tells of the chosen one. The cards are made
 * at the first Show and brought up to date at each one, after which a friend is chosen for the
 * player. A press on a card comes back through onChoose to Select, which fills the panel and
 * enlarges the card. HasGift needs none of this and can be asked at any time.
 */
#include "progression/discovery/DiscoveryCharacterTab.h"

#include "engine/ui/Ui.h"
#include "framework/Constant.h"
#include "framework/SceneManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "production/characters/CharacterManager.h"
#include "progression/discovery/DiscoveryCharacterItem.h"
#include "progression/discovery/DiscoveryCharacterItemInfo.h"

static constexpr float chosenSize = 1.08f;

void DiscoveryCharacterTab::Build() {
	discoveryCharacterItemInfo =
			Ui(*this).Add<DiscoveryCharacterItemInfo>("Info").Do(DiscoveryCharacterItemInfo::Build).At(Anchor::Top);
	// The list starts 16 below the panel, at 516.
	scrollRect = Ui(*this).List(Axis::Vertical, 20).At(Anchor::Top, {0, DiscoveryCharacterItemInfo::height + 16});
	scrollRect->SetSize({DiscoveryCharacterItemInfo::width, 630});
	scrollRect->Rows().marginBefore = 16;
	Ui(*this)
			.Button("How it all began", ButtonRole::Secondary)
			.Do(Localized::Add)
			.Size(620, 130)
			.At(Anchor::Bottom, {0, -64})
			.OnClick(this, [] { OpenCutScene(); });
}

void DiscoveryCharacterTab::OpenCutScene() {
	// Leaving for the story would break off a running tutorial, so the player is told to finish it
	// first.
	if (TutorialProgress::IsTutorialRunning())
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	// Sent before the scenes are changed, while this one is still there to react.
	onStoryWanted();
	SceneManager::Instance()->UnloadAndLoadScene(BuildInSceneName::GAMEPLAY_SCENE, BuildInSceneName::CUT_SCENE_SCENE,
												 {}, true);
}

void DiscoveryCharacterTab::AddCharacters() {
	Stack* grid = Ui(scrollRect->Content()).Grid(4, 12);
	// Each card keeps a reference to its config, so the manager's list must stay in place while
	// the cards exist.
	for (const CharacterDiscoveryConfig& config : CharacterManager::Instance()->CharacterDiscoveryConfigs()) {
		DiscoveryCharacterItem* item =
				Ui(*grid).Add<DiscoveryCharacterItem>(config.sprite, config).Do(DiscoveryCharacterItem::Build);
		item->onChoose.Add(this, [this, item] { Select(*item); });
		characterItems.push_back(item);
	}
}

void DiscoveryCharacterTab::Show() {
	if (characterItems.empty())
		AddCharacters();
	SubView::Show();
	for (DiscoveryCharacterItem* item : characterItems)
		item->SetCharacterInfoUI();
	scrollRect->SetPosition(1);
	// Takes the test as a member function, so that both searches below share it. It gives the
	// first card that fits, or null.
	const auto find = [this](bool (DiscoveryCharacterItem::*fits)() const) {
		const auto found = std::find_if(characterItems.begin(), characterItems.end(),
										[=](const auto* item) { return (item->*fits)(); });
		return found == characterItems.end() ? nullptr : *found;
	};
	// A gift goes first, then the first friend not found yet, then simply the first card. With
	// friends 0 and 1 found and no gifts, friend 2 is chosen. Without cards nothing is, and the
	// panel stays as built.
	DiscoveryCharacterItem* chosen = find(&DiscoveryCharacterItem::HasGift);
	if (!chosen)
		chosen = find(&DiscoveryCharacterItem::IsCurrentCharacter);
	if (!chosen && !characterItems.empty())
		chosen = characterItems.front();
	if (chosen)
		Select(*chosen);
}

void DiscoveryCharacterTab::Select(DiscoveryCharacterItem& chosen) {
	discoveryCharacterItemInfo->SetItemInfo(chosen.Config());
	// Goes over all cards, so the one chosen before shrinks back to 1.
	for (DiscoveryCharacterItem* item : characterItems)
		ScaleTo(item->Object(), item == &chosen ? chosenSize : 1, 0.2f);
}

void DiscoveryCharacterTab::SetNotification() {
	// Badges only; the boxes and pictures wait for the next Show.
	for (DiscoveryCharacterItem* item : characterItems)
		item->SetNotificationIcon();
}

void DiscoveryCharacterTab::SetScrollValue() {
	discoveryCharacterItemInfo->SetScrollValue();
}

bool DiscoveryCharacterTab::HasGift() {
	// Asks the configs and not the cards, which don't exist before the tab is first shown.
	const auto& friends = CharacterManager::Instance()->CharacterDiscoveryConfigs();
	return std::any_of(friends.begin(), friends.end(), DiscoveryCharacterItem::HasFriendGift);
}
