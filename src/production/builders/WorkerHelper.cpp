#include "production/builders/WorkerHelper.h"

#include "board/Deeds.h"
#include "board/cells/AreaManager.h"
#include "board/hands/CameraMovement.h"
#include "engine/core/Random.h"
#include "engine/store/ContentFile.h"
#include "framework/Constant.h"
#include "framework/FirebaseRemoteConfig.h"
#include "framework/GameMode.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/ProductStore.h"
#include "framework/TimeManager.h"
#include "framework/data/DataManager.h"
#include "framework/data/TutorialProgress.h"
#include "framework/views/ToastMessageView.h"
#include "production/builders/Builder.h"
#include "production/builders/BuilderCounter.h"
#include "production/builders/ExtraBuilderView.h"
#include "production/builders/InstantWorker.h"

void WorkerHelper::OnCreate() {
	Manager::OnCreate();
	LoadExtraWorker();
	if (ProductStore::IsOpen())
		for (const ExtraWorkerSlotDataConfig& slot : ExtraWorkerSlots())
			ProductStore::setGrant(slot.extraWorkerIapId, [slot] { ExtraWorkerBuySuccess(slot); });
}

std::vector<ExtraWorkerSlotDataConfig> WorkerHelper::ExtraWorkerSlots() {
	return ContentFile("extra-builders.json").Read<std::vector<ExtraWorkerSlotDataConfig>>();
}

void WorkerHelper::OnStart() {
	if (Hud* hud = Hud::Instance())
		hud->Add<BuilderCounter>(Hud::Tools, "builders", 10);
	AreaManager::Instance()->onAllAreaItemLoad.Add(this, [this] {
		onValueChange(AvailableWorker());
		ShowRedIcon();
	});
	AreaManager::Instance()->onItemRemove.Add(this, [this](int, int, BaseCell*) {
		if (std::erase_if(bookings, [](const Booking& booking) { return booking.IsItemGone(); }))
			onValueChange(AvailableWorker());
	});
}

bool WorkerHelper::Booking::IsItemGone() const {
	return !item || !item->MyCell() || item->MyCell()->Item() != item.Get();
}

void WorkerHelper::UseWorker(BaseItem& item, const std::function<void()>& action) {
	if (std::ranges::any_of(bookings, [&item](const Booking& booking) { return booking.item == &item; }))
		return;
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

std::vector<BaseItem*> WorkerHelper::WorkerUseItem() const {
	std::vector<BaseItem*> items;
	for (const Booking& booking : bookings)
		if (BaseItem* item = booking.item.Get())
			items.push_back(item);
	return items;
}

void WorkerHelper::ShowBusyWorker() {
	if (IsShowExtraWorkerView())
		return;
	ToastMessageView::Tell(ToastMessageConstant::NoWokerAvailable);
	const std::vector<BaseItem*> busy = WorkerUseItem();
	BaseCell* cell = busy.empty() ? nullptr : Random::Pick(busy)->MyCell();
	if (!cell)
		return;
	AreaManager::Instance()->ShowPointerAtCell(cell);
	if (CameraMovement* camera = CameraMovement::Instance())
		camera->SetCameraPosition(cell->Position());
	ShowRedIcon();
}

// ---- Instant builders ----

std::vector<InstantWorker*> WorkerHelper::InstantWorkers() const {
	std::vector<InstantWorker*> workers;
	for (const BaseCell* cell : AreaManager::Instance()->GetItemsWithItemId(ItemIDConstant::InstantWorker, false))
		if (auto* worker = dynamic_cast<InstantWorker*>(cell->Item()))
			workers.push_back(worker);
	return workers;
}

InstantWorker* WorkerHelper::GetInstantWorkerWithLeastTime() const {
	const std::vector<InstantWorker*> workers = InstantWorkers();
	const auto least = std::min_element(workers.begin(), workers.end(), [](const InstantWorker* a, const InstantWorker* b) {
		return a->RemainTime() < b->RemainTime();
	});
	return least == workers.end() ? nullptr : *least;
}

// ---- More builders ----

bool WorkerHelper::IsExtraWorkerUnlock() const {
	return DataManager::Level().Value() >= extraWorkerUnlockLevel &&
		   (IsExtraWorkerBuy() || FirebaseRemoteConfig::IsFeatureEnable("ExtraWorkerEnable"));
}

bool WorkerHelper::CanBuyExtraWorker() const {
	return IsExtraWorkerUnlock() && !IsExtraWorkerBuy() && ProductStore::IsOpen() && !GameMode::Current().InMainTutorial() &&
		   !TutorialProgress::IsTutorialRunning();
}

bool WorkerHelper::IsShowExtraWorkerView() {
	auto* offer = GameplayUIManager::GetView<ExtraBuilderView>();
	if (!offer || !CanBuyExtraWorker() || extraWorkerPopupShowCount > 1)
		return false;
	++extraWorkerPopupShowCount;
	offer->ShowView();
	return true;
}

void WorkerHelper::ShowRedIcon() {
	if (!CanBuyExtraWorker() || std::exchange(isShowRedIcon, true))
		return;
	onShowRedIcon();
}

static void Save(const ExtraWorkerDataConfig& data) {
	DataManager::Instance()->SaveExtraWorkerData(ToText(data));
}

void WorkerHelper::ExtraWorkerBuySuccess(const ExtraWorkerSlotDataConfig& slot) {
	Save({TimeManager::Now() + TimeSpan::FromDays(slot.extraWorkerDays), slot.extraAddBuilderCount});
	if (WorkerHelper* builders = Instance())
		builders->LoadExtraWorker();
}

void WorkerHelper::LoadExtraWorker() {
	data = FromText<ExtraWorkerDataConfig>(DataManager::Instance()->GetExtraWorkerData());
	data.extraAddBuilderCount = IsExtraWorkerBuy() ? std::max(0, data.extraAddBuilderCount) : 0;
	extraWorkerTimer.Stop();
	extraWorkerTimer = CountExtraWorkerTime();
	onValueChange(AvailableWorker());
}

Routine WorkerHelper::CountExtraWorkerTime() {
	if (!IsExtraWorkerBuy())
		co_return;
	while (data.endTime > TimeManager::Now()) {
		onExtraWorkerTimerChange(data.endTime - TimeManager::Now());
		co_await Seconds(1);
	}
	data = {};
	Save(data);
	onExtraWorkerTimerChange({});
	onValueChange(AvailableWorker());
}
