/*
 * Keeps accounts, rows and login identities as texts in one keyed store. An identity leads to a
 * player id, the id to the account's text, and id plus name to a row. Each request goes through
 * line and fails as Unreachable if that isn't reached or the store can't be flushed. Changes to an
 * existing account share WithAccount; LogIn and DeletePlayer work on the store directly.
 */
#include "services/backend/AccountService.h"

#include "engine/app/Engine.h"
#include "engine/core/Clock.h"
#include "engine/store/StoredSettings.h"

#include <random>

StandIn AccountService::line;
std::filesystem::path AccountService::folder;

using Change = std::function<AccountAnswer::Error(Account&, StoredSettings&)>;

std::string AccountAnswer::Report() const {
	switch (error) {
	case Unreachable:
		return "the back end can't be reached";
	case Conflict:
		return "another device has written to the account";
	case AccountNotFound:
		return "there is no such account";
	default:
		return "";
	}
}

// ---- The file: an account, its rows and the ways to it each have their key ----

static std::unique_ptr<StoredSettings> open;
// The path that open belongs to, so that a change of folder is noticed at the next call.
static std::filesystem::path openFile;

static StoredSettings& Accounts() {
	const std::filesystem::path file = (AccountService::folder.empty() ? Engine::DataFolder() : AccountService::folder) / "accounts.db";
	if (!open || openFile != file) {
		open.reset();
		open = std::make_unique<StoredSettings>(file);
		openFile = file;
	}
	return *open;
}

void AccountService::Close() { open.reset(); }

// For player "AB" the row "coins" stands under "AB/coins", and under "AB+coins" while it waits.
// The different signs keep waiting rows out of a login.
static std::string RowPrefix(const std::string& playerId) { return playerId + "/"; }
// Of rows whose last part is still to come.
static std::string AsidePrefix(const std::string& playerId) { return playerId + "+"; }

// Two numbers of eight hex digits make every id 16 characters long, so no id can be the beginning
// of another; DeletePlayer relies on that.
static std::string NewId() {
	static std::random_device random;
	return fmt::format("{:08X}{:08X}", random(), random());
}

// The change works on a loaded copy, which is saved only if it returns None. What it writes to the
// store itself isn't undone on an error, so it must check before it writes.
static void WithAccount(const std::string& playerId, const AccountService::Answer& answer, const Change& change) {
	AccountService::line.Answer([=](bool reached) {
		if (!reached)
			return answer({.error = AccountAnswer::Unreachable});
		StoredSettings& accounts = Accounts();
		if (!accounts.Has(playerId))
			return answer({.error = AccountAnswer::AccountNotFound});
		AccountAnswer reply;
		reply.account = FromText<Account>(accounts.GetString(playerId));
		if ((reply.error = change(reply.account, accounts)) != AccountAnswer::None)
			return answer(reply);
		accounts.SetString(playerId, ToText(reply.account));
		answer(accounts.Flush() ? reply : AccountAnswer{.error = AccountAnswer::Unreachable});
	});
}

// ---- Logins ----

static void LogIn(const std::string& identity, bool createAccount, const AccountService::Answer& answer) {
	AccountService::line.Answer([=](bool reached) {
		if (!reached)
			return answer({.error = AccountAnswer::Unreachable});
		StoredSettings& accounts = Accounts();
		AccountAnswer reply;
		// An unknown identity ends in an account without a player id, which is how the next step
		// tells it.
		reply.account = FromText<Account>(accounts.GetString(accounts.GetString(identity)));
		Account& account = reply.account;
		if (account.playerId.empty()) {
			if (!createAccount)
				return answer({.error = AccountAnswer::AccountNotFound});
			reply.newlyCreated = true;
			account.playerId = NewId();
			account.entityId = NewId();
			accounts.SetString(identity, account.playerId);
		}
		const std::string prefix = RowPrefix(account.playerId);
		for (const std::string& key : accounts.Keys())
			if (key.starts_with(prefix))
				account.rows[key.substr(prefix.size())] = accounts.GetString(key);

		// Saved in place of the answer's account, which must keep the earlier login time.
		Account now = account;
		now.lastLogin = Clock::Now();
		accounts.SetString(account.playerId, ToText(now));
		answer(accounts.Flush() ? reply : AccountAnswer{.error = AccountAnswer::Unreachable});
	});
}

