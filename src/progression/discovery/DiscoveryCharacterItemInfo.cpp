/*
 * Shows one friend at a time. SetItemInfo fills in portrait, name and text, and makes the cards of
 * the friend's chain; ShowItems then lets either the text or the cards be seen, as they share the
 * same place. Which side is up is stored nowhere but in the active state of the list. The config
 * is kept by pointer and has to outlive its stay here.
 */
#include "progression/discovery/DiscoveryCharacterItemInfo.h"

#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"
#include "production/characters/CharacterManager.h"
#include "progression/discovery/DiscoveryItemInfo.h"
#include "progression/discovery/DiscoveryManager.h"
#include "progression/story/DailogueCharacterView.h"

static constexpr float portraitSize = 350, textLeft = 350, textWidth = 550;

void DiscoveryCharacterItemInfo::Build(DiscoveryCharacterItemInfo& info) {
	info.SetSize({width, height});
	Ui(info).Panel(Look::Card).Fill().With([&info](Ui card) {
		Icon* light = card.Icon("rays").Size(420, 420).At(Anchor::Center, {-286, 0});
		light->tint = Color::Hex(0xffd45c, 0.45f);
		TurnTo(light->Object(), 360, 20).With(Ease::Linear).Repeat();
		info.characterImage = card.Add<DailogueCharacterView>("Friend", "clover")
									  .Do(DailogueCharacterView::Build)
									  .Size(portraitSize, portraitSize)
									  .At(Anchor::Left, {4, 16});
		info.characterName =
				card.Text("", TextRole::Heading).Size(textWidth - 130, 76).At(Anchor::TopLeft, {textLeft, 34});
		info.characterName->align = Align::Left;
		info.characterDiscription =
				card.Text("", TextRole::Body).Size(textWidth, 330).At(Anchor::TopLeft, {textLeft, 132});
		info.characterDiscription->align = Align::Left;
		info.characterDiscription->vertical = 0;
		info.scrollRect = card.List(Axis::Horizontal, 14)
								  .Size(textWidth + 10, DiscoveryItemInfo::height + 30)
								  .At(Anchor::TopLeft, {textLeft, 180});
		info.swapButton = card.Button("", ButtonRole::Secondary)
								  .Named("Swap")
								  .Size(110, 100)
								  .At(Anchor::TopRight, {-24, 22})
								  .OnClick(&info, &DiscoveryCharacterItemInfo::OnSwapButtonClick);
		// The picture given here is only a start; each ShowItems sets it again.
		info.swapIcon = Ui(*info.swapButton).Icon("🎒").Size(62, 62).At(Anchor::Center, {0, -4});
	});
}

void DiscoveryCharacterItemInfo::SetItemInfo(const CharacterDiscoveryConfig& config) {
	characterDiscoveryConfig = &config;
	const CharacterManager& friends = *CharacterManager::Instance();
	const bool isFound = config.IsCharacterDiscovered();
	characterImage->SetCharacter(config.sprite, isFound);
	characterImage->SetCharacterActiveState(isFound ? "hop" : "");
	characterName->SetText(Localized::Translate(isFound ? config.name : LocalizationKeyConstant::UNKNOWN));
	characterDiscription->SetText(Localized::Translate(isFound ? config.story : LocalizationKeyConstant::KEEP_PLAYING));
	// The button needs two sides to turn between: a friend who isn't found has no story to show
	// yet, and an extra character no chain.
	swapButton->Object().SetActive(isFound && !config.isExtraCharacter);
	// Leaves before the level is used to look up a chain. Cards of the friend shown before stay in
	// the hidden list.
	if (config.isExtraCharacter)
		return ShowItems(false);

	GenerateCharacterItems();
	const bool isNear =
			friends.IsAllAboveCharacterUnlock(config.level) || friends.IsCharacterItemDiscovered(config.level);
	const bool hasGift =
			GameMode::Current().record->discovery.HasUnClaimedItem(CharacterManager::GetCharacterItemID(config.level));
	// A found friend opens with the story, or with the items if one still has a gift. One who
	// isn't found opens with the items if all above are unlocked or the item is known, and
	// otherwise with the text that says to keep playing.
	ShowItems(isFound ? hasGift : isNear);
}

void DiscoveryCharacterItemInfo::GenerateCharacterItems() {
	scrollRect->Content().DestroyChildren();
	// A page made just for this, to get the levels and growing sizes as in the book. The empty
	// coin list makes each card pay the usual 2.
	DiscoveryUiConfig chain;
	chain.AddChain(CharacterManager::GetCharacterItemID(characterDiscoveryConfig->level), {});
	chain.SetAutoSize();
	for (const DiscoveryUiItemConfig& item : chain.itemConfigs)
		Ui(scrollRect->Content()).Add<DiscoveryItemInfo>("Card", item).Do(DiscoveryItemInfo::Build);
}

void DiscoveryCharacterItemInfo::ShowItems(bool isShowItems) {
	scrollRect->Object().SetActive(isShowItems);
	scrollRect->SetPosition(0);
	characterDiscription->Object().SetActive(!isShowItems);
	// The button shows where it leads: the book while the items are up, the bag while the story
	// is.
	swapIcon->SetPicture(isShowItems ? "📖" : "🎒");
}

void DiscoveryCharacterItemInfo::OnSwapButtonClick() {
	ShowItems(!scrollRect->Object().IsActiveSelf());
}

void DiscoveryCharacterItemInfo::SetScrollValue() {
	// While the text is up there is no list to move.
	if (!scrollRect->Object().IsActive())
		return;
	for (const auto& card : scrollRect->Content().Children())
		if (card->GetComponent<DiscoveryItemInfo>()->IsItemHasReward())
			return scrollRect->ShowRow(*card, 0.5f);
}
