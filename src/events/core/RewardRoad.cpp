/*
 * Draws the road of an event as a wide strip of land to scroll, with stones, rewards and a friend
 * who walks along it. SetStops builds the land if the number of stops or the landscape has
 * changed, and otherwise only updates what stands there. Places are counted in stops, and PlaceOf
 * turns them into points for the ground, the stones and the walker alike. The walked distance goes
 * through Stand, which keeps the friend and the golden path together and remembers it for the next
 * build.
 */
#include "events/core/RewardRoad.h"

#include "board/cells/BoardLooks.h"
#include "engine/core/Random.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Ui.h"
#include "framework/hud/PointingHand.h"

// From one stop to the next, and from the left edge to where the road begins.
static constexpr float step = 318, lead = 210, tail = 236;
// The land goes on so far beyond its ends, which give way under the finger.
static constexpr float beyond = 420;
// Heights from the upper edge. The path swings between 446 and 514.
static constexpr float middle = 480, swing = 34, horizon = 170;
// The friend on the road stands between the stones and their rewards, so far from them at least, in stops.
static constexpr float besideStone = 0.29f;
// The last ones are what it is all about.
static constexpr float normalSize = 258, passSize = 232, lastNormalSize = 312, lastPassSize = 250;
// Between the middle of the path and the edges of the rewards.
static constexpr float pathRoom = 70;

// The chance goes from 0 to 1. With 3 pictures, 0.5 gives the second; a full 1 would be beyond the
// end and is held at the last.
static const std::string& Pick(const std::vector<std::string>& pictures, float chance) {
	static const std::string none;
	return pictures.empty() ? none : pictures[std::min(size_t(chance * float(pictures.size())), pictures.size() - 1)];
}

// Both anchors go to the corner, so that the position counts from there.
static void Put(SceneObject& object, Vec2 at) {
	object.frame->anchorFrom = object.frame->anchorTo = {};
	object.position = {at.x, at.y};
}

// Place 0 is where the road begins, at 210, 514; the first stop is place 1, at 528, 446. A whole
// stop further, the path is at its other extreme.
Vec2 RewardRoad::PlaceOf(float place) {
	return {lead + place * step, middle + swing * std::cos(place * 3.14159265f)};
}

static const std::map<std::string, RoadLandscape>& Landscapes() {
	static const std::map<std::string, RoadLandscape> all = [] {
		std::map<std::string, RoadLandscape> read;
		ContentFile("events/landscapes.json").Read(read);
		// Makes sure that there is a meadow even if the file has none, because Named falls back on
		// it.
		read["meadow"];
		return read;
	}();
	return all;
}

bool RoadLandscape::IsKnown(const std::string& name) {
	return Landscapes().contains(name);
}

const RoadLandscape& RoadLandscape::Named(const std::string& name) {
	return IsKnown(name) ? Landscapes().at(name) : Landscapes().at("meadow");
}

// The ground with its path, which is golden as far as it was walked.
class RewardRoad::Land : public Widget {
public:
	Land(int stops, const RoadLandscape& look) : stops(stops), look(look) {}

	// In stops, as PlaceOf takes them.
	float walked = 0;

