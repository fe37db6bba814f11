#include "board/hud/YourRewardPopUp.h"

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
	Icon* glow = row.Icon("glow").Size(bubbleSize, bubbleSize + 40).Do([](Icon& icon) { icon.tint = Color::Hex(0xffdf7a); });
	bubble.object = &glow->Object();
	Ui inside(*glow);
	for (const Vec2 at : {Vec2{-0.2f, -0.2f}, {0.2f, -0.2f}, {-0.2f, 0.16f}, {0.2f, 0.16f}})
		bubble.images.push_back(inside.Icon("").Size(130, 130).At(Anchor::Center, at * bubbleSize).Hidden());
	inside.Icon("bubble").Size(bubbleSize, bubbleSize);
	inside.Icon(gamePicture).Size(80, 80).At(Anchor::Bottom, {0, 16});
	return bubble;
}

void YourRewardPopUp::Bubble::Fill(const Rewards& rewards) const {
	object->SetActive(!rewards.empty());
	for (size_t i = 0; i < images.size(); ++i) {
		images[i]->Object().SetActive(i < rewards.size());
		if (i < rewards.size())
			images[i]->SetPicture(rewards[rewards.size() - 1 - i].GetRewardSprite());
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
	if (const auto action = std::exchange(hideAction, {}))
		action();
}
