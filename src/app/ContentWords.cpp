/*
 * Walks the JSON files of content, except the texts, and reports names that stand for nothing,
 * numbers out of range and members that contradict each other. WrongWords makes one WordCheck for
 * each file, whose Visit goes down from the root and hands texts, numbers, lists and objects to
 * Name, Number, List and Object. What a value means is looked up by its path in the tables words,
 * numbers and limits, then a Kind says whether the name is known, and a Home whether the item
 * belongs to that board. Kinds and homes are built once and kept in statics, so the game's items
 * must be there before the first check.
 */
#include "app/ContentWords.h"

#include "board/items/ResourceManager.h"
#include "board/items/ItemNotification.h"
#include "economy/adpass/AdPassTask.h"
#include "economy/offers/OfferConfig.h"
#include "economy/purchases/IAPManager.h"
#include "engine/core/ContentFolder.h"
#include "engine/draw/AnimationClip.h"
#include "engine/draw/ColorText.h"
#include "engine/draw/Picture.h"
#include "engine/store/ContentFile.h"
#include "events/core/EventReward.h"
#include "framework/Hud.h"
#include "framework/MergeLocalization.h"
#include "island/events/ActiveEventRemoteAssetData.h"
#include "mapgame/animals/AnimalCategory.h"
#include "services/notifications/BaseLocalNotification.h"

#include <fnmatch.h>
#include <fstream>

// ---- What names stand for ----

struct Kind {
	// As in "expected …, not Egs 2".
	const char* what;
	// Gets the text just as content has it. For NumberKinds it is a whole number turned into
	// decimal digits, which is why those can use std::stoi without checking.
	std::function<bool(const std::string&)> isKnown;
};

using Names = std::set<std::string>;

// Needs the level as well: "Eggs 2" can be found, while a chain alone has to be asked for as its
// level 0, as "chain" does below.
static bool IsItem(const std::string& name) {
	return ResourceManager::Instance()->FindItem(name).has_value();
}

// The members of a file, or of one of its members.
static std::function<bool(const std::string&)> IsIn(const char* file, const char* member = nullptr) {
	// Read once, when the kind is made, and not at each question. With a member, only the names
	// directly inside that member count.
	const Json root = ContentFile(file).Root();
	const Json& content = member ? root.at(member) : root;
	Names names;
	for (const auto& [name, inside] : content.items())
		names.insert(name);
	// Copies the set into the function, since names is gone when IsIn returns.
	return [=](const std::string& name) { return names.contains(name); };
}

// A text without any letter, such as "+50%", has nothing to translate and passes. The cast is
// needed because std::isalpha is undefined for negative values, which the bytes of UTF-8 can be
// where char is signed.
static bool IsTranslated(const std::string& term) {
	const bool hasWords = std::ranges::any_of(term, [](char letter) { return std::isalpha(static_cast<unsigned char>(letter)); });
	return !hasWords || MergeLocalization::GetTranslate(term);
}

// The boosts are a list and not named members, so IsIn can't serve here: each one has to be asked
// for its eventName.
static bool IsBoost(const std::string& name) {
	static const Json boosts = ContentFile("events/boosts.json").Root();
	return std::ranges::any_of(boosts, [&](const Json& boost) { return Member<std::string>(boost, "eventName") == name; });
}

static bool IsItemId(const std::string& id) {
	// std::atoi gives 0 for a text that doesn't begin with a number, so such a text is looked up
	// as id 0 instead of throwing.
	return ResourceManager::Instance()->GetItemContainer(std::atoi(id.c_str())) != nullptr;
}

