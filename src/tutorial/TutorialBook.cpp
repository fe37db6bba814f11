/*
 * Reads the book of one board and passes every check to ContentFile::Expect together with the path
 * of the value, so that a mistake can be found in the content. The names of the lessons are
 * gathered on the way through the steps, and only then can the hidden places be compared with
 * them.
 */
#include "tutorial/TutorialBook.h"

#include "board/items/ResourceManager.h"
#include "engine/store/ContentFile.h"

static bool IsItemKnown(const std::string& item) {
	// An empty name is a field that isn't used.
	if (item.empty() || item == "*")
		return true;
	// "Chests *" becomes "Chests 0": only the star is cut off, the space stays. A chain counts as
	// known if its level 0 is.
	const std::string first = item.ends_with(" *") ? item.substr(0, item.size() - 1) + "0" : item;
	return ResourceManager::Instance()->FindItem(first).has_value();
}

TutorialBook TutorialBook::Read(const std::string& board) {
	ContentFile file("tutorials.json");
	auto books = file.Read<std::map<std::string, TutorialBook>>();
	// A board without an entry gets an empty book with the default values.
	TutorialBook& book = books[board];
	const auto check = [&](const TutorialThingConfig& thing, const std::string& place) {
		file.Expect(thing.kind.empty() || TutorialThings::Knows(thing.kind), place + ".kind", "a registered kind");
		file.Expect(IsItemKnown(thing.item), place + ".item", "name and level of a chain");
	};
	std::set<std::string> lessons;
	int lastId = -1;
	for (const TutorialMono& tutorial : book.tutorials) {
		const std::string place = fmt::format("{}.tutorials {}", board, tutorial.tutorialId);
		file.Expect(tutorial.tutorialId > lastId, place, "ids that grow");
		// Starting from -1 lets 0 be the first id. After 5, another 5 is a mistake, while gaps
		// such as 0, 2, 5 are fine.
		lastId = tutorial.tutorialId;
		check(tutorial.trigger, place + ".trigger");
		for (size_t i = 0; i < tutorial.steps.size(); ++i) {
			const std::string step = fmt::format("{}.steps[{}]", place, i), &lesson = tutorial.steps[i].teaches;
			file.Expect(lesson.empty() || lessons.insert(lesson).second, step + ".teaches", "another name for each lesson");
			for (const TutorialThingConfig& thing : tutorial.steps[i].things)
				check(thing, step);
			// The ends of a carry are left out, as they may also be places of the Hud.
			for (const HandWay& way : tutorial.steps[i].show)
				for (const std::string& item : {way.merge, way.tap, way.free, way.digs})
					file.Expect(IsItemKnown(item), step + ".show", "name and level of a chain, not " + item);
		}
	}
	for (const auto& [hudPlace, lesson] : book.hidden)
		file.Expect(lessons.contains(lesson), board + ".hidden." + hudPlace, "what one of the steps teaches");
	// The book is a reference into the local map, so without the move it would be copied.
	return std::move(book);
}
