#include "tutorial/HandWay.h"

#include "board/cells/AreaManager.h"
#include "board/hands/InputManager.h"
#include "board/hands/ItemMovement.h"
#include "board/hands/RemoveConformationView.h"
#include "board/hands/TouchObject.h"
#include "board/items/BaseBuilding.h"
#include "board/items/BaseItem.h"
#include "board/items/BaseItemPopup.h"
#include "board/items/PendingRewards.h"
#include "board/items/ResourceManager.h"
#include "engine/draw/BoardCamera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollList.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "production/TimedJob.h"
#include "production/crops/HarvestItem.h"
#include "production/pixies/PixiHelper.h"

#include <set>

using Cells = std::vector<BaseCell*>;

// A thumb there touches the thing, and nothing around it.
static bool IsClear(const BaseCell& cell, Vec2 point, float thumb) {
	return std::ranges::all_of(std::array<Vec2, 4>{{{-thumb, 0}, {thumb, 0}, {0, -thumb}, {0, thumb}}}, [&](Vec2 way) {
		const BaseCell* touched = ItemMovement::FindTouched(point + way);
		return touched == &cell || (touched && cell.HasItem() && touched->Item() == cell.Item());
	});
}

// The best place of its square, or of the picture above it.
static Vec2 VisiblePointOf(const BaseCell& cell) {
	static constexpr Vec3 places[]{{0, 0, 0}, {0, 0.35f, 0}, {0.35f, 0, -0.35f}, {0.38f, 0, 0.38f}, {-0.38f, 0, -0.38f},
								   {-0.35f, 0, 0.35f}, {0, 0.8f, 0}};
	const BoardCamera& camera = BoardCamera::Main();
	for (const float thumb : {30.f, 12.f, 0.f})
		for (const Vec3 place : places)
			if (const Vec2 point = camera.WorldToCanvas(cell.Position() + place); IsClear(cell, point, thumb))
				return point;
	return camera.WorldToCanvas(cell.Position());
}

Vec2 Gesture::PointOf(SceneObject& place) {
	if (place.frame)
		return Canvas::Place(place).Center();
	if (const BaseCell* cell = place.GetComponent<BaseCell>())
		return VisiblePointOf(*cell);
	const TouchObject* flying = place.GetComponent<TouchObject>();
	return BoardCamera::Main().WorldToCanvas(place.WorldPosition() + Vec3{0, flying ? flying->touchHeight : 0, 0});
}

Vec2 Gesture::Start() const {
	return PointOf(*from);
}

// What is held goes as far as the finger.
Vec2 Gesture::End() const {
	const BaseCell *first = from->GetComponent<BaseCell>(), *last = to ? to->GetComponent<BaseCell>() : nullptr;
	if (!last)
		return PointOf(to ? *to : *from);
	const BoardCamera& camera = BoardCamera::Main();
	// What comes from a button falls on the ground under the finger.
	if (!first)
		return camera.WorldToCanvas(last->Position());
	return Start() + camera.WorldToCanvas(last->Position()) - camera.WorldToCanvas(first->Position());
}

// ---- Buttons ----

static bool CanBePressed(SceneObject* object) {
	if (!object || !object->IsActive() || !object->frame)
		return false;
	const Frame& frame = Canvas::Place(*object);
	const Control* control = object->GetComponent<Control>();
	if (frame.realAlpha < 0.5f || !frame.reacts || (control && !control->interactable))
		return false;
	const std::vector<Widget*> widgets = Canvas::WidgetsAt(frame.Center());
	return !widgets.empty() &&
		   (widgets.front()->Object().IsUnder(object) || object->IsUnder(&widgets.front()->Object()));
}

// The first button of that name that a finger could press now.
static SceneObject* FindButton(const SceneObject& under, const std::string& name) {
	for (const auto& child : under.Children()) {
		if (!child->IsActiveSelf())
			continue;
		if (child->Name() == name && CanBePressed(child.get()))
			return child.get();
		if (SceneObject* found = FindButton(*child, name))
			return found;
	}
	return nullptr;
}

