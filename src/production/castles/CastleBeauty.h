// A castle. It stands as a ruin until the player has put all its parts in; then builders raise it, and from then on it gives
// rewards for energy, again and again. More parts fill its stars, and with each star it grows more beautiful and gives more.
#pragma once

#include "board/items/ItemContainer.h"
#include "engine/core/Tween.h"
#include "production/castles/CastleConfig.h"
#include "production/castles/PlacedBuilding.h"

class CraftPopupView;
class ItemTimeDetailView;
class PendingRewards;
class StarPanel;
class TimedJob;

class CastleBeauty : public PlacedBuilding {
public:
	void SetUp(const ItemContainer& chain, int itemLevel) override;
	Json GetSaveData() const override;
	void AddToDiscovery() override;
	void OnItemClicked() override;
	bool CanUseInstantWorker() const override { return IsAllItemPut() && !isFirstTimeConstructed; }
	void UseBooster(BaseItem* item) override;
	bool NeedsItem(const BaseItem& item) const override { return item.itemID == part.id || PlacedBuilding::NeedsItem(item); }
	bool TakeItem(BaseItem& item) override;
	void UpdateLook() override;

	const CastleConfig& Config() const { return config; }
	// The chain of its parts, and the level that is put in.
	int PutItemID() const { return part.id; }
	int PutItemLevel() const { return part.level; }
	int BuildingCount() const { return buildingCount; }
	bool IsAllItemPut() const { return buildingCount == 0; }
	bool IsFirstTimeConstructed() const { return isFirstTimeConstructed; }
	// All its stars are full.
	bool IsMaxLevel() const;
	// For its stars, besides all that lie about.
	bool NeedsMoreParts() const;
	int StarNum() const { return starNum; }
	int CurrentPoint() const { return currentPoint; }
	// 2.5 stars.
	float Stars() const;
	// Which of its pictures it shows, from 1 to the number of its stars.
	int Stage() const { return std::max(1, int(Stars())); }
	std::string PictureName() const { return fmt::format("{} {}", config.look, Stage()); }
	// What holds until the next star is full.
	const CastleStarConfig& Star() const { return config.stars[size_t(starNum)]; }
	// The table of what it gives now.
	const std::string& RewardTable() const;
	// Until it can be asked for rewards again.
	TimedJob& Rest() const { return *rest; }

	// A part that is ready, while the castle has a use for it.
	bool CanTake(const BaseItem& item) const;
	// False if it can't.
	bool AddItemInCastle(BaseItem& item);
	// Opens the window that tells how it goes on.
	void TellWhatItNeeds();

private:
	const char* PositionKey() const override { return "CastlePosition"; }
	const Json& Record() const override;
	void SaveRecord(Json record) override;
	void Load(const Json& record) override;

	void PutBuildingInCastle(BaseItem& item);
	void FeedToCastle(BaseItem& item);
	int PointsOf(int partLevel) const;
	void FillStar();
	// Its picture flies to that square.
	void FlyIn(const BaseItem& item, Vec3 square);
	void FollowHeldItem(int itemId, bool isHeld);

	void OnBuildButton();
	void OnConstructionEnd();
	void Unveil();

	void OnCraftButtonClick();
	void Craft();
	void OnCrafted();
	void GiveRemainItems();

	// Which parts stand on its squares, and which are missing.
	void ShowSlots();

	CastleConfig config;
	ItemContainer::Place part;

	// Parts that are missing.
	int buildingCount = 0;
	// It stands, and waits for the player to see it.
	bool isVeiled = false;
	bool isFirstTimeConstructed = false, isCrafting = false;
	int starNum = 0, currentPoint = 0;

	PendingRewards* pendingReward = nullptr;
	TimedJob *construction = nullptr, *rest = nullptr;
	ItemTimeDetailView* timeDetailView = nullptr;
	CraftPopupView* craftView = nullptr;
	StarPanel* starPanel = nullptr;
	SceneObject *slots = nullptr, *scaffold = nullptr, *questionTag = nullptr, *glitter = nullptr;
};
