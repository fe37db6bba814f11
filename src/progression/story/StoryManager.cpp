/*
 * Turns events of the game into talks, queues them and plays them one by one when the screen is
 * quiet. The handlers set up in OnStart pick stories by their trigger and pass them to StartStory,
 * which drops those already known, stores the queue and starts PlayWhenQuiet unless it runs. That
 * routine takes the first of waiting, shows it, and moves its id to ids once the screen is quiet
 * again. waiting points into stories, so that map must stay as it is once OnStart has begun.
 */
#include "progression/story/StoryManager.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/InputManager.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/hud/BigMoments.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/DataManager.h"
#include "framework/data/MetaDataManager.h"
#include "framework/data/SavedRecord.h"
#include "framework/data/TutorialProgress.h"
#include "progression/story/DialogueView.h"

static const char* const STORY_DATA = "storyData";
static const char* const WAITING_STORIES = "waitingStories";
// What has happened is seen first, and quests have their say.
static constexpr float pauseSeconds = 2;
// Counted down second by second between two talks, so that LetFriendSpeak can cut the rest short
// by setting told.
static constexpr int restSeconds = 90;

void StoryManager::OnCreate() {
	Manager::OnCreate();
	stories = StoryBook::Read(content);
	ids = ReadRecord<std::vector<int>>(keyPrefix + STORY_DATA);
	if (place.empty())
		return;
	// What the place remembers beyond the current ids was told in an earlier opening: with 1, 2, 3
	// stored there and 3 in ids, toldBefore becomes 1, 2.
	for (const int id : ReadRecord<std::vector<int>>(place + STORY_DATA))
		if (std::ranges::count(ids, id) == 0)
			toldBefore.insert(id);
}

void StoryManager::OnStart() {
	// The stored list is read whole before the loop, so the Save inside StartStory can't cut it
	// short. Ids that the content no longer has are passed over.
	for (const int id : FromText<std::vector<int>>(PlayerPrefbsHelper::GetString(keyPrefix + WAITING_STORIES)))
		for (const auto& [name, story] : stories)
			if (story.id == id)
				StartStory(story);
	AreaManager::Instance()->onAreaUnlock.Add(
			this, [this](int area) { StartStoryIf([area](const StoryTrigger& when) { return when.area == area; }); });
	AreaManager::Instance()->onAllAreaItemLoad.Add(
			this, [this] {
				// On the first visit toldBefore is empty, so arrival talks can start but no
				// comeback talks.
				StartStoryIf([this](const StoryTrigger& when) { return when.arrival || (when.comeback && !toldBefore.empty()); });
			});
	AreaManager::Instance()->onItemAdd.Add(this,
										   [this](int itemId, int level, BaseCell*) { OnItemAdd(itemId, level); });
	ItemUpgradeManager::Instance()->onItemUpgrade.Add(
			this, [this](int itemId, int level, const ItemUpgradeManager::Cells&) { OnItemAdd(itemId, level); });
	if (BigMoments* moments = BigMoments::Instance())
		moments->onFriendGreeted.Add(this, &StoryManager::LetFriendSpeak);
	Deeds::onDeed.Add(this, [this](const Deed& deed) {
		if (deed.kind == Deed::OrderPaid)
			StartStoryIf([](const StoryTrigger& when) { return when.firstDish; });
	});
	DataManager::Level().onCurrencyChange.Add(this, [this](int) { TellOn(); });
	if (MetaDataManager::Instance())
		MetaDataManager::MetaPlayerLevel().onCurrencyChange.Add(this, [this](int level) {
			StartStoryIf([level](const StoryTrigger& when) { return when.mapLevel == level; });
		});
}

template <class Fits> void StoryManager::StartStoryIf(const Fits& fits) {
	for (const auto& [id, story] : stories)
		if (fits(story.when))
			StartStory(story);
}