// The keys are what the second column of words may hold. A key that is used there but missing here
// makes kinds.at throw in Name as soon as a text of that sort is met. Making this map already
// reads several content files.
static std::map<std::string, Kind> Kinds() {
	return {{"item", {"name and level of a chain, such as \"Eggs 2\"", IsItem}},
			{"first item", {"name and level of a chain, such as \"Eggs 2\" or \"~Eggs 2\"", [](const std::string& name) { return IsItem(name.substr(name.starts_with('~'))); }}},
			{"any item", {"name and level of a chain, such as \"Eggs 2\" or \"Eggs *\"", [](const std::string& name) {
							  // "Eggs *" loses its last character and gets a 0, which makes "Eggs
							  // 0": the chain exists if its level 0 does. A lone "*" stands for
							  // whatever item and passes at once.
							  return name == "*" || IsItem(name.ends_with(" *") ? name.substr(0, name.size() - 1) + "0" : name);
						  }}},
			{"chain", {"the name of a chain", [](const std::string& name) { return IsItem(name + " 0"); }}},
			{"chain or category", {"the name of a chain, or Botany, Bird or Beast", [](const std::string& name) { return IsItem(name + " 0") || EnumNamed<AnimalCategory>(name); }}},
			{"reward", {"a reward, such as \"2 Eggs 3\" or \"50 coins\"", [](const std::string& name) { return RewardConfigWithSize::Parse(name).has_value(); }}},
			{"table", {"a table of rewards.json", [](const std::string& name) { return ResourceManager::Instance()->GetRewardData(name) != nullptr; }}},
			{"first table", {"the beginning of tables in rewards.json", [](const std::string& name) { return ResourceManager::Instance()->GetRewardData(name + " 0") != nullptr; }}},
			{"picture", {"a picture", [](const std::string& name) { return bool(Picture::Find(name)); }}},
			{"look", {"pictures with \" 1\" to \" 5\" after that name", [](const std::string& name) { return Picture::Find(name + " 1") && Picture::Find(name + " 5"); }}},
			{"colour", {"a colour like #ffcc00", [](const std::string& name) { return ColorFromText(name).has_value(); }}},
			{"text", {"a text that texts.json has, too", IsTranslated}},
			{"friend", {"somebody of friends.json", IsIn("friends.json")}},
			{"product", {"a product of store.json", IsIn("store.json", "products")}},
			{"effect", {"one of effects.json", IsIn("effects.json")}},
			{"motion", {"one of item-animations.json", IsIn("item-animations.json")}},
			{"sold product", {"a product that remote/IapProductIds.json has, too", [ids = ContentFile("remote/IapProductIds.json").Read<IapProductIdsConfig>()](const std::string& name) { return ids.Holds(name); }}},
			{"player's level", {"a level from 1 to 100", [](const std::string& name) { return IntegerFromText(name).value_or(0) >= 1 && IntegerFromText(name) <= 100; }}},
			{"place", {"the name of a button or counter on the main screen", Hud::Knows}},
			{"feature", {"name and level of a chain, or the name of a button on the main screen", [](const std::string& name) { return IsItem(name) || Hud::Knows(name); }}},
			{"item id", {"the id of a chain", IsItemId}},
			{"reminder", {"a kind of reminder", BaseLocalNotification::Knows}},
			{"sign", {"a kind of sign over items", ItemNotification::Knows}},
			{"ad pass action", {"Free, Ad, Coin, Gems or IAP", AdPassAction::Knows}},
			{"sound", {"one of sounds.json", IsIn("sounds.json", "sounds")}},
			{"landscape", {"one of events/landscapes.json, or meadow", [known = IsIn("events/landscapes.json")](const std::string& name) { return name == "meadow" || known(name); }}},
			{"points event", {"one of events/points.json", IsIn("events/points.json")}},
			{"tourney", {"one of the kinds in events/tourney.json", IsIn("events/tourney.json", "kinds")}},
			{"season", {"one of events/season.json", IsIn("events/season.json")}},
			{"island", {"one of islands.json", IsIn("islands.json")}},
			{"boost", {"the eventName of one of events/boosts.json", IsBoost}},
			{"file", {"a file of content", [](const std::string& name) { return !ContentFile(name).Root().is_null(); }}},
			{"board", {"a file in boards/", [](const std::string& name) { return !ContentFile("boards/" + name + ".json").Root().is_null(); }}}};
}

// Numbers that name something; 0 names none.
static const std::map<std::string, Kind>& NumberKinds() {
	// Kept apart from Kinds, since "friend" and "boost" mean something else here: a level or an
	// eventID instead of a name. A friend below 0 passes without a lookup, as limits allows -1 for
	// the character of a board.
	static const std::map<std::string, Kind> kinds{
			{"offer", {"the offerId of one of offers.json", [](const std::string& id) { return OfferConfig::Find(std::stoi(id)) != nullptr; }}},
			{"friend", {"the level of a friend in the chain Characters", [](const std::string& level) { return std::stoi(level) < 0 || IsItem("Characters " + level); }}},
			{"boost", {"the eventID of one of events/boosts.json", [](const std::string& id) {
						   // Kept from the first question on, so that the file isn't read again
						   // for each number.
						   static const Json boosts = ContentFile("events/boosts.json").Root();
						   return std::ranges::any_of(boosts, [&](const Json& boost) { return Member<int>(boost, "eventID") == std::stoi(id); });
					   }}},
			{"item id", {"the id of a chain", IsItemId}}};
	return kinds;
}

struct Word {
	// The first one that fits counts. A * is anything; "=" at the end are the names of the members there.
	const char* path;
	// None: a text of its own, or one that its loader checks.
	const char* kind;
};

