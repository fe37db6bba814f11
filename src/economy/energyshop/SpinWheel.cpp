/*
 * Builds a wheel from turned arms, lets it creep while idle and brings a chosen sector to rest at
 * the top. Both the idle turning and a spin lower the angle. OnCreate has to come first, as it
 * fills the lists that SetSlot, Slot and Turn index. A spin ends the idling, and the wheel then
 * rests on its result until Idle is called.
 */
#include "economy/energyshop/SpinWheel.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/ui/Ui.h"
#include "framework/SoundManager.h"
#include "framework/effects/SpinWheelLightAnimation.h"

static constexpr float idleDegreesPerSecond = 30;

void SpinWheel::OnCreate() {
	Widget::OnCreate();
	SetSize({size, size});
	const float angle = 360 / float(numberOfResults), radius = size * 0.47f;
	Ui ui(*this);
	wheel = &ui.Add<Widget>("Wheel").Size(size, size)->Object();
	static const Color colors[]{Color::Hex(0xffd66b), Color::Hex(0xff9f80), Color::Hex(0x9be08a), Color::Hex(0x8fd0ff), Color::Hex(0xd7a6ff)};
	for (int i = 0; i < numberOfResults; ++i) {
		// Its tip is in the middle of the wheel.
		Widget* arm = Ui(*wheel).Add<Widget>(fmt::format("Sector {}", i)).Size(2, 2).Turned(angle * float(i));
		Ui sector(*arm);
		// The factor 0.0087266 turns the angle into half of it in radians: 36 degrees give 0.314.
		const float width = 2 * radius * std::tan(angle * 0.0087266f) * 128 / 79.2f * 1.02f;
		sector.Icon("wheel sector").Size(width, radius).At(Anchor::Center, {0, -radius / 2}).Do([&](Icon& icon) {
			icon.keepAspect = false;
			icon.tint = i == 0 ? Color::Hex(0xff6f91) : colors[size_t(i) % std::size(colors)];
		});
		icons.push_back(sector.Icon("").Size(size * 0.13f, size * 0.13f).At(Anchor::Center, {0, -radius * 0.76f}));
		texts.push_back(sector.Text("", TextRole::Amount).Size(size * 0.16f, size * 0.07f).At(Anchor::Center, {0, -radius * 0.52f}));
	}
	Turn(0);
	ui.Icon("wheel rim").Size(size, size);
	lights = Object().AddComponent<SpinWheelLightAnimation>();
	for (int i = 0; i < 20; ++i) {
		const float turn = float(i) * 0.314159f;
		Icon* lamp = ui.Icon("circle").Size(20, 20).At(Anchor::Center, Vec2{std::sin(turn), -std::cos(turn)} * (size * 0.469f));
		lamp->tint = Color::Hex(0xfff6d0);
		lights->lights.push_back(&lamp->Object());
	}
	ui.Icon("wheel pointer").Size(130, 130).At(Anchor::Top, {0, -62});
}

void SpinWheel::SetSlot(int sector, const std::string& picture, const std::string& text) {
	icons[size_t(sector)]->SetPicture(picture);
	texts[size_t(sector)]->SetText(text);
}

SceneObject& SpinWheel::Slot(int sector) const {
	return icons[size_t(sector)]->Object();
}

// What can be won stands on its feet all the while.
void SpinWheel::Turn(float degrees) {
	wheel->rotation = degrees;
	// Undoes the turn of wheel and arm: with the wheel at -72, sector 3 of ten has its arm at 108
	// and gets 72 - 108 = -36, in sum 0.
	for (int i = 0; i < numberOfResults; ++i)
		icons[size_t(i)]->Object().rotation = texts[size_t(i)]->Object().rotation = -degrees - 360 / float(numberOfResults) * float(i);
}

void SpinWheel::TurnTo(float degrees) {
	Turn(degrees);
	// The angle falls, so a mark is passed from above. A frame that leaps over several marks still
	// ticks once.
	if (degrees < nextTick) {
		nextTick = degrees - 36;
		if (isRotating)
			SoundManager::PlaySfx(SFXType::SpinWheelTick);
	}
}

void SpinWheel::Idle() {
	isIdle = true;
}

void SpinWheel::OnFrame() {
	if (isIdle)
		Turn(wheel->rotation - idleDegreesPerSecond * Clock::FrameTime());
}

void SpinWheel::Spin(int sector, std::function<void()> onSpinWheelStop) {
	if (isRotating)
		return;
	isIdle = false;
	isRotating = true;
	// Takes off whole turns without a visible jump: -750 becomes -30.
	wheel->rotation = std::fmod(wheel->rotation, 360.f);
	nextTick = wheel->rotation - 36;
	lights->StartLightAnimation();
	const float start = wheel->rotation;
	// Sector 3 of ten with 5 turns ends at -(1800 + 108) = -1908, which cancels its arm's 108.
	const float end = -(float(Random::Range(4, 7)) * 360 + 360 / float(numberOfResults) * float(sector));
	spinning = Animate(Object(), 3.5f + float(Random::Range(0, 10)) * 0.1f, [=, this](float t) { TurnTo(Lerp(start, end, t)); });
	spinning.With(Ease::OutCubic).Then([this, stop = std::move(onSpinWheelStop)] {
		// Cleared before the callback, so that the owner already finds the wheel at rest and may
		// hide its window.
		isRotating = false;
		lights->StopLightAnimation();
		stop();
	});
}
