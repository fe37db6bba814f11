#include "production/builders/WorkerHelper.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "engine/core/Random.h"
#include "framework/Constant.h"
#include "framework/Hud.h"
#include "framework/views/ToastMessageView.h"
#include "production/builders/Builder.h"
#include "production/builders/BuilderCounter.h"

void WorkerHelper::OnStart() {
	if (Hud* hud = Hud::Instance())
		hud->Add<BuilderCounter>(Hud::Tools, "builders", 10);
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] { onValueChange(AvailableWorker()); });
	AreaManager::Instance()->onItemRemove.Add(this, [this](int, int, BaseCell*) {
		if (std::erase_if(bookings, [](const Booking& booking) { return booking.IsItemGone(); }))
			onValueChange(AvailableWorker());
	});
}

bool WorkerHelper::Booking::IsItemGone() const {
	return !item || !item->MyCell() || item->MyCell()->Item() != item.Get();
}

void WorkerHelper::UseWorker(BaseItem& item, const std::function<void()>& action) {
	if (AvailableWorker() == 0)
		return ShowBusyWorker();
	ResumeWorker(item);
	action();
	Deeds::onDeed({Deed::BuilderTaken, item.itemID, item.level, 1, item.MyCell()});
}

void WorkerHelper::ResumeWorker(BaseItem& item) {
	bookings.push_back({&item, &Builder::Send(item)});
	onValueChange(AvailableWorker());
}

void WorkerHelper::FreeWorker(BaseItem& item, bool isGivenUp) {
	const auto booking = std::find_if(bookings.begin(), bookings.end(), [&](const Booking& b) { return b.item == &item; });
	if (booking == bookings.end())
		return;
	if (booking->builder)
		booking->builder->Leave();
	bookings.erase(booking);
	onValueChange(AvailableWorker());
	if (isGivenUp)
		Deeds::onDeed({Deed::BuilderReturned, item.itemID, item.level, 1, item.MyCell()});
}

bool WorkerHelper::WokerInUse(const BaseItem& item) const {
	return std::any_of(bookings.begin(), bookings.end(), [&](const Booking& b) { return b.item == &item; });
}

std::vector<BaseItem*> WorkerHelper::WorkerUseItem() const {
	std::vector<BaseItem*> items;
	for (const Booking& booking : bookings)
		if (BaseItem* item = booking.item.Get())
			items.push_back(item);
	return items;
}

void WorkerHelper::ShowBusyWorker() const {
	ToastMessageView::Tell(ToastMessageConstant::NoWokerAvailable);
	const std::vector<BaseItem*> busy = WorkerUseItem();
	BaseCell* cell = busy.empty() ? nullptr : Random::Pick(busy)->MyCell();
	if (!cell)
		return;
	AreaManager::Instance()->ShowPointerAtCell(cell);
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(cell->Position());
}
