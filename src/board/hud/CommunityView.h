// Invites the player to follow the game elsewhere, and pays gems once for each place: when the player comes back from it.
// The places stand in content/community.json.
#pragma once

#include "engine/core/Routine.h"
#include "framework/views/PopupView.h"

class CommunityView : public PopupView {
public:
	void Build() override;
	void OnShowStart() override;
	void OnViewShowDone() override { Pay(); }
	void OnHideStart() override;
	void OnPause(bool paused) override;

	// There is something to see from this level on, until it was opened.
	static bool IsUnlocked();
	static bool IsNew();

private:
	void OnClaimButtonClick(size_t index);
	void SetButtonsText();
	Routine PaySoon();
	void Pay();

	std::vector<Button*> claimButtons;
	Routine paying;
};
