/*
 * Sends pixies over the island once two areas are open, and draws their gifts from reward tables
 * chosen by board, kind and area. Opening an area can begin their visits at once.
 */
#include "island/shops/ActiveEventPixiHelper.h"

#include "board/cells/AreaManager.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "island/events/ActiveEventDataManager.h"

void ActiveEventPixiHelper::OnStart() {
	PixiHelper::OnStart();
	// They come to look at the new land.
	AreaManager::Instance()->onAreaUnlock.Add(this, [this](int) {
		// The first area alone isn't enough; from the second on, each newly opened one calls
		// Begin.
		if (IsUnlocked())
			Begin();
	});
}

static std::vector<int> OpenAreas() {
	std::vector<int> open;
	for (const Area* area : AreaManager::Instance()->GetAreas())
		if (area->IsAreaUnlock())
			open.push_back(area->AreaId());
	return open;
}

bool ActiveEventPixiHelper::IsUnlocked() const {
	return OpenAreas().size() >= 2;
}

PixiHelper::Wave ActiveEventPixiHelper::NextWave() const {
	return {Random::Range(3, 5), float(Random::Range(150, 300))};
}

std::vector<RewardConfig> ActiveEventPixiHelper::DrawGifts(const std::string& kind) {
	const std::vector<int> open = OpenAreas();
	const std::string& board = ActiveEventDataManager::Instance()->event.board;
	// The highest open area id comes first, then 0 as a fallback. With areas 0, 1 and 2 open,
	// "coral bay pixie 2" is tried, then "coral bay pixie 0". If neither table exists, there are
	// no gifts.
	for (const int area : {open.empty() ? 0 : std::ranges::max(open), 0})
		if (const RewardData* table = ResourceManager::Instance()->GetRewardData(fmt::format("{} {} {}", board, kind, area)))
			return table->GetRewards();
	return {};
}

// Drawn when it comes.
std::function<std::optional<RewardConfig>()> ActiveEventPixiHelper::Gift() const {
	// One draw for each call of Gift: the function returned gives the same first gift however
	// often it is asked, or none if the draw was empty.
	const std::vector<RewardConfig> gifts = DrawGifts("pixie");
	return [gift = gifts.empty() ? std::nullopt : std::optional(gifts.front())] { return gift; };
}