static constexpr Word words[]{
		// Boards
		{"boards/*/items/*", "first item"}, {"boards/*/gift", "reward"}, {"boards/*/animal", "item"}, {"boards/*/item", "item"},
		{"boards/*/landscape/picture", "picture"}, {"boards/*/areas/name", "text"}, {"boards/*", nullptr},
		{"grounds*/details/=", "picture"}, {"grounds*/rim", "picture"}, {"grounds*/corners", "picture"}, {"grounds*/hangs", "picture"},
		{"grounds*/lights", "picture"}, {"grounds*/weather", "effect"}, {"grounds*", "colour"},
		// Items
		{"chains*/levels/name", "text"}, {"chains*/animations", "motion"}, {"chains*/island", "island"}, {"chains*/rewards", "first table"},
		{"chains*/moves", nullptr}, {"chains*/notifications", "sign"}, {"chains*/orders/accept", "reward"}, {"chains*/orders/reward", "reward"},
		{"chains/wildlife.json/*/settings/reward", "chain"}, {"chains*/settings/reward", "table"}, {"chains*/stars/reward", "table"}, {"chains*/wish", "text"},
		{"chains*/look", "look"}, {"chains*/part", "item"}, {"chains*/chest", "item"}, {"chains*/planter", "item"},
		{"*/totalReward", "table"}, {"*/removeReward", "table"}, {"*/rewardData", "table"}, {"*/growing", "picture"}, {"*/dead", "picture"},
		{"recipes.json/recipes/*/ingredients/=", "chain"}, {"recipes*", nullptr}, {"crops.json/*", "chain"}, {"mapgame/crops.json/*", "chain"},
		{"characters.json/story", "text"}, {"*level-rewards.json/=", "player's level"},
		// Quests and friends
		{"*quests*/title", "text"}, {"*quests*/thanks", "text"}, {"*/discription", "text"}, {"*/questSprite", "picture"}, {"tutorials*/message", "text"},
		{"quests.json/quests/from", "friend"}, {"*quests*/from", "friend"}, {"tutorials*/from", "friend"}, {"*/speaker", "friend"}, {"*/left", "friend"},
		{"*/listeners/=", "friend"}, {"*/listeners/*", nullptr}, {"*/animation", nullptr}, {"*/feels", "picture"}, {"*/dialogue", "text"},
		{"friends*/thanks", "text"}, {"friends*/greetings", "text"}, {"friends*/name", "text"}, {"friends.json/=", "picture"}, {"friends/*.json/=", "picture"},
		{"daily-tasks.json/*/iconImage", "picture"}, {"*/lableStringText", "text"}, {"*/discovered", "item"},
		{"daily-tasks.json/firstTimeProgressReward", "item"}, {"daily-tasks.json/progressRewardMapping", "item"},
		{"*/itemName", "text"}, {"*/chains", "chain"}, {"*/sign", "picture"}, {"cut-scene.json/text", "text"}, {"cut-scene.json/*/clip", nullptr},
		{"notifications.json/kind", "reminder"}, {"notifications.json/title", "text"}, {"notifications.json/text", "text"},
		{"tutorials*/item", "any item"}, {"tutorials*/merge", "any item"}, {"tutorials*/tap", "any item"}, {"tutorials*/free", "any item"}, {"tutorials*/needs", "feature"}, {"tutorials*", nullptr},
		// Events
		{"events/calendar*/points/letters/*", "points event"}, {"events/calendar*/tourney/letters/*", "tourney"},
		{"events/calendar*/season*/letters/*", "season"}, {"events/calendar*/island/letters/*", "island"},
		{"events/calendar*/boosts/letters/*", "boost"}, {"events/calendar*/weeks", nullptr},
		{"events/boosts.json/eventName", nullptr}, {"*/eventName", "text"}, {"*/eventDiscription", "text"}, {"events/tourney.json/*/description", "text"},
		{"*/logo", "picture"}, {"*/walker", "picture"}, {"*/landscape", "landscape"}, {"*/iapIdForTicketBuy", "product"}, {"*/iapId", "product"},
		{"*/normal", "reward"}, {"*/ticket", "reward"}, {"*Variants/*", "reward"}, {"events/tourney.json/*/season", "reward"}, {"events/tourney.json/*/map", "reward"},
		{"*/points/*/items/=", "item"}, {"events/tourney.json/leagues/name", "text"}, {"events/tourney-players.json/name", nullptr},
		{"*/firstFreeReward", "reward"}, {"*/dailyPremiumFreeReward", "reward"}, {"events/season.json/*/event*", "chain"}, {"*/garland", "picture"},
		{"*/stringColor", "colour"}, {"*/lightColor", "colour"}, {"events/season.json/*/sky", nullptr}, {"events/train.json/*/rewards", "reward"}, {"events/train.json/*/claim", nullptr},
		{"*/mainTitle", "text"}, {"*/shortDiscription", "text"}, {"*/longDiscription", "text"}, {"*/iconSprite", "picture"}, {"*/characterImageName", "friend"},
		{"events/landscapes.json/*/plants", "picture"}, {"events/landscapes.json/*/things", "picture"}, {"events/landscapes.json/*", "colour"},
		// Islands
		{"islands.json/*/popupBackGround", "picture"}, {"islands.json/*/tradingHouses", "chain"}, {"islands.json/*/mainGameItem", "chain"},
		{"islands.json/*/sceneName", nullptr}, {"islands.json/*/board", "board"}, {"islands.json/*", "file"},
		{"*/offerTitle", "text"}, {"*/freeReward", "reward"}, {"*/purchaseReward", "reward"}, {"*/freeWorthMessage", nullptr}, {"*/purchaseWorthMessage", nullptr},
		{"*/morePercentage", nullptr}, {"*/information/characterName", "friend"}, {"*/information/message", "text"}, {"*/information/*", "item"}, {"*/farewell", "text"},
		// The map game
		{"mapgame/animals.json/*", "chain"}, {"mapgame/landmarks.json/kinds/*", "chain"}, {"*/landmark", "item"}, {"*/gift", "item"},
		{"*/feedItem", "item"}, {"*/rewardItem", "item"}, {"mapgame/stories.json/=", "chain"}, {"mapgame/stories.json/*", "text"},
		// Shops
		{"mapgame/market.json/*/items", "chain or category"}, {"*market.json/*/items", "chain"}, {"market.json/marketHousesPurchaseValues/=", "chain"}, {"*/infoText", "text"}, {"*/lableText", "text"}, {"*/iconImage", "picture"},
		{"*/productId", "product"}, {"*/extraWorkerIapId", "product"}, {"offers*/rewards", "table"}, {"*/friendPicture", "friend"}, {"offers*/title", "text"}, {"*/words", "text"},
		{"offers*", nullptr}, {"bundles.json/*/slotItemData/=", "item"}, {"bundles.json/sets/name", "text"}, {"*balloons.json/=", "item"}, {"*chests.json/chest", "item"},
		{"store*/products/=", "sold product"}, {"store*/products/*/name", "text"}, {"store*/currency", nullptr}, {"ads.json/pictures/name", "text"}, {"ads.json/pictures/slogan", "text"}, {"ads.json/*/id", nullptr}, {"ads.json/*/network", nullptr},
		{"ad-pass.json/tasks/kind", "ad pass action"}, {"community.json/invitation", "text"}, {"community.json/*", nullptr}, {"credits.json/role", "text"}, {"credits.json/names", nullptr},
		// Looks and sounds
		{"sounds*", nullptr}, {"sound-map*", "sound"}, {"loading*/tips", "text"}, {"loading*/chain", "picture"}, {"loading*/decorations", "picture"}, {"loading*", "colour"},
		{"effects*/pictures", "picture"}, {"effects*/colors", "colour"}, {"*/tail", "colour"}, {"*/tint", "colour"}, {"*/endColor", "colour"}, {"*/particles", "effect"},
		{"pictures*/icons/*", "picture"}, {"pictures*/name", nullptr}, {"pictures*/on", nullptr}, {"animations*", nullptr},
		{"cut-scene.json/skyTop", "colour"}, {"cut-scene.json/skyBottom", "colour"}, {"cut-scene.json/hills", "colour"},
		// For outside services
		{"attribution.json/*", nullptr}, {"business-events.json/*", nullptr}, {"settings.json/*", nullptr}, {"currencies.json/*/key", nullptr}, {"assets/*", nullptr},
		{"remote/IapProductIds.json/*", "product"}, {"remote/MailConfig.json/*/Title", "text"}, {"remote/MainGameAdPixiConfig.json/itemIdLevelWithCountRemoteConfig/=", "item id"}, {"remote/*", nullptr},
		// Everywhere
		{"*/picture", "picture"}, {"*/uiIcon", "picture"}, {"*/icon", "picture"}, {"*/item", "item"}, {"*/items", "item"},
		{"*/kind", nullptr}, {"*/category", nullptr}, {"*/categories", nullptr}, {"*/rule", nullptr}, {"*/needs", "feature"}, {"*/place", "place"},
		{"*Type", nullptr}, {"*/currency", nullptr}, {"*/pool", nullptr}, {"*/deed", nullptr},
};

