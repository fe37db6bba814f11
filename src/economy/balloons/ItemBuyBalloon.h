// A balloon with a thing that can be bought for gems.
#pragma once

#include "board/hands/Pixi.h"

// All that is kept of a balloon over a restart. Speed, height and direction are set afresh by
// BalloonHelper::Create.
struct BalloonData {
	Vec3 position;
	int itemId = 0, itemLevel = 0;
};
JSON_FIELDS(BalloonData, position, itemId, itemLevel)

class ItemBuyBalloon : public Pixi {
public:
	explicit ItemBuyBalloon(BalloonData data) : data(data) {}

	BalloonData GetSaveData() const;
	void Report(const std::string& action) const;
	bool HasSameBalloon(int itemId, int level) const { return data.itemId == itemId && data.itemLevel == level; }
	// Leaves without a sale; GiveReward passes true instead.
	void Vanish() { Leave(false); }

	void SyncPosition(Vec3 position) override;
	void OnPointerUp() override;
	void OnClick() override;

protected:
	void Build(SceneObject& body) override;

private:
	void GiveReward();

	const BalloonData data;
};
