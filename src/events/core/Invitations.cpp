#include "events/core/Invitations.h"

#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/BaseView.h"

static const char* const lastKey = "lastInvitation";
// By then friends have said hello, and quests are paid.
static constexpr float secondsBefore = 3;
// The windows that may have opened before.
static constexpr int most = 1;

void Invitations::OnCreate() {
	Manager::OnCreate();
	BaseView::onViewShow.Add(this, [this](BaseView*) { ++opened; });
}

void Invitations::Add(const std::string& name, std::function<void()> open) {
	Invitations* self = Instance();
	if (!self || self->hasCalled)
		return;
	self->waiting[name] = std::move(open);
	if (!self->calling.IsRunning())
		self->calling = self->Call();
}

Routine Invitations::Call() {
	co_await Seconds(secondsBefore);
	co_await Until([] {
		return BaseView::openView.empty() && !BaseView::IsViewInQueue() && !BaseView::IsQueueHeld() && !TutorialProgress::IsTutorialRunning();
	});
	hasCalled = true;
	if (opened > most)
		co_return;
	auto next = waiting.upper_bound(PlayerPrefbsHelper::GetString(lastKey));
	if (next == waiting.end())
		next = waiting.begin();
	PlayerPrefbsHelper::SetString(lastKey, next->first);
	next->second();
}
