/*
 * Decides which quests are active, counts deeds against them, pays for finished ones and brings
 * the next. Active quests live in two places that must change together: the saved entries and the
 * list of pointers into the book. Loading repairs old saves first; then deeds and made items reach
 * UpdateQuest, which hands finished quests to CompleteQuest, and that lets the story or the common
 * quests go on. The story adds a quest only when none of its own is active, while common ones go
 * round in a circle.
 */
#include "progression/quests/QuestManager.h"

#include "board/CharacterChains.h"
#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/items/DecorationManager.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Log.h"
#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "production/castles/CastleItems.h"
#include "progression/quests/NewQuestView.h"
#include "progression/quests/QuestComplateView.h"
#include "progression/quests/QuestList.h"
#include "services/analytics/AnalyticsEventManager.h"
#include "services/backend/GoogleLogin.h"
#include "services/backend/LoginManager.h"
#include "services/backend/PlayfabManager.h"

// Others aren't kept waiting for longer.
static constexpr TimeSpan patience = TimeSpan::FromDays(2);
// Common quests that nobody listens to stay active but fall aside after the two days, so without
// this limit they would pile up.
static constexpr int mostUnheard = 2;

static const DiscoveryCollection& Discovery() {
	return GameMode::Current().record->discovery;
}

void QuestManager::OnCreate() {
	Manager::OnCreate();
	book = QuestBook::Read(content);
	questDataConfig = *saved;
	// The past has to be recalled before loading: cleaning up adds to pastQuests, and a list that
	// isn't empty stops the recall.
	RecallPastQuests();
	LoadActiveQuests();
}

// Older games say only which quest is active: all that came before it is past.
void QuestManager::RecallPastQuests() {
	if (!questDataConfig.pastQuests.empty())
		return;
	const auto isActive = [this](int id) { return questDataConfig.Find(id) != nullptr; };
	// The order that holds an active quest is used: if its fourth is active, the three before it
	// become past.
	const std::vector<int>& story = std::ranges::any_of(book.formerStory, isActive) ? book.formerStory : book.story;
	auto end = std::ranges::find_if(story, isActive);
	const bool isOver = questDataConfig.commonQuestIndex > 0 || std::ranges::any_of(book.commonQuest, isActive);
	// On islands there is nothing but the story.
	if (end == story.end() && !isOver)
		end = story.begin() + (book.totalQuest > 0 ? std::min(questDataConfig.completeQuestCount, int(story.size())) : 0);
	// With no story quest active, the whole story is past once common quests have begun. Otherwise
	// a book with a totalQuest goes by completeQuestCount: 5 done means the first five are past.
	// Without a total, none are.
	questDataConfig.pastQuests.assign(story.begin(), end);
}

// The account gets a copy from the main board only; other boards would write over it under the
// same key.
void QuestManager::SaveQuestData() {
	saved.Set(questDataConfig);
	if (PlayfabManager* account = PlayfabManager::Instance(); account && GameMode::Current().kind == GameMode::MainBoard)
		account->SaveData("Quest", ToText(questDataConfig));
}

void QuestManager::LoadActiveQuests() {
	CleanQuestData();
	// Older games don't tell, and the clock may have been ahead.
	const DateTime now = TimeManager::Now();
	for (QuestSaveDataConfig& entry : questDataConfig.questData)
		if (!entry.since.IsSet() || entry.since > now)
			entry.since = now;
	saved.Set(questDataConfig);
	for (const QuestSaveDataConfig& entry : questDataConfig.questData)
		if (const QuestConfig* quest = book.Get(entry.questId);
			quest && std::find(currentQuestConfig.begin(), currentQuestConfig.end(), quest) == currentQuestConfig.end())
			currentQuestConfig.push_back(quest);
	// A copy is walked, since RemoveFromQuest changes the list itself.
	for (const QuestConfig* quest : Quests(currentQuestConfig)) {
		if (!CharacterChains::IsCharacterItem(quest->itemID))
			continue;
		// The chain becomes a character, whose number is kept as the level. If that one is already
		// discovered, the quest goes without a reward.
		const int character = ResourceManager::Instance()->GetItemContainer(quest->itemID)->becomes->level;
		if (!Discovery().IsItemDiscovered(ItemIDConstant::Character, character))
			continue;
		LogError("ValideQuestDataForCharacterAndCastle");
		RemoveFromQuest(*quest);
		SaveQuestData();
	}
}

