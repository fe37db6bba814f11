/*
 * Reads the settings at the first call and returns that same copy from then on.
 */
#include "framework/GameSettings.h"

#include "engine/store/ContentFile.h"

const GameSettings& GameSettings::Get() {
	static const GameSettings settings = ContentFile("settings.json").Read<GameSettings>();
	return settings;
}
