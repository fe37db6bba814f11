/*
 * Holds the tasks of the current period, counts progress on them, pays each one once and draws a
 * new set when the period ends. Init restores the saved record and rebuilds currentTasks from the
 * content, then either resets at once or starts a routine that resets later. Progress comes in
 * through UpdateTask, from the callback of a task's action or from a granted purchase. Changes to
 * progress, claims and resets go through SaveData, which stores the record, refreshes the badge
 * and fires onChange, so the state must be complete before it is called.
 */
#include "economy/adpass/AdPassManager.h"

#include "board/hud/RewardBubbleHelper.h"
#include "board/items/ResourceManager.h"
#include "economy/adpass/AdPassView.h"
#include "economy/purchases/IAPManager.h"
#include "engine/store/ContentFile.h"
#include "framework/GameplayUIManager.h"
#include "framework/HasEnded.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/SavedRecord.h"
#include "framework/effects/VFXView.h"
#include "framework/hud/HudEventButton.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/ExclamationMarkAnimationView.h"
#include "services/ads/AdConfigManager.h"
#include "services/analytics/AnalyticsEventManager.h"

// Init reads the record under this key and SaveData writes it, so both have to use the same one.
static const std::string dataKey = "AdPassData";

// content/ad-pass.json
struct AdPassContent {
	// Their order is also the order of unlocking, because SetTasks walks this list and IsUnlocked
	// looks at the neighbour before.
	std::vector<AdPassTaskConfig> tasks;
	// Player level -> task ids. A level that isn't named gets the last list.
	std::map<int, std::vector<int>> levels;
};
JSON_FIELDS(AdPassContent, tasks, levels)

static const AdPassContent& Content() {
	// Read once and never changed, so the pointers in AdPassTask::config and the references held
	// by the purchase grants stay valid.
	static const auto content = [] {
		ContentFile file("ad-pass.json");
		auto read = file.Read<AdPassContent>();
		for (size_t i = 0; i < read.tasks.size(); ++i)
			file.CheckSettings(read.tasks[i].kind, read.tasks[i].action, fmt::format("tasks[{}].action", i));
		return read;
	}();
	return content;
}

// ---- Periods ----

void AdPassManager::OnCreate() {
	Manager::OnCreate();
	// Init gives up while the pass is unavailable, for example below the unlock level. Each level
	// change tries again until the timer runs.
	DataManager::Level().onCurrencyChange.Add(this, [this](int) {
		if (!timer.IsRunning())
			Init();
	});
	for (const AdPassTaskConfig& task : Content().tasks)
		if (const auto action = AdPassAction::Create(task.kind, task.action); action && !action->GetProductIdIAP().empty())
			IAPManager::SetGrant(action->GetProductIdIAP(), [&task] { OnBought(task); }, this);
}

// A purchase that arrives after its period still gives what it promised.
void AdPassManager::OnBought(const AdPassTaskConfig& task) {
	// The addresses can be compared because both sides point into Content(). With a totalCount of
	// 3, a purchase in its own period adds one step and the reward waits to be claimed. If the
	// task is absent or already finished, the reward is paid directly.
	if (AdPassManager* pass = Instance())
		for (const AdPassTask& current : pass->currentTasks)
			if (current.config == &task && !current.IsFinishedTask())
				return pass->UpdateTask(task.taskId);
	GiveReward(task, {});
}

bool AdPassManager::IsAdPassAvailabel() const {
	const AdConfigManager* rules = AdConfigManager::Instance();
	return rules && rules->IsAdPassEnable() && DataManager::Level().Value() >= rules->adsConfig.AdPassConfig().unlockLevel;
}

static TimeSpan Period() {
	// At least one hour: a period of zero would be over as soon as ResetAllTask had set it.
	return TimeSpan::FromHours(std::max(AdConfigManager::Instance()->adsConfig.AdPassConfig().resetTimeInHours, 1));
}

void AdPassManager::Init() {
	if (!IsAdPassAvailabel())
		return;
	// Init can run more than once, so the button is added only if there is none yet.
	if (!button && Hud::Instance()) {
		button = Hud::Instance()->Add<HudButton>(Hud::Offers, "ad-pass", 60, "ticket", HudEventButton::size);
		button->onClick.Add(this, [] { GameplayUIManager::Instance()->ShowView<AdPassView>(); });
	}
	data = ReadRecord<AdPassTaskDataConfig>(dataKey);
	std::vector<int> taskIds;
	for (const auto& [id, progress] : data.slotData)
		taskIds.push_back(id);
	// The old tasks are restored even if their period is over, because ResetAllTask pays unclaimed
	// rewards out of currentTasks.
	SetTasks(taskIds);
	if (HasEnded(data.endTime, Period()))
		return ResetAllTask();
	timer = ShowTimer();
	UpdateButton();
}

void AdPassManager::SetTasks(const std::vector<int>& taskIds) {
	currentTasks.clear();
	// In the order of the content, which is that of the list.
	for (const AdPassTaskConfig& config : Content().tasks) {
		// Saved ids that the content no longer has are dropped here, and so are tasks for which no
		// action can be created.
		if (std::ranges::find(taskIds, config.taskId) == taskIds.end())
			continue;
		if (std::shared_ptr<const AdPassAction> action = AdPassAction::Create(config.kind, config.action))
			currentTasks.push_back({&config, action, FromText(data.slotData[config.taskId], AdPassProgress())});
	}
}

