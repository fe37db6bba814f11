/*
 * Sells a set of turns on a wheel for gems, each turn with its own price and prizes from remote
 * data. Show checks that data and starts or resumes a set, and ShowTurn lays out the present turn.
 * A paid click then counts the turn, draws and gives the prize at once, and the wheel and the
 * flying picture merely show it. The turns left are kept in EnergyShopManager's record, so a set
 * can go on after the window was closed.
 */
#include "economy/energyshop/PremiumSpinWheelView.h"

#include "board/items/ResourceManager.h"
#include "economy/RewardCollector.h"
#include "economy/energyshop/EnergyShopManager.h"
#include "economy/energyshop/SpinWheel.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/SoundManager.h"
#include "framework/data/DataManager.h"
#include "framework/effects/VFXView.h"
#include "framework/views/Localized.h"
#include "framework/views/ToastMessageView.h"
#include "framework/widgets/PriceButton.h"
#include "services/analytics/AnalyticsEventManager.h"

// Prize keys are sector numbers and must lie from 0 to 7, which Show checks.
static constexpr int sectors = 8;
// That a prize may hold.
static constexpr int mostThings = 100;

void PremiumSpinWheelView::Build() {
	BuildPopup(980, 1400, "Crystal Wheel").With([this](Ui panel) {
		wheel = panel.Add<SpinWheel>("Wheel", sectors, 840.f).At(Anchor::Top, {0, 190});
		remainingTurnText = panel.Text("", TextRole::Heading).Size(600, 60).At(Anchor::Bottom, {0, -210});
		spinButton = panel.Add<PriceButton>("Spin").Size(420, 140).At(Anchor::Bottom, {0, -Theme::margin})
							 .OnClick(this, &PremiumSpinWheelView::OnGemsSpinButtonClick);
		collector = panel.Add<RewardCollector>("Won").At(Anchor::TopLeft, {-20, -230});
	});
}

const std::map<int, PremiumSpinWheelRewardConfig>& PremiumSpinWheelView::Prizes() const {
	return config.premiumSpinWheelRewardConfigs[currentTurn];
}

void PremiumSpinWheelView::Show(std::function<void()> action, bool isForceShow) {
	EnergyShopManager& shop = *EnergyShopManager::Instance();
	// The present config is the fallback, so without remote data the values already held stay in
	// use.
	config = FirebaseRemoteConfig::GetRemoteData("PremiumSpinConfig", config);
	// A turn needs both a cost and prizes. With three costs and two prize maps, two turns are
	// played, which keeps currentTurn inside both lists.
	const size_t turns = std::min(config.gemsCostList.size(), config.premiumSpinWheelRewardConfigs.size());
	config.defaultTurns = std::min(config.defaultTurns, int(turns));
	for (int& cost : config.gemsCostList)
		cost = std::max(cost, 0);
	// The maps are sorted by key, so looking at the first and the last key covers those between.
	const bool isComplete = std::ranges::none_of(config.premiumSpinWheelRewardConfigs, [](const auto& prizes) {
		return prizes.empty() || prizes.begin()->first < 0 || prizes.rbegin()->first >= sectors;
	});
	if (config.defaultTurns <= 0 || !isComplete)
		return ToastMessageView::Tell(ToastMessageConstant::ComingSoon);
	const int left = shop.Data().premiumSpinRemainingTurns;
	// With three turns, 1 or 2 left resumes the set, while 0, 3 or a larger number left from a
	// longer set starts at 3. This keeps currentTurn from going below zero.
	isContinueSpin = left > 0 && left < config.defaultTurns;
	if (!isContinueSpin)
		shop.SetPremiumSpin(shop.Data().premiumSpinTotalAttempts, config.defaultTurns);
	PopupView::Show(std::move(action), isForceShow);
}

void PremiumSpinWheelView::OnShowStart() {
	PopupView::OnShowStart();
	ShowTurn();
}

