/*
 * Fills two bubbles, side by side in one popup, with pictures of rewards. Build makes the pictures
 * once, hidden; Show hands BaseView::Show a step that stores the closing action and lets
 * Bubble::Fill choose what is seen. The action waits in hideAction until OnViewHideDone.
 */
#include "board/hud/YourRewardPopUp.h"

#include "board/hud/BubbleSpots.h"
#include "framework/views/Localized.h"

static constexpr float bubbleSize = 370;

void YourRewardPopUp::Build() {
	BuildPopup(900, 820, "Your Reward").With([this](Ui panel) {
		panel.Row(20).At(Anchor::Top, {0, 150}).With([this](Ui row) {
			normalRewardBubble = AddBubble(row, "🏡");
			metaRewardBubble = AddBubble(row, "🗺️");
		});
		panel.Button("Claim").Do(Localized::Add).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, &YourRewardPopUp::Hide);
	});
}

YourRewardPopUp::Bubble YourRewardPopUp::AddBubble(Ui row, const std::string& gamePicture) {
	Bubble bubble;
	Icon* sky = row.Icon("circle").Size(bubbleSize, bubbleSize).Do([](Icon& icon) { icon.tint = Color::Hex(0x9adcff); });
	bubble.object = &sky->Object();
	Ui inside(*sky);
	inside.Icon("glow").Size(bubbleSize, bubbleSize);
	for (int i = 0; i < 4; ++i)
		bubble.images.push_back(inside.Icon("").Hidden());
	inside.Icon("bubble").Size(bubbleSize, bubbleSize);
	inside.Icon(gamePicture).Size(100, 100).At(Anchor::Bottom, {0, 44});
	return bubble;
}

void YourRewardPopUp::Bubble::Fill(const Rewards& rewards) const {
	object->SetActive(!rewards.empty());
	const std::vector<BubbleSpot>& spots = BubbleSpots(rewards.size());
	// The pictures run backwards through the rewards: with three of them, image 0 shows
	// rewards[2]. BubbleSpots must not give more spots than there are rewards, or the unsigned
	// index would wrap. Spots are fractions of the bubble, so a size of 0.5 means 185.
	for (size_t i = 0; i < images.size(); ++i) {
		images[i]->Object().SetActive(i < spots.size());
		if (i >= spots.size())
			continue;
		images[i]->SetPicture(rewards[rewards.size() - 1 - i].GetRewardSprite());
		images[i]->SetSize(Vec2{spots[i].size, spots[i].size} * bubbleSize);
		SetAnchor(images[i]->Object(), Anchor::Center, spots[i].at * bubbleSize);
	}
}

void YourRewardPopUp::Show(const Rewards& normalRewards, const Rewards& metaRewards, std::function<void()> newHideAction) {
	Show([=, this] {
		hideAction = newHideAction;
		normalRewardBubble.Fill(normalRewards);
		metaRewardBubble.Fill(metaRewards);
	});
}

void YourRewardPopUp::OnViewHideDone() {
	// Emptied before it runs, so that the action can show this popup again with a new one, and the
	// old one doesn't run twice.
	if (const auto action = std::exchange(hideAction, {}))
		action();
}
