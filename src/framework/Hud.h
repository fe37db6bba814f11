// The main screen of a board: what stands around the play. It knows places, not features: each feature adds its own
// button or counter to one of the rows and sets its own badge, so what isn't there yet leaves no gap. All boards use it.
//
//	HudButton* button = Hud::Instance()->Add<HudButton>(Hud::BottomRight, "market", 20, "🛒");
//	button->onClick.Add(this, &MarketManager::Open);
//	button->badge->ShowRedNotificationIcon(true);
//
// A feature does so in its OnStart: while a scene is being built, there is no Hud yet. All fades while a big view is open.
#pragma once

#include "engine/core/Routine.h"
#include "engine/ui/Ui.h"
#include "framework/Manager.h"

#include <map>

class Hud : public Manager<Hud> {
public:
	// Rows under the thumb at the bottom, columns below the top rows at the sides. Tools is the short row under Top. In the
	// right column are one place for Offers, which opens with a tap, and one for live Events; see HudEventButton.
	enum Row { Top, Tools, Left, Right, BottomLeft, BottomRight, Offers, Events };

	// With its rows, on a canvas below the views.
	static Hud* Build(SceneObject& scene);

	// In a row, lower orders come first. The widget gets the name as its place; one that had it before goes.
	template <class W, class... Args> W* Add(Row row, const std::string& name, int order, Args&&... args) {
		if (SceneObject* old = Place(name); old && old->IsUnder(&Object()))
			old->Destroy();
		W* widget = Ui(*rows[row]).Add<W>(name, std::forward<Args>(args)...);
		Arrange(widget->Object(), order);
		SetPlace(name, widget->Object());
		return widget;
	}

	// How far a column at the side reaches into the screen between two heights.
	float Reach(Row column, float top, float bottom) const;

	// Fades everything in (true) or out. What is out lets touches through.
	void SetFaddIn(bool in);

	// Where things fly to, what pointers point at, and what a landing makes bump, by name. Flights use those of
	// content/currency-flights.json: the icon of the coin counter is "coin". The newest holds.
	static void SetPlace(const std::string& name, SceneObject& object) { places[name] = &object; }
	// Whether any board has had a place of that name since the game started.
	static bool Knows(const std::string& name) { return places.contains(name); }
	// None if nothing of that name is on this board.
	static SceneObject* Place(const std::string& name) {
		const auto found = places.find(name);
		return found == places.end() ? nullptr : found->second.Get();
	}

private:
	void AddFold(Row row, const std::string& name, int order, size_t most, const char* picture);
	// Where everything calls, nothing is heard: of all red marks, only the two that matter most are seen. One that goes out makes no
	// room for the next: that waits until there is something new.
	Routine QuietMarks();
	static void Arrange(SceneObject& widget, int order);

	static inline std::map<std::string, Ref<SceneObject>> places;

	std::array<SceneObject*, Events + 1> rows{};
	Tween fade;
	Routine quieting;
};