void AdPassManager::PayWhatWaits() {
	bool isPaid = false;
	// The exchange marks the task as claimed and yields the old flag, so a second pass pays
	// nothing. Unlike CanClaim, this doesn't ask whether the task is unlocked.
	for (AdPassTask& task : currentTasks)
		if (task.IsFinishedTask() && !std::exchange(task.progress.IsClaimedReward, true)) {
			GiveReward(*task.config, button ? Canvas::Place(button->Object()).Center() : Vec2());
			isPaid = true;
		}
	if (isPaid)
		ToastMessageView::Tell("The ad pass has paid what you had left there");
}

void AdPassManager::ResetAllTask() {
	// Must come first, since the next steps wipe the progress that decides what is owed. Clearing
	// slotData lets a task that returns in the new period start from zero.
	PayWhatWaits();
	data.slotData.clear();
	const auto& levels = Content().levels;
	// With lists for levels 1, 2 and 3, level 2 gets its own and level 9 gets that of level 3, the
	// highest key of the sorted map.
	const auto own = levels.find(DataManager::Level().Value());
	if (!levels.empty())
		SetTasks(own == levels.end() ? levels.rbegin()->second : own->second);
	// Counted from now and not from the old end: if an 8-hour period ended at 10:00 and the player
	// returns at 15:00, the next ends at 23:00.
	data.endTime = TimeManager::Now() + Period();
	SaveData();
	timer = ShowTimer();
}

TimeSpan AdPassManager::TimeLeft() const {
	// The end is checked once a second, so it can lie slightly in the past; that shows as zero.
	return std::max(data.endTime - TimeManager::Now(), TimeSpan());
}

Routine AdPassManager::ShowTimer() {
	while (!HasEnded(data.endTime, Period()))
		co_await Seconds(1);
	// Keep this last: it puts a new routine into timer, which holds the one running here.
	ResetAllTask();
}

void AdPassManager::SaveData() {
	// The live progress sits in currentTasks, so it is copied into the record before that is
	// written.
	for (const AdPassTask& task : currentTasks)
		data.slotData[task.config->taskId] = ToText(task.progress);
	PlayerPrefbsHelper::SetString(dataKey, ToText(data));
	UpdateButton();
	onChange();
}

void AdPassManager::UpdateButton() {
	int gifts = 0;
	for (size_t i = 0; i < currentTasks.size(); ++i)
		gifts += CanClaim(i);
	if (button)
		button->badge->ShowRedNotificationIcon(gifts);
}

// ---- Tasks ----

void AdPassManager::DoTask(size_t index) {
	const AdPassTask& task = currentTasks[index];
	if (!IsUnlocked(index))
		return ToastMessageView::Tell("Finish the task before it first");
	// The callback keeps the task id, not the index or the reference, because the tasks may have
	// been replaced by the time it runs. UpdateTask then finds no match and counts nothing.
	if (!task.IsFinishedTask())
		task.action->OnFindButtonClick(WhileAlive(this, [this, id = task.config->taskId] { UpdateTask(id); }));
}

void AdPassManager::UpdateTask(int taskId) {
	for (AdPassTask& task : currentTasks)
		if (task.config->taskId == taskId)
			task.progress.CurrentCount = std::min(task.progress.CurrentCount + 1, task.config->totalCount);
	SaveData();
}

bool AdPassManager::CanClaim(size_t index) const {
	const AdPassTask& task = currentTasks[index];
	return IsUnlocked(index) && task.IsFinishedTask() && !task.progress.IsClaimedReward;
}

bool AdPassManager::Claim(size_t index, Vec2 from) {
	if (!CanClaim(index))
		return false;
	AdPassTask& task = currentTasks[index];
	// Set before paying, so that nothing set off by the reward can claim it a second time.
	task.progress.IsClaimedReward = true;
	GiveReward(*task.config, from);
	SaveData();
	return true;
}

void AdPassManager::GiveReward(const AdPassTaskConfig& task, Vec2 from) {
	const int amount = task.itemAmount;
	// The currency is added first and doesn't depend on the animation, which is skipped if there
	// is no VFXView.
	const auto give = [&](Currency& currency, CurrencyAnimation& (VFXView::*flight)()) {
		currency.Add(amount);
		if (VFXView* effects = VFXView::Instance())
			(effects->*flight)().UIStartAnimation(from, amount);
	};
	switch (task.adPassRewardType) {
	case AdPassRewardType::ItemReward:
		// An amount of 3 becomes three equal entries in one call. A name that FindItem doesn't
		// know pays nothing.
		if (const auto item = ResourceManager::Instance()->FindItem(task.item))
			RewardBubbleHelper::Instance()->AddNewBubble(std::vector(size_t(amount), RewardConfig{.itemID = item->id, .level = item->level}));
		break;
	case AdPassRewardType::GemsReward:
		give(DataManager::Gems(), &VFXView::GemsAnimation);
		AnalyticsEventManager::LogResourceEvent(true, "Gems", float(amount), "reward", "progress");
		break;
	case AdPassRewardType::CoinReward: give(DataManager::Coin(), &VFXView::CoinAnimation); break;
	case AdPassRewardType::KeysReward: give(DataManager::Keys(), &VFXView::KeysAnimation); break;
	case AdPassRewardType::EnergyReward: give(DataManager::Energy(), &VFXView::EnergyAnimation); break;
	}
}
