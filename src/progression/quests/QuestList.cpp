/*
 * Keeps one widget per shown quest and resizes itself whenever one comes or goes. It starts from
 * the manager's active quests; later ones come through AddNewQuest. Widgets are found by the
 * address of their config, so callers must pass the book's own object, not a copy.
 */
#include "progression/quests/QuestList.h"

#include "progression/quests/QuestManager.h"
#include "progression/quests/QuestUIItem.h"

// Of so many; the others are a pull away.
static constexpr float mostShown = 2;

void QuestList::OnCreate() {
	ScrollList::OnCreate();
	for (const QuestConfig* quest : QuestManager::Instance()->CurrentQuestConfig())
		if (!QuestManager::Instance()->HasSteppedBack(*quest))
			AddItem(*quest);
	FitHeight();
}

void QuestList::AddItem(const QuestConfig& quest) {
	const QuestBook& book = QuestManager::Instance()->Book();
	// Other quests go to the top. A dynamic one counts those first: with two of them it gets index
	// 2, above older dynamic quests.
	int place = 0;
	if (book.IsDynamic(quest))
		for (const auto& item : Content().Children())
			place += !book.IsDynamic(item->GetComponent<QuestUIItem>()->Quest());
	Ui(Content()).Add<QuestUIItem>(fmt::format("quest {}", quest.questID), quest)->Object().SetSiblingIndex(place);
}

void QuestList::AddNewQuest(const QuestConfig& quest) {
	if (GetQuestUiItem(quest))
		return;
	for (const QuestConfig* other : QuestManager::Instance()->CurrentQuestConfig())
		if (QuestManager::Instance()->HasSteppedBack(*other))
			RemoveQuest(*other);
	AddItem(quest);
	FitHeight();
	SetOffset(0);
	SceneObject& item = GetQuestUiItem(quest)->Object();
	item.scale = {0, 0, 1};
	ScaleTo(item, 1, 0.4f).With(Ease::OutBack);
}

void QuestList::RemoveQuest(const QuestConfig& quest) {
	if (QuestUIItem* item = GetQuestUiItem(quest))
		item->Object().Destroy();
	FitHeight();
}

QuestUIItem* QuestList::GetQuestUiItem(const QuestConfig& quest) {
	// Destroyed items may still be among the children, so they are passed over.
	for (const auto& child : Content().Children())
		if (QuestUIItem* item = child->GetComponent<QuestUIItem>();
			item && !child->IsDestroyed() && &item->Quest() == &quest)
			return item;
	return nullptr;
}

// What it doesn't need belongs to the board.
void QuestList::FitHeight() {
	const auto& items = Content().Children();
	const auto count = std::count_if(items.begin(), items.end(), [](const auto& item) { return !item->IsDestroyed(); });
	const float step = QuestUIItem::size + Gap();
	// Three quests get the height of two with one gap between; none would give minus one gap,
	// hence the floor at 0.
	SetSize({QuestUIItem::size + 10, std::max(0.f, std::min(float(count), mostShown) * step - Gap())});
	userScrolls = float(count) > mostShown;
	Object().SetActive(count > 0);
}
