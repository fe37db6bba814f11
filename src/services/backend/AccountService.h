// Stands in for the back end: keeps the players' accounts in accounts.db, in the game's data folder or in one that several
// devices share. An account is found by the device or by the signed-in person that it belongs to, and holds named rows;
// the number of its data version rises with every change of them. Every answer comes in a later frame.
#pragma once

#include "engine/core/DateTime.h"
#include "engine/store/Json.h"
#include "engine/store/StandIn.h"

#include <filesystem>
#include <functional>
#include <map>
#include <string>

struct Account {
	std::string playerId;
	// Names the player towards other players' devices; owner of the objects.
	std::string entityId;
	int dataVersion = 0;
	DateTime lastLogin;
	std::string displayName, pushToken;
	std::map<std::string, int> statistics;
	std::map<std::string, std::string> objects;
	// Read and written one by one.
	std::map<std::string, std::string> rows;
};
JSON_FIELDS(Account, playerId, entityId, dataVersion, lastLogin, displayName, pushToken, statistics, objects)

struct AccountAnswer {
	// Conflict: the account was changed since the expected version. The answer names who did.
	enum Error { None, Unreachable = 2, Conflict = 3, AccountNotFound = 1001 };

	Error error = None;
	bool newlyCreated = false;
	// As it is now; after a login, with the time of the one before.
	Account account = {};

	bool IsGood() const { return error == None; }
	std::string Report() const;
};

class AccountService {
public:
	using Answer = std::function<void(const AccountAnswer&)>;
	using Rows = std::map<std::string, std::string>;

	static StandIn line;
	// The game's data folder if empty.
	static std::filesystem::path folder;

	// All rows come with a login.
	static void LogInWithCustomId(const std::string& deviceId, bool createAccount, Answer answer);
	static void LogInWithGoogle(const std::string& serverAuthCode, bool createAccount, Answer answer);
	static void DeletePlayer(const std::string& playerId, Answer answer);

	// Rows that belong together may be too many for one request: they are kept aside until the last part has come.
	enum Part { Whole, First, Next, Last };
	// All at once or none; an empty text removes its row. Nothing changes if the account has moved on from the expected
	// version: another device wrote to it. The row "deviceid" comes with the answer.
	static constexpr int anyVersion = -1;
	static void UpdateRows(const std::string& playerId, int expectedVersion, Rows rows, Answer answer, Part part = Whole);

	static void SetDisplayName(const std::string& playerId, const std::string& name, Answer answer);
	static void RegisterForPush(const std::string& playerId, const std::string& token, Answer answer);
	static void UpdateStatistics(const std::string& playerId, std::map<std::string, int> statistics, Answer answer);
	static void SetObject(const std::string& playerId, const std::string& name, const std::string& data, Answer answer);
	// The account without its rows, for all that is small in it.
	static void GetAccount(const std::string& playerId, Answer answer);

	// Until the next call, the file is free for others.
	static void Close();
};
