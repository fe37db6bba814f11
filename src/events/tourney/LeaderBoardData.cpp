/*
 * Reads the tourney content, checks it, and answers what a kind, a league or a final place stands
 * for. Get does the loading on its first call; Kind, League and GetRankReward then look things up
 * and have a fallback for a value that isn't there. MakeRoad turns the stages of a kind into a
 * road whose rewards are already drawn. Draw turns the reward of a place into what is paid and
 * Preview into what is shown, both starting from the same list of currencies.
 */
#include "events/tourney/LeaderBoardData.h"

#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "events/core/RewardRoad.h"
#include "framework/Season.h"
#include "framework/data/MetaDataManager.h"

static RewardConfig Amount(CurrencyType currency, int amount) {
	return {.isCurruncyReward = true, .currencyType = currency, .curruncyValue = amount};
}

// Leaves out what has no amount: energy 100, coins 50 and gems 0 give two entries. Draw and
// Preview share it, so both name the same amounts in the same order.
static std::vector<RewardConfig> Currencies(const LeaderBoardRankRewardDataConfig& reward) {
	std::vector<RewardConfig> all{Amount(CurrencyType::Energy, reward.energyCount), Amount(CurrencyType::Coin, reward.coinCount),
								  Amount(CurrencyType::Gems, reward.gemCount)};
	std::erase_if(all, [](const RewardConfig& amount) { return amount.curruncyValue <= 0; });
	return all;
}

std::vector<RewardConfig> LeaderBoardRankRewardDataConfig::Draw() const {
	std::vector<RewardConfig> all = Currencies(*this);
	const std::vector<RewardConfig> items = RewardData::Draw(rewardData);
	all.insert(all.end(), items.begin(), items.end());
	return all;
}

std::vector<std::pair<std::string, std::string>> LeaderBoardRankRewardDataConfig::Preview() const {
	std::vector<std::pair<std::string, std::string>> all;
	for (const RewardConfig& amount : Currencies(*this))
		all.emplace_back(amount.GetRewardSprite(), EventReward::CountText(amount, 1));
	// The table isn't drawn here, so its pictures come with an empty text in place of an amount.
	// Without a table the currencies stand alone.
	if (const RewardData* table = ResourceManager::Instance()->GetRewardData(rewardData))
		for (const std::string& picture : table->GetRewardsSprites())
			all.emplace_back(picture, "");
	return all;
}

RewardStages LeaderBoardData::MakeRoad() const {
	const bool hasMap = MetaDataManager::IsMetaRewardLoad();
	FreshDraw fresh;
	RewardStages road;
	for (const TourneyStage& stage : stages) {
		const bool hasOther = !stage.season.empty() ? Season::isActive : !stage.map.empty() && hasMap;
		const std::string reward = hasOther									  ? Random::Pick(stage.season.empty() ? stage.map : stage.season)
								   : stage.season.empty() && stage.map.empty() ? fresh.From(stage.normal)
																			  : Random::Pick(stage.normal);
		// A text that can't be parsed gives a default reward instead of dropping the stage, so the
		// road keeps one step per stage.
		const auto [config, size] = RewardConfigWithSize::Parse(reward).value_or(RewardConfigWithSize());
		// A stage holds the points since the one before, the road holds sums: 50, 30 and 40 become
		// 50, 80 and 120. At least 1 per stage keeps the sums rising.
		road.push_back({.index = int(road.size()) + 1,
						.starPoint = (road.empty() ? 0 : road.back().starPoint) + std::max(stage.points, 1),
						// For good: the season may be over when it is claimed.
						.normalRewardData = EventReward::Resolved(config),
						.normalRewardsize = size});
	}
	return road;
}

const LeaderBoardDataAsset& LeaderBoardDataAsset::Get() {
	// Kept until the program ends, so the references that Kind and League return stay valid. Each
	// LeaderBoardEvent holds on to one.
	static const auto asset = [] {
		ContentFile file("events/tourney.json");
		auto read = file.Read<LeaderBoardDataAsset>();
		read.Check(file);
		return read;
	}();
	return asset;
}

void LeaderBoardDataAsset::Check(ContentFile& file) const {
	file.Expect(!leagues.empty(), "leagues", "at least one");
	file.Expect(!players.empty(), "players", "at least one");
	file.Expect(!kinds.empty(), "kinds", "at least one");
	for (size_t i = 0; i < leagues.size(); ++i)
		for (const LeaderBoardRankRewardDataConfig& reward : leagues[i].rewards)
			file.Expect(reward.rewardData.empty() || ResourceManager::Instance()->GetRewardData(reward.rewardData),
						fmt::format("leagues[{}].rewards", i), "the name of a reward table, not " + reward.rewardData);
	for (size_t i = 0; i < players.size(); ++i)
		for (const auto& [hour, points] : players[i])
			file.Expect(hour >= 0 && hour < 24 && points[0] >= 0 && points[0] < points[1], fmt::format("players[{}]", i),
						"hours from 0 to 23, each with points such as [5, 9]");
	for (const auto& [kind, data] : kinds) {
		file.Expect(!data.eventName.empty(), kind + ".eventName", "a name");
		file.Expect(RoadLandscape::IsKnown(data.landscape), kind + ".landscape", "a landscape of events/landscapes.json, not " + data.landscape);
		// With a first stage at or above the entry points, no reward of the road is reached before
		// the player stands in the list.
		file.Expect(!data.stages.empty() && data.stages.front().points >= requiredPointUnlockLeaderBoard, kind + ".stages",
					"a first stage with enough points to take part");
		for (const TourneyStage& stage : data.stages) {
			file.Expect(stage.points > 0 && !stage.normal.empty(), kind + ".stages", "points and at least one normal reward");
			for (const auto* rewards : {&stage.normal, &stage.map, &stage.season})
				for (const std::string& reward : *rewards)
					EventRewardChoice{reward, {}}.Check(file, kind + ".stages");
		}
	}
}

const LeaderBoardData& LeaderBoardDataAsset::Kind(const std::string& kind) const {
	static const LeaderBoardData none;
	const LeaderBoardData* found = kinds.Get(kind);
	return found ? *found : kinds.empty() ? none : kinds.begin()->second;
}

const LeaderBoardLeaugeConfig& LeaderBoardDataAsset::League(int number) const {
	static const LeaderBoardLeaugeConfig none;
	// With five leagues, 7 gives the one at index 4 and -1 the one at 0. The empty list is handled
	// first, as clamp needs an upper bound that isn't below the lower one.
	return leagues.empty() ? none : leagues[size_t(std::clamp(number, 0, int(leagues.size()) - 1))];
}

LeaderBoardRankRewardDataConfig LeaderBoardDataAsset::GetRankReward(int league, int place) const {
	const auto& rewards = League(league).rewards;
	// With ten rewards, place 9 gets the last of them, and place 10 and those after it get 120
	// energy.
	return place >= 0 && size_t(place) < rewards.size() ? rewards[size_t(place)] : LeaderBoardRankRewardDataConfig{.energyCount = 120};
}
