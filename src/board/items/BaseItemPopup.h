// A small popup that stands over something on the board: a countdown, waiting rewards, a question. It belongs to that
// thing, waits in no queue and blocks nothing. Of those that take part in the rule, one is open at a time, and the next
// press on the board closes it. One that closes takes no touch. A finger on it, beside its buttons, touches the thing. All
// others are signs that show by themselves: they fade while the player's hand is full.
//
//	question = BaseItemPopup::Create<ConformationPopup>(Object());
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Tween.h"

#include <functional>

class BaseItem;
class Icon;
class Panel;

class BaseItemPopup : public Component {
public:
	// Closed, over that thing; the height is in cells.
	template <class Popup> static Popup* Create(SceneObject& over, float height = 1) {
		SceneObject* object = AddObject(over, height);
		Popup* popup = object->AddComponent<Popup>();
		popup->Build();
		return popup;
	}

	virtual void Build() = 0;
	virtual void Show();
	virtual void Hide(std::function<void()> onHideComplete = {});
	// Takes part in the rule.
	virtual bool AddToLastOpenView() const { return true; }

	bool IsActive() const { return Object().IsActiveSelf(); }
	static BaseItemPopup* LastOpenPopup() { return lastOpenPopup.Get(); }
	static void HideItemLastView();
	// How strongly signs show now, from 0 to 1.
	static inline float signStrength = 1;
	// The player has opened one; it is in its full size now.
	static inline Signal<BaseItemPopup*> onOpen;
	// The item whose popup lies on top at that point of the canvas; or beside it, where a thumb may still mean it.
	static BaseItem* OwnerAt(Vec2 point, bool isBeside = false);

	void OnEnable() override;
	void OnDisable() override;
	void OnFrame() override;

protected:
	// Of the whole popup, while it is open and when it opens next.
	void SetScale(float newScale);
	// A speech bubble over the whole popup, its tip at the thing.
	SceneObject& AddBubble(Vec2 size);
	void SetBubbleColor(Color color);

private:
	bool IsAt(Vec2 point, bool isBeside) const;
	static SceneObject* AddObject(SceneObject& over, float height);

	Panel* bubble = nullptr;
	Icon* tip = nullptr;
	static inline Ref<BaseItemPopup> lastOpenPopup;
	float scale = 1;
	Tween scaling;
};
