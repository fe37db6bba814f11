#include "services/analytics/AnalyticsEventManager.h"

#include "framework/DeviceManager.h"
#include "framework/views/BaseView.h"
#include "services/ServiceJournal.h"
#include "services/analytics/FirebaseAnalytics.h"
#include "services/remoteconfig/FirebaseManager.h"

static const std::string secondService = "second analytics";

void AnalyticsEventManager::OnCreate() {
	Manager::OnCreate();
	BaseView::onViewShow.Add(this, [](BaseView* view) {
		LogEvent("Popup_Info", {{"ViewOpen", view->TypeName()}}, "ViewOpen:" + view->TypeName());
	});
	BaseView::onViewHide.Add(this, [](BaseView* view) {
		LogEvent("Popup_Info", {{"ViewClose", view->TypeName()}}, "ViewClose:" + view->TypeName());
	});
}

bool AnalyticsEventManager::IsEnableEvent() {
	return Instance() && FirebaseManager::Instance() && DeviceManager::IsPackageIdSame() &&
		   !(DeviceManager::Instance() && DeviceManager::Instance()->IsDeveloper());
}

void AnalyticsEventManager::LogEvent(const std::string& name, const Parameters& parameters,
									 const std::string& details) {
	if (!IsEnableEvent())
		return;
	FirebaseManager::Instance()->firebaseAnalytics->LogEventWithParameters(name, parameters);
	std::string id = name;
	if (!details.empty())
		id += ":" + details;
	else
		for (const auto& [parameter, value] : parameters)
			id += ":" + value;
	ServiceJournal::Write(secondService, id);
}

void AnalyticsEventManager::Firebase_AUD_Event(const std::string& name, const std::string& property) {
	if (!FirebaseManager::Instance())
		return;
	FirebaseAnalytics& analytics = *FirebaseManager::Instance()->firebaseAnalytics;
	analytics.LogEventWithParameters(name, {});
	analytics.SetUserProperty(name, property);
}

void AnalyticsEventManager::LogResourceEvent(bool isSource, const std::string& currency, float amount,
											 const std::string& itemType, const std::string& itemId) {
	if (DeviceManager::IsPackageIdSame())
		ServiceJournal::Write(secondService, isSource ? "source" : "sink",
							  {{"currency", currency}, {"amount", amount}, {"itemType", itemType}, {"itemId", itemId}});
}
