/*
 * Build lays out the popup and keeps pointers to the parts that change, and OnShowStart fills them
 * anew: first a friend's words, then the gifts of today and tomorrow as DailyTaskManager knows
 * them, then the crops that are ripe on the board. The fill methods use the pointers unchecked, so
 * Build has to come before any show. Where there is no DailyTaskManager, the gifts and the line on
 * tasks stay hidden.
 */
#include "progression/WelcomeBackView.h"

#include "board/cells/AreaManager.h"
#include "board/hud/RewardSlot.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"
#include "framework/GameMode.h"
#include "framework/data/BoardRecord.h"
#include "framework/views/Localized.h"
#include "production/crops/HarvestItem.h"
#include "progression/dailytasks/DailyTaskManager.h"
#include "progression/friends/Friend.h"
#include "progression/friends/FriendSpeech.h"

static constexpr float room = 860;
// Four slots of 180 with 20 between them take 780 of the 860; a fifth would need 980.
static constexpr size_t mostKinds = 4;
// Whoever has no words of their own says one of these, and friends do now and then.
static const std::vector<std::string> greetings{
		"You're back! Look what the garden did while you slept.",
		"Good to see you! It's so quiet here without you. Too quiet, if you ask me.",
		"I kept the kettle warm for you. Well, the sun did. But I watched!",
};

void WelcomeBackView::Build() {
	BuildPopup(980, 1380, "Welcome back!").With([this](Ui panel) {
		speech = panel.Add<FriendSpeech>("Speech").Size(room, 320).Do(FriendSpeech::Build).At(Anchor::Top, {0, 110});
		gifts = &panel.Row(60).At(Anchor::Top, {0, 450}).With([this](Ui row) {
			// The slot is handed out through a local captured by reference, so this relies on With
			// running its callback before it returns.
			const auto addDay = [&](const char* term, float size) {
				RewardSlot* slot = nullptr;
				row.Column(8).With([&](Ui day) {
					day.Text(term, TextRole::Heading).Do(Localized::Add);
					slot = day.Add<RewardSlot>("Gift", size);
				});
				return slot;
			};
			today = addDay("Today's gift", 250);
			tomorrow = addDay("Tomorrow", 190);
		})->Object();
		taskText = panel.Text("Do today's tasks to get it!", TextRole::Small).Do(Localized::Add).At(Anchor::Top, {0, 770}).Size(room, 50);
		ripeText = panel.Text("Ripened meanwhile", TextRole::Heading).Do(Localized::Add).At(Anchor::Top, {0, 850}).Size(room, 60);
		ripe = panel.Row(20).At(Anchor::Top, {0, 916});
		panel.Button("Let's go!").Do(Localized::Add).Size(460, 150).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

// Gives a picture rather than a name. It picks among the discovered levels of Character whose
// friend has a name, and falls back to "clover" when there are none.
static std::string AnyFriend() {
	const ResourceManager& items = *ResourceManager::Instance();
	std::vector<std::string> friends;
	for (int level = 0; level <= items.GetItemMaxLevel(ItemIDConstant::Character); ++level)
		if (GameMode::Current().record->discovery.IsItemDiscovered(ItemIDConstant::Character, level))
			if (const std::string picture = items.GetItemRender(ItemIDConstant::Character, level); !Friend::Get(picture).name.empty())
				friends.push_back(picture);
	return friends.empty() ? "clover" : friends[size_t(Random::Range(0, int(friends.size())))];
}

void WelcomeBackView::OnShowStart() {
	PopupView::OnShowStart();
	const std::string who = AnyFriend();
	const std::vector<std::string>& own = Friend::Get(who).greetings;
	// Friends with greetings of their own still use the common ones about once in three times,
	// when the draw gives 0 out of 0, 1 and 2.
	const std::vector<std::string>& words = own.empty() || Random::Range(0, 3) == 0 ? greetings : own;
	speech->Say(who, words[size_t(Random::Range(0, int(words.size())))]);
	ShowGifts();
	ShowHarvest();
}

// The last of the seven days doesn't know yet what the next ones bring.
void WelcomeBackView::ShowGifts() {
	const DailyTaskManager* tasks = DailyTaskManager::Instance();
	// A negative index counts as the first day; cast straight to size_t it would become huge and
	// hide the gifts.
	const auto day = size_t(tasks ? std::max(0, tasks->CurrentProgressIndex()) : 0);
	gifts->SetActive(tasks && day < tasks->ProgressRewards().size());
	// Active gifts imply that tasks isn't null, so the test on the left has to stay before the
	// call on the right.
	taskText->Object().SetActive(gifts->IsActiveSelf() && !tasks->IsGiveTodayReward());
	if (!gifts->IsActiveSelf())
		return;
	const std::vector<RewardConfig>& rewards = tasks->ProgressRewards();
	today->Show(rewards[day]);
	day + 1 < rewards.size() ? tomorrow->Show(rewards[day + 1]) : tomorrow->Show("🎁", "");
}

void WelcomeBackView::ShowHarvest() {
	// Keyed by picture, so crops that look the same add up in one slot.
	std::map<std::string, int> counts;
	for (const BaseItem* item : AreaManager::Instance()->GetAllItems())
		if (const auto* crop = dynamic_cast<const HarvestItem*>(item); crop && crop->IsRipe())
			++counts[ResourceManager::Instance()->GetItemRender(crop->MyItemID(), crop->Level())];
	std::vector<std::pair<int, std::string>> kinds;
	for (const auto& [picture, count] : counts)
		kinds.emplace_back(count, picture);
	// Largest count first, and equal counts by picture. Counts of 5, 2, 9, 1 and 3 leave 9, 5, 3
	// and 2 after the cut below.
	std::ranges::sort(kinds, std::greater());
	kinds.resize(std::min(kinds.size(), mostKinds));
	ripeText->Object().SetActive(!kinds.empty());
	// The slots of the last show are still there and would otherwise stand beside the new ones.
	ripe->Object().DestroyChildren();
	for (const auto& [count, picture] : kinds)
		Ui(*ripe).Add<RewardSlot>("Ripe", 180.f)->Show(picture, fmt::format("x{}", count));
}
