/*
 * Builds the island's farewell from its own data and takes the player home as soon as the window
 * begins to hide.
 */
#include "island/events/EventCompletedPopUp.h"

#include "board/travel/Travel.h"
#include "framework/BuildInSceneName.h"
#include "framework/views/Localized.h"
#include "island/events/ActiveEventData.h"
#include "island/events/ActiveEventDataManager.h"
#include "progression/friends/FriendSpeech.h"

void EventCompletedPopUp::Build() {
	// Read once, while the window is built; a later showing doesn't set picture or words again.
	const ActiveEventRemoteAssetData& island = ActiveEventDataManager::Instance()->event;
	const ActiveEventData& data = ActiveEventData::Of(island);
	BuildPopup(940, 1200, "Until next time!").With([&](Ui panel) {
		panel.Icon("rays").Size(640, 640).At(Anchor::Top, {0, 10})->tint = Color::Hex(0xffd45c, 0.6f);
		panel.Icon(island.popupBackGround).Size(480, 480).At(Anchor::Top, {0, 100});
		panel.Add<FriendSpeech>("Speech").Size(820, 330).Do(FriendSpeech::Build).At(Anchor::Top, {0, 610})->Say(data.walker, data.farewell);
		// The button only hides. The journey hangs on OnHideStart, so there is one place that
		// starts it, whichever way the window closes.
		panel.Button("Fly home").Do(Localized::Add).Size(520, 150).At(Anchor::Bottom, {0, -Theme::margin}).OnClick(this, [this] { Hide(); });
	});
}

void EventCompletedPopUp::OnHideStart() {
	PopupView::OnHideStart();
	Travel::To(BuildInSceneName::GAMEPLAY_SCENE);
}
