// Records that are saved as JSON under keys of the store. Whatever happens to one, nothing of it is lost: of what can't be
// read, a copy stays in the store.
#pragma once

#include "framework/PlayerPrefbsHelper.h"
#include "engine/store/Json.h"

void KeepDamaged(const std::string& key, std::string text);

// As much of it as can be read.
template <class T> T ReadRecord(const std::string& key, T fallback = T()) {
	const std::string text = PlayerPrefbsHelper::GetString(key);
	const std::optional<Json> json = ParseJson(text);
	if ((json && FromJson(*json, fallback)) || text.empty())
		return fallback;
	KeepDamaged(key, text);
	// Once is enough.
	PlayerPrefbsHelper::SetString(key, ToText(fallback));
	return fallback;
}
