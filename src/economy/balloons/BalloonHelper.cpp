/*
 * Launches balloons with things for sale and keeps the saved list in step with those that fly.
 * OnCreate loads the prices, which OnStart needs when it listens for upgrades and finished timers.
 * Such an event passes through OnDeedReady and AddBalloon, which turn away what is unwanted,
 * before Create builds the balloon. Areas opened by a GemAreaUnlocker get a separate, unsaved kind
 * of balloon once the areas are loaded.
 */
#include "economy/balloons/BalloonHelper.h"

#include "board/CharacterChains.h"
#include "board/cells/AreaManager.h"
#include "board/cells/GemAreaUnlocker.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/items/ResourceManager.h"
#include "economy/balloons/AreaBalloon.h"
#include "engine/draw/BoardCamera.h"
#include "engine/store/ContentFile.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/data/TutorialProgress.h"
#include "production/characters/CharacterManager.h"
#include "production/timers/TimerItem.h"

void BalloonHelper::OnCreate() {
	Manager::OnCreate();
	ContentFile file(content);
	const auto named = file.Read<OrderedMap<std::string, BalloonItemBuyConfig>>();
	for (const auto& [item, price] : named) {
		const auto place = ResourceManager::Instance()->FindItem(item);
		file.Expect(place && price.gemsPurchaseCount > 0, item, "an item with a price");
		if (place)
			prices[place->id][place->level] = price;
	}
}

void BalloonHelper::OnStart() {
	ItemUpgradeManager::Instance()->onItemUpgrade.Add(this, [this](int itemId, int level, const ItemUpgradeManager::Cells&) {
		// The first key of the sorted map is the lowest level with a price. With prices for levels
		// 4 and 6, an upgrade to 5 passes here but still gets no balloon, as AddBalloon finds no
		// price for 5. The contains check comes first because operator[] would add an empty map,
		// which has no first entry.
		if (CharacterChains::IsCharacterItem(itemId) && prices.contains(itemId) && level >= prices[itemId].begin()->first)
			OnDeedReady(itemId, level);
	});
	TimerItem::onMadeReady.Add(this, [this](int itemId, int level, BaseCell*) { OnDeedReady(itemId, level); });
	// Who has found the friend needs nothing for them any more.
	if (CharacterManager* friends = CharacterManager::Instance())
		friends->onNewCharacterAdded.Add(this, [this] {
			// Walks a copy, because the onGone handler erases from balloons and would upset the
			// loop if it ran during Vanish.
			for (const Ref<ItemBuyBalloon>& balloon : std::vector(balloons))
				if (balloon)
					balloon->Vanish();
		});
	// Restored balloons aren't reported as triggered again. Create doesn't save either: that would
	// replace the list being read here.
	for (const BalloonData& data : *saved)
		if (ResourceManager::Instance()->HasItem(data.itemId, data.itemLevel))
			Create(data);
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, &BalloonHelper::AddAreaBalloons);
}

bool BalloonHelper::IsBalloonEnable() {
	return FirebaseRemoteConfig::IsFeatureEnable("BuildingBalloonEnable");
}

void BalloonHelper::OnDeedReady(int itemId, int itemLevel) {
	if (!TutorialProgress::IsTutorialRunning())
		AddBalloon(itemId, itemLevel);
}

const BalloonItemBuyConfig* BalloonHelper::GetPrice(int itemId, int itemLevel) const {
	const auto levels = prices.find(itemId);
	if (levels == prices.end())
		return nullptr;
	const auto price = levels->second.find(itemLevel);
	return price == levels->second.end() ? nullptr : &price->second;
}

void BalloonHelper::AddBalloon(int itemId, int itemLevel) {
	// A Ref whose balloon no longer exists counts as empty and doesn't block a new one.
	const bool isFlying = std::ranges::any_of(balloons, [&](const Ref<ItemBuyBalloon>& balloon) {
		return balloon && balloon->HasSameBalloon(itemId, itemLevel);
	});
	if (!IsBalloonEnable() || isFlying || !GetPrice(itemId, itemLevel))
		return;
	// Starts four units to the left of the camera's target; Create sets the direction to the
	// right, so it drifts across the view.
	const BoardCamera& camera = BoardCamera::Main();
	Create({camera.target - camera.Right() * 4, itemId, itemLevel})->Report("Triggered");
	Save();
}

ItemBuyBalloon* BalloonHelper::Create(const BalloonData& data) {
	ItemBuyBalloon* balloon = nullptr;
	Object().AddChild("Balloon", [&](SceneObject& object) {
		object.position = data.position;
		balloon = object.AddComponent<ItemBuyBalloon>(data);
		balloon->speed = 0.22f;
		balloon->animationTime = 5;
		balloon->minMaxHeight = {0.3f, 0.5f};
		balloon->direction = BoardCamera::Main().Right();
	});
	balloon->onGone.Add(this, [this](Pixi* gone, bool) {
		// Drops the departed balloon along with dead references, then saves, so that it doesn't
		// return at the next start.
		std::erase_if(balloons, [gone](const Ref<ItemBuyBalloon>& other) { return !other || other.Get() == gone; });
		Save();
	});
	balloons.push_back(balloon);
	return balloon;
}

void BalloonHelper::Save() {
	std::vector<BalloonData> all;
	for (const Ref<ItemBuyBalloon>& balloon : balloons)
		if (balloon)
			all.push_back(balloon->GetSaveData());
	saved.Set(std::move(all));
}

void BalloonHelper::AddAreaBalloons() {
	// Areas with another kind of unlocker, or already open, get none.
	for (Area* area : AreaManager::Instance()->GetAreas())
		if (dynamic_cast<GemAreaUnlocker*>(area->areaUnlocker.get()) && !area->IsAreaUnlock())
			Object().AddChild("AreaBalloon", [&](SceneObject& object) {
				object.position = area->Position();
				object.AddComponent<AreaBalloon>(*area);
			});
}