	// Painted from back to front: sky, clouds, hills, ground, scattered things, and the path on
	// top.
	void Draw(DrawList& list) override {
		const Frame& frame = GetFrame();
		const Vec2 size = frame.realSize;
		const auto color = [](const std::string& text) { return BoardLooks::ColorOf(text, "events/landscapes.json"); };
		const auto add = [&](const std::string& picture, Vec2 at, Vec2 partSize, Color tint = {}) {
			list.Add(Picture::Find(picture), frame.placement * Affine::At(at - partSize / 2), partSize, tint);
		};
		// The upper half of the picture of a hill is empty, so it is placed by its top.
		const auto hills = [&](float top, float first, float distance, Vec2 hill, Color tint) {
			// Begins one hill before the first, so that the land beyond the left edge is covered
			// too.
			for (float x = first - distance; x < size.x + beyond + hill.x / 2; x += distance)
				add("hill", {x, top}, hill, tint);
		};
		const float wide = size.x + 2 * beyond;
		add("white", {size.x / 2, horizon / 2}, {wide, horizon}, color(look.sky));
		for (int i = 0; float(i) * 390 < size.x; ++i)
			add("cloud", {float(i) * 390 + 120, 50 + 34 * Random::ForPlace({float(i), 0, 0}, 2)}, {210, 105}, Color::Hex(0xffffff, 0.85f));
		hills(horizon - 62, 60, 510, {840, 330}, color(look.far));
		hills(horizon - 34, 310, 620, {940, 300}, color(look.near));
		// The ground begins 40 below the end of the sky; the hills painted before cover the gap.
		add("white", {size.x / 2, (size.y + horizon) / 2 + 20}, {wide, size.y - horizon - 40}, color(look.ground));
		Color light = color(look.light);
		light.a = 0.55f;
		for (float x = 240; x < size.x; x += 610)
			add("glow", {x, middle - 40 + 200 * std::sin(x)}, {1000, 420}, light);
		hills(size.y - 190, 420, 730, {1250, 480}, color(look.front));
		const int things = int(size.x / 74);
		for (int i = 0; i < things; ++i) {
			const auto chance = [&](float salt) { return Random::ForPlace({float(i), 1, 0}, salt); };
			// One thing for every 74 of the width, shifted within its own strip, so that they
			// spread over the whole land.
			const Vec2 at{(float(i) + chance(1)) * 74, Lerp(horizon + 70, size.y - 30, chance(2))};
			// Things stay 80 away from the path. The place is worked out backwards from x: 528 is
			// place 1, where the path is at 446, so a thing at 500 is left out.
			if (std::abs(at.y - PlaceOf((at.x - lead) / step).y) > 80)
				add(Pick(look.things, chance(3)), at, Vec2{1, 1} * Lerp(30, 52, chance(4)));
		}

		// The path begins at -420, the far end of the land beyond the left edge, and goes a little
		// past the last stop.
		const float start = -(lead + beyond) / step, end = float(stops) + 0.3f;
		// Looked up once, since a path of 10 stops takes over 500 stones for each of its layers.
		static const Picture& circle = Picture::Find("circle");
		const auto addStone = [&](Vec2 at, Vec2 partSize, Color tint) {
			list.Add(circle, frame.placement * Affine::At(at - partSize / 2), partSize, tint);
		};
		const auto path = [&](float from, float to, float width, Color tint, float drop = 0) {
			// Steps of 0.022 are about 7 points, so stones of 74 run together into a band.
			for (float place = from; place < to; place += 0.022f)
				addStone(PlaceOf(place) + Vec2{0, drop}, {width, width * 0.78f}, tint);
		};
		path(start, end, 92, Color::Hex(0x6f9e45), 9);
		path(start, end, 90, Color::Hex(0xb98a55));
		path(start, end, 74, Color::Hex(0xf1d9a8));
		path(start, walked, 74, Color::Hex(0xffc93c));
		for (float place = start; place < end; place += 0.115f)
			addStone(PlaceOf(place), {20, 14}, place < walked ? Color::Hex(0xfff2b0) : Color::Hex(0xd9b57e));
		for (const float edge : {4.f, size.y - 4})
			add("white", {size.x / 2, edge}, {wide, 8}, Color::Hex(0xf0b04e));
	}

private:
	const int stops;
	// Belongs to the map of landscapes, which stays until the program ends.
	const RoadLandscape& look;
};

void RewardRoad::SetStops(const std::vector<RoadStop>& newStops) {
	if (stops.size() != newStops.size() || landscape != builtLandscape)
		Build(newStops);
	for (size_t i = 0; i < stops.size(); ++i) {
		const RoadStop& stop = newStops[i];
		stops[i].normal->Show(stop.normal);
		// The hand has nothing to point at once the reward is taken.
		if (stop.normal.state != RoadPrize::Claimable)
			PointingHand::Leave(stops[i].normal->Object());
		if (stops[i].ofPass && stop.ofPass)
			stops[i].ofPass->Show(*stop.ofPass);
		stops[i].stone->SetPicture(stop.picture.empty() ? "points" : stop.picture);
		const float size = stop.picture.empty() ? 112 : 150;
		stops[i].stone->SetSize({size, size});
		stops[i].stone->gray = stop.isReached ? 0 : 0.85f;
		stops[i].label->SetText(stop.label);
	}
}

void RewardRoad::PointAtReady() {
	// Searched from the end: if the second and the fourth stop are ready, the hand goes to the
	// fourth.
	const auto ready = std::find_if(stops.rbegin(), stops.rend(), [](const Stop& stop) { return stop.normal->IsClaimable(); });
	if (ready != stops.rend())
		PointingHand::Call(ready->normal->Object(), {.isInRow = true});
}