// Things that are given out only until something is complete can't be asked for after that.
void QuestManager::CleanQuestData() {
	for (const QuestSaveDataConfig& entry : std::vector(questDataConfig.questData)) {
		const QuestConfig* quest = book.Get(entry.questId);
		if (!quest || !(CastleItems::IsCastleItem(quest->itemID) || CharacterChains::IsCharacterItem(quest->itemID) ||
						DecorationManager::IsDecorationItem(quest->itemID)))
			continue;
		// If level 3 is asked for and level 4 is already discovered, the quest goes, unpaid. At
		// the top of the chain there is no next level, so it stays.
		const int next = quest->itemLevel + 1;
		if (ResourceManager::Instance()->GetItemMaxLevel(quest->itemID) < next ||
			!Discovery().IsItemDiscovered(quest->itemID, next))
			continue;
		Log("RemoveQuest: {}", entry.questId);
		questDataConfig.RemoveQuestData(entry.questId);
	}
}

void QuestManager::OnStart() {
	if (Hud* hud = Hud::Instance())
		list = hud->Add<QuestList>(Hud::Left, "quests", -10);
	Deeds::onDeed.Add(this, &QuestManager::OnDeed);
	AreaManager::Instance()->onItemAdd.Add(this,
										   [this](int itemId, int level, BaseCell*) { OnItemMade(itemId, level); });
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, &QuestManager::OnBoardReady);
	ItemUpgradeManager::Instance()->onItemUpgrade.Add(
			this, [this](int itemId, int level, const ItemUpgradeManager::Cells&) { OnItemMade(itemId, level); });
}

void QuestManager::OfferLoginQuest() {
	if (LoginManager::IsLoggedIn(LoginType::Google))
		return UpdateQuest(QuestType::LoginQuest, 1, -1, 0);
	const GoogleLogin* login = LoginManager::GetLogin<GoogleLogin>(LoginType::Google);
	if (login && login->IsGoogleSignInActive() && login->IsPlayerAtRequiredLevel() &&
		FirebaseRemoteConfig::IsFeatureEnable("LoginEnable"))
		AddNewQuest(book.Get(book.loginQuest));
}

void QuestManager::OnBoardReady() {
	if (TutorialProgress::IsLearned("first quest"))
		GiveQuest();
	// Some were completed in the map game.
	UpdateQuest(QuestType::Deed, 0, -1, 0);
	// Whoever is here by now won't come again.
	for (const QuestConfig* quest : Quests(currentQuestConfig))
		if (quest->questViewType != QuestViewType::CompleteView && BaseQuest::RuleOf(*quest).IsDoneAhead(*quest))
			CompleteQuest({quest}, quest->itemID, true);
	PassOverWhatIsGone();
	OfferLoginQuest();
	DataManager::Level().onCurrencyChange.Add(this, [this](int) { OfferLoginQuest(); });
	LoginManager::onLogin.Add(this, [this](LoginType) { OfferLoginQuest(); });
}

// A quest that is aside doesn't count as the one at hand, so it keeps no common quest waiting.
// Common ones get there by age; without a saved entry, since isn't set and age plays no part.
bool QuestManager::IsAside(const QuestConfig& quest) const {
	if (book.IsDynamic(quest) || quest.questID == book.loginQuest || quest.elsewhere)
		return true;
	const QuestSaveDataConfig state = GetQuestData(quest.questID);
	return book.IsCommon(quest) && state.since.IsSet() && TimeManager::Now() - state.since >= patience;
}

bool QuestManager::HasSteppedBack(const QuestConfig& quest) const {
	return quest.questID == book.loginQuest && !GetQuestData(quest.questID).isNew;
}

void QuestManager::GiveQuest() {
	if (IsAllQuestComplete())
		return;
	GoOnWithStory();
	GoOnWithCommonQuests();
}

