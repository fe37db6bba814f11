/*
 * Adds boost pixies to the waves of PixiHelper and gives what they carry when they are tapped.
 * Each wave calls SendPixies, which asks Boosts what runs and takes the number of pixies from the
 * boost's data. Energy is given at once; ingredients have to find room on the board one by one.
 */
#include "events/boosts/BoosterPixies.h"

#include "board/cells/AreaManager.h"
#include "engine/core/Random.h"
#include "events/boosts/BoosterEventManager.h"
#include "framework/Constant.h"
#include "framework/SoundManager.h"
#include "framework/views/ToastMessageView.h"
#include "production/characters/IngredientAndRecipeHelper.h"
#include "production/pixies/PixiHelper.h"

void BoosterPixies::OnStart() {
	if (PixiHelper* waves = PixiHelper::Instance())
		waves->onWave.Add(this, &BoosterPixies::SendPixies);
}

void BoosterPixies::SendPixies() {
	// The count is a pointer to a member, so the same code reads numberOfPixies for one boost and
	// pixiesCount for the other. The data is looked up only after IsRunning.
	const auto send = [](Boosts::Id id, int BoosterEventData::*count, PixiHelper::Template pixi) {
		if (Boosts::IsRunning(id))
			PixiHelper::Instance()->CreatePixies(BoosterEventManager::Instance()->GetBoosterEvent(id)->*count,
												 std::move(pixi));
	};
	send(Boosts::Pixies, &BoosterEventData::numberOfPixies,
		 [](SceneObject& object) { return object.AddComponent<BoosterEventEnergyPixi>(); });
	// Without an unlocked ingredient GetReward would fall back to coins, so no such pixies are
	// sent until there is one.
	if (const auto* kitchen = IngredientAndRecipeHelper::Instance(); kitchen && !kitchen->GetUnlockIngredient().empty())
		send(Boosts::IngredientPixies, &BoosterEventData::pixiesCount,
			 [](SceneObject& object) { return object.AddComponent<BoosterEventIngredientPixi>(); });
}

// ---- Energy ----

void BoosterEventEnergyPixi::Build(SceneObject& body) {
	Pixi::Build(body);
	AddGift(body, "energy");
}

void BoosterEventEnergyPixi::OnClick() {
	const BoosterEventData* boost = BoosterEventManager::Instance()->GetBoosterEvent(Boosts::Pixies);
	const RewardConfig energy{
			.isCurruncyReward = true, .currencyType = CurrencyType::Energy, .curruncyValue = boost->energyCount};
	energy.GiveCurrencyReward();
	energy.ShowCurrencyAnimation(Object().WorldPosition());
	SoundManager::PlaySfx(SFXType::Pixie);
	Boosts::onNoticed(Boosts::Pixies);
	Leave(true);
}

// ---- Ingredients ----

std::vector<RewardConfig> BoosterEventIngredientPixi::GetReward() {
	// There is at least one reward, even if ingredientPerPixies is 0, because Build shows the
	// picture of the first. Each is picked on its own, so the same ingredient may come twice.
	const std::vector<int> known = IngredientAndRecipeHelper::Instance()->GetUnlockIngredient();
	std::vector<RewardConfig> rewards(size_t(std::max(
			1, BoosterEventManager::Instance()->GetBoosterEvent(Boosts::IngredientPixies)->ingredientPerPixies)));
	for (RewardConfig& reward : rewards)
		reward.itemID = known.empty() ? int(ItemIDConstant::Coin) : Random::Pick(known);
	return rewards;
}

void BoosterEventIngredientPixi::Build(SceneObject& body) {
	Pixi::Build(body);
	AddGift(body, rewardDatas.front().GetRewardSprite());
}

void BoosterEventIngredientPixi::OnClick() {
	// A reward is removed only after it has been placed. With three rewards and room for two, one
	// stays, and the next tap tries just that one; sound, onNoticed and leaving wait until the
	// list is empty.
	while (!rewardDatas.empty()) {
		const RewardConfig& reward = rewardDatas.back();
		// It keeps flying with what found no place.
		if (!AreaManager::Instance()->AddItemNearSameItem(Object().WorldPosition(), reward.itemID, reward.level))
			return ToastMessageView::Tell(ToastMessageConstant::AreaFull);
		rewardDatas.pop_back();
	}
	SoundManager::PlaySfx(SFXType::Pixie);
	Boosts::onNoticed(Boosts::IngredientPixies);
	Leave(true);
}