// Unlike words, this isn't searched for the first fit: Number tries each entry, and each one that
// fits has to know the number.
static constexpr Word numbers[]{{"islands.json/*/energyOffer", "offer"}, {"*/IapOfferID", "offer"}, {"boards/*/offerId", "offer"}, {"boards/*/character", "friend"}, {"remote/*/ItemId", "item id"},
								 {"characters.json/level", "friend"}, {"events/boost-shop.json/eventId", "boost"}};

// Who moves, and the names of the motions.
static constexpr std::pair<const char*, const char*> movers[]{{"picture", "moves"}, {"picture", "clip"}, {"speaker", "animation"}};

// The first of them comes first, or is smaller.
static constexpr std::pair<const char*, const char*> rising[]{{"startTime", "endTime"}, {"start", "end"}, {"StartDate", "EndDate"}, {"startDate", "endDate"},
															  {"firstPoint", "maxPoint"}, {"minItemSize", "maxItemSize"}, {"minLevel", "maxLevel"}};

// An item by its chain's id, and its level.
static constexpr std::pair<const char*, const char*> itemsById[]{{"id", "level"}, {"itemId", "level"}, {"ItemId", "ItemLevel"}};

// Name asks this before it asks Home, so a quest or a recipe may speak of items from another
// board. Only the path as given is compared, without the name of the file that it may be a part
// of.
bool IsMention(const std::string& path) {
	static constexpr const char* mentions[]{
			"*/unlock/animal", "*/unlock/item", "*/accept", "*/discovered", "*/chains", "*/information/*", "*/points/*/items/=", "*/findActions/*", "*/keyHelp/*",
			"*quests*", "*stories*", "*collection*", "tutorials*", "recipes*", "profile-pictures*", "texts*", "pictures*", "sound*", "effects*", "*animations*"};
	// One fitting pattern is enough, so the order of mentions doesn't matter.
	return std::ranges::any_of(mentions, [&](const char* mention) { return fnmatch(mention, path.c_str(), 0) == 0; });
}

