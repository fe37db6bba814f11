/*
 * Stacks small icons over an item and shows those whose question is answered with yes. Register
 * fills a shared table of kinds, OnCreate makes a hidden icon for each known kind of this item,
 * and OnFrame asks the questions and places the icons. Kinds must be registered before OnCreate
 * runs, as it looks them up just once.
 */
#include "board/items/ItemNotification.h"

#include "board/items/BaseAnimationConfig.h"
#include "board/items/BaseItem.h"
#include "board/items/BaseItemPopup.h"
#include "engine/core/Clock.h"
#include "engine/draw/Sprite.h"

#include <map>

static constexpr float iconSize = 0.42f, lookSeconds = 0.2f;
static constexpr float firstHeight = 1.05f, gap = 0.2f;

struct NotificationKind {
	std::string picture;
	ItemNotification::IsDue isDue;
};

static std::map<std::string, NotificationKind>& Kinds() {
	static std::map<std::string, NotificationKind> kinds;
	return kinds;
}

void ItemNotification::Register(const std::string& kind, const std::string& picture, IsDue isDue) {
	Kinds()[kind] = {picture, std::move(isDue)};
}

bool ItemNotification::Knows(const std::string& kind) {
	return Kinds().contains(kind);
}

void ItemNotification::OnCreate() {
	for (const std::string& name : kinds)
		if (const auto kind = Kinds().find(name); kind != Kinds().end()) {
			SceneObject* icon = Object().AddHiddenChild(name);
			auto* sprite = icon->AddComponent<Sprite>(kind->second.picture, iconSize);
			sprite->layer = Layer::LockItem;
			// The pointer to the question stays valid when more kinds are registered, since a
			// std::map doesn't move its entries.
			icons.push_back({&kind->second.isDue, icon, sprite});
		}
}

void ItemNotification::OnFrame() {
	for (const Icon& icon : icons)
		icon.sprite->tint.a = BaseItemPopup::signStrength;
	// The fading above runs each frame, the questions only about five times a second. The timer
	// starts at 0, so the first frame asks at once.
	if ((untilLook -= Clock::FrameTime()) > 0)
		return;
	untilLook = lookSeconds;
	const BaseItem& item = *GetComponent<BaseItem>();
	float height = std::max(firstHeight, item.animationConfig->TopHeight() + gap);
	for (const Icon& icon : icons) {
		const bool isShown = (*icon.isDue)(item);
		if (isShown && !icon.object->IsActiveSelf()) {
			// Shrunk to nothing before it becomes active, so that it grows in.
			icon.object->scale = {};
			ScaleTo(*icon.object, 1, 0.25f).With(Ease::OutBack);
		}
		icon.object->SetActive(isShown);
		icon.object->position.y = height;
		// A hidden icon takes no room: with the first at 1.4, the next stands at 1.82 if the first
		// is shown, else also at 1.4.
		height += isShown ? iconSize : 0;
	}
}