static SceneObject* FindPlace(const std::string& name) {
	const size_t slash = name.find('/');
	if (slash == std::string::npos) {
		SceneObject* place = Hud::Place(name);
		// It floats over the board.
		if (place && place->GetComponent<TouchObject>())
			return place->IsActive() && !InputManager::RaycastBlock() ? place : nullptr;
		// Of a list, the first.
		if (auto* list = place ? place->GetComponent<ScrollList>() : nullptr; list && !list->Content().Children().empty())
			place = list->Content().Children().front().get();
		return CanBePressed(place) ? place : nullptr;
	}
	for (const BaseView* view : BaseView::openView)
		if (view->TypeName() == name.substr(0, slash))
			return FindButton(view->Object(), name.substr(slash + 1));
	return nullptr;
}

// ---- Items ----

static bool IsWithered(const BaseItem& item) {
	const auto* crop = dynamic_cast<const HarvestItem*>(&item);
	return crop && crop->IsWithered();
}

Cells HandWay::CellsOf(const std::string& item) {
	const ResourceManager& resources = *ResourceManager::Instance();
	const bool isAnyLevel = item.ends_with(" *");
	const auto place = resources.FindItem(isAnyLevel ? item.substr(0, item.size() - 1) + "0" : item);
	if (!place)
		return {};
	Cells found;
	for (BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (const BaseItem* it = cell->Item(); it && !cell->IsBlock() && it->MyCell() == cell &&
											   it->MyItemID() == place->id &&
											   (isAnyLevel || it->Level() == place->level) && !IsWithered(*it))
			found.push_back(cell);
	return found;
}

// A finger there would touch something else.
static bool IsCovered(const BaseCell& cell) {
	return !IsClear(cell, Gesture::PointOf(cell.Object()), 0);
}

static Gesture Drag(const BaseCell& from, const BaseCell& to) {
	const BaseItem& item = *from.Item();
	return {&from.Object(), &to.Object(), ResourceManager::Instance()->GetItemRender(item.MyItemID(), item.Level())};
}

// How far a thumb drags something on one screen, in cells.
static constexpr float reach = 9;

// Screens are narrow: what lies side by side there is farther away.
static float WayBetween(const BaseCell& from, const BaseCell& to) {
	static constexpr float side = 7.5f;
	const Vec3 way = to.Position() - from.Position();
	return Distance(from.Position(), to.Position()) + (std::abs(way.x - way.z) > side ? reach : 0);
}

// Nothing stands there, or something that makes room.
static bool HasRoomFor(const BaseCell& cell, const BaseItem& item) {
	if (cell.IsBlock() || cell.IsEmpty())
		return !cell.IsBlock();
	return cell.HasItem() && cell.Item()->CanMoveItem() && !dynamic_cast<BaseBuilding*>(cell.Item()) &&
		   !BaseItem::IsMyTypeAndLevel(cell.Item(), &item);
}

std::optional<Gesture> HandWay::Carry(const BaseCell& item, const BaseCell& target) {
	if (WayBetween(item, target) < reach)
		return Drag(item, target);
	const BaseCell* best = nullptr;
	float shortest = Distance(item.Position(), target.Position()) - 1;
	for (const BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (const float left = Distance(cell->Position(), target.Position()); cell->IsEmpty() && left < shortest && WayBetween(item, *cell) < reach) {
			best = cell;
			shortest = left;
		}
	return best ? std::optional(Drag(item, *best)) : std::nullopt;
}

// A place beside the largest group that has one, and the nearest of the others for it. Free ones are better.
static std::optional<Gesture> BringTogether(const std::vector<Cells>& groups) {
	std::optional<Gesture> best;
	size_t size = 0;
	float shortest = reach;
	for (const Cells& group : groups)
		for (const BaseCell* member : group)
			for (const BaseCell* beside : member->NearByCell())
				for (const Cells& others : groups) {
					const BaseCell& picked = *others.front();
					const float distance =
							WayBetween(picked, *beside) + (beside->IsEmpty() ? 0 : 2);
					const bool isBetter = group.size() > size || (group.size() == size && distance < shortest);
					if (!isBetter || distance > reach || std::ranges::find(group, &picked) != group.end() ||
						!HasRoomFor(*beside, *picked.Item()))
						continue;
					size = group.size();
					shortest = distance;
					best = Drag(picked, *beside);
				}
	return best;
}

// The shortest drag of one of these that merges so many. Otherwise one that brings them closer together.
static std::optional<Gesture> MergeOf(const Cells& cells, size_t count, bool canPrepare = true) {
	if (cells.size() < count)
		return {};
	std::optional<Gesture> best;
	float shortest = reach;
	std::vector<Cells> groups;
	for (BaseCell* target : cells) {
		for (BaseCell* picked : cells) {
			const float distance = WayBetween(*picked, *target) + (IsCovered(*picked) ? 3 : 0);
			if (picked == target || distance >= shortest || !picked->Item()->CanMoveItem() ||
				target->myArea->FindNeighborsWithSameItem(picked, target).size() + 1 < count)
				continue;
			shortest = distance;
			best = Drag(*picked, *target);
		}
		// Two that come together, and never a third, lead nowhere.
		if (size_t(std::ranges::count_if(cells, [&](const BaseCell* other) { return WayBetween(*other, *target) < reach; })) >= count)
			groups.push_back(target->myArea->FindNeighborsWithSameItem(nullptr, target));
	}
	return best || !canPrepare ? best : BringTogether(groups);
}

std::optional<Gesture> HandWay::FindMerge() const {
	if (merge != "*") {
		Cells cells = CellsOf(merge);
		std::erase_if(cells, [](const BaseCell* cell) { return !cell->Item()->CanMergeItem(); });
		return MergeOf(cells, size_t(count));
	}
	// Always in the same order, so that what was begun is gone on with.
	std::set<std::pair<int, int>> kinds;
	for (const BaseCell* cell : AreaManager::Instance()->GetUnlockCell())
		if (const BaseItem* item = cell->Item(); item && !cell->IsBlock() && item->CanMergeItem() && item->CanMoveItem())
			kinds.insert({item->MyItemID(), item->Level()});
	for (const bool canPrepare : {false, true})
		for (const auto& [id, level] : kinds)
			if (const auto found = MergeOf(AreaManager::Instance()->GetSameTypeMergebleItemCell(id, level), 3, canPrepare))
				return found;
	return {};
}

static Gesture TapOf(const BaseCell& cell) {
	SceneObject* place = nullptr;
	cell.Item()->Object().ForEachComponent<Button>([&](Button& button) {
		if (!place && CanBePressed(&button.Object()))
			place = &button.Object();
	});
	if (!place && IsCovered(cell))
		cell.Item()->Object().ForEachComponent<Panel>([&](Panel& bubble) {
			if (!place && BaseItemPopup::OwnerAt(Gesture::PointOf(bubble.Object())) == cell.Item())
				place = &bubble.Object();
		});
	return {place ? place : &cell.Object(), {}, {}};
}

std::optional<Gesture> HandWay::FindTap() const {
	Cells cells = CellsOf(tap);
	// A crop that grows tells so in its record.
	std::erase_if(cells, [](const BaseCell* cell) { return !Member(cell->Item()->GetSaveData(), "IsReady", true); });
	std::ranges::stable_partition(cells, [](const BaseCell* cell) { return !IsCovered(*cell); });
	return cells.empty() ? std::nullopt : std::optional(TapOf(*cells.front()));
}

std::optional<Gesture> HandWay::FindBlocker() const {
	const auto item = ResourceManager::Instance()->FindItem(free);
	for (const Area* area : AreaManager::Instance()->GetAreas())
		for (BaseCell* cell : area->IsAreaUnlock() && item ? area->Cells() : Cells())
			if (const BaseItem* hidden = cell->Item();
				hidden && cell->IsBlock() && hidden->MyItemID() == item->id && hidden->Level() == item->level)
				if (const BaseCell* blocker = cell->myArea->FindNearestBlockerCell(cell); blocker && blocker->HasItem())
					return TapOf(*blocker);
	return {};
}

std::optional<Gesture> HandWay::FindArea() const {
	const Area* locked = AreaManager::Instance()->GetArea(area);
	if (!locked || locked->IsAreaUnlock())
		return {};
	if (SceneObject* button = FindButton(locked->Object(), "OpenArea"))
		return Gesture{button, {}, {}};
	// Perhaps it isn't in view yet.
	const SceneObject* sign = locked->Object().Find("OpenArea");
	return sign && sign->IsActive() ? std::optional(Gesture{&locked->Object(), {}, {}}) : std::nullopt;
}

std::optional<Gesture> HandWay::FindPixie() {
	static constexpr float arrival = 200;
	std::optional<Gesture> found;
	PixiHelper::Instance()->Object().ForEachComponent<Pixi>([&found](Pixi& pixie) {
		const float x = Gesture::PointOf(pixie.Object()).x;
		if (!found && pixie.HasArrow() && !pixie.Object().IsDestroyed() && x > -arrival && x < BoardCamera::Main().canvasSize.x)
			found = Gesture{&pixie.Object(), {}, {}};
	});
	return found;
}

std::optional<Gesture> HandWay::FindCarry() const {
	const Cells items = CellsOf(carry);
	Cells targets = CellsOf(to);
	// Where builders work already, nobody is needed; nor where they are done.
	const bool isHammer = !items.empty() && items.front()->Item()->itemID == ItemIDConstant::InstantWorker;
	std::erase_if(targets, [isHammer](const BaseCell* cell) {
		const TimedJob* job = cell->Item()->Object().GetComponent<TimedJob>();
		return (job && job->IsRunning()) || (isHammer && !cell->Item()->CanUseInstantWorker());
	});
	if (items.empty() || targets.empty()) {
		SceneObject* from = items.empty() ? FindPlace(carry) : &items.front()->Object();
		// What a list gives is pulled up out of it.
		const auto way = [from](const BaseCell* cell) { return (Gesture::PointOf(cell->Object()) - Gesture::PointOf(*from)).Length(); };
		if (from && from->frame)
			std::ranges::sort(targets, {}, way);
		SceneObject* target = targets.empty() ? FindPlace(to) : &targets.front()->Object();
		return from && target ? std::optional(Gesture{from, target, {}}) : std::nullopt;
	}
	const BaseCell *item = nullptr, *target = nullptr;
	for (const BaseCell* one : items)
		for (const BaseCell* other : targets)
			if (!item || WayBetween(*one, *other) < WayBetween(*item, *target)) {
				item = one;
				target = other;
			}
	return Carry(*item, *target);
}

// What it gives has to stand somewhere.
static bool NeedsRoom(const Gesture& gesture) {
	const BaseCell* cell = gesture.from->GetComponent<BaseCell>();
	const BaseItem* item = cell ? cell->Item() : gesture.from->GetComponentInParents<BaseItem>();
	if (!item || gesture.IsDrag())
		return false;
	const auto* waiting = item->Object().GetComponent<PendingRewards>();
	return (waiting && !waiting->IsEmpty()) || item->GetRewardData();
}

// On a full board nothing comes, and nothing opens, before something was merged.
static std::optional<Gesture> FindRoom() {
	HandWay any;
	any.merge = "*";
	return AreaManager::Instance()->IsAnyEmptyCell() ? std::nullopt : any.FindMerge();
}

static bool IsUnderShovel(const std::string& item) {
	const auto place = ResourceManager::Instance()->FindItem(item);
	const auto* question = GameplayUIManager::GetView<RemoveConformationView>();
	return place && question && question->IsAbout(place->id, place->level);
}

std::optional<Gesture> HandWay::Find() const {
	if (!press.empty()) {
		SceneObject* place = digs.empty() || IsUnderShovel(digs) ? FindPlace(press) : nullptr;
		return place ? std::optional(Gesture{place, {}, {}}) : std::nullopt;
	}
	if (InputManager::RaycastBlock())
		return {};
	if (!merge.empty() || !tap.empty() || !free.empty()) {
		const auto found = !merge.empty() ? FindMerge() : !tap.empty() ? FindTap() : FindBlocker();
		const auto room = found && !NeedsRoom(*found) ? std::nullopt : FindRoom();
		return room ? room : found;
	}
	if (area)
		return FindArea();
	return pixie ? FindPixie() : FindCarry();
}

std::optional<Gesture> HandWay::FindFirst(const std::vector<HandWay>& ways) {
	std::optional<Gesture> found;
	for (size_t i = 0; !found && i < ways.size(); ++i)
		found = ways[i].Find();
	return found;
}