void QuestManager::GoOnWithCommonQuests() {
	// Until lastBeforeCommon is past, a story quest at hand is enough and no common one is added.
	// Afterwards only a common quest counts, so both kinds can run side by side.
	const bool isStoryEnough = !questDataConfig.IsPast(book.lastBeforeCommon);
	const auto isAtHand = [&](const QuestConfig* quest) { return !IsAside(*quest) && (isStoryEnough || book.IsCommon(*quest)); };
	// Who never listens isn't asked for more and more.
	const auto isUnheard = [this](const QuestConfig* quest) { return book.IsCommon(*quest) && GetQuestData(quest->questID).isNew; };
	// Two common quests left unheard for three days: neither is at hand any more, but no third is
	// added.
	if (std::ranges::none_of(currentQuestConfig, isAtHand) && std::ranges::count_if(currentQuestConfig, isUnheard) < mostUnheard)
		AddCommonQuest();
}

// ---- What is active ----

QuestManager::Quests QuestManager::FindQuestAll(QuestType questType) const {
	Quests found;
	for (const QuestConfig* quest : currentQuestConfig)
		if (quest->questType == questType)
			found.push_back(quest);
	return found;
}

QuestSaveDataConfig QuestManager::GetQuestData(int questId) const {
	for (const QuestSaveDataConfig& entry : questDataConfig.questData)
		if (entry.questId == questId)
			return entry;
	return {};
}

void QuestManager::AddNewQuest(const QuestConfig* quest) {
	if (quest && quest->IsAvailable() && BaseQuest::RuleOf(*quest).IsValid(*this, *quest))
		AddToQuest(quest);
}

void QuestManager::AddToQuest(const QuestConfig* quest) {
	if (!quest || std::find(currentQuestConfig.begin(), currentQuestConfig.end(), quest) != currentQuestConfig.end())
		return;
	questDataConfig.questData.push_back({quest->questID, quest->targetCount, true, TimeManager::Now()});
	currentQuestConfig.push_back(quest);
	SaveQuestData();
	PresentNewQuest(*quest);
}

// May run on after AddToQuest has returned, so quest must be the book's own object and not a
// temporary.
Routine QuestManager::PresentNewQuest(const QuestConfig& quest) {
	if (!GameplayUIManager::Instance()) {
		co_await Until([] { return GameplayUIManager::Instance() != nullptr; });
		co_await Seconds(1);
	}
	if (list)
		list->AddNewQuest(quest);
	// Who has learned what quests are is asked when he taps it, or after the one before.
	if (auto* view = GameplayUIManager::GetView<NewQuestView>(); view && (!list || !TutorialProgress::IsLearned("quests")))
		view->Show(quest);
}

void QuestManager::OnAsked(const QuestConfig& quest) {
	QuestSaveDataConfig* entry = questDataConfig.Find(quest.questID);
	// The flag is read and cleared at once, so a second call ends here. Clearing it makes room
	// under mostUnheard and lets the login quest step back.
	if (!entry || !std::exchange(entry->isNew, false))
		return;
	SaveQuestData();
	onQuestUpdate(quest.questID);
}

void QuestManager::AddCommonQuest() {
	const int count = int(book.commonQuest.size());
	// If commonAgain isn't in the list, find gives count, and count % count is 0; max keeps an
	// empty list from dividing by zero.
	const int again = int(std::ranges::find(book.commonQuest, book.commonAgain) - book.commonQuest.begin()) % std::max(1, count);
	for (int i = 0; i < count; ++i) {
		int& index = questDataConfig.commonQuestIndex;
		++index;
		// With 10 quests and again at 4, index 9 goes to 10 and then back to 4. An index below 4
		// also jumps there once the last common quest is past.
		if (index >= count || (index < again && questDataConfig.IsPast(book.commonQuest.back())))
			index = again;
		const QuestConfig* next = book.Get(book.commonQuest[size_t(questDataConfig.commonQuestIndex)]);
		if (!next || !next->IsAvailable() || !BaseQuest::RuleOf(*next).IsValid(*this, *next))
			continue;
		AddToQuest(next);
		// An aside quest leaves nothing at hand, so the search goes on until one is, or the round
		// is over.
		if (!IsAside(*next))
			return;
	}
}

