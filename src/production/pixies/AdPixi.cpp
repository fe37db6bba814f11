#include "production/pixies/AdPixi.h"

#include "board/CharacterChains.h"
#include "engine/draw/Sprite.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/ToastMessageView.h"
#include "production/pixies/AdPixiRewardView.h"
#include "services/ads/AdManager.h"

void AdPixi::Build(SceneObject& body) {
	Pixi::Build(body);
	iconImage = AddGift(body, "");
}

void AdPixi::OnStart() {
	// What leads to a friend who was found meanwhile leads to the next one.
	if (BoardRecord* record = GameMode::Current().record)
		record->discovery.onAddToDiscovery.Add(this, [this](int itemId, int, Vec3) {
			if (itemId == ItemIDConstant::Character)
				std::ranges::for_each(rewards, CharacterChains::KeepUseful);
		});
	ChangeSpriteCO();
}

Tween AdPixi::FadeIcon(float alpha) {
	const float from = iconImage->tint.a;
	return Animate(iconImage->Object(), 0.6f, [this, from, alpha](float t) { iconImage->tint.a = from + (alpha - from) * t; });
}

Routine AdPixi::ChangeSpriteCO() {
	for (size_t next = 0; !rewards.empty(); next = (next + 1) % rewards.size()) {
		iconImage->SetPicture(rewards[next].GetRewardSprite());
		co_await FadeIcon(0.9f);
		co_await Seconds(2);
		co_await FadeIcon(0);
	}
}

void AdPixi::OnClick() {
	if (GameMode::Current().InMainTutorial())
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	if (!AdManager::Instance() || !AdManager::Instance()->IsRewardVideoAvailable())
		return ToastMessageView::Tell("Reward ad not available");
	AdPixiRewardView::LogEvent_Ads_pixie_IconClick(rewards);
	GameplayUIManager::Instance()->GetView<AdPixiRewardView>()->Show(*this);
}
