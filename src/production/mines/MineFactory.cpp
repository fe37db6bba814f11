/*
 * Runs a mine through rounds of digging and rebuilding. A round's rewards are drawn at once and
 * split into one list per dig. Mine pays and sets the pending turn to the dig's number, and
 * GiveRemainItems deals out that list and sets the turn back to -1. When the digs are used up the
 * mine is broken until a builder's job ends in BuiltTree, which counts towards the next star and
 * draws the next round. While the turn is not negative, a dig is paid for but not fully handed
 * out.
 */
#include "production/mines/MineFactory.h"

#include "board/Deeds.h"
#include "board/cells/BaseCell.h"
#include "board/items/BaseAnimationConfig.h"
#include "board/items/ItemContainer.h"
#include "board/items/PendingRewards.h"
#include "board/items/RewardData.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/draw/Sprite.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/SoundManager.h"
#include "framework/data/BoardRecord.h"
#include "framework/data/DataManager.h"
#include "production/EnergyWork.h"
#include "production/TimedJob.h"
#include "production/builders/InstantWorker.h"
#include "production/builders/WorkerHelper.h"
#include "production/castles/StarPanel.h"
#include "production/sources/HarvestView.h"
#include "production/sources/StepBar.h"
#include "production/timers/ItemTimeDetailView.h"

static constexpr float tapSeconds = 1;

// ---- Its life ----

void MineFactory::SetUp(const ItemContainer& chain, int itemLevel) {
	PlacedBuilding::SetUp(chain, itemLevel);
	const ItemConfig& level = *chain.GetItemConfig(itemLevel);
	FromJson(level.settings, config);
	// One default star keeps the clamping and indexing by star number valid.
	if (config.stars.empty())
		config.stars.emplace_back();

	const float top = level.height * 0.62f;
	pendingReward = Object().AddComponent<PendingRewards>(top);
	// -1 means that no dig has rewards to hand out.
	pendingReward->turn = -1;
	pendingReward->makeReady = true;
	rebuilding = Object().AddComponent<TimedJob>(TimedJob::Rules{.endTime = "EndTimeForMine", .instantWorkerUse = "IsInstantWokerUse"}, top);
	rebuilding->onDone.Add(this, &MineFactory::BuiltTree);
	harvestView = BaseItemPopup::Create<HarvestView>(Object(), top);
	harvestView->onButtonClick.Add(this, &MineFactory::OnMineButtonClick);
	timeDetailView = BaseItemPopup::Create<ItemTimeDetailView>(Object(), top);
	timeDetailView->Offer(*rebuilding);
	timeDetailView->onTimerButton.Add(this, &MineFactory::OnSendButtonClick);
	starPanel = BaseItemPopup::Create<StarPanel>(Object(), -0.55f);
	starPanel->SetStars(int(config.stars.size()));

	animationConfig->top = 0.46f;
	rubble = animationConfig->Object().AddHiddenChild("Rubble");
	auto* stones = rubble->AddComponent<Sprite>("mine rubble", level.height);
	stones->pivot = BaseAnimationConfig::foot;
	stones->order = 12;
}

void MineFactory::Load(const Json& record) {
	// The saved star may lie beyond a config that now has fewer, so it is held to the last one.
	currentStarNum = std::clamp(Member(record, "StarCount", 0), 0, int(config.stars.size()) - 1);
	currentMineCount = std::max(0, Member(record, "MineCurrentCount", 0));
	currentBuildCount = std::max(0, Member(record, "BuildCurrentCount", 0));
	pendingReward->lists = Member<std::map<int, PendingRewards::List>>(record, "LastPeddingReward");
	// The turn itself isn't saved, only that there is one. Mine raises the count as it sets the
	// turn, so a count of 3 means turn 2.
	if (Member<bool>(record, "isCutMine"))
		pendingReward->turn = currentMineCount - 1;
	// Only a mine without any progress draws here; empty lists later in a round don't bring a new
	// draw.
	if (pendingReward->lists.empty() && currentMineCount == 0)
		PrepareReward();
	// The time depends on the build count read above.
	SetRebuildTime();
	rebuilding->Load(record);
	pendingReward->Show();
}

