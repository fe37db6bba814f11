/*
 * Registers the travel button as the place for map tasks, and invites a player who hasn't started
 * on the map. Invite() waits until the tutorial is done and the map can be reached, then queues an
 * invitation that opens the travel window and points at the map's button.
 */
#include "mapgame/home/MapAtHome.h"

#include "board/travel/TravelDestination.h"
#include "board/travel/TravelView.h"
#include "events/core/Invitations.h"
#include "framework/BuildInSceneName.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/data/MetaDataManager.h"
#include "framework/hud/PointingHand.h"

static constexpr const char* invitedKey = "IsPlayMetaViewTutorialInMainGame";

void MapAtHome::OnStart() {
	// Tasks that need the map wait for this place.
	if (SceneObject* travel = Hud::Place("travel"); travel && MetaDataManager::IsMetaRewardLoad())
		Hud::SetPlace("mapGame", *travel);
	// A player with XP or a level on the map has been there, and needs no invitation even if the
	// key isn't set.
	if (PlayerPrefbsHelper::GetInt(invitedKey) == 0 && MetaDataManager::MetaXP().Value() == 0 && MetaDataManager::MetaPlayerLevel().Value() == 0)
		Invite();
}

static bool CanTravel() {
	const TravelDestination::List all = TravelDestination::All();
	return std::ranges::any_of(all, [](const TravelDestination& place) {
		return place.sceneName == BuildInSceneName::META_GAMEPLAY_SCENE && place.CanTravel();
	});
}

Routine MapAtHome::Invite() {
	// Either condition may come true during play, so both are looked at again each second.
	while (!GameMode::Current().IsTutorialPlayed() || !CanTravel())
		co_await Seconds(1);
	Invitations::Add("map", [] {
		TravelView* view = GameplayUIManager::GetView<TravelView>();
		if (!view)
			return;
		// Written only once there is a window to show. Without one the key stays 0, and the next
		// start can invite again.
		PlayerPrefbsHelper::SetInt(invitedKey, 1);
		view->Show();
		// The button is found by its object name, "Go " and the scene; if that changes, the hand
		// doesn't appear.
		SceneObject* way = view->Object().Find("Go " + std::string(BuildInSceneName::META_GAMEPLAY_SCENE));
		if (way)
			PointingHand::Call(*way, {});
	});
}