// ---- What numbers can be ----

struct Limit {
	// A pattern as in Word, and here, too, the first one that fits counts.
	const char* path;
	// Both ends are allowed: with 0 and 100, a chance of 100 passes and 101 is told.
	double least, most;
};

// A bound so wide that it hardly limits anything, but still a number that can be printed in a
// message. A month is in seconds: 31 * 86400 = 2678400.
static constexpr double any = 1e9, month = 31 * 86400;
static constexpr Limit limits[]{
		// How things look, sound and move.
		{"pictures*", -any, any}, {"animations*", -any, any}, {"*-animations*", -any, any}, {"*flights*", -any, any}, {"effects*", -any, any}, {"sounds*", -any, any},
		{"cut-scene.json/*", -any, any}, {"*/at", -any, any},
		// None.
		{"boards/*/character", -1, 100}, {"boards/*/priority", -1, any}, {"remote/*/itemId", -1, any}, {"remote/*/ItemId", -1, any},
		{"*/chance", 0, 100}, {"*Percentage", 0, 100}, {"*InPercentage", 0, 100}, {"*/weight", 0, 10000}, {"*/levels/height", 0.1, 20},
		// Times.
		{"*/harvestTimeInSeconds", 1, month}, {"*econd*", 0, month}, {"*/timeTo*", 0, month}, {"*DayRetain", 0, any}, {"*Days", 0, 365},
		{"spin-windows.json/*", 0, 24}, {"*/resetHour", 0, 23}, {"offers*/days", 0, 6}, {"*/daysOfWeek", 0, 6},
		// Ways that take weeks.
		{"*/targetCount", 1, 10000}, {"*/listOfXp", 1, 100000}, {"*/stars/upgradePoint", 1, 100000}, {"*/points", 0, 100000},
		// What is paid and given.
		{"islands.json/*/energy*", 1, 1000}, {"*/totalCount", 1, 1000}, {"*/limit", 1, 1000}, {"*/numOfQuantity", 1, 100}, {"*/itemAmount", 1, 1000},
		{"*/count", 0, 100}, {"*/gems", 0, 1000}, {"*/gemCount", 0, 1000}, {"*energy", 0, 1000}, {"*/energyCount", 0, 1000}, {"*/amount", 0, 1000}, {"*/hammers", 0, 10}, {"*/strength", 0, 100},
		// Land above the highest level is told as such.
		{"boards/*/level", 0, any}, {"*temLevel", 0, 20}, {"*evel", 0, 100},
		{"*", 0, 20000}};

