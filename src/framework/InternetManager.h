// Makes sure that the network can really be reached, not only that the device reports a connection. It holds start-up
// until a check succeeds, and later covers the game with the no-internet view whenever the network is lost.
#pragma once

#include "engine/core/Routine.h"
#include "engine/store/StandIn.h"
#include "framework/Manager.h"

class InternetManager : public Manager<InternetManager> {
public:
	std::string netCheckURL;
	float internetCheckingInterval = 10;

	// What the device reports, and how the checked address answers.
	static bool deviceOnline;
	static StandIn checkService;

	void OnCreate() override;
	void OnStart() override;

	// Probes the check address.
	void CheckNetConnection(std::function<void(bool reached)> completion);
	// Runs the action at once if the device reports a connection. Otherwise as soon as a probe succeeds; until then the
	// no-internet view is shown.
	void CheckNetConnection(std::function<void()> onceOnline);
	// Something failed for want of the network: shows the no-internet view and runs the action after a successful
	// retry.
	void WaitForRetry(std::function<void()> action);
	void Retry();
	static bool IsReachableToNetwork() { return deviceOnline; }

	// From now on, checks at every interval whether the device still reports a connection.
	void StartInternetCheckingInRepeat();

private:
	Routine KeepViewOpen();
	Routine CheckInRepeat();

	std::vector<std::function<void()>> waiting;
	Routine repeating;
};
