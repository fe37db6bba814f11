/*
 * Fades through the pictures of a pixie's gifts, and on a tap opens the view in which one of them
 * can be had for an ad. Its rewards have to be there before OnStart runs, as the cycle isn't
 * started for an empty list.
 */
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
	if (!rewards.empty())
		ShowGifts();
}

void AdPixi::ShowGifts() {
	constexpr float fadeSeconds = 0.6f, seconds = 3.2f;
	iconImage->SetPicture(rewards.front().GetRewardSprite());
	Animate(iconImage->Object(), seconds, [this, shown = size_t(), before = 0.f](float t) mutable {
		// Time running backwards means that the animation began again. The icon is almost
		// invisible then, so the picture changes unnoticed.
		if (t < std::exchange(before, t))
			iconImage->SetPicture(rewards[++shown % rewards.size()].GetRewardSprite());
		// Fades in over the first 0.6 of the 3.2 seconds and out over the last 0.6: at t = 0.125,
		// which is 0.4 seconds, alpha is 0.9 * 0.667 = 0.6.
		iconImage->tint.a = 0.9f * std::min({t * seconds / fadeSeconds, (1 - t) * seconds / fadeSeconds, 1.f});
	}).With(Ease::Linear).Repeat();
}

void AdPixi::OnClick() {
	if (GameMode::Current().InMainTutorial())
		return ToastMessageView::Tell(ToastMessageConstant::CompleteTutorial);
	if (!AdManager::Instance() || !AdManager::Instance()->IsRewardVideoAvailable())
		return ToastMessageView::Tell("Reward ad not available");
	AdPixiRewardView::LogEvent_Ads_pixie_IconClick(rewards);
	GameplayUIManager::Instance()->GetView<AdPixiRewardView>()->Show(*this);
}
