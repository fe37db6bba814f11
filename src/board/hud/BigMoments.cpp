/*
 * Celebrates rare events on the board with camera moves, light, sound and a ribbon of text. Deeds
 * reach OnDeed once the items of all areas are loaded, and it picks either a timed routine or a
 * single burst of light. GreetFriend, ShowArea and Unveil may overlap, so they share the counter
 * moments, which keeps the queue of views held until the last of them ends. Each must therefore
 * pair HoldViews with LetViewsGo.
 */
#include "board/hud/BigMoments.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/items/AreaToastMessageView.h"
#include "board/items/BaseItem.h"
#include "board/items/ResourceManager.h"
#include "engine/core/Random.h"
#include "engine/core/Tween.h"
#include "engine/draw/Sprite.h"
#include "framework/Constant.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/effects/VFXManager.h"
#include "framework/views/Localized.h"

// The merge or the clouds come first.
static constexpr float friendWait = 0.7f, areaWait = 0.3f, unveilWait = 1.2f;
// From one cell of a new area to the next.
static constexpr float cellInterval = 0.05f;

void BigMoments::OnStart() {
	// What is found while the board is loaded is nothing new.
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, &BigMoments::Listen);
}

void BigMoments::Listen() {
	Deeds::onDeed.Add(this, &BigMoments::OnDeed);
}

// Light and sparks are separate children because they live for different times: the light for the
// given seconds, the sparks for a fixed four.
void BigMoments::Shine(Vec3 position, float size, float seconds, const char* effect) {
	const auto back = Vec3{0.45f, 0.2f, 0.45f};
	SceneObject* light = Object().AddChild("Light", [&](SceneObject& object) {
		object.SetWorldPosition(position + back);
		Sprite* rays = object.AddComponent<Sprite>("rays", size);
		rays->layer = Layer::ItemLayer;
		// The smallest of three values gives the opacity: a quick rise, a ceiling of 0.9 and a
		// slower fall. With 3.4 seconds the light is full after about 0.38 (t = 0.1125) and begins
		// to fade at 2.38 (t = 0.7).
		Animate(object, seconds, [rays](float t) {
			rays->tint = Color::Hex(0xffd95e, std::min({t * 8, (1 - t) * 3, 0.9f}));
		}).With(Ease::Linear);
		// The angle grows with the duration, so the rays turn at the same 40 degrees a second in a
		// short burst and a long one.
		TurnTo(object, 40 * seconds, seconds).With(Ease::Linear);
	});
	AddEffect(position, effect);
	light->Destroy(seconds);
}

void BigMoments::AddEffect(Vec3 position, const char* effect) {
	SceneObject* sparks = Object().AddChild("Sparks", [&](SceneObject& object) {
		object.SetWorldPosition(position);
		object.AddComponent<ParticleEffect>(effect);
	});
	sparks->Destroy(4);
}

static void Tell(const char* headline, const std::string& name, int itemId = ItemIDConstant::None, int level = 0) {
	if (auto* toast = GameplayUIManager::GetView<AreaToastMessageView>())
		toast->ShowForAMoment(Localized::Translate(headline), Localized::Translate(name), itemId, level);
}

void BigMoments::HoldViews() {
	// Only the first moment holds the queue and only the last one frees it. If an area opens while
	// a friend is greeted, the count goes 1, 2, 1, 0, and the queue moves again at 0.
	if (++moments == 1)
		BaseView::HoldQueue(true);
}

void BigMoments::LetViewsGo() {
	if (--moments == 0)
		BaseView::HoldQueue(false);
}

// The board goes, and with it all that waits.
void BigMoments::OnDestroy() {
	// A count above zero means a routine has not reached its LetViewsGo, so the hold it placed is
	// still in force.
	if (moments > 0)
		BaseView::ResetViews();
	Manager::OnDestroy();
}

Routine BigMoments::GreetFriend(int level, Vec3 position) {
	// Held before the wait, unlike in Unveil, so the queue is already stopped while an open view
	// is being closed.
	HoldViews();
	co_await Seconds(friendWait);
	while (!BaseView::openView.empty())
		co_await NextFrame();
	if (CameraMovement* camera = CameraMovement::Instance()) {
		camera->SetCameraPosition(position);
		camera->SetMinZoom();
	}
	SoundManager::PlaySfx(SFXType::Quest_Complete);
	Shine(position, 5, 3.4f, "friendFound");
	Tell("A new friend!", ResourceManager::Instance()->GetItemName(ItemIDConstant::Character, level), ItemIDConstant::Character, level);
	// The cell is looked up once, but its item is checked again before each hop: in the 0.9
	// seconds between them the player may have moved or merged the friend. Nothing hops while the
	// mouse is down, as that could disturb a drag.
	const BaseCell* cell = AreaManager::Instance()->CellAt(position);
	for (int hops = 0; hops < 3; ++hops) {
		const bool isFree = !InputManager::Instance() || !InputManager::Instance()->IsMouseDown();
		if (isFree && cell && cell->HasItem() && cell->Item()->MyItemID() == ItemIDConstant::Character)
			cell->Item()->PlayPositionAnimation(cell->Item()->Object().WorldPosition(), 0);
		co_await Seconds(0.9f);
	}
	// Comes before LetViewsGo, so that a listener can act while the queue is still held.
	onFriendGreeted(level);
	LetViewsGo();
}

