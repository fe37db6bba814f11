/*
 * Adds one child to the scene, puts the parts that handle touches on it as components and joins
 * them: the movements go into the helper's list, the camera gets its start and bounds, and a popup
 * that opens makes the camera bring it into view.
 */
#include "board/hands/Hands.h"

#include "board/hands/CameraMovement.h"
#include "board/hands/InputManager.h"
#include "board/hands/ItemMovement.h"
#include "board/hands/ItemMovementHelper.h"
#include "board/hands/ItemRemoveHelper.h"
#include "board/hands/ItemSwitchAndMergeHelper.h"
#include "board/hands/ItemUpgradeManager.h"
#include "board/hands/ObjectMovement.h"
#include "board/hands/ShovelMovement.h"
#include "board/items/BaseItemPopup.h"

void AddHands(SceneObject& scene, Vec3 start, const std::vector<Vec3>& areas) {
	scene.AddChild("Hands", [&](SceneObject& hands) {
		hands.AddComponent<InputManager>();
		hands.AddComponent<ItemUpgradeManager>();
		hands.AddComponent<ItemSwitchAndMergeHelper>();
		hands.AddComponent<ItemRemoveHelper>();
		// Whatever floats above an item takes the touch before it.
		hands.AddComponent<ItemMovementHelper>()->listOfMovement = {
				// The first one whose ItemPick returns true keeps the touch, so the order here
				// decides who wins.
				hands.AddComponent<ShovelMovement>(), hands.AddComponent<ObjectMovement>(), hands.AddComponent<ItemMovement>()};
		auto* camera = hands.AddComponent<CameraMovement>();
		camera->startPosition = start;
		camera->SetBounds(areas);
		BaseItemPopup::onOpen.Add(camera, [camera](BaseItemPopup* popup) { camera->BringIntoView(popup->Object()); });
	});
}
