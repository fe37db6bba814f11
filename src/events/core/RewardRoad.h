// The road that players look at: a path winds through a landscape, a friend walks on it as far as the points have come, and
// at each stop large rewards stand above it, those of the pass below. It knows pictures, not events:
//
//	road = panel.Add<RewardRoad>("Road").Size(960, 740);
//	road->onPress.Add(this, [this](int stop, bool isOfPass) { ... });
//	road->SetStops(stops);
//	road->PutWalker(2.5f);				// in the middle of the third stage
//	road->WalkTo(3.2f);
//	road->ShowPlace(3.2f, 1);			// glides there in a second
#pragma once

#include "engine/store/Json.h"
#include "engine/ui/ScrollList.h"
#include "events/core/RoadSlot.h"

struct RoadStop {
	// What stands on its stone: the number of the stage, or its points. With a picture, that takes the place of the stone.
	std::string label;
	bool isReached = false;
	RoadPrize normal;
	std::optional<RoadPrize> ofPass{};
	std::string picture{};
};

// What the road leads through; content/events/landscapes.json has them by name.
struct RoadLandscape {
	// From the sky down to the ground in front.
	std::string sky = "#9fdcff", far = "#8fd08c", near = "#9ddb84", ground = "#a9de78", light = "#d6f59a", front = "#9bd56d";
	// Along the horizon, and strewn about.
	std::vector<std::string> plants, things;

	static bool IsKnown(const std::string& name);
	// The meadow, if there is none of that name.
	static const RoadLandscape& Named(const std::string& name);
};
JSON_FIELDS(RoadLandscape, sky, far, near, ground, light, front, plants, things)

class RewardRoad : public ScrollList {
public:
	RewardRoad() : ScrollList(Axis::Horizontal, 0) {}

	// From 0 on.
	Signal<int, bool> onPress;
	// The ticket at the beginning of the rewards of the pass.
	Signal<> onPressTicket;

	// Another number of stops builds the road anew.
	void SetStops(const std::vector<RoadStop>& newStops);
	// Before the first SetStops, or with other stops.
	void SetLandscape(const std::string& name) { landscape = name; }
	// Who walks there.
	void SetWalker(const std::string& friendPicture);

	// Places are counted in stops: 0 is the beginning, 1 the first stop.
	void PutWalker(float place);
	void WalkTo(float place);
	void ShowPlace(float place, float seconds = 0);
	// The hand shows the last reward that can be taken: that is where the friend stands.
	void PointAtReady();
	// The middle of a reward on the canvas, for what flies from there.
	Vec2 MiddleOf(int stop, bool isOfPass) const;

private:
	class Land;
	struct Stop {
		RoadSlot *normal = nullptr, *ofPass = nullptr;
		Icon* stone = nullptr;
		Label* label = nullptr;
	};

	void Build(const std::vector<RoadStop>& newStops);
	void AddGoal(Vec2 place, Vec2 reward);
	void Stand(float at);
	static Vec2 PlaceOf(float place);

	std::vector<Stop> stops;
	Land* land = nullptr;
	Icon* walker = nullptr;
	std::string walkerPicture = "clover", landscape, builtLandscape;
	// Where the friend stands, and so how far the path is golden.
	float walked = 0;
	Tween walk;
};
