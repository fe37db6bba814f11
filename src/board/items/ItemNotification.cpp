#include "board/items/ItemNotification.h"

#include "board/items/BaseItem.h"
#include "engine/draw/Sprite.h"

#include <map>

static constexpr float iconSize = 0.42f;
static constexpr Vec3 firstPlace{0, 1.05f, 0};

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

void ItemNotification::OnCreate() {
	for (const std::string& name : kinds)
		if (const auto kind = Kinds().find(name); kind != Kinds().end()) {
			SceneObject* icon = Object().AddHiddenChild(name);
			icon->AddComponent<Sprite>(kind->second.picture, iconSize)->layer = Layer::LockItem;
			icons.push_back({&kind->second.isDue, icon});
		}
}

void ItemNotification::OnFrame() {
	const BaseItem& item = *GetComponent<BaseItem>();
	float above = 0;
	for (const Icon& icon : icons) {
		const bool isShown = (*icon.isDue)(item);
		if (isShown && !icon.object->IsActiveSelf()) {
			icon.object->scale = {};
			ScaleTo(*icon.object, 1, 0.25f).With(Ease::OutBack);
		}
		icon.object->SetActive(isShown);
		icon.object->position = firstPlace + Vec3{0, above, 0};
		above += isShown ? iconSize : 0;
	}
}
