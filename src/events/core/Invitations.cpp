#include "events/core/Invitations.h"

#include "framework/PlayerPrefbsHelper.h"
#include "framework/views/BaseView.h"
#include "progression/story/StoryManager.h"

static const char* const lastKey = "lastInvitation";
// Whoever plays isn't called away. Friends say hello before, and quests are paid.
static constexpr int secondsOfSilence = 8;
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
	for (int silent = 0; silent < secondsOfSilence; silent = StoryManager::IsQuiet() ? silent + 1 : 0)
		co_await Seconds(1);
	hasCalled = true;
	if (opened > most)
		co_return;
	auto next = waiting.upper_bound(PlayerPrefbsHelper::GetString(lastKey));
	if (next == waiting.end())
		next = waiting.begin();
	PlayerPrefbsHelper::SetString(lastKey, next->first);
	next->second();
}