void RewardRoad::Build(const std::vector<RoadStop>& newStops) {
	builtLandscape = landscape;
	const RoadLandscape& look = RoadLandscape::Named(landscape);
	Content().DestroyChildren();
	// They point to what was just destroyed.
	stops.clear();
	// Five stops make 210 + 5 * 318 + 236 = 2036.
	const float width = PlaceOf(float(newStops.size())).x + tail;
	land = Ui(Content()).Add<Land>("Land", int(newStops.size()), look).Size(width, GetFrame().size.y);
	Ui ui(*land);
	// One plant more than stops, each halfway between two places. A taller one is put higher, so
	// all have their feet on one line.
	for (int i = 0; i <= int(newStops.size()); ++i) {
		const float chance = Random::ForPlace({float(i), 0, 0}, 1), size = 130 + 80 * chance;
		Put(static_cast<Icon*>(ui.Icon(Pick(look.plants, chance)).Size(size, size))->Object(), {PlaceOf(float(i) + 0.5f).x, horizon + 60 - size * 0.5f});
	}
	for (int i = 0; i < int(newStops.size()); ++i) {
		const Vec2 place = PlaceOf(float(i + 1));
		const bool isLast = i + 1 == int(newStops.size());
		const float size = isLast ? lastNormalSize : normalSize, sizeOfPass = isLast ? lastPassSize : passSize;
		// The common reward stands above the path and that of the pass below, each moved by half
		// its size so that the gap to the path stays the same. At the first stop this one has its
		// middle at 446 - 70 - 129 = 247.
		const Vec2 normalPlace = place - Vec2{0, pathRoom + size / 2};
		// Added before the reward, so that its light is behind it.
		if (isLast)
			AddGoal(place, normalPlace);
		Stop stop;
		stop.stone = ui.Icon("points").Size(112, 112);
		Put(stop.stone->Object(), place);
		stop.label = Ui(*stop.stone).Text("", TextRole::Light).Size(80, 50).At(Anchor::Center, {0, 4});
		stop.normal = ui.Add<RoadSlot>("Reward", false, size);
		Put(stop.normal->Object(), normalPlace);
		stop.normal->onClick.Add(this, [this, i] { onPress(i, false); });
		if (newStops[size_t(i)].ofPass) {
			stop.ofPass = ui.Add<RoadSlot>("PassReward", true, sizeOfPass);
			Put(stop.ofPass->Object(), place + Vec2{0, pathRoom + sizeOfPass / 2});
			stop.ofPass->onClick.Add(this, [this, i] { onPress(i, true); });
		}
		stops.push_back(stop);
	}
	if (!newStops.empty() && newStops.front().ofPass) {
		ClickArea* ticket = ui.ClickArea().Named("Ticket").Size(210, 210)
									.OnClick(this, [this](const Touch&) { onPressTicket(); });
		Ui(*ticket).Icon("golden ticket").Size(210, 210);
		Put(ticket->Object(), PlaceOf(0) + Vec2{-66, 150});
	}
	walker = ui.Icon(walkerPicture).Size(160, 160);
	// The friend is placed by the feet rather than the middle.
	walker->GetFrame().pivot = {0.5f, 0.92f};
	// Not PutWalker: walked already is a place beside the stones and would be shifted twice.
	Stand(walked);
}

// Light behind the last reward, and the flag at the end of the path.
void RewardRoad::AddGoal(Vec2 place, Vec2 reward) {
	Ui ui(*land);
	Icon* rays = ui.Icon("rays").Size(620, 620);
	rays->tint = Color::Hex(0xfff2a0, 0.75f);
	Put(rays->Object(), reward);
	TurnTo(rays->Object(), 360, 24).With(Ease::Linear).Repeat();
	Put(static_cast<Icon*>(ui.Icon("🏁").Size(120, 120))->Object(), place + Vec2{150, -56});
}

// May be called before there is a road; Build then takes the picture from here.
void RewardRoad::SetWalker(const std::string& friendPicture) {
	walkerPicture = friendPicture;
	if (walker)
		walker->SetPicture(walkerPicture);
}

// Squeezes the way between two stones: 2 becomes 2.29, 2.5 stays, and just before 3 it is about
// 2.71.
static float StandingAt(float place) {
	const float stop = std::floor(place);
	return stop + Lerp(besideStone, 1 - besideStone, place - stop);
}

void RewardRoad::PutWalker(float place) {
	Stand(StandingAt(place));
}

void RewardRoad::Stand(float at) {
	walked = at;
	// Without land the place is only kept, and Build puts the friend there.
	if (!land)
		return;
	land->walked = at;
	Put(walker->Object(), PlaceOf(at) + Vec2{0, 34});
}

void RewardRoad::WalkTo(float place) {
	walk.Kill();
	// Measured from where the friend is now, so a new walk goes on from the middle of the last
	// one. Backwards there is no walk; the friend is put there at once.
	const float to = StandingAt(place), way = to - walked;
	if (way <= 0 || !land)
		return PutWalker(place);
	// A stop takes 1.2 seconds, but no walk is shorter than half a second or longer than 3.
	walk = Animate(Object(), std::clamp(way * 1.2f, 0.5f, 3.f), [this, from = walked, to](float t) {
		// Has to come before the hop, because it sets the height anew. The hop is taken off that,
		// three times for each stop.
		Stand(Lerp(from, to, t));
		// It hops along.
		walker->Object().position.y -= 26 * std::abs(std::sin((to - from) * t * 9.42f));
	}).With(Ease::InOutSine);
}

// Brings the place to the middle of the view: place 3 is at 1164, so a view of 1000 begins at 664.
void RewardRoad::ShowPlace(float place, float seconds) {
	SetOffset(PlaceOf(place).x - ViewportLength() / 2, seconds);
}

// The stop counts from 0 and must exist, and for the pass it must have a reward of the pass.
Vec2 RewardRoad::MiddleOf(int stop, bool isOfPass) const {
	const Stop& there = stops[size_t(stop)];
	return Canvas::Place((isOfPass ? there.ofPass : there.normal)->Object()).Center();
}
