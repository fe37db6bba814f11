// Rows that are sent to the account in one request.
#pragma once

#include <map>
#include <string>

struct ServerSaveQueueConfig {
	std::map<std::string, std::string> data;

	bool IsContainKey(const std::string& key) const { return data.contains(key); }
	// Sets or adds the row. An empty key or text is logged instead.
	void UpdateValue(const std::string& key, const std::string& text);
	// The sender adds one more row, "Currency", to each request.
	bool CanAddInQueue() const { return data.size() < 8; }
};
