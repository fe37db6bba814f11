/*
 * Keeps trying to write the device's id to the row "deviceid" until a write succeeds.
 * ShowLoginElsewhere first stops these tries, or this device would go on claiming the account, and
 * then shows the view.
 */
#include "services/backend/MultipleLoginCheckHelper.h"

#include "engine/core/Log.h"
#include "engine/store/Json.h"
#include "framework/DeviceManager.h"
#include "framework/GameplayUIManager.h"
#include "services/backend/MultipleLoginView.h"
#include "services/backend/PlayfabManager.h"

static constexpr float longestPause = 64;

std::string MultipleLoginCheckHelper::DeviceId() { return JsonText(DeviceManager::GetDeviceID()); }

Routine MultipleLoginCheckHelper::WaitForGamePlayScene() {
	while (!GameplayUIManager::Instance())
		co_await NextFrame();
	float pause = 2;
	// The waits double from 2 to at most 64 seconds, with one more second for each answer: tries
	// come at 2, 7 and 16 seconds. The flag is shared because an answer may take longer than that
	// second.
	for (const auto isWritten = std::make_shared<bool>(false); !*isWritten; pause = std::min(pause * 2, longestPause)) {
		co_await Seconds(pause);
		PlayfabManager::Instance()->UpdateSingleKey("deviceid", DeviceId(), [isWritten](bool success) { *isWritten = success; });
		co_await Seconds(1);
	}
}

void MultipleLoginCheckHelper::ShowLoginElsewhere(std::function<void()> onRetry) {
	waiting.Stop();
	if (auto* view = GameplayUIManager::GetView<MultipleLoginView>())
		view->ShowView(std::move(onRetry));
}
