/*
 * One row shows one BaseTask, which it only refers to, so the task has to outlive the row.
 * AddParts creates all parts, and SetView turns the state of the task into what is visible. A
 * claim goes to DailyTaskManager, and then the whole view is refreshed, since it can change the
 * all-others task in another row too.
 */
#include "progression/dailytasks/DailyTaskItemView.h"

#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/views/Localized.h"
#include "progression/Guide.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/dailytasks/DailyTaskView.h"

// SetView uses the pointers that AddParts sets, so the order matters.
void DailyTaskItemView::Build(DailyTaskItemView& row) {
	row.AddParts();
	row.SetView();
}

void DailyTaskItemView::AddParts() {
	SetSize({width, height});
	Ui ui(*this);
	Panel* panel = ui.Panel(Look::Card).Fill().With([this](Ui card) {
		Icon* light = card.Icon("rays").Size(180, 180).At(Anchor::Left, {2, -4}).Hidden();
		light->tint = Color::Hex(0xffd45c, 0.9f);
		rays = &light->Object();
		card.Icon(baseTask.Config().iconImage).Size(112, 112).At(Anchor::Left, {34, -4});
		lableText = card.Text("", TextRole::Body).Size(450, 62).At(Anchor::TopLeft, {176, 16});
		lableText->align = Align::Left;
		bar = card.Bar().Size(230, 34).At(Anchor::BottomLeft, {176, -36});
		taskReward = card.Text("", TextRole::Body).Size(180, 50).At(Anchor::BottomLeft, {418, -27});
		Icon* flash = card.Icon("glow").Fill().Hidden();
		flash->keepAspect = false;
		flash->tint = Color::Hex(0xfff2a0);
		glow = &flash->Object();
	});
	content = &panel->Object();

	findButton = ui.Button("Go", ButtonRole::Secondary)
						 .Do(Localized::Add)
						 .Named("FindButton")
						 .Size(196, 112)
						 .At(Anchor::Right, {-22, -3});
	findButton->onClick.Add(this, [this] { Guide::LeadTo(baseTask.Config().findActions); });
	claimButton =
			ui.Button("Claim").Do(Localized::Add).Named("ClaimButton").Size(196, 112).At(Anchor::Right, {-22, -3});
	claimButton->onClick.Add(this, &DailyTaskItemView::OnClaimButtonClick);
	doneLable = &ui.Icon("✅").Size(84, 84).At(Anchor::Right, {-78, -3})->Object();
}

void DailyTaskItemView::SetView() {
	lableText->SetText(fmt::format("{} ({}/{})", Localized::Translate(baseTask.Config().lableStringText),
								   baseTask.CurrentCount(), baseTask.TotalCount()));
	// The total can be 0 when the all-others task is the only one of the day; max keeps that from
	// dividing by zero.
	bar->SetValue(float(baseTask.CurrentCount()) / float(std::max(1, baseTask.TotalCount())));
	taskReward->SetText(baseTask.Config().reward.GetRewardString());
	// Unfinished shows Go, finished but unpaid shows Claim with the rays, and claimed shows the
	// tick on a greyed card.
	const bool canClaim = baseTask.IsWaitingForClaim();
	findButton->Object().SetActive(!baseTask.IsFinishTask());
	claimButton->Object().SetActive(canClaim);
	rays->SetActive(canClaim);
	doneLable->SetActive(baseTask.IsClaimReward());
	content->frame->gray = baseTask.IsClaimReward() ? 0.7f : 0;
	glow->SetActive(false);
}

void DailyTaskItemView::OnClaimButtonClick() {
	SoundManager::PlaySfx(SFXType::Discovery);
	// The reward flies from the middle of its own text in this row.
	DailyTaskManager::Instance()->ClaimTask(baseTask, Canvas::Place(taskReward->Object()).Center());
	// ClaimTask saves and updates the badge but doesn't redraw the view, so that is done here.
	GameplayUIManager::Instance()->GetView<DailyTaskView>()->SetTasksView(false);
}

void DailyTaskItemView::BlinkTask() {
	// An earlier blink is stopped first, or its last step could hide the light in the middle of
	// the new one.
	KillTweens(*glow);
	glow->frame->alpha = 0;
	glow->SetActive(true);
	FadeTo(*glow, 0.8f, 0.3f).ThereAndBack().Repeat(3).Then([glow = glow] { glow->SetActive(false); });
}