// Takes the quest from both lists and marks it as past, without a reward. Saving is left to the
// caller, and whoever loops over currentQuestConfig needs a copy.
void QuestManager::RemoveFromQuest(const QuestConfig& quest) {
	if (quest.questID == book.lastBeforeCommon)
		AddCommonQuest();
	std::erase(currentQuestConfig, &quest);
	questDataConfig.RemoveQuestData(quest.questID);
}

void QuestManager::PassOverWhatIsGone() {
	for (const QuestConfig* quest : Quests(currentQuestConfig)) {
		if (quest->IsAvailable())
			continue;
		RemoveFromQuest(*quest);
		if (list)
			list->RemoveQuest(*quest);
		// Must follow the removal: GoOnWithStory gives nothing while a story quest is active.
		GoOnAfter(*quest);
		SaveQuestData();
	}
}

// ---- What is done ----

void QuestManager::OnDeed(const Deed& deed) {
	// One deed may serve several types: an opened chest counts 1 for Chest and 1 for
	// CommonQuestOpenChest.
	static constexpr std::pair<Deed::Kind, QuestType> counted[]{
			{Deed::ChestOpened, QuestType::Chest},
			{Deed::ChestOpened, QuestType::CommonQuestOpenChest},
			{Deed::SackOpened, QuestType::Chest},
			{Deed::SackOpened, QuestType::CommonQuestOpenChest},
			{Deed::IngredientCollected, QuestType::CommonQuestCollectIngredient},
			{Deed::BuilderTaken, QuestType::CommonQuestUseBuilder},
			{Deed::ObstacleRemoved, QuestType::CommonQuestDigResource},
			{Deed::MineWorked, QuestType::CommonQuestUseMine},
			{Deed::TimerItemReady, QuestType::TimerItemQuest},
	};
	static constexpr std::pair<int, QuestType> made[]{
			{ItemIDConstant::Crystal, QuestType::CommonQuestCreateCrystal},
			{ItemIDConstant::InstantWorker, QuestType::CommonQuestCreateInstantBuilder},
			{ItemIDConstant::Key, QuestType::CommonQuestMergeKeys},
	};
	for (const auto& [kind, questType] : counted)
		if (kind == deed.kind)
			UpdateQuest(questType, 1, deed.itemId, deed.level);
	for (const auto& [itemId, questType] : made)
		if (deed.kind == Deed::ItemMade && itemId == deed.itemId)
			UpdateQuest(questType, 1, deed.itemId, deed.level);
	UpdateQuest({QuestType::Deed, deed.count, deed.itemId, deed.level, EnumName(deed.kind)});
	if (deed.kind == Deed::OrderPaid)
		UpdateQuest(QuestType::CommonQuestCompleteOrder, 1, ItemIDConstant::Character, 0);
	else if (deed.kind == Deed::LandHealed)
		UpdateQuest(QuestType::CommonQuestHealTheLand, 1, -1, 0);
	PassOverWhatIsGone();
	// Tried after each deed, so that a common quest which has passed its two days gets company
	// without a restart.
	if (questDataConfig.IsPast(book.lastBeforeCommon))
		GoOnWithCommonQuests();
}

void QuestManager::OnItemMade(int itemId, int level) {
	// Making level 2 offers a dynamic quest for exactly level 3. An active quest for that item,
	// whatever its level, keeps it back.
	const QuestConfig* related = book.DynamicQuestFor(itemId);
	const bool isAsked = std::any_of(currentQuestConfig.begin(), currentQuestConfig.end(),
									 [=](const QuestConfig* quest) { return quest->itemID == itemId; });
	if (related && !isAsked && !TutorialProgress::IsTutorialRunning() && related->itemLevel == level + 1 && !questDataConfig.IsItemsQuestCompleted(itemId))
		AddNewQuest(related);
	UpdateQuest(QuestType::Item, 1, itemId, level);
}

void QuestManager::UpdateQuest(QuestType questType, int count, int itemId, int itemLevel) {
	UpdateQuest({questType, count, itemId, itemLevel});
}