Routine BigMoments::ShowArea(int areaId) {
	HoldViews();
	const Area* area = AreaManager::Instance()->GetArea(areaId);
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(area->Position());
	co_await Seconds(areaWait);
	SoundManager::PlaySfx(SFXType::Unlock);
	Tell("New land!", area->areaName);
	// From left to right, as the clouds go.
	std::vector<BaseCell*> cells = area->Cells();
	// On the tilted board a cell lies further right the larger x - z is: x 1, z 3 gives -2 and
	// comes before x 3, z 1 with 2. Cells of equal value keep their order.
	std::stable_sort(cells.begin(), cells.end(), [](const BaseCell* a, const BaseCell* b) {
		return a->Position().x - a->Position().z < b->Position().x - b->Position().z;
	});
	// Every second cell sparkles, which is enough to show the sweep: 20 cells make 10 effects in
	// about half a second.
	for (size_t i = 0; i < cells.size(); i += 2) {
		if (VFXManager* effects = VFXManager::Instance())
			effects->PlayHealingParticles(cells[i]->Position());
		co_await Seconds(cellInterval);
	}
	co_await Seconds(1);
	LetViewsGo();
}

// Each friend is animated to the place where it already stands, with its own random value up to
// 0.3, so that they don't all move as one.
static void LetFriendsHop() {
	if (InputManager::Instance() && InputManager::Instance()->IsMouseDown())
		return;
	for (const BaseCell* cell : AreaManager::Instance()->GetItemsWithItemId(ItemIDConstant::Character, false))
		cell->Item()->PlayPositionAnimation(cell->Item()->Object().WorldPosition(), Random::Range(0.f, 0.3f));
}

// Name and reveal are taken by value because the routine uses them long after the caller has gone
// on; references could be dangling by then.
Routine BigMoments::Unveil(Vec3 position, std::string name, std::function<void()> reveal) {
	co_await Seconds(unveilWait);
	while (!BaseView::openView.empty())
		co_await NextFrame();
	HoldViews();
	if (CameraMovement* camera = CameraMovement::Instance()) {
		camera->SetCameraPosition(position);
		camera->SetMinZoom();
	}
	co_await Seconds(0.6f);
	for (int blow = 0; blow < 3; ++blow) {
		SoundManager::PlaySfx(SFXType::BuildingConstruction);
		AddEffect(position, "lastBlow");
		co_await Seconds(0.5f);
	}
	// The building appears about 2.1 seconds after the camera moves: 0.6 of rest and three blows
	// of 0.5. The light lasts 6 seconds and so outlives the five fireworks, which take 3.5.
	reveal();
	SoundManager::PlaySfx(SFXType::Level_Up);
	Shine(position, 11, 6, "castleStands");
	Tell("It stands!", name);
	for (const Vec3 place : {Vec3{-2, 3.2f, 2}, Vec3{2, 4, -2}, Vec3{-1, 4.6f, 1}, Vec3{1.4f, 3.4f, -1.4f}, Vec3{0, 4.4f}}) {
		LetFriendsHop();
		co_await Seconds(0.7f);
		SoundManager::PlaySfx(SFXType::Reward);
		AddEffect(position + place, "firework");
	}
	LetViewsGo();
}

// For LandOpened the itemId carries the id of the area. The other kinds need a cell to know where
// to shine, and pass without a feast if they have none.
void BigMoments::OnDeed(const Deed& deed) {
	if (deed.kind == Deed::LandOpened) {
		ShowArea(deed.itemId);
	} else if (deed.kind == Deed::FriendFound && deed.cell) {
		GreetFriend(deed.level, deed.cell->Position());
	} else if ((deed.kind == Deed::OrderPaid || deed.kind == Deed::ChestOpened) && deed.cell) {
		SoundManager::PlaySfx(SFXType::Reward);
		Shine(deed.cell->Position(), 3.4f, 1.4f, deed.kind == Deed::OrderPaid ? "dishServed" : "chestOpened");
	}
}
