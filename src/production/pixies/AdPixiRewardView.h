// Shows the gifts of an ad pixie. The player takes one of them for an ad; then the pixie is gone.
#pragma once

#include "framework/views/PopupView.h"
#include "production/pixies/AdPixi.h"

class AdPixiRewardView : public PopupView {
public:
	// More are not shown.
	static constexpr size_t slotCount = 3;

	void Build() override;
	using BaseView::Show;
	void Show(AdPixi& shownPixi);
	void Hide() override;

	static void LogEvent_Ads_pixie_IconClick(const std::vector<RewardConfig>& rewards);

private:
	void BuildSlot(Ui slots, const RewardConfig& reward);
	void OnFreeButtonClick(const RewardConfig& reward);
	void OnAdShowSuccess(const RewardConfig& reward);
	void SetButtons(bool interactable);
	void PixieGoes();

	Ref<AdPixi> pixi;
	// Of the pixie, which may be gone by the time of the reward.
	Vec3 pixiPosition;
	std::vector<RewardConfig> rewards;
	bool isRewardClaim = false;
	Frame* window = nullptr;
	Stack* slots = nullptr;
	std::vector<Button*> buttons;
};
