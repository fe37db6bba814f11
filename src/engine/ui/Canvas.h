// A sheet that widgets are drawn on. On the screen it covers everything and lies over the board; on the board it stands
// at its object and grows with the camera's zoom, for popups over items. Inside another canvas it lifts its part of the
// tree into another order, for an icon that flies above all views.
//
//	scene.AddChild("Hud", [](SceneObject& hud) {
//		hud.AddComponent<Canvas>(10);
//		Ui(hud).Button("Play").At(Anchor::Bottom, {0, -80});
//	});
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Tween.h"
#include "engine/draw/DrawList.h"
#include "engine/ui/Frame.h"

class Canvas : public Component {
public:
	explicit Canvas(int order = 0, Layer layer = Layer::Screen) : layer(layer), order(order) {}

	// Layer::Screen covers the screen. On any other layer, the canvas stands on the board at its object's place.
	Layer layer;
	// Higher ones are drawn, and touched, over lower ones.
	int order;
	// Of a canvas on the board: how many world units one canvas unit is.
	float worldUnits = 0.01f;

	void OnEnable() override;
	void OnDisable() override;

	// Places everything on all canvases; drawing does it too.
	static void ArrangeAll();
	static void DrawAll(DrawList& list);
	// Places this object and what is around it, for code that has just built or moved it and must know where it is.
	static const Frame& Place(SceneObject& object);

	// Lets an object's widgets settle its size, as layouts need it.
	static void Measure(const SceneObject& object);

	// All widgets at a point that take touches, the topmost first.
	static std::vector<Widget*> WidgetsAt(Vec2 point);

	// What tall phones hide at the top and the bottom behind camera and gesture bar.
	static float SafeTop();
	static float SafeBottom();

private:
	struct Hits;

	static Frame& Known(const SceneObject& object);
	static void PlaceIn(const SceneObject& object, Frame& frame, const Frame& around);
	static void WalkAll(DrawList* list);
	static void Walk(const SceneObject& object, DrawList* list);
	static void DrawParts(const Frame& frame, DrawList& list);
	static void Collect(const SceneObject& object, Vec2 point, bool clipped, Hits& hits);

	bool IsInside() const;
	void PlaceRoot();
	float Depth() const;
};

Tween FadeTo(SceneObject& object, float alpha, float seconds);