void AccountService::LogInWithCustomId(const std::string& deviceId, bool createAccount, Answer answer) {
	LogIn("device:" + deviceId, createAccount, answer);
}

void AccountService::LogInWithGoogle(const std::string& serverAuthCode, bool createAccount, Answer answer) {
	LogIn("google:" + serverAuthCode, createAccount, answer);
}

void AccountService::DeletePlayer(const std::string& playerId, Answer answer) {
	line.Answer([=](bool reached) {
		if (!reached)
			return answer({.error = AccountAnswer::Unreachable});
		StoredSettings& accounts = Accounts();
		// Takes the account, its rows and waiting rows by the beginning of the key, and the
		// identities by their value. An unknown player is no error.
		for (const std::string& key : accounts.Keys())
			if (key.starts_with(playerId) || accounts.GetString(key) == playerId)
				accounts.Delete(key);
		answer({.error = accounts.Flush() ? AccountAnswer::None : AccountAnswer::Unreachable});
	});
}

// ---- Rows ----

void AccountService::UpdateRows(const std::string& playerId, int expectedVersion, Rows rows, Answer answer, Part part) {
	WithAccount(playerId, answer, [=, rows = std::move(rows)](Account& account, StoredSettings& accounts) {
		const std::string prefix = RowPrefix(playerId), aside = AsidePrefix(playerId);
		// Read before the version check, since a conflict answer has to name the device as well.
		account.rows["deviceid"] = accounts.GetString(prefix + "deviceid");
		if (expectedVersion != anyVersion && expectedVersion != account.dataVersion)
			return AccountAnswer::Conflict;
		Rows complete = rows;
		// First throws away what an unfinished upload left, Next leaves the waiting rows alone,
		// and Last takes them over and clears them.
		if (part != Whole)
			for (const std::string& key : accounts.Keys())
				if (key.starts_with(aside)) {
					// emplace doesn't overwrite: a row sent with the last part wins over a waiting
					// one of the same name.
					if (part == Last)
						complete.emplace(key.substr(aside.size()), accounts.GetString(key));
					if (part != Next)
						accounts.Delete(key);
				}
		// Returns without raising the version, so all parts expect the same one: with 7 stored,
		// First, Next and Last each pass 7, and only Last makes it 8.
		if (part == First || part == Next) {
			for (const auto& [key, text] : rows)
				accounts.SetString(aside + key, text);
			return AccountAnswer::None;
		}
		for (const auto& [key, text] : complete)
			if (text.empty())
				accounts.Delete(prefix + key);
			else
				accounts.SetString(prefix + key, text);
		++account.dataVersion;
		// Read again, as the rows just written may have changed it.
		account.rows["deviceid"] = accounts.GetString(prefix + "deviceid");
		return AccountAnswer::None;
	});
}

// ---- All else ----

void AccountService::SetDisplayName(const std::string& playerId, const std::string& name, Answer answer) {
	WithAccount(playerId, answer, [=](Account& account, StoredSettings&) {
		account.displayName = name;
		return AccountAnswer::None;
	});
}

void AccountService::RegisterForPush(const std::string& playerId, const std::string& token, Answer answer) {
	WithAccount(playerId, answer, [=](Account& account, StoredSettings&) {
		account.pushToken = token;
		return AccountAnswer::None;
	});
}

void AccountService::UpdateStatistics(const std::string& playerId, std::map<std::string, int> statistics, Answer answer) {
	WithAccount(playerId, answer, [=](Account& account, StoredSettings&) {
		// Statistics that aren't named keep their values.
		for (const auto& [name, value] : statistics)
			account.statistics[name] = value;
		return AccountAnswer::None;
	});
}

void AccountService::SetObject(const std::string& playerId, const std::string& name, const std::string& data, Answer answer) {
	WithAccount(playerId, answer, [=](Account& account, StoredSettings&) {
		account.objects[name] = data;
		return AccountAnswer::None;
	});
}

void AccountService::GetAccount(const std::string& playerId, Answer answer) {
	WithAccount(playerId, answer, [](Account&, StoredSettings&) { return AccountAnswer::None; });
}
