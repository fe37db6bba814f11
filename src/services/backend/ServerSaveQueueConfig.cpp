#include "services/backend/ServerSaveQueueConfig.h"

#include "engine/core/Log.h"

void ServerSaveQueueConfig::UpdateValue(const std::string& key, const std::string& text) {
	if (!key.empty() && !text.empty()) {
		data[key] = text;
		return;
	}
	const auto shown = [](bool isEmpty) { return isEmpty ? "True" : "False"; };
	LogError("ServerSaveQueueConfig null : {}:{}----{}:{}", key, shown(key.empty()), text, shown(text.empty()));
}
