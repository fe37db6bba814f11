// Keeps the board's collection book: each item that the player finds for the first time flies to the button of the book
// and leaves a gift in it. What the book doesn't show has no gift. What was ever found is asked of the board's
// DiscoveryCollection.
#pragma once

#include "framework/Manager.h"
#include "progression/discovery/DiscoveryBook.h"

class DiscoveryView;
class HudButton;

class DiscoveryManager : public Manager<DiscoveryManager> {
public:
	// Each board's book stands in a file of its own.
	explicit DiscoveryManager(std::string content = "collection.json") : content(std::move(content)) {}

	const DiscoveryBook& Book() const { return book; }
	// Friends have a tab in it.
	bool HasFriends() const { return book.tabDetails.contains(DiscoveryTabType::Character); }
	// The end of the unbroken run of levels that were found from the first one on, without the last level of the chain;
	// -1 if there is none.
	int GetMaxLevelDiscoverItem(int itemId) const;
	// All gifts of a chain that has one are taken at once; then each of its levels counts as found.
	void RemoveAllFromUnClaimItem(int itemId);

	void OnCreate() override;
	void OnStart() override;

private:
	bool IsShown(int itemId) const;
	void ClaimWhatIsNotShown();
	void OnDiscovery(int itemId, int level, Vec3 position);
	void OnGiftChange(int itemId, int level);
	void ShowGifts();

	std::string content;
	DiscoveryBook book;
	HudButton* button = nullptr;
	// That came in this run of the game, and one for those from before.
	int gifts = 1;
	// What lies there from the start doesn't fly.
	bool isBoardReady = false;
};