Json MineFactory::GetSaveData() const {
	Json data = PlacedBuilding::GetSaveData();
	data["MineCurrentCount"] = currentMineCount;
	data["LastPeddingReward"] = ToJson(pendingReward->lists);
	data["BuildCurrentCount"] = currentBuildCount;
	data["StarCount"] = currentStarNum;
	data["isCutMine"] = pendingReward->turn >= 0;
	rebuilding->Save(data);
	return data;
}

const Json& MineFactory::Record() const {
	return GameMode::Current().record->GetEntry("mineData", std::to_string(Id()));
}

void MineFactory::SaveRecord(Json record) {
	GameMode::Current().record->SaveEntry("mineData", std::to_string(Id()), std::move(record));
}

// True when the round's digs are used up. With isFirstTimeRebuild it also holds for a mine at its
// first star with no build counted, which therefore has to be built before anybody can dig.
bool MineFactory::NeedsRebuilding() const {
	return currentMineCount >= Star().mineCountForOneBuild ||
		   (config.isFirstTimeRebuild && currentStarNum == 0 && currentBuildCount == 0);
}

bool MineFactory::IsBroken() const {
	// The last dig raises the count to its limit at once, but the mine isn't broken until the
	// rewards of that dig are handed out.
	return NeedsRebuilding() && pendingReward->turn < 0;
}

void MineFactory::PrepareReward() {
	PendingRewards::List drawn;
	// Inserting each reward at a random place shuffles them, so the order in the table doesn't
	// tell which dig gives what.
	for (const RewardConfig& reward : RewardData::Draw(Star().reward))
		drawn.insert(drawn.begin() + Random::Range(0, int(drawn.size()) + 1), reward);
	pendingReward->lists.clear();
	for (int tap = 0; tap < Star().mineCountForOneBuild; ++tap) {
		// The last dig takes all that remains, so nothing drawn is lost. Five rewards, three digs
		// and an itemCount of 2 and 1 give lists of 2, 1 and 2.
		const bool isLast = tap + 1 == Star().mineCountForOneBuild;
		const size_t count = size_t(tap) < Star().itemCount.size() ? size_t(std::max(0, Star().itemCount[size_t(tap)])) : 0;
		const auto end = drawn.begin() + long(isLast ? drawn.size() : std::min(count, drawn.size()));
		// A dig without rewards still gets an empty list, because GiveRemainItems looks for its
		// turn among the keys.
		pendingReward->lists[tap].assign(drawn.begin(), end);
		drawn.erase(drawn.begin(), end);
	}
}

// ---- Touch ----

void MineFactory::OnItemClicked() {
	PlacedBuilding::OnItemClicked();
	// The turn is set as soon as the work begins, so without this check a tap could deal the
	// rewards before it is done.
	if (isMining)
		return;
	// Waiting rewards come before everything else: neither the rebuilding nor the next dig is
	// offered until they are gone.
	if (pendingReward->turn >= 0)
		return GiveRemainItems();
	if (rebuilding->OnTap())
		return;
	if (NeedsRebuilding())
		return timeDetailView->IsActive() ? timeDetailView->Hide() : timeDetailView->Show();
	if (harvestView->IsOpen())
		return harvestView->Hide();
	harvestView->steps->SetSize(Star().mineCountForOneBuild);
	// Shows the digs that are left: 2 of 3 after the first.
	harvestView->steps->SetCount(Star().mineCountForOneBuild - currentMineCount);
	harvestView->Show("Dig here?", Star().energy);
}

// ---- A tap ----

void MineFactory::OnMineButtonClick() {
	// Checked again at the button, as the popup may have stood open while the state changed.
	if (!isMining && !NeedsRebuilding() && EnergyWork::CanPay(Star().energy))
		WorkerHelper::Work(*this, [this] { Mine(); });
}

