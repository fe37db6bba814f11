#include "engine/app/HeadlessGame.h"
#include "engine/draw/BoardCamera.h"
#include "engine/draw/ImageTarget.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Ui.h"
#include "framework/GameplayUIManager.h"
#include "framework/Hud.h"
#include "framework/effects/ParticleEffect.h"
#include "framework/effects/VFXManager.h"
#include "framework/effects/VFXView.h"

#include <gtest/gtest.h>

class EffectsTest : public testing::Test {
protected:
	HeadlessGame game;
	SceneObject* cell = nullptr;
	SceneObject* counter = nullptr;

	EffectsTest() {
		NewObject("Effects", [](SceneObject& effects) { effects.AddComponent<VFXManager>(); });
		NewObject("Views", [this](SceneObject& views) {
			views.AddComponent<Canvas>(10);
			BaseView::Create<VFXView>(views);
			views.AddComponent<GameplayUIManager>();
			counter = &static_cast<Icon*>(Ui(views).Icon("coin").At(Anchor::TopLeft, {300, 60}))->Object();
		});
		Hud::SetPlace("coin", *counter);
		cell = NewObject("Cell", [](SceneObject& object) {
			object.AddComponent<Sprite>("🥕", 0.9f);
		});
	}
};

// To look at the effects: WENDLOW_PICTURES=/tmp build/test_framework --gtest_filter='EffectsTest.Look*'
TEST_F(EffectsTest, Look) {
	const char* folder = std::getenv("WENDLOW_PICTURES");
	if (!folder)
		GTEST_SKIP();
	BoardCamera& camera = BoardCamera::Main();
	for (int x = -6; x < 7; ++x)
		for (int z = -6; z < 7; ++z)
			NewObject("Tile", [&](SceneObject& tile) {
				tile.position = {float(x), 0, float(z)};
				auto* sprite = tile.AddComponent<Sprite>("tile", 1.03f);
				sprite->lying = true;
				sprite->layer = Layer::Ground;
				sprite->tint = (x + z) & 1 ? Color::Hex(0xa6dc5c) : Color::Hex(0x94d04e);
			});
	auto* sprite = cell->GetComponent<Sprite>();
	sprite->layer = Layer::ItemLayer;
	sprite->pivot = {0.5f, 0.86f};

	auto sheet = [&](const char* name, std::function<void()> start, int frames, float step, Rect part, int columns, float scale = 1) {
		game.Run(0.2);
		start();
		const int width = int(part.width * scale), height = int(part.height * scale);
		Image all(width * columns, height * ((frames + columns - 1) / columns));
		for (int i = 0; i < frames; ++i) {
			game.Run(step);
			ImageTarget target(int(camera.canvasSize.x * scale), int(camera.canvasSize.y * scale));
			target.Draw(game.engine->Draw(), Color::Hex(0x8fd3ff));
			Image shot = target.Result();
			for (int y = 0; y < height; ++y)
				for (int x = 0; x < width; ++x)
					all.At(x + i % columns * width, y + i / columns * height) = shot.At(x + int(part.x * scale), y + int(part.y * scale));
		}
		all.SavePng(std::filesystem::path(folder) / (std::string(name) + ".png"));
		game.Run(4);
	};
	const Vec2 middle = camera.WorldToCanvas({0, 0.4f, 0});
	const Rect near{middle.x - 170, middle.y - 190, 340, 340};
	VFXManager& effects = *VFXManager::Instance();
	Sprite& on = *sprite;
	sheet("spwan", [&] { effects.PlaySpwanParticle(on); }, 10, 0.066f, near, 5);
	sheet("preSpwan", [&] { effects.PlayPreSpwanParticle(on); }, 10, 0.066f, near, 5);
	sheet("sourceClick", [&] { effects.PlaySourceClickParticle(on); }, 10, 0.066f, near, 5);
	sheet("chopReady", [&] { effects.PlayChopReadyParticle(on); }, 10, 0.1f, near, 5);
	sheet("pixiReward", [&] { effects.PlayPixirewardParticle(on); }, 10, 0.1f, near, 5);
	sheet("healing", [&] { effects.PlayHealingParticles({}); }, 10, 0.12f, near, 5);
	sheet("heart", [&] { effects.PlayHeartFeedBackParticles({}); }, 10, 0.12f, near, 5);
	sheet("harvest", [&] {
		cell->AddChild("Harvest", [](SceneObject& leaves) { leaves.AddComponent<ParticleEffect>("harvest"); })->Destroy(2);
	}, 10, 0.08f, near, 5);
	sheet("clovers", [&] { effects.MagicCloverAniamtion({-2, 0, 3}, {1, 0, -3}, 3); }, 10, 0.15f,
		  {140, 500, 800, 800}, 5, 0.4f);
	sheet("coins", [&] { VFXView::Instance()->CoinAnimation().StartAnimation({0, 0.4f, 0}, 10); }, 20, 0.1f,
		  {100, 0, 700, 1200}, 10, 0.4f);
}
