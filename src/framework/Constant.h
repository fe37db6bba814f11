// Fixed words and numbers that many features share.
#pragma once

// These are plain C strings: + joins one to a std::string but not to another of them, and ==
// between two compares addresses, not text.
struct Constant {
	// Icons inside texts, by their place on the sprite sheet.
	static constexpr const char* EnergyIcon = "<sprite=0>";
	// The number picks the picture by its place, so moving a picture on the sheet means changing
	// its number here.
	static constexpr const char* CrystalIcon = "<sprite=1>";
	static constexpr const char* TimerIcon = "<sprite=2>";
	static constexpr const char* CoinIcon = "<sprite=3>";
	static constexpr const char* GemsIcon = "<sprite=4>";
	static constexpr const char* VideoIcon = "<sprite=5>";
	static constexpr const char* XPIcon = "<sprite=6>";
	static constexpr const char* KeyIcon = "<sprite=7>";
	static constexpr const char* StarIcon = "<sprite=8>";
	static constexpr const char* MetaWaterDropIcon = "<sprite=9>";
	static constexpr const char* MetaBotanyIcon = "<sprite=10>";
	static constexpr const char* MetaBirdIcon = "<sprite=11>";
	static constexpr const char* MetaBeastIcon = "<sprite=12>";

	static constexpr const char* DefaultLayer = "Default";
	static constexpr const char* ItemLayer = "ItemLayer";
	// The value is "LockItem", without the "Layer" of its name, while the value of ItemLayer keeps
	// it. PickItemLayer follows this one.
	static constexpr const char* LockItemLayer = "LockItem";
	static constexpr const char* PickItemLayer = "PickItem";

	static constexpr const char* PrivacyPolicyLink = "https://wendlow.example/privacy";
	// Takes whatever PrivacyPolicyLink holds, so a change there changes both.
	static constexpr const char* TermsOfServiceLink = PrivacyPolicyLink;
};

// English; whoever shows them translates them.
struct ToastMessageConstant {
	static constexpr const char* InsufficientKeysWand = "Insufficient Keys";
	static constexpr const char* AreaLock = "Area is Lock";
	static constexpr const char* AreaFull = "Area is Full";
	static constexpr const char* NoWokerAvailable = "No Worker Available";
	static constexpr const char* CompleteTutorial = "Please complete Tutorial first";
	static constexpr const char* TapToCollect = "Tap to Collect";
	static constexpr const char* PurchaseFailedTitle = "Unable to purchase";
	static constexpr const char* PurchaseFailedMessage = "Purchase failed please try again later.";
	// {0} is the place for the level: with 12 filled in, it reads "Unlock at level 12". A
	// translation needs the same mark, or the number has nowhere to go.
	static constexpr const char* UnlockAtLevel = "Unlock at level {0}";
	static constexpr const char* ComingSoon = "Coming Soon!";
	// TreasureTrainManager::Claim() writes this text out itself, as it does that of
	// Claimpreviousrewardtounlock, so a change here doesn't reach its messages.
	static constexpr const char* AdNotAvailable = "Ad Not Available Try Again Later";
	static constexpr const char* RemoveBlocker = "Remove The Piece Blocking The Way!";
	static constexpr const char* Claimpreviousrewardtounlock = "Claim previous reward to unlock";
	static constexpr const char* totalRemainTime = "Total remain Time is";
};

// Headings of the reward lists in item popups.
struct ChestUIConstant {
	static constexpr const char* FIXREWARD = "Fix Rewards";
	static constexpr const char* RANDOMREWARD = "Random Rewards";
	static constexpr const char* UNLOCKREWARD = "Unlock Rewards";
	static constexpr const char* CHARACTERREWARD = "Character Rewards";
	static constexpr const char* EXTRAREWARD = "Extra Rewards";
	static constexpr const char* INGREDIENT = "Ingredient Rewards";
	static constexpr const char* HARVESTBOOST = "Harvest Boost";
	// The same text as EXTRAREWARD, so the heading alone doesn't tell which of the two was meant.
	static constexpr const char* FIXDROPRANDOMREWARDFORSOURCES = "Extra Rewards";
};

// Item chains that the program itself knows.
struct ItemIDConstant {
	// 0 is Coin, so an absent chain has to be tested against None; a plain if (id) would pass over
	// coins and let -1 through.
	static constexpr int None = -1;
	static constexpr int Coin = 0;
	static constexpr int Gems = 1;
	static constexpr int Key = 2;
	static constexpr int Crystal = 3;
	static constexpr int InstantWorker = 4;
	static constexpr int Recipe = 5;
	static constexpr int Character = 6;
	static constexpr int Mine = 7;
	static constexpr int Castle = 8;
	// The numbers have gaps: 9 and 11 have no name here, so the constants can't be counted through
	// as a range.
	static constexpr int CropBag = 10;
	static constexpr int FreeChest = 12;
	static constexpr int CharacterChest = 13;
	static constexpr int corn = 14;
	// In reward tables these two stand for the running season's chest and piece; no item has them.
	static constexpr int SeasonalEventChest_NotToUseInItem = 93;
	static constexpr int SeasonalEventItem_NotToUseInItem = 94;
	static constexpr int MetaMarketChest = 108;
	static constexpr int MetaFreeChest = 111;
};

// Go by the values, since some differ from their names: FINISH_NOW begins with the word AdIcon,
// and Mine_In reads "Clear in:".
struct LocalizationKeyConstant {
	static constexpr const char* FREE = "Free";
	static constexpr const char* MAXIMUM_LEVEL = "Maximum Level";
	static constexpr const char* FINISH_NOW = "AdIcon Finish now!";
	static constexpr const char* UNKNOWN = "Unknown";
	static constexpr const char* KEEP_PLAYING = "Keep playing";
	static constexpr const char* WATCH = "Watch";
	static constexpr const char* BUY = "Buy";
	static constexpr const char* SPIN = "Spin";
	static constexpr const char* NEXT_SPIN = "Next Spin";
	static constexpr const char* CLAIM = "Claim";
	static constexpr const char* Confirm = "Confirm";
	static constexpr const char* Mine_In = "Clear in:";
};