// ---- Where things belong ----

struct Home {
	// Compared with isOfMap of the chain; true for one home only, that of boards/map.json.
	bool isMap = false;
	// The island's name in islands.json, compared with the chain's. It stays empty for the main
	// board and the map, so chains of an island don't belong there.
	std::string island{};
	// Paths inside the content folder, written as ContentFileNames gives them, or WordCheck won't
	// find its home.
	std::vector<std::string> files{};

	// By its name, or its chain's. Currencies are collected everywhere.
	bool Has(std::string name) const {
		// The bool becomes the number of characters to erase: one for "~Eggs 2", none for "Eggs
		// 2".
		name.erase(0, name.starts_with('~'));
		const ResourceManager& resources = *ResourceManager::Instance();
		// A name without a level is tried as a chain: "Eggs" becomes "Eggs 0".
		const auto item = resources.FindItem(IsItem(name) ? name : name + " 0");
		const ItemContainer* chain = item ? resources.GetItemContainer(item->id) : nullptr;
		// Whatever is neither an item nor a chain passes, since Name asks this for texts, pictures
		// and colours, too. For the others both the game and the island have to agree: a chain of
		// an island is refused on the main board, and one of the map on an island.
		return !chain || chain->kind == "CollectablesItems" || (chain->isOfMap == isMap && chain->island == island);
	}

	static const std::vector<Home>& All() {
		// Made at the first call and never changed after that, so the pointers that each WordCheck
		// keeps into it stay good.
		static const std::vector<Home> all = [] {
			std::vector<Home> homes{{.files = {"boards/main.json", "market.json", "balloons.json"}}, {.isMap = true, .files = {"boards/map.json", "mapgame/market.json"}}};
			// Each island brings a home of its own, with its board, its market, its special chests
			// and its balloons.
			for (const auto& [name, island] : ContentFile("islands.json").Read<OrderedMap<std::string, ActiveEventRemoteAssetData>>())
				homes.push_back({.island = name, .files = {"boards/" + island.board + ".json", island.market, island.specialChests, island.balloons}});
			return homes;
		}();
		// Given by reference on purpose: pointers into a copy would dangle.
		return all;
	}
};

// ---- Reading ----

class WordCheck {
public:
	// Keeps only a reference to the name, which therefore has to outlive the check. A temporary
	// string must not be passed.
	explicit WordCheck(const std::string& file) : file(file) {
		// islands/moss cove.json is a part of islands.json.
		const std::string parent = std::filesystem::path(file).parent_path().string() + ".json";
		// For "islands/moss cove.json" this looks for "islands.json". Where there is no such file,
		// whole stays empty and Fits compares the path only as it is.
		if (std::filesystem::exists(ContentFolder() / parent))
			whole = parent;
		// Without a home, nothing is asked about where items belong. Should several homes list the
		// file, the last one counts.
		for (const Home& one : Home::All())
			if (std::ranges::count(one.files, file))
				home = &one;
	}

	// The path is for the patterns, the place for whoever reads the message. In boards/main.json,
	// the 3 in {"areas": [{"level": 3}]} has the path "boards/main.json/areas/level" and the place
	// "areas[0].level". The first path must be the name of the file, because Fits cuts off that
	// many characters. True, false and null are passed over.
	void Visit(const Json& json, const std::string& path, const std::string& place) {
		if (json.is_string())
			Name(json.get<std::string>(), path, place);
		else if (json.is_number())
			Number(json.get<double>(), path, place);
		else if (json.is_array())
			List(json, path, place);
		else if (json.is_object()) {
			// What members say together is checked first, so those messages stand before the ones
			// about single members.
			Object(json, path, place);
			for (const auto& [name, inside] : json.items()) {
				// Names of members can name things as well, such as the ingredients of a recipe.
				// They get the path of their object with "/=" at the end, so that patterns can
				// tell them from values.
				Name(name, path + "/=", Inside(place, name));
				Visit(inside, path + "/" + name, Inside(place, name));
			}
		}
	}

	// Grows in the order of the walk; WrongWords takes it when Visit is done.
	std::vector<std::string> found;

private:
	// At the root the place is still empty, so the first name gets no dot before it.
	static std::string Inside(const std::string& place, const std::string& name) { return place + (place.empty() ? "" : ".") + name; }

	bool Fits(const char* pattern, const std::string& path) const {
		return fnmatch(pattern, path.c_str(), 0) == 0 || (!whole.empty() && fnmatch(pattern, (whole + path.substr(file.size())).c_str(), 0) == 0);
	}

	void Tell(const std::string& place, const std::string& what) { found.push_back(fmt::format("{}: {}: {}", file, place, what)); }

