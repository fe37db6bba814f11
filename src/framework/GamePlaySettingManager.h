// What the player has chosen in the settings, besides sound and language. Each is read where it matters, and holds from
// then on.
#pragma once

#include "framework/PlayerPrefbsHelper.h"

struct GamePlaySettingManager {
	// Coins and gems on the board ask before they are collected. Off, a tap collects them at once.
	static bool IsCurrencyCollectOn() { return PlayerPrefbsHelper::GetInt("CurrencyCollect", 1) == 1; }
	static void SetCurrencyCollectOn(bool on) { PlayerPrefbsHelper::SetInt("CurrencyCollect", on); }

	// Local notifications.
	static bool IsNotificationOn() { return PlayerPrefbsHelper::GetInt("Notification", 1) == 1; }
	static void SetNotificationOn(bool on) { PlayerPrefbsHelper::SetInt("Notification", on); }

	// Takes over the main board's loading picture for the next start from remote configuration.
	static void UpdateLoadingPicture();
};
