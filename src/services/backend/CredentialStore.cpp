/*
 * Reads and writes secrets by key in credentials.db, opening the store afresh for each call.
 */
#include "services/backend/CredentialStore.h"

#include "engine/app/Engine.h"
#include "engine/store/StoredSettings.h"

static std::filesystem::path File() { return Engine::DataFolder() / "credentials.db"; }

std::string CredentialStore::Get(const std::string& key) {
	// With the error code exists() doesn't throw; a check that fails reads as no secret.
	std::error_code error;
	return std::filesystem::exists(File(), error) ? StoredSettings(File()).GetString(key) : std::string();
}

void CredentialStore::Set(const std::string& key, const std::string& secret) {
	StoredSettings store(File());
	if (secret.empty())
		store.Delete(key);
	else
		store.SetString(key, secret);
}
