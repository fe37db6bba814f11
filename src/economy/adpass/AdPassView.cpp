/*
 * Draws the tasks as a column of slots and a countdown above them. The slots keep no state: each
 * time the manager fires onChange, all of them are destroyed and built again from CurrentTasks.
 * Taps go back to the manager with the index of the task, and the change they cause returns
 * through the same signal.
 */
#include "economy/adpass/AdPassView.h"

#include "board/items/ResourceManager.h"
#include "economy/adpass/AdPassManager.h"
#include "framework/Constant.h"
#include "framework/Extension.h"
#include "framework/views/Localized.h"

static constexpr float slotWidth = 840, slotHeight = 190;

void AdPassView::Build() {
	BuildPopup(960, 1090, "Ad Pass").With([this](Ui panel) {
		timerText = panel.Text("", TextRole::Heading).At(Anchor::Top, {0, 110}).Size(800, 70);
		slotParent = panel.List(Axis::Vertical, 16).At(Anchor::Top, {0, 195}).Size(slotWidth + 30, 850);
	});
}

void AdPassView::OnCreate() {
	AdPassManager::Instance()->onChange.Add(this, &AdPassView::SetAdPassView);
}

void AdPassView::Show(std::function<void()> action, bool) {
	if (ShowCalled())
		return;
	PopupView::Show(std::move(action));
	SetAdPassView();
	slotParent->SetPosition(1);
	Count();
}

Routine AdPassView::Count() {
	// Only shows the time. The renewal is done by the manager's own timer, whose onChange then
	// replaces the slots.
	for (;;) {
		timerText->SetText(Localized::Translate("New tasks in {0}"),
						   {Extension::FormateTimeSpan(AdPassManager::Instance()->TimeLeft())});
		co_await Seconds(1);
	}
}

void AdPassView::SetAdPassView() {
	slotParent->Content().DestroyChildren();
	// The index is stored in the click handlers. It stays right because a new set of tasks also
	// fires onChange and so rebuilds the slots.
	for (size_t i = 0; i < AdPassManager::Instance()->CurrentTasks().size(); ++i)
		BuildSlot(slotParent->Content(), i);
}

static std::string PictureOf(const AdPassTaskConfig& task) {
	const ResourceManager& resources = *ResourceManager::Instance();
	switch (task.adPassRewardType) {
	case AdPassRewardType::GemsReward: return resources.GetCurrencySprite(CurrencyType::Gems);
	case AdPassRewardType::CoinReward: return resources.GetCurrencySprite(CurrencyType::Coin);
	case AdPassRewardType::EnergyReward: return resources.GetCurrencySprite(CurrencyType::Energy);
	// Keys take the picture of the item "Keys 0" instead of a currency sprite, so they leave the
	// switch together with the items. An unknown item yields an empty picture name.
	case AdPassRewardType::KeysReward:
	case AdPassRewardType::ItemReward: break;
	}
	const auto item = resources.FindItem(task.adPassRewardType == AdPassRewardType::KeysReward ? "Keys 0" : task.item);
	return item ? resources.GetItemRender(item->id, item->level) : "";
}

void AdPassView::BuildSlot(Ui column, size_t index) {
	AdPassManager& pass = *AdPassManager::Instance();
	const AdPassTask& task = pass.CurrentTasks()[index];
	// False for locked tasks and for claimed ones, so both get the muted card.
	const bool isOpen = pass.IsUnlocked(index) && !task.progress.IsClaimedReward;
	column.Panel(isOpen ? Look::Card : Look::CardMuted).Size(slotWidth, slotHeight).With([&](Ui slot) {
		Icon* picture = nullptr;
		slot.Panel(Look::Slot).Size(150, 150).At(Anchor::Left, {20, 0}).With([&](Ui frame) {
			picture = frame.Icon(PictureOf(*task.config)).Fill(18);
		});
		slot.Text(fmt::format("x{}", task.config->itemAmount), TextRole::Heading).Size(170, 80).At(Anchor::Left, {195, 0})->align =
				Align::Left;
		// A task done in one step needs no bar. With 2 of 5 steps done the bar stands at 0.4 and
		// reads "2/5".
		if (task.config->totalCount > 1) {
			FillBar* bar = slot.Bar().Size(160, 50).At(Anchor::Left, {340, 0});
			bar->SetValue(float(task.progress.CurrentCount) / float(task.config->totalCount));
			Ui(*bar).Text(fmt::format("{}/{}", task.progress.CurrentCount, task.config->totalCount), TextRole::Counter);
		}
		const auto add = [&](const std::string& text, ButtonRole role) {
			return static_cast<Button*>(slot.Button(text, role).Size(290, 126).At(Anchor::Right, {-24, 0}));
		};
		// Has to be asked before isOpen, which is false for a claimed task too; otherwise it would
		// show a lock instead of the tick.
		if (task.progress.IsClaimedReward)
			slot.Icon("✅").Size(100, 100).At(Anchor::Right, {-110, 0});
		else if (!isOpen) {
			// It looks disabled but still takes taps: DoTask answers with the message that the
			// task before it comes first.
			Button* locked = add("", ButtonRole::Disabled);
			locked->onClick.Add(this, [&pass, index] { pass.DoTask(index); });
			Ui(*locked).Icon("lock").Size(64, 64);
		} else if (pass.CanClaim(index))
			add(Localized::Translate(LocalizationKeyConstant::CLAIM), ButtonRole::Primary)->onClick.Add(this, [this, index, picture] {
				OnClaimButtonClick(index, *picture);
			});
		else
			add(task.action->SetFindButtonText(), task.action->Role())->onClick.Add(this, [&pass, index] { pass.DoTask(index); });
	});
}

void AdPassView::OnClaimButtonClick(size_t index, const Widget& from) {
	// The place of the picture is worked out before Claim runs, because a successful claim fires
	// onChange, which destroys the slot and the picture with it.
	if (AdPassManager::Instance()->Claim(index, Canvas::Place(from.Object()).Center()))
		Hide();
}
