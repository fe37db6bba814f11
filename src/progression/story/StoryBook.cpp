/*
 * Loads the talks and turns the item that each one waits for from a name into an id and a level.
 */
#include "progression/story/StoryBook.h"

#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"

StoryBook::Stories StoryBook::Read(const std::string& fileName) {
	ContentFile file(fileName);
	auto stories = file.Read<Stories>();
	for (auto& [id, story] : stories) {
		story.id = id;
		const auto item = ResourceManager::Instance()->FindItem(story.when.item);
		file.Expect(item || story.when.item.empty(), fmt::format("{}.when.item", id), "name and level of a chain");
		if (!item)
			continue;
		// A talk without an item keeps -1 in both.
		story.itemId = item->id;
		story.itemLevel = item->level;
	}
	return stories;
}
