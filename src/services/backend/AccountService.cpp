#include "services/backend/AccountService.h"

#include "engine/app/Engine.h"
#include "engine/core/Clock.h"
#include "engine/store/StoredSettings.h"

StandIn AccountService::line;

// Hands over the account as it is stored, keeps what change makes of it, and answers what change answers.
static void WithAccount(const std::string& playerId, const AccountService::Answer& answer,
						const std::function<Account(Account&)>& change) {
	StoredSettings accounts(Engine::DataFolder() / "accounts.db");
	Account account = FromText<Account>(accounts.GetString(playerId));
	account.playerId = playerId;
	const Account reply = change(account);
	accounts.SetString(playerId, ToText(account));
	answer(accounts.Flush() ? &reply : nullptr);
}

void AccountService::LogIn(const std::string& deviceId, Answer answer) {
	line.Answer([=](bool reached) {
		if (!reached)
			return answer(nullptr);
		WithAccount(fmt::format("{:016X}", std::hash<std::string>()(deviceId)), answer, [](Account& account) {
			const Account before = account;
			account.lastLogin = Clock::Now();
			return before;
		});
	});
}

void AccountService::UpdateRows(const std::string& playerId, std::map<std::string, std::string> rows, Answer answer) {
	line.Answer([=](bool reached) {
		if (!reached)
			return answer(nullptr);
		WithAccount(playerId, answer, [&](Account& account) {
			for (const auto& [key, text] : rows)
				account.rows[key] = text;
			++account.dataVersion;
			return account;
		});
	});
}

void AccountService::SetDisplayName(const std::string& playerId, const std::string& name, Answer answer) {
	line.Answer([=](bool reached) {
		if (!reached)
			return answer(nullptr);
		WithAccount(playerId, answer, [&](Account& account) {
			account.displayName = name;
			return account;
		});
	});
}
