/*
 * Reads the friends once, at the first call, and hands out references that stay good from then on.
 */
#include "progression/friends/Friend.h"

#include "engine/store/ContentFile.h"

const Friend& Friend::Get(const std::string& picture) {
	static const auto friends = ContentFile("friends.json").Read<std::map<std::string, Friend>>();
	static const Friend stranger;
	const auto found = friends.find(picture);
	return found == friends.end() ? stranger : found->second;
}
