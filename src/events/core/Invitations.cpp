#include "events/core/Invitations.h"

#include "engine/ui/UiEvents.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/views/BaseView.h"
#include "progression/WelcomeBack.h"
#include "progression/story/StoryManager.h"

static const char* const lastKey = "lastInvitation";
// Whoever plays isn't called away. Friends say hello before, and quests are paid.
static constexpr int secondsOfSilence = 8, secondsOfPatience = 60;
// The windows that may have opened before.
static constexpr int most = 1;

void Invitations::OnCreate() {
	Manager::OnCreate();
	BaseView::onViewShow.Add(this, [this](BaseView*) { ++opened; });
	UiEvents::onPointerDown.Add(this, [this](const Touch&) { silence = 0; });
	// Also if the game was never closed.
	WelcomeBack::onComeBack.Add(this, [this] {
		opened = 0;
		hasCalled = false;
	});
}

void Invitations::Add(const std::string& name, std::function<void()> open) {
	if (Invitations* self = Instance())
		self->Wait(self->waiting, name, std::move(open));
}

void Invitations::AddResult(const std::string& name, std::function<void()> open) {
	if (Invitations* self = Instance())
		self->Wait(self->results, name, std::move(open));
}

void Invitations::Wait(Waiting& list, const std::string& name, std::function<void()> open) {
	if (hasCalled)
		return;
	list[name] = std::move(open);
	if (!calling.IsRunning())
		calling = Call();
}

Routine Invitations::Call() {
	silence = 0;
	for (int played = 0; silence < secondsOfSilence && played < secondsOfPatience; played += StoryManager::IsQuiet()) {
		co_await Seconds(1);
		silence = StoryManager::IsQuiet() ? silence + 1 : 0;
	}
	hasCalled = true;
	const Waiting invitations = std::exchange(waiting, {}), won = std::exchange(results, {});
	if (silence < secondsOfSilence)
		co_return;
	if (!won.empty())
		co_return won.begin()->second();
	if (opened > most)
		co_return;
	auto next = invitations.upper_bound(PlayerPrefbsHelper::GetString(lastKey));
	if (next == invitations.end())
		next = invitations.begin();
	PlayerPrefbsHelper::SetString(lastKey, next->first);
	next->second();
}
