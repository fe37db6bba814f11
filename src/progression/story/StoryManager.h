// Lets the friends talk when something happens for the first time: a friend is found, land opens, a dish is served.
// Each talk is played once, and only when nothing else wants the player's eyes.
#pragma once

#include "engine/core/Routine.h"
#include "framework/Manager.h"
#include "progression/story/StoryBook.h"

class StoryManager : public Manager<StoryManager> {
public:
	// Each board has its own talks, and remembers under its own keys which were played.
	// The name is that of a place that begins anew each time it opens: its friends remember what they have told before.
	explicit StoryManager(std::string content = "stories.json", std::string keyPrefix = {}, std::string place = {})
		: content(std::move(content)), keyPrefix(std::move(keyPrefix)), place(std::move(place)) {}

	// Unless it was played before.
	void StartStory(const StoryConfig& story);

	void OnCreate() override;
	void OnStart() override;
	// The player looks at the board and does nothing: something may open by itself.
	static bool IsQuiet();

private:
	template <class Fits> void StartStoryIf(const Fits& fits);
	void TellOn();
	void OnItemAdd(int itemId, int level);
	// Played, or about to be.
	bool IsKnown(const StoryConfig& story) const;
	Routine PlayWhenQuiet();
	// In the middle of the moment that the friend's arrival is.
	void LetFriendSpeak(int level);
	void Save() const;

	const std::string content, keyPrefix, place;
	StoryBook::Stories stories;
	// Played, in that order.
	std::vector<int> ids;
	// When this place was open before.
	std::set<int> toldBefore;
	// Also after a restart. The first one may be playing.
	std::vector<const StoryConfig*> waiting;
	// It is being told already.
	const StoryConfig* told = nullptr;
	Routine playing;
};
