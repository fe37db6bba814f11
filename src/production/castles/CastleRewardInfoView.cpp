/*
 * Lists one card for each star in a castle's config, with the look and the reward pictures that
 * belong to it.
 */
#include "production/castles/CastleRewardInfoView.h"

#include "board/items/ResourceManager.h"
#include "framework/views/Localized.h"
#include "production/castles/CastleBeauty.h"
#include "production/castles/StarRow.h"

static constexpr float width = 960, room = width - 2 * Theme::margin;

void CastleRewardInfoView::Build() {
	BuildPopup(width, 1500, "Star by Star").With([this](Ui panel) {
		slots = panel.List(Axis::Vertical, 18).Size(room, 1340).At(Anchor::Top, {0, 100});
	});
}

void CastleRewardInfoView::Show(const CastleBeauty& castle) {
	// Copies the config, so the lambda needs no castle when it runs.
	Show([this, config = castle.Config()] {
		slots->Content().DestroyChildren();
		// Entry 0 stands for the first star, hence the + 1: it shows picture 1 and one filled
		// star. A star whose table isn't found still gets its card, with an empty list.
		for (size_t star = 0; star < config.stars.size(); ++star) {
			const RewardData* table = ResourceManager::Instance()->GetRewardData(config.stars[star].reward);
			Ui(slots->Content()).Panel(Look::Card).Size(room, 250).With([&](Ui card) {
				card.Icon(fmt::format("{} {}", config.look, star + 1)).Size(210, 210).At(Anchor::Left, {16, 0});
				StarRow* row = card.Add<StarRow>("Stars", int(config.stars.size()), 46.f).At(Anchor::TopLeft, {250, 22});
				row->SetValue(float(star + 1));
				card.List(Axis::Horizontal, 12).Size(room - 280, 130).At(Anchor::BottomLeft, {246, -24}).With([&](Ui list) {
					if (table)
						for (const std::string& picture : table->GetRewardsSprites())
							list.Panel(Look::Slot).Size(122, 122).With([&](Ui slot) { slot.Icon(picture).Fill(14); });
				});
			});
		}
		slots->SetPosition(1);
	}, true);
}
