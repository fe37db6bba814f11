// The one way by which features report what the player does. What an event is called and what it carries stands beside
// the feature that reports it:
//
//	AnalyticsEventManager::LogEvent("Chest_Data", {{"ChestName_", chestName}});
//
// Reports are made only by the released application, and not from developers' devices. Nothing happens while there is
// no manager, so callers need not ask.
#pragma once

#include "engine/store/OrderedMap.h"
#include "framework/Manager.h"

#include <string>

class BaseView;

class AnalyticsEventManager : public Manager<AnalyticsEventManager> {
public:
	using Parameters = OrderedMap<std::string, std::string>;

	void OnCreate() override;

	// To both analytics services. The second one knows an event by a single text: the name and the details joined by
	// colons. Details are the values of the parameters unless given.
	static void LogEvent(const std::string& name, const Parameters& parameters, const std::string& details = {});
	// Marks the player as one of an audience. Sent from every application.
	static void Firebase_AUD_Event(const std::string& name, const std::string& property);
	// A currency was earned (source) or spent (sink).
	static void LogResourceEvent(bool isSource, const std::string& currency, float amount, const std::string& itemType,
								 const std::string& itemId);
	static bool IsEnableEvent();
};
