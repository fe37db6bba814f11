/*
 * Lays out a player's road from content and answers where the points stand on it and which rewards
 * are still open. Each stage holds a running total, so most questions come down to comparing
 * curruntPoint with starPoint, and they rely on the stages standing in rising order. Claims are
 * kept as lists of stage indices, one for the normal and one for the pass's rewards. Nothing is
 * saved here: whoever adds points or claims has to do that.
 */
#include "events/core/RoadProgress.h"

static std::vector<RewardConfigWithSize> Draw(const std::vector<StageContent>& stages, std::string StageContent::* reward,
											  RewardVariants StageContent::* variants) {
	std::vector<EventRewardChoice> choices;
	for (const StageContent& stage : stages)
		choices.push_back({stage.*reward, stage.*variants});
	return EventRewardChoice::Draw(choices);
}

RewardStages StageContent::MakeRoad(const std::vector<StageContent>& stages) {
	// Each draw gets all stages at once and must answer one reward per stage in the same order,
	// since the loop below reads both by position.
	const auto normal = Draw(stages, &StageContent::normal, &StageContent::normalVariants);
	const auto ticket = Draw(stages, &StageContent::ticket, &StageContent::ticketVariants);
	RewardStages road;
	for (size_t i = 0; i < stages.size(); ++i) {
		const StageContent& stage = stages[i];
		// Lengths of 10, 20 and 30 points become totals of 10, 30 and 60. A length below 1 counts
		// as 1, so totals rise strictly and no stage has length 0, by which Position would divide.
		road.push_back({.index = int(i) + 1,
						.starPoint = (road.empty() ? 0 : road.back().starPoint) + std::max(stage.points, 1),
						.rewardBuyPriceInGem = stage.price,
						.rewardEnergyCount = stage.energy,
						.rewardGemCountCount = stage.gems,
						.normalRewardData = normal[i].rewardConfig,
						.normalRewardsize = normal[i].size,
						.ticketRewardData = ticket[i].rewardConfig,
						.ticketRewardsize = ticket[i].size});
	}
	return road;
}

void StageContent::Check(ContentFile& file, const std::string& place, const std::vector<StageContent>& stages) {
	file.Expect(!stages.empty(), place, "at least one stage");
	for (size_t i = 0; i < stages.size(); ++i) {
		const std::string stage = fmt::format("{}[{}]", place, i);
		file.Expect(stages[i].points > 0, stage + ".points", "more than 0");
		EventRewardChoice{stages[i].normal, stages[i].normalVariants}.Check(file, stage + ".normal");
		EventRewardChoice{stages[i].ticket, stages[i].ticketVariants}.Check(file, stage + ".ticket");
	}
}

// Reaching a total completes its stage: with totals 10 and 30, 10 points already answer the
// second. The pointer leads into eventRewardConfigs and is invalid once the road is cleared or
// replaced.
const EventRewardConfig* RoadProgress::CurrentStage() const {
	for (const EventRewardConfig& stage : eventRewardConfigs)
		if (stage.starPoint > curruntPoint)
			return &stage;
	return eventRewardConfigs.empty() ? nullptr : &eventRewardConfigs.back();
}

// An empty road isn't complete, so an event whose road isn't set yet doesn't count as settling for
// that reason.
bool RoadProgress::IsReachMaxLevel() const {
	return !eventRewardConfigs.empty() && IsReached(eventRewardConfigs.back());
}

// The last match is the total just before the current stage. With totals 10, 30, 60 and 35 points
// it is 30, so the player has 5 of 30. On a complete road the last stage stays current and shows
// as full.
int RoadProgress::StageStart() const {
	int start = 0;
	for (const EventRewardConfig& stage : eventRewardConfigs)
		if (stage.index < GetCurrentIndex())
			start = stage.starPoint;
	return start;
}

// With totals 10 and 30, 20 points give 1 + (20 - 10) / 20 = 1.5. From the last total on, it stays
// at the number of stages.
float RoadProgress::Position(int points) const {
	float position = 0;
	int start = 0;
	for (const EventRewardConfig& stage : eventRewardConfigs) {
		if (points < stage.starPoint)
			return position + float(points - start) / float(stage.starPoint - start);
		start = stage.starPoint;
		++position;
	}
	return position;
}

void RoadProgress::AddEventPoints(int points) {
	curruntPoint += points;
	// Must follow the addition, because the index is worked out from the new points.
	curruntIndex = GetCurrentIndex();
}

bool RoadProgress::CanClaimNormal(const EventRewardConfig& stage) const {
	return IsReached(stage) && std::ranges::count(normalClaimIndex, stage.index) == 0;
}

bool RoadProgress::CanClaimTicket(const EventRewardConfig& stage) const {
	return isTicketBuy && IsReached(stage) && std::ranges::count(ticketClaimIndex, stage.index) == 0;
}

bool RoadProgress::IsRewardRemainClaim() const {
	return std::ranges::any_of(eventRewardConfigs, [this](const auto& stage) { return CanClaimNormal(stage) || CanClaimTicket(stage); });
}

std::vector<RewardConfig> RoadProgress::ClaimAll() {
	std::vector<RewardConfig> rewards;
	// The mark goes in together with the reward, so a second call answers nothing for that stage.
	// One reward may resolve into several, so the result can be longer than the list of new marks.
	const auto claim = [&](std::vector<int>& claimed, int index, const RewardConfig& reward, int size) {
		claimed.push_back(index);
		const std::vector<RewardConfig> all = EventReward::Resolved(reward, size);
		rewards.insert(rewards.end(), all.begin(), all.end());
	};
	for (const EventRewardConfig& stage : eventRewardConfigs) {
		if (CanClaimNormal(stage))
			claim(normalClaimIndex, stage.index, stage.normalRewardData, stage.normalRewardsize);
		if (CanClaimTicket(stage))
			claim(ticketClaimIndex, stage.index, stage.ticketRewardData, stage.ticketRewardsize);
	}
	return rewards;
}
