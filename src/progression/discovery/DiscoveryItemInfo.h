// A card of the book. What was never found is a shadow; what is new lies in a gift box, and a touch opens it, pays, and
// puts the picture in its place for good.
#pragma once

#include "engine/ui/Ui.h"
#include "progression/discovery/DiscoveryBook.h"

class BoxEffect;

class DiscoveryItemInfo : public Button {
public:
	static constexpr float width = 174, height = 262;

	explicit DiscoveryItemInfo(DiscoveryUiItemConfig item) : Button(ButtonRole::Ghost), uiItemConfig(std::move(item)) {}

	// A gift was taken from this card.
	Signal<> onClaim;

	const DiscoveryUiItemConfig& Item() const { return uiItemConfig; }
	bool IsItemHasReward() const;
	// As the collection says now.
	void SetItemInfoUI();

	static void Build(DiscoveryItemInfo& card);

	void Arrange() override {}
	void Draw(DrawList&) override {}

private:
	void OnItemClick();

	DiscoveryUiItemConfig uiItemConfig;
	Panel* frame = nullptr;
	Icon* itemRender = nullptr;
	Label* itemName = nullptr;
	BoxEffect* boxIconImage = nullptr;
	SceneObject *boxBackground = nullptr, *questionMark = nullptr, *sign = nullptr;
};

// A picture of something that was never found.
void SetShadow(Icon& picture, bool isShadow);
// Out of the box that has just burst.
void PopIn(SceneObject& picture);
