/*
 * Lists what a chest may give, in blocks by kind of reward, and fits the window to them. Show
 * looks up the chest's reward record, writes one block for each table with entries, then one for
 * the sorts of those without, and adds up the height on the way. Only then is the window sized and
 * shown. Without a record it still opens, with name and picture alone.
 */
#include "economy/market/ChestRewardInfoPopup.h"

#include "board/hud/RewardSlot.h"
#include "board/items/ResourceManager.h"
#include "engine/store/OrderedMap.h"
#include "framework/Constant.h"
#include "framework/NumberText.h"
#include "framework/views/Localized.h"

static constexpr int columns = 4;
static constexpr float slotSize = 196, gap = 14, headingHeight = 60, tallest = 1400;

static std::string TitleOf(RewardType type) {
	// Indexed by the value of RewardType, so both must keep the same order. The empty entry is a
	// kind without a title.
	static constexpr const char* titles[]{ChestUIConstant::FIXREWARD,	  ChestUIConstant::RANDOMREWARD,
										  ChestUIConstant::UNLOCKREWARD,  ChestUIConstant::CHARACTERREWARD,
										  ChestUIConstant::EXTRAREWARD,	  "",
										  ChestUIConstant::INGREDIENT,	  ChestUIConstant::HARVESTBOOST,
										  ChestUIConstant::FIXDROPRANDOMREWARDFORSOURCES};
	const std::string title = titles[size_t(type)];
	return title.empty() ? title : Localized::Translate(title);
}

void ChestRewardInfoPopup::Build() {
	BuildPopup(980, tallest).With([this](Ui panel) {
		window = panel.Object().frame.get();
		contentIcon = panel.Icon("").Size(200, 200).At(Anchor::Top, {0, 110});
		blocks = panel.List().At(Anchor::Top, {0, 340});
	});
}

void ChestRewardInfoPopup::Show(int itemId, int itemLevel) {
	const ResourceManager& items = *ResourceManager::Instance();
	titleText->SetText(Localized::Translate(items.GetItemName(itemId, itemLevel)));
	contentIcon->SetPicture(items.GetItemRender(itemId, itemLevel));
	blocks->Content().DestroyChildren();
	const ItemContainer* chain = items.GetItemContainer(itemId);
	// The record is named by chain and level: rewards "Chest" at level 2 gives "Chest 2".
	const RewardData* rewards = chain ? items.GetRewardData(fmt::format("{} {}", chain->rewards, itemLevel)) : nullptr;
	float height = 0;
	// A heading, and as many rows as it needs.
	const auto addBlock = [&](const std::string& heading, const std::vector<RewardContent>& things) {
		Ui list(blocks->Content());
		list.Text(heading, TextRole::Heading).Size(820, headingHeight);
		list.Grid(columns, gap).With([&](Ui grid) {
			for (const RewardContent& thing : things)
				grid.Add<RewardSlot>("Reward", slotSize)->Show(thing.picture, thing.count);
		});
		// Rounded up: five things need (5 + 3) / 4 = 2 rows, and the block is 60 + 2 * 210 + 28 =
		// 508 high.
		const size_t rows = (things.size() + columns - 1) / columns;
		height += headingHeight + float(rows) * (slotSize + gap) + 2 * gap;
	};
	const auto tables = rewards ? rewards->GetRewardProbability() : std::map<RewardType, RewardProbabilityConfig>();
	for (const auto& [type, table] : tables) {
		if (table.rewardWithProbabilities.empty())
			continue;
		// A range of 2 to 4 reads "2–4", one of 3 to 3 just "3", as the upper end is added below.
		const std::string count = table.minRange == table.maxRange ? "" : fmt::format("{}–", table.minRange);
		// Those that are given several times stand there once.
		OrderedMap<std::string, std::vector<float>> chances;
		for (const auto& reward : table.rewardWithProbabilities)
			chances[reward.rewardConfig.GetRewardSprite()].push_back(reward.probablityInPercentage);
		std::vector<RewardContent> things;
		// One picture seen three times reads "x3"; one seen once shows its percentage.
		for (const auto& [picture, percents] : chances)
			things.push_back({picture, percents.size() > 1 ? fmt::format("x{}", percents.size())
														   : NumberText::Percent(percents.front())});
		addBlock(fmt::format("{}: {}{}", TitleOf(type), count, table.maxRange), things);
	}
	// Of some, only the sort is known before.
	std::vector<RewardContent> sorts;
	if (rewards)
		for (const auto& rule : rewards->rewards)
			if (rule->GetRewardProbabilityConfig().rewardWithProbabilities.empty())
				std::ranges::copy(rule->GetContents(), std::back_inserter(sorts));
	if (!sorts.empty())
		addBlock(Localized::Translate("Open to get "), sorts);
	const float room = std::min(height, tallest - 340 - Theme::margin);
	blocks->SetSize({860, room});
	window->size.y = 340 + room + Theme::margin;
	blocks->SetPosition(1);
	// The type is written out to choose the base Show; {} and true could also pass as the two
	// numbers of this one.
	Show(std::function<void()>(), true);
}