// Who was far ahead when these talks were written hears them one by one, too.
void StoryManager::TellOn() {
	// Value() is one below the level that the triggers use: at 4, talks up to level 5 may start.
	// Only the first unknown one is queued at each call, in the order of the ids.
	const int level = DataManager::Level().Value() + 1;
	const auto next = std::ranges::find_if(stories, [&](const auto& entry) {
		return entry.second.when.level > 0 && !IsKnown(entry.second);
	});
	if (next != stories.end() && next->second.when.level <= level)
		StartStory(next->second);
}

void StoryManager::OnItemAdd(int itemId, int level) {
	for (const auto& [id, story] : stories)
		if (story.itemId == itemId && story.itemLevel == level)
			StartStory(story);
}

bool StoryManager::IsKnown(const StoryConfig& story) const {
	// A comeback talk ignores toldBefore, so it can play again in each opening, but ids still
	// keeps it to once within one.
	return std::ranges::count(ids, story.id) > 0 || std::ranges::count(waiting, &story) > 0 ||
		   (toldBefore.contains(story.id) && !story.when.comeback);
}

void StoryManager::StartStory(const StoryConfig& story) {
	if (IsKnown(story))
		return;
	// Stored before it plays, so a talk still waiting when the game ends is queued again by
	// OnStart.
	waiting.push_back(&story);
	Save();
	if (!playing.IsRunning())
		playing = PlayWhenQuiet();
}

bool StoryManager::IsQuiet() {
	const InputManager* input = InputManager::Instance();
	return !TutorialProgress::IsTutorialRunning() && BaseView::IsQuiet() && !(input && input->IsMouseDown());
}

Routine StoryManager::PlayWhenQuiet() {
	while (!waiting.empty()) {
		co_await Seconds(pauseSeconds);
		co_await Until(IsQuiet);
		const StoryConfig& story = *waiting.front();
		DialogueView* view = GameplayUIManager::GetView<DialogueView>();
		// When LetFriendSpeak has already opened this talk, told equals it and it isn't shown
		// twice; the routine then only waits for its end and books it as played.
		if (view && std::exchange(told, nullptr) != &story)
			view->Show(story);
		// Whoever leaves in the middle of it hears it again.
		co_await Until(IsQuiet);
		waiting.erase(waiting.begin());
		ids.push_back(story.id);
		Save();
		// Whoever has a lot of news hears it bit by bit.
		for (int left = waiting.empty() ? 0 : restSeconds; left > 0 && !told; --left)
			co_await Seconds(1);
	}
}

void StoryManager::LetFriendSpeak(int level) {
	const auto story = std::ranges::find_if(waiting, [level](const StoryConfig* one) {
		return one->itemId == ItemIDConstant::Character && one->itemLevel == level;
	});
	DialogueView* view = GameplayUIManager::GetView<DialogueView>();
	// Nothing is reordered while a view is open: the talk on the screen could lose the first
	// place, which is the one PlayWhenQuiet erases.
	if (!view || story == waiting.end() || !BaseView::openView.empty() || TutorialProgress::IsTutorialRunning())
		return;
	// Brings the chosen talk to the front and keeps the order of the others: A, B, C with C chosen
	// becomes C, A, B.
	std::rotate(waiting.begin(), story, story + 1);
	told = waiting.front();
	view->Show(*told, {}, true);
}

void StoryManager::Save() const {
	std::vector<int> toCome;
	for (const StoryConfig* story : waiting)
		toCome.push_back(story->id);
	PlayerPrefbsHelper::SetString(keyPrefix + STORY_DATA, ToText(ids));
	PlayerPrefbsHelper::SetString(keyPrefix + WAITING_STORIES, ToText(toCome));
	if (place.empty())
		return;
	// A comeback talk can be in both lists and is then stored twice; OnCreate reads them into a
	// set, where the duplicate falls away.
	std::vector<int> told(toldBefore.begin(), toldBefore.end());
	told.insert(told.end(), ids.begin(), ids.end());
	PlayerPrefbsHelper::SetString(place + STORY_DATA, ToText(told));
}