	void Name(const std::string& name, const std::string& path, const std::string& place) {
		// Shared by all checks and made when the first name comes.
		static const std::map<std::string, Kind> kinds = Kinds();
		const auto word = std::ranges::find_if(words, [&](const Word& one) {
			return path.ends_with('=') == std::string_view(one.path).ends_with('=') && Fits(one.path, path);
		});
		if (word == std::end(words)) {
			// Names of members may go without an entry, but each text needs one. So a new sort of
			// text is told until words has a line for it, if only one with nullptr.
			if (!path.ends_with('='))
				Tell(place, "ContentWords.cpp doesn't say what this text names");
			return;
		}
		if (!word->kind || name.empty())
			return;
		// Throws if words uses a key that Kinds doesn't have.
		const Kind& kind = kinds.at(word->kind);
		// One message is enough for an unknown name; neither its home nor its amount is looked at
		// then.
		if (!kind.isKnown(name))
			return Tell(place, fmt::format("expected {}, not {}", kind.what, name));
		if (home && !IsMention(path) && !home->Has(name))
			Tell(place, fmt::format("expected something that belongs to that board, not {}", name));
		// "50 coins" may be as many as "coins": 50.
		const size_t space = name.find(' ');
		// "2 Eggs 3" is split into 2 and "Eggs 3", an item, so the 2 is checked under the path
		// with "/count", where 100 is the most. "50 coins" is checked under "/coins" instead. A
		// reward that doesn't begin with a number has no amount to check.
		if (const auto count = IntegerFromText(name.substr(0, space)); count && word->kind == std::string_view("reward")) {
			const std::string what = name.substr(space + 1);
			Number(double(*count), path + "/" + (IsItem(what) ? "count" : what), place);
		}
	}

	void Number(double number, const std::string& path, const std::string& place) {
		// The number is cut to a whole one and asked for as text, so 7.0 is looked up as "7". The
		// same number still goes through its limit below, and can be told twice.
		for (const Word& word : numbers)
			if (const Kind& kind = NumberKinds().at(word.kind); number != 0 && Fits(word.path, path) && !kind.isKnown(std::to_string(int(number))))
				Tell(place, fmt::format("expected {}, not {}", kind.what, number));
		// There is always one, thanks to the "*" at the end of limits.
		const auto limit = std::ranges::find_if(limits, [&](const Limit& one) { return Fits(one.path, path); });
		if (number < limit->least)
			Tell(place, fmt::format("expected {} or more, not {}", limit->least, number));
		else if (number > limit->most)
			Tell(place, fmt::format("expected at most {}, not {}", limit->most, number));
	}

	void List(const Json& list, const std::string& path, const std::string& place) {
		// Elements keep the path of their list, so patterns needn't care whether a member holds
		// one value or many. Only the place gets the index.
		for (size_t i = 0; i < list.size(); ++i)
			Visit(list[i], path, fmt::format("{}[{}]", place, i));
		// Told only if each element is an object that has this member, and all of them are 0:
		// weights 0 and 0 are told, 0 and 5 are not. The question for an empty list is needed
		// because all_of is true for one.
		for (const char* share : {"weight", "priority"})
			if (!list.empty() && std::ranges::all_of(list, [&](const Json& one) { return one.is_object() && one.contains(share) && Member<double>(one, share) == 0; }))
				Tell(place, fmt::format("expected a {} above 0 for one of them, or nothing can be drawn", share));
		// A count of two numbers is a range: [1, 3] passes, [2, 2] too, and [3, 1] is told.
		if (path.ends_with("/count") && list.size() == 2 && list[0].is_number() && list[1].is_number() && list[0] > list[1])
			Tell(place, "expected the least and then the most");
	}

