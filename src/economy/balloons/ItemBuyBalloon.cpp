/*
 * Carries one item across the board and sells it through a popup. A tap opens the offer, and a
 * completed sale delivers the item, reports it and sends the balloon away. Dragging moves it, and
 * letting go saves its new place.
 */
#include "economy/balloons/ItemBuyBalloon.h"

#include "board/cells/AreaManager.h"
#include "board/hud/RewardBubbleHelper.h"
#include "board/items/ResourceManager.h"
#include "economy/balloons/BalloonHelper.h"
#include "economy/balloons/SpecialOfferPopUp.h"
#include "engine/core/SceneObject.h"
#include "engine/draw/Sprite.h"
#include "framework/GameplayUIManager.h"
#include "framework/SoundManager.h"
#include "services/analytics/AnalyticsEventManager.h"

void ItemBuyBalloon::Report(const std::string& action) const {
	const std::string item = ResourceManager::Instance()->GetReportName(data.itemId, data.itemLevel);
	AnalyticsEventManager::LogEventOf("IAP_BalloonData", item, action);
}

void ItemBuyBalloon::Build(SceneObject& body) {
	body.AddComponent<Sprite>("🎈", 1.7f);
	body.AddChild("Thing", [this](SceneObject& thing) {
		thing.position.y = -0.75f;
		thing.AddComponent<Sprite>(ResourceManager::Instance()->GetItemRender(data.itemId, data.itemLevel), 0.95f)->order = 1;
	});
}

BalloonData ItemBuyBalloon::GetSaveData() const {
	// Takes the place from the object, not from data, which still holds the one it started with.
	return {Object().position, data.itemId, data.itemLevel};
}

void ItemBuyBalloon::SyncPosition(Vec3 position) {
	Object().position = {position.x, 0, position.z};
}

void ItemBuyBalloon::OnPointerUp() {
	Pixi::OnPointerUp();
	BalloonHelper::Instance()->Save();
}

void ItemBuyBalloon::OnClick() {
	// The press is held while the popup is open and released by the hide callback. That calls
	// Pixi's own OnPointerUp, passing over the override here and its save.
	OnPointerDown();
	Report("Attampted");
	GameplayUIManager::Instance()->GetView<SpecialOfferPopUp>()->Show(
			*this, data.itemId, data.itemLevel, [this] { GiveReward(); }, WhileAlive(this, [this] { Pixi::OnPointerUp(); }));
}

void ItemBuyBalloon::GiveReward() {
	// The board comes first; if the item can't be added there, it waits in a reward bubble.
	if (!AreaManager::Instance()->AddItemNearSameItem(Object().WorldPosition(), data.itemId, data.itemLevel, true))
		RewardBubbleHelper::Instance()->AddNewBubble({{.itemID = data.itemId, .level = data.itemLevel, .probability = 100}});
	SoundManager::PlaySfx(SFXType::Sweep);
	Report("Success");
	BalloonHelper::Instance()->onSold();
	AnalyticsEventManager::Firebase_AUD_Event("Aud_Gems_spent_Balloon");
	// Comes last, since the steps above still use the balloon's position and item.
	Leave(true);
}
