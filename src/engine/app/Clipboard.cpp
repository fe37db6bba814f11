/*
 * Hands a text to SDL's clipboard, which needs SDL's video part to be running.
 */
#include "engine/app/Clipboard.h"

#include "engine/core/Log.h"

#include <SDL.h>

bool CopyToClipboard(const std::string& text) {
	if (SDL_WasInit(SDL_INIT_VIDEO) && SDL_SetClipboardText(text.c_str()) == 0)
		return true;
	LogError("Nothing could be copied: there is no clipboard");
	return false;
}
