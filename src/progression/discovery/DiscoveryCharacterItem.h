// A friend's card in the book. Found, the friend comes out of a gift box, and all gifts on the way there are taken with
// it.
#pragma once

#include "engine/ui/Ui.h"
#include "production/characters/CharacterManager.h"

class BoxEffect;
class ExclamationMarkAnimationView;

class DiscoveryCharacterItem : public Button {
public:
	explicit DiscoveryCharacterItem(const CharacterDiscoveryConfig& config)
		: Button(ButtonRole::Ghost), config(config) {}

	// The card was pressed, and its gift taken.
	Signal<> onChoose;

	const CharacterDiscoveryConfig& Config() const { return config; }
	void SetCharacterInfoUI();
	void SetNotificationIcon();
	bool HasGift() const { return HasFriendGift(config); }
	// Not found yet.
	bool IsCurrentCharacter() const { return !config.isExtraCharacter && !config.IsCharacterDiscovered(); }

	static bool HasFriendGift(const CharacterDiscoveryConfig& config);
	static void Build(DiscoveryCharacterItem& card);

	void Arrange() override {}
	void Draw(DrawList&) override {}

private:
	void OnItemClick();
	void Claim();

	const CharacterDiscoveryConfig& config;
	Icon* itemRender = nullptr;
	Label* nameText = nullptr;
	BoxEffect* boxIconImage = nullptr;
	SceneObject *boxBackground = nullptr, *questionMark = nullptr;
	ExclamationMarkAnimationView* notifyIcon = nullptr;
};
