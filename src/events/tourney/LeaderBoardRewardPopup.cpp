/*
 * Stages the opening of a reward chest. ShowView stores the rewards, closes the chest and lets it
 * jump; a tap on the chest or the button runs OpenChest, which stops the jumping and has
 * PutRewards spread the contents. The next press of the button hides the view, and OnHideStart
 * plays the currency animations. The isOpen flag decides which of the two a press of the button
 * does.
 */
#include "events/tourney/LeaderBoardRewardPopup.h"

#include "events/tourney/LeaderBoardLeaugeChangeView.h"
#include "events/tourney/LeaderBoardManager.h"
#include "events/tourney/LeaderBoardPlayerInfoView.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"

// Between the ribbon and the chest; its lower edge is seen from the middle of the light.
static constexpr Vec2 room{1000, 430};
static constexpr float lowest = -305, largestSlot = 190, gap = 24;
static constexpr size_t usuallyInRow = 4;

void LeaderBoardRewardPopup::Build() {
	BuildStage({0, 130});
	AddLight(1500, Color::Hex(0xffe06a, 0.7f), 20);
	AddConfetti();
	Ui ui(*this);
	ClickArea* around = ui.ClickArea().Named("Chest").Size(560, 560).At(Anchor::Center, middle).OnClick(this, [this](const Touch&) { OpenChest(); });
	chest = Ui(*around).Icon("").Size(560, 560);
	viewAnimation->AddPart(around->Object());
	titleText = AddRibbon(820, -830);
	rewardImages = ui.Object().AddChild("Rewards");
	rewardImages->frame = std::make_unique<Frame>();
	rewardImages->position = middle;
	rewardClaimButton = ui.Button("").Named("Claim").Size(460, 150).At(Anchor::Center, middle + Vec2{0, 470}).OnClick(this, &LeaderBoardRewardPopup::OnBackgroundClick);
	viewAnimation->AddPartAfter(rewardClaimButton->Object());
	leagueIcon = ui.Icon("").Size(150, 150).At(Anchor::Center, middle + Vec2{-250, 660});
	leagueText = ui.Text("", TextRole::Title).Size(480, 150).At(Anchor::Center, middle + Vec2{90, 660});
	viewAnimation->AddPartAfter(leagueIcon->Object());
	viewAnimation->AddPartAfter(leagueText->Object());
}

void LeaderBoardRewardPopup::ShowView(int rankIndex, int league, const std::vector<RewardConfig>& newRewards) {
	Show([=, this] {
		rewards = newRewards;
		isOpen = false;
		closedChest = LeaderBoardPlayerInfoView::ChestOf(rankIndex);
		chest->SetPicture(closedChest);
		titleText->SetText(Localized::Translate("Place {0}"), {std::to_string(rankIndex + 1)});
		// Read when the popup opens, so the manager must have moved the player to the new league
		// by then. The league parameter is still the old one.
		const LeaderBoardLeaugeConfig& next = LeaderBoardManager::Instance()->GetCurrentLeaderBoardConfig();
		leagueIcon->SetPicture(next.icon);
		leagueText->SetText(Localized::Translate(LeaderBoardLeaugeChangeView::TitleOf(league, rankIndex)) + "\n" + Localized::Translate(next.name));
		rewardClaimButton->SetText(Localized::Translate("Open"));
		rewardImages->DestroyChildren();
		chest->Object().position = {};
		jumping = JumpTo(chest->Object(), {}, 46, 0.9f).Repeat();
		SoundManager::PlaySfx(SFXType::Event);
	});
}

void LeaderBoardRewardPopup::OnBackgroundClick() {
	isOpen ? Hide() : OpenChest();
}

void LeaderBoardRewardPopup::OpenChest() {
	// The chest stays touchable once it is open, and a further tap must not lay out the rewards
	// twice.
	if (std::exchange(isOpen, true))
		return;
	// The jump can be cut off in mid-air, so the chest is put back by hand.
	jumping.Kill();
	chest->Object().position = {};
	chest->SetPicture("open " + closedChest);
	PunchScale(chest->Object(), 0.2f, 0.5f, 4);
	SoundManager::PlaySfx(SFXType::Reward);
	rewardClaimButton->SetText(Localized::Translate("Claim"));
	PutRewards();
}

// The largest square slot that fits the room both ways. The added gap makes up for the last slot,
// which needs none after it. 9 things with 4 in a row need 3 rows, and the height leaves 454 / 3 -
// 24, about 127.
static float SlotSize(size_t count, size_t inRow) {
	const size_t rows = (count + inRow - 1) / inRow;
	return std::min({largestSlot, (room.x + gap) / float(inRow) - gap, (room.y + gap) / float(rows) - gap});
}

// One for each thing, with how many of it, as large as there is room.
void LeaderBoardRewardPopup::PutRewards() {
	OrderedMap<std::string, int> things;
	// Rewards with the same picture share a slot. Currency adds its value and all else counts 1,
	// so 50 and 30 of one currency show as x80.
	for (const RewardConfig& reward : rewards)
		things[reward.GetRewardSprite()] += reward.isCurruncyReward ? reward.curruncyValue : 1;
	// Tries longer rows and takes one only if the slots grow. For 9 things, 5 in a row make 2 rows
	// with slots of about 181 instead of 127, while 6 would shrink them to about 147.
	size_t slotsInRow = usuallyInRow;
	for (size_t inRow = slotsInRow; inRow <= things.size(); ++inRow)
		if (SlotSize(things.size(), inRow) > SlotSize(things.size(), slotsInRow))
			slotsInRow = inRow;
	const float slotSize = SlotSize(things.size(), slotsInRow);
	const size_t rows = (things.size() + slotsInRow - 1) / slotsInRow;
	size_t i = 0;
	for (const auto& [picture, count] : things) {
		// The last row can be shorter and is centred by its own count: 4 slots sit at -1.5 to 1.5
		// steps from the middle.
		const size_t row = i / slotsInRow, inRow = std::min(slotsInRow, things.size() - row * slotsInRow);
		const Vec2 place{(float(i % slotsInRow) - float(inRow - 1) / 2) * (slotSize + gap),
						 lowest - slotSize / 2 - float(rows - 1 - row) * (slotSize + gap)};
		Panel* slot = Ui(*rewardImages).Panel(Look::Slot).Named("Reward").Size(slotSize, slotSize).LetsTouchThrough();
		Ui(*slot).Icon(picture).Size(slotSize * 0.8f, slotSize * 0.8f).At(Anchor::Center, {0, -8});
		Ui(*slot).Text(fmt::format("x{}", count), TextRole::Light).Size(slotSize * 0.9f, 50).At(Anchor::Bottom, {0, -6});
		SceneObject& object = slot->Object();
		object.scale = {0, 0, 1};
		const float wait = 0.15f + 0.15f * float(i++);
		ScaleTo(object, 1, 0.4f).With(Ease::OutBack).Wait(wait);
		MoveTo(object, place, 0.5f).With(Ease::OutBack).Wait(wait);
	}
}

void LeaderBoardRewardPopup::OnHideStart() {
	CelebrationView::OnHideStart();
	// Emptying the list keeps a second hide from playing the animations again.
	for (const RewardConfig& reward : std::exchange(rewards, {}))
		reward.ShowCurrencyAnimation(Canvas::Place(chest->Object()).Center());
}
