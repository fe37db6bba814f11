/*
 * Shows experience within the current level as a HudCounter with a bar. Level and threshold are
 * copies taken by TakeLevel, so the old level stays on screen after the real one has changed.
 * While celebrates is set, Target is the old threshold, which keeps the bar full until
 * ShowNextLevel takes the new values.
 */
#include "framework/hud/HudLevel.h"

#include "engine/ui/Ui.h"
#include "framework/Hud.h"
#include "framework/MergeLocalization.h"
#include "framework/NumberText.h"
#include "framework/currency/XP.h"
#include "framework/views/Localized.h"

HudLevel::HudLevel(XP& xp, std::string place)
	: HudCounter(xp, std::move(place), "experience"), xp(xp) {}

void HudLevel::Build() {
	SetSize({196, 76});
	Ui ui(*this);
	bar = ui.Bar(BarRole::Energy).Fill();
	text = ui.Text("", TextRole::Counter).Size(104, 50).At(Anchor::Center, {36, 0});
	Icon* star = ui.Icon(picture).Size(112, 112).At(Anchor::Left, {-30, -4});
	levelText = Ui(*star).Text("", TextRole::Counter).Size(60, 50).At(Anchor::Center, {0, 4});
	Hud::SetPlace(place, star->Object());
	// Before anybody who celebrates the level hears of it.
	xp.level->onCurrencyChange.Add(this, &HudLevel::OnLevelChange);
	// Must come before the first Write, which HudCounter::OnCreate causes right after Build and
	// which needs the threshold.
	TakeLevel();
	MergeLocalization::onLanguageChange.Add(this, [this] { Write(Target()); });
}

void HudLevel::TakeLevel() {
	level = xp.level->Value();
	threshold = xp.TergetXp();
	// The stored level counts from 0, the star from 1.
	levelText->SetText(std::to_string(level + 1));
}

int HudLevel::Target() const {
	return celebrates ? threshold : xp.Value();
}

void HudLevel::Write(int number) {
	const bool isTop = threshold <= 0;
	bar->SetValue(isTop ? 1 : std::clamp(float(number) / float(threshold), 0.f, 1.f));
	// From a threshold of 100 on it is a percentage: 150 of 200 gives 75. Below that, both numbers
	// are written.
	text->SetText(isTop ? Localized::Translate("MaxLevel")
				  // There is no room for longer numbers that can be read.
				  : threshold >= 100 ? NumberText::Percent(100 * std::min(number, threshold) / threshold)
									  : fmt::format("{}/{}", number, threshold));
}

void HudLevel::OnLevelChange(int) {
	celebrates = true;
	// With icons in flight, the last landing sets the number to the full threshold by itself.
	if (!IsFlying())
		Refresh();
}

Routine HudLevel::ShowNextLevel() {
	while (IsFlying())
		co_await NextFrame();
	// Cleared before Refresh, or Target would still give the old threshold. The bar then counts
	// from 0 to the experience that is left.
	celebrates = false;
	TakeLevel();
	Set(0);
	Refresh();
}