	// Looks at what single values can't show: members that only make sense together. Each check
	// first asks whether its members are there, so objects of other sorts go through unharmed.
	void Object(const Json& object, const std::string& path, const std::string& place) {
		// As "first table", Name has only asked for the table of level 0. Here each level needs
		// its own: rewards "nest" with three levels asks for "nest 0", "nest 1" and "nest 2".
		if (const auto tables = Member<std::string>(object, "rewards"); file.starts_with("chains") && !tables.empty() && object.contains("levels"))
			for (size_t level = 0; level < object["levels"].size(); ++level)
				if (!ResourceManager::Instance()->GetRewardData(fmt::format("{} {}", tables, level)))
					Tell(Inside(place, "rewards"), fmt::format("expected a table of rewards.json for each level, not without \"{} {}\"", tables, level));
		// Lists hand their path on, so this is each single level of a chain and not the list of
		// them.
		if (file.starts_with("chains") && path.ends_with("/levels"))
			for (const char* member : {"name", "picture"})
				if (Member<std::string>(object, member).empty())
					Tell(place, fmt::format("expected a {}", member));
		// It stands in a speech bubble.
		if (Member<std::string>(object, "dialogue").size() >= 120)
			Tell(Inside(place, "dialogue"), "expected fewer than 120 letters");
		// An empty motion means that none is asked for, and passes.
		const auto move = [&](const std::string& who, const std::string& motion, const std::string& where) {
			if (!motion.empty() && !AnimationClip::Find(who, motion))
				Tell(where, fmt::format("expected a motion that animations.json has for {}, not {}", who, motion));
		};
		// Both members have to be there. The picture can appear with "moves" or with "clip", and
		// each pair is checked by itself.
		for (const auto& [who, motions] : movers)
			if (object.contains(who) && object.contains(motions)) {
				// One motion or a list of them: a single text is put into a list, so that the loop
				// serves both.
				const Json& all = object[motions];
				for (const std::string& motion : all.is_string() ? std::vector{all.get<std::string>()} : FromJson<std::vector<std::string>>(all))
					move(Member<std::string>(object, who), motion, Inside(place, motions));
			}
		// Here the names of the members are the friends, and their values the motions. A value
		// that isn't a text becomes an empty motion and is passed over.
		if (path.ends_with("/listeners"))
			for (const auto& [friendName, motion] : object.items())
				move(friendName, motion.is_string() ? motion.get<std::string>() : "", Inside(place, friendName));
		// An id that no chain has gives no chain and is skipped here; only the level is judged,
		// against the chain that the id names.
		for (const auto& [id, level] : itemsById)
			if (const ItemContainer* chain = object.contains(id) && object.contains(level) ? ResourceManager::Instance()->GetItemContainer(Member(object, id, -1)) : nullptr)
				if (!chain->GetItemConfig(Member<int>(object, level)))
					Tell(Inside(place, level), fmt::format("expected a level that {} have, not {}", ResourceManager::Instance()->GetReportName(chain->id), object[level].dump()));
		// Compared only if both are of the same type, since an order between a text and a number
		// would mean nothing. Equal ones pass: minLevel 5 with maxLevel 5 is fine, with maxLevel 3
		// it is told.
		for (const auto& [first, last] : rising)
			if (object.contains(first) && object.contains(last) && object[first].type() == object[last].type() && object[first] > object[last])
				Tell(Inside(place, last), fmt::format("expected something after {}, which is {}", first, object[first].dump()));
		// What a market sells: those levels of those chains.
		if (object.contains("items") && object.contains("levels"))
			for (const std::string& chain : Member<std::vector<std::string>>(object, "items"))
				for (const int level : Member<std::vector<int>>(object, "levels"))
					if (IsItem(chain + " 0") && !IsItem(fmt::format("{} {}", chain, level)))
						Tell(Inside(place, "levels"), fmt::format("expected levels that {} have, not {}", chain, level));
	}

	// Belongs to the caller, see the constructor.
	const std::string& file;
	// That it is a part of; empty for others.
	std::string whole;
	// For what lies on a board and is sold there.
	const Home* home = nullptr;
};

// Also the files that belong to a larger one, each under its own name, with the path as seen from
// the content folder.
std::vector<std::string> ContentFileNames() {
	std::vector<std::string> files;
	for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder()))
		if (entry.path().extension() == ".json")
			files.push_back(entry.path().lexically_relative(ContentFolder()).string());
	// The iterator gives files in no certain order; sorted, the messages come in the same order on
	// each machine.
	std::ranges::sort(files);
	return files;
}

// A file that can't be opened leaves the text empty, and whatever ParseJson can't read becomes
// null.
Json PlainContent(const std::string& file, std::string* error) {
	std::ostringstream text;
	text << std::ifstream(ContentFolder() / file).rdbuf();
	return ParseJson(text.str(), error).value_or(Json());
}

std::vector<std::string> WrongWords() {
	std::vector<std::string> found;
	for (const std::string& file : ContentFileNames()) {
		// These hold the texts themselves and name nothing; words has no lines for them.
		if (file.starts_with("texts"))
			continue;
		// A new one for each file, because the home, the whole and the messages belong to a single
		// file. It refers to the loop's string and must not be kept beyond this round.
		WordCheck check(file);
		// The plain file and not the one with its parts, or what stands in a part would be checked
		// and told twice.
		check.Visit(PlainContent(file), file, "");
		found.insert(found.end(), check.found.begin(), check.found.end());
	}
	return found;
}