void QuestManager::UpdateQuest(const QuestReport& report) {
	bool hasChanged = false;
	for (const QuestConfig* quest : currentQuestConfig)
		if (const int done = BaseQuest::RuleOf(*quest).Counts(*quest, report))
			for (QuestSaveDataConfig& entry : questDataConfig.questData)
				if (entry.questId == quest->questID) {
					entry.count -= done;
					hasChanged = true;
					// Listeners must not add or remove quests here, because both loops are still
					// walking those lists.
					onQuestUpdate(entry.questId);
				}

	// Collected first, since CompleteQuest changes the list being walked. It saves too, so counts
	// are saved here only when nothing is complete.
	Quests completed;
	for (const QuestConfig* quest : currentQuestConfig)
		if (BaseQuest::RuleOf(*quest).IsCompleteQuest(*this, *quest, report))
			completed.push_back(quest);
	if (!completed.empty())
		CompleteQuest(completed, report.itemId);
	else if (hasChanged)
		SaveQuestData();
}

// All finished quests leave the lists before any reward is given, so whatever a reward sets off
// can't complete them a second time. Successors come after the last reward.
void QuestManager::CompleteQuest(const Quests& completed, int itemId, bool isAhead) {
	const Quests before = currentQuestConfig;
	// Filled before RemoveFromQuest deletes the entry. A story quest that was done before its turn
	// has no entry and counts as not asked.
	std::vector<int> asked;
	for (const QuestConfig* quest : completed) {
		// What is asked for again and again needs no words.
		if (const QuestSaveDataConfig* entry = questDataConfig.Find(quest->questID); entry && (!entry->isNew || book.IsCommon(*quest)))
			asked.push_back(quest->questID);
		RemoveFromQuest(*quest);
	}
	for (const QuestConfig* quest : completed) {
		const std::string level = std::to_string(DataManager::Level().Value());
		AnalyticsEventManager::LogEvent("QuestCompleted_Data", {{quest->title, level}}, quest->title + ":XpLevel_" + level);
		if (auto* view = GameplayUIManager::GetView<QuestComplateView>())
			view->Show(*quest, std::ranges::count(asked, quest->questID) > 0, isAhead);
		quest->reward.GiveReward();
		++questDataConfig.completeQuestCount;
		onQuestComplete(quest->questID);
	}
	for (const QuestConfig* quest : completed) {
		GoOnAfter(*quest);
		if (quest->addTypeToCompleteQuests)
			questDataConfig.AddToCompleteQuest(itemId);
	}
	SaveQuestData();
	for (const QuestConfig* quest : currentQuestConfig)
		if (auto* view = GameplayUIManager::GetView<NewQuestView>(); view && std::ranges::count(before, quest) == 0)
			view->Show(*quest);
}

void QuestManager::GoOnAfter(const QuestConfig& quest) {
	// Common is asked first, since such a quest can be aside as well. A dynamic or login quest
	// ends without a successor.
	if (book.IsCommon(quest))
		GoOnWithCommonQuests();
	else if (!IsAside(quest))
		GoOnWithStory();
}

void QuestManager::GoOnWithStory() {
	const auto isActive = [this](int id) { return std::ranges::count(currentQuestConfig, book.Get(id)) > 0; };
	// An unavailable quest is passed over but not marked: with 2 unavailable, 3 follows 1, and 2
	// can still get its turn later. Get can't give null here, as Read puts only known quests into
	// the story.
	const auto isNext = [this](int id) { return !questDataConfig.IsPast(id) && book.Get(id)->IsAvailable(); };
	const auto found = std::ranges::find_if(book.story, isNext);
	if (found == book.story.end() || std::ranges::any_of(book.story, isActive))
		return;
	const QuestConfig* next = book.Get(*found);
	// The first one is there to show what quests are.
	if (*found == book.firstQuest || !BaseQuest::RuleOf(*next).IsDoneAhead(*next))
		return AddToQuest(next);
	// This comes back through GoOnAfter: with 5 and 6 done ahead and 7 not, both are paid in turn
	// and 7 becomes active. Each is past by then, so the search moves forward.
	CompleteQuest({next}, next->itemID, true);
}