void PremiumSpinWheelView::ShowTurn() {
	const int left = EnergyShopManager::Instance()->Data().premiumSpinRemainingTurns;
	// Of three turns, 3, 2 and 1 left give 0, 1 and 2. With none left the index would run past the
	// lists, so ShowTurn must not be called then.
	currentTurn = size_t(config.defaultTurns - left);
	for (const auto& [index, prize] : Prizes())
		wheel->SetSlot(index, prize.itemId < 0 ? "energy" : ResourceManager::Instance()->GetItemRender(prize.itemId, prize.level),
					   fmt::format("x{}", prize.amount));
	wheel->Idle();
	remainingTurnText->SetText(Localized::Translate("Attempt Remain - {0}"), {std::to_string(left)});
	spinButton->SetPrice(DataManager::Gems(), config.gemsCostList[currentTurn]);
	spinButton->interactable = true;
}

// Refuses while the wheel turns, so the player sees the result before the window goes.
void PremiumSpinWheelView::Hide() {
	if (!wheel->IsRotating())
		PopupView::Hide();
}

int PremiumSpinWheelView::GetRewardIndex() const {
	// Looks up a fixed list of sectors for this set; the count starts at -1, so the first set is
	// number 0. The list counts only if it reaches this turn and names a sector that has a prize.
	const auto decided = config.predefinedRewardIndexDirectory.find(EnergyShopManager::Instance()->Data().premiumSpinTotalAttempts);
	if (decided != config.predefinedRewardIndexDirectory.end() && currentTurn < decided->second.size() &&
		Prizes().contains(decided->second[currentTurn]))
		return decided->second[currentTurn];
	std::vector<int> indexes;
	std::vector<float> weights;
	for (const auto& [index, prize] : Prizes()) {
		indexes.push_back(index);
		weights.push_back(float(std::max(0, prize.priority)));
	}
	const int drawn = Random::Weighted(weights);
	// The draw is a place in the list, not a sector: with prizes at 0, 3 and 5, a draw of 1 means
	// sector 3.
	return drawn >= 0 ? indexes[size_t(drawn)] : Random::Pick(indexes);
}

void PremiumSpinWheelView::OnGemsSpinButtonClick() {
	if (wheel->IsRotating())
		return;
	DataManager::Gems().Add(-spinButton->Amount(), [this] {
		EnergyShopManager& shop = *EnergyShopManager::Instance();
		const int left = shop.Data().premiumSpinRemainingTurns;
		// Paid, drawn and given in one step; the wheel only shows it.
		shop.SetPremiumSpin(shop.Data().premiumSpinTotalAttempts + (left == config.defaultTurns), left - 1);
		// Follows SetPremiumSpin, because the set's number is raised on its first spin.
		// currentTurn still belongs to the turn on the wheel until ShowTurn runs.
		const int index = GetRewardIndex();
		// A copy, as the callback needs it after the wheel has stopped and Prizes refers into
		// config.
		const PremiumSpinWheelRewardConfig prize = Prizes().at(index);
		GiveReward(prize);
		AnalyticsEventManager::LogEventOf("PremiumSpin_GemsSpend", std::to_string(currentTurn), isContinueSpin ? "Yes" : "No");
		// Stays off until ShowTurn, which also covers the pause after the wheel has stopped.
		spinButton->interactable = false;
		wheel->Spin(index, [this, index, prize] { OnSpinStop(index, prize); });
	}, spinButton->Object().WorldPosition());
}

void PremiumSpinWheelView::GiveReward(const PremiumSpinWheelRewardConfig& prize) {
	if (prize.itemId < 0)
		return EnergyShopManager::Energy().Add(prize.amount);
	// One entry for each thing: an amount of 3 gives three, 0 gives one and 250 gives 100.
	collector->Keep(std::vector<RewardConfig>(size_t(std::clamp(prize.amount, 1, mostThings)), {.itemID = prize.itemId, .level = prize.level}));
}

void PremiumSpinWheelView::OnSpinStop(int index, const PremiumSpinWheelRewardConfig& prize) {
	SoundManager::PlaySfx(SFXType::SpinWheelReward);
	SceneObject& slot = wheel->Slot(index);
	if (prize.itemId >= 0)
		collector->Fly(slot, ResourceManager::Instance()->GetItemRender(prize.itemId, prize.level));
	else
		VFXView::FlyFrom(slot, "energy", prize.amount);
	After(Object(), 2, [this] {
		// The player may have closed it, come back and spun again.
		if (wheel->IsRotating())
			return;
		// After the last turn the window closes, and the next Show begins a new set.
		if (EnergyShopManager::Instance()->Data().premiumSpinRemainingTurns > 0)
			ShowTurn();
		else
			Hide();
	});
}
