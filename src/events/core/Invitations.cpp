/*
 * Decides when windows may open by themselves after the player comes back. Add and AddResult
 * collect operations by name and start a routine if none runs. Call waits for a quiet moment and
 * opens one invitation at most, while GiveResults opens all results in turn. Both share hasCalled,
 * so a result that was given also ends the invitations of this visit.
 */
#include "events/core/Invitations.h"

#include "engine/ui/UiEvents.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/views/BaseView.h"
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
	TimeManager::onNewVisit.Add(this, [this] {
		opened = 0;
		hasCalled = false;
	});
}

void Invitations::Add(const std::string& name, std::function<void()> open) {
	Invitations* self = Instance();
	if (!self || self->hasCalled)
		return;
	self->waiting[name] = std::move(open);
	if (!self->calling.IsRunning())
		self->calling = self->Call();
}

void Invitations::AddResult(const std::string& name, std::function<void()> open) {
	Invitations* self = Instance();
	if (!self)
		return;
	self->results[name] = std::move(open);
	if (!self->giving.IsRunning())
		self->giving = self->GiveResults();
}

Routine Invitations::GiveResults() {
	// The greeting comes first.
	co_await Seconds(5);
	while (!results.empty()) {
		co_await Until(StoryManager::IsQuiet);
		hasCalled = true;
		// Taken out before it is called, so the operation may add a result under the same name.
		results.extract(results.begin()).mapped()();
		co_await Seconds(1);
	}
}

Routine Invitations::Call() {
	silence = 0;
	// Only seconds in which the story is quiet use up the patience. A touch or a busy story starts
	// the silence again.
	for (int played = 0; silence < secondsOfSilence && played < secondsOfPatience; played += StoryManager::IsQuiet()) {
		co_await Seconds(1);
		silence = StoryManager::IsQuiet() ? silence + 1 : 0;
	}
	const Waiting invitations = std::exchange(waiting, {});
	// The chance is used up even if nothing opens; the next one comes with a new visit.
	if (std::exchange(hasCalled, true) || silence < secondsOfSilence || opened > most)
		co_return;
	// The names take turns in alphabetical order: after "island" comes "road", and after the last
	// one the first again.
	auto next = invitations.upper_bound(PlayerPrefbsHelper::GetString(lastKey));
	if (next == invitations.end())
		next = invitations.begin();
	PlayerPrefbsHelper::SetString(lastKey, next->first);
	next->second();
}