// What was paid for is saved at once; the player sees it when the work is done.
void MineFactory::Mine() {
	harvestView->Hide();
	// The energy is taken only now that a builder is at work; if that fails, the builder is
	// released and no dig is counted.
	if (!EnergyWork::Pay(*this, Star().energy))
		return WorkerHelper::Release(*this);
	// The turn gets the count from before the increase: the first dig is turn 0 and leaves the
	// count at 1.
	pendingReward->turn = currentMineCount++;
	SaveData();
	Deeds::onDeed({Deed::MineWorked, itemID, level, 1, MyCell()});
	isMining = true;
	SoundManager::PlaySfx(SFXType::Mine);
	ShakeScale(Object(), 0.06f, tapSeconds, 5);
	After(Object(), tapSeconds, [this] { OnMined(); });
}

void MineFactory::OnMined() {
	isMining = false;
	WorkerHelper::Release(*this);
	pendingReward->Show();
}

void MineFactory::GiveRemainItems() {
	// If the turn has no list, the count jumps to the limit, so that NeedsRebuilding holds and a
	// rebuild can draw new lists.
	if (!pendingReward->lists.contains(pendingReward->turn)) {
		LogError("Mine Reward Not Given {}", currentMineCount);
		currentMineCount = Star().mineCountForOneBuild;
	}
	// What couldn't be dealt stays under the same turn, and the next tap tries again.
	if (!pendingReward->Deal())
		return SaveData();
	// Clearing the turn and dropping its list together ends the dig; only after this can IsBroken
	// become true.
	pendingReward->lists.erase(std::exchange(pendingReward->turn, -1));
	PayXp(Star().xp);
	SaveData();
	Deeds::onDeed({Deed::MineEmptied, itemID, level, 1, MyCell()});
	UpdateLook();
}

// ---- Rebuilding ----

void MineFactory::SetRebuildTime() {
	const std::vector<int>& times = Star().rebuildTimeInSecond;
	// Builds beyond the list use its last time: with 60 and 120, a build count of 3 takes 120
	// seconds. An empty list means 60.
	rebuilding->time = TimeSpan::FromSeconds(times.empty() ? 60 : times[std::min(size_t(currentBuildCount), times.size() - 1)]);
}

void MineFactory::OnSendButtonClick() {
	// The job starts in the callback, once a builder has been found for it.
	if (IsBroken() && !rebuilding->IsRunning())
		WorkerHelper::Work(*this, [this] { rebuilding->Start(); });
	UpdateLook();
}

void MineFactory::UseBooster(BaseItem* item) {
	if (auto* worker = dynamic_cast<InstantWorker*>(item); worker && CanUseInstantWorker())
		rebuilding->UseInstantWorker(*worker);
	UpdateLook();
}

void MineFactory::BuiltTree() {
	currentMineCount = 0;
	// A filled star starts the build count afresh. If two builds fill one, the second raises the
	// star and sets the count back to 0; the star number stops at the last one.
	if (++currentBuildCount >= Star().buildCountForFillStar) {
		currentBuildCount = 0;
		currentStarNum = std::min(currentStarNum + 1, int(config.stars.size()) - 1);
	}
	// Count and star must be settled before the time of the next rebuild and the next rewards are
	// worked out.
	SetRebuildTime();
	PrepareReward();
	UpdateLook();
	Cheer();
	Deeds::onDeed({Deed::BuildingFinished, itemID, level, 1, MyCell()});
}

// ---- Look ----

void MineFactory::UpdateLook() {
	const bool isOpen = !IsCellsBlock(), isBroken = IsBroken();
	animationConfig->SetGrayMaterial(!isOpen || isBroken);
	rubble->SetActive(isBroken);
	const bool isLast = currentStarNum + 1 == int(config.stars.size());
	// The fraction is the progress to the next star: star index 1 with one of four builds shows
	// 2.25. At the last star there is nothing to fill, and the max guards against a division by
	// zero.
	const float next = isLast ? 0 : float(currentBuildCount) / float(std::max(1, Star().buildCountForFillStar));
	// A blocked or broken mine passes no value instead of a number of stars.
	starPanel->ShowStars(isOpen && !isBroken ? std::optional(float(currentStarNum + 1) + next) : std::nullopt);
}
