// Land of an island opens once a certain thing was found there, mostly a friend. Until then clouds lie over it, with the
// picture of who is missing.
//
//	"unlock": {"item": "Beach Friends 2"}
#pragma once

#include "board/cells/BaseAreaUnlocker.h"
#include "board/items/ItemContainer.h"

class LockMarksView;
class RemoveCloudPopupView;

class EventAreaUnlocker : public BaseAreaUnlocker {
public:
	struct Need {
		std::string item;
	};

	explicit EventAreaUnlocker(Need need) : need(std::move(need)) {}

	void Build(Area& newArea) override;
	void Init(Area& newArea) override;
	void OnAreaLoad() override;
	bool IsAreaUnlockButNotOpen() const override;
	float Progress() const override { return PartFound(item.id, item.level); }
	void UnlockArea(bool canDefaultCastleUnlock) override;
	void ShowUnlockPopup() override;
	void LockAreaClick() override;

protected:
	void OpenArea() override;

private:
	void ShowTheWay();

	const Need need;
	ItemContainer::Place item;
	LockMarksView* lockMarks = nullptr;
	RemoveCloudPopupView* cloudPopupView = nullptr;
};
JSON_FIELDS(EventAreaUnlocker::Need, item)
