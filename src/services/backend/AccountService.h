// Stands in for the back end: keeps each player's account, with its rows, in accounts.db in the game's data folder. The
// number of an account's data version rises whenever rows change.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/store/Json.h"
#include "engine/store/StandIn.h"

#include <functional>
#include <map>
#include <string>

struct Account {
	std::string playerId;
	std::map<std::string, std::string> rows;
	int dataVersion = 0;
	DateTime lastLogin;
	std::string displayName;
};
JSON_FIELDS(Account, playerId, rows, dataVersion, lastLogin, displayName)

class AccountService {
public:
	// Null if the back end could not be reached.
	using Answer = std::function<void(const Account* account)>;

	static StandIn line;

	// Makes the account if there is none. The answer still names the login before this one.
	static void LogIn(const std::string& deviceId, Answer answer);
	static void SetDisplayName(const std::string& playerId, const std::string& name, Answer answer);
	static void UpdateRows(const std::string& playerId, std::map<std::string, std::string> rows, Answer answer);
};
