#include "economy/market/ChestRewardInfoPopup.h"

#include "board/hud/RewardSlot.h"
#include "board/items/ResourceManager.h"
#include "framework/Constant.h"
#include "framework/views/Localized.h"

static constexpr int columns = 4;

static std::string TitleOf(RewardType type) {
	static constexpr const char* titles[]{ChestUIConstant::FIXREWARD,	  ChestUIConstant::RANDOMREWARD,
										  ChestUIConstant::UNLOCKREWARD,  ChestUIConstant::CHARACTERREWARD,
										  ChestUIConstant::EXTRAREWARD,	  "",
										  ChestUIConstant::INGREDIENT,	  ChestUIConstant::HARVESTBOOST,
										  ChestUIConstant::FIXDROPRANDOMREWARDFORSOURCES};
	const std::string title = titles[size_t(type)];
	return title.empty() ? title : Localized::Translate(title);
}

void ChestRewardInfoPopup::Build() {
	BuildPopup(980, 1400).With([this](Ui panel) {
		contentIcon = panel.Icon("").Size(200, 200).At(Anchor::Top, {0, 110});
		blocks = panel.List().At(Anchor::Bottom, {0, -Theme::margin}).Size(860, 980);
	});
}

void ChestRewardInfoPopup::Show(int itemId, int itemLevel) {
	const ResourceManager& items = *ResourceManager::Instance();
	titleText->SetText(Localized::Translate(items.GetItemName(itemId, itemLevel)));
	contentIcon->SetPicture(items.GetItemRender(itemId, itemLevel));
	blocks->Content().DestroyChildren();
	const ItemContainer* chain = items.GetItemContainer(itemId);
	const RewardData* rewards = chain ? items.GetRewardData(fmt::format("{} {}", chain->rewards, itemLevel)) : nullptr;
	const auto tables = rewards ? rewards->GetRewardProbability() : std::map<RewardType, RewardProbabilityConfig>();
	for (const auto& [type, table] : tables) {
		if (table.rewardWithProbabilities.empty())
			continue;
		Ui list(blocks->Content());
		const std::string count = table.minRange == table.maxRange ? "" : fmt::format("{}–", table.minRange);
		list.Text(fmt::format("{}: {}{}", TitleOf(type), count, table.maxRange), TextRole::Heading).Size(820, 60);
		list.Grid(columns, 14).With([&](Ui grid) {
			for (const auto& reward : table.rewardWithProbabilities) {
				RewardSlot* slot = grid.Add<RewardSlot>("Reward", 196.f);
				const float percent = std::round(reward.probablityInPercentage * 100) / 100;
				slot->Show(reward.rewardConfig.GetRewardSprite(), fmt::format("{:g}%", percent));
			}
		});
	}
	blocks->SetPosition(1);
	Show(std::function<void()>(), true);
}
