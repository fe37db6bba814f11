/*
 * Builds a touchable cloud with the badge of the player's league on it and opens the list of
 * leagues on a tap. Add makes the object and its component, OnCreate draws both pictures, and
 * SetLeaugeSprite swaps the badge alone.
 */
#include "events/tourney/LeaderBoardMapDecoration.h"

#include "engine/draw/DrawGroup.h"
#include "engine/draw/Sprite.h"
#include "events/tourney/LeaderBoardLeaugeInfoView.h"
#include "events/tourney/LeaderBoardManager.h"
#include "framework/GameplayUIManager.h"

// In the sky, where no land lies.
static constexpr Vec3 place{11.3f, 0, -18.9f};

LeaderBoardMapDecoration* LeaderBoardMapDecoration::Add(SceneObject& parent) {
	SceneObject* object = parent.AddChild("League");
	object->position = place;
	return object->AddComponent<LeaderBoardMapDecoration>();
}

void LeaderBoardMapDecoration::OnCreate() {
	touchHeight = 0.5f;
	touchRadius = 1;
	Object().AddComponent<DrawGroup>(Layer::Clouds, 1);
	Object().AddComponent<Sprite>("cloud", 1.9f);
	Object().AddChild("Badge", [this](SceneObject& object) {
		object.position.y = 0.7f;
		badge = object.AddComponent<Sprite>("", 1.4f);
		badge->order = 1;
	});
	// Comes after the child is added, as its callback sets the badge pointer that SetLeaugeSprite
	// uses without a check.
	SetLeaugeSprite(LeaderBoardManager::Instance()->GetCurrentLeaderBoardConfig().icon);
}

void LeaderBoardMapDecoration::SetLeaugeSprite(const std::string& picture) {
	badge->SetPicture(picture);
}

void LeaderBoardMapDecoration::OnClick() {
	GameplayUIManager::ShowView<LeaderBoardLeaugeInfoView>();
}
