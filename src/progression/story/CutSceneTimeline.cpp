/*
 * Plays the parts from the content file in turn: shows one, waits for its seconds, then halts
 * until Resume clears isHalted. Each part is a new object with sky, hills and actors that fades in
 * over the one before, while a single text label serves them all. The owner follows along through
 * isPlaying and isHalted.
 */
#include "progression/story/CutSceneTimeline.h"

#include "engine/draw/ColorText.h"
#include "engine/draw/PartAnimator.h"
#include "engine/store/LaterContent.h"
#include "engine/ui/Ui.h"
#include "framework/views/LoadingPicture.h"
#include "framework/views/Localized.h"

static constexpr float fadeSeconds = 0.6f;
static const LaterContent later{[] { ContentFile("cut-scene.json").Read<std::vector<CutScenePart>>(); }};

// Text that can't be read as a color gives the default Color.
static Color ColorOf(const std::string& name) {
	return ColorFromText(name).value_or(Color());
}

void CutSceneTimeline::OnStart() {
	parts = ContentFile("cut-scene.json").Read<std::vector<CutScenePart>>();
	Widget* stages = Ui(*this).Add<Widget>("Stages").Fill();
	stage = &stages->Object();
	Ui(*this)
			.Panel(Look::Popup)
			.Size(1010, 330)
			.At(Anchor::Bottom, {0, -70 - Canvas::SafeBottom()})
			.LetsTouchThrough()
			.With([this](Ui panel) {
				text = panel.Text("", TextRole::Heading).Size(880, 230).At(Anchor::Center, {0, -8});
				Icon* next = panel.Icon("chevron").Size(50, 50).At(Anchor::BottomRight, {-44, -30}).Hidden();
				next->tint = Theme::accent;
				goOn = &next->Object();
				MoveTo(*goOn, goOn->position + Vec3(14, 0), 0.5f).With(Ease::InOutSine).ThereAndBack().Repeat();
			});
	Play();
}

Routine CutSceneTimeline::Play() {
	for (size_t i = 0; i < parts.size(); ++i) {
		ShowPart(parts[i]);
		co_await Seconds(parts[i].seconds);
		// Of three parts, the first two halt. The last leaves isHalted false, so the wait below
		// lets it through and the loop ends.
		isHalted = i + 1 < parts.size();
		goOn->SetActive(isHalted);
		co_await Until([this] { return !isHalted; });
		goOn->SetActive(false);
	}
	isPlaying = false;
}

// Fades over the part before.
void CutSceneTimeline::ShowPart(const CutScenePart& part) {
	// The old part gets as long as the new one takes to appear; gone sooner, it would leave
	// nothing behind a picture still half transparent.
	for (const auto& before : stage->Children())
		before->Destroy(fadeSeconds);
	Widget* scenery = Ui(*stage).Add<Widget>("Part").Fill();
	SceneObject& object = scenery->Object();
	LoadingPicture::AddSky(object, ColorOf(part.skyTop), ColorOf(part.skyBottom));
	const Color hills = ColorOf(part.hills);
	// From back to front, each hill stands lower and is darker: a green of 0.8 becomes 0.88 on the
	// first and about 0.7 on the last.
	for (const auto& [x, y, light] :
		 {std::array{-380.f, -440.f, 1.1f}, {430.f, -400.f, 1.02f}, {0.f, -150.f, 0.94f}, {-200.f, 60.f, 0.88f}})
		Ui(object).Icon("hill").Size(2000, 900).At(Anchor::Bottom, {x, y})->tint =
				Color{hills.r * light, hills.g * light, hills.b * light};
	for (const CutSceneActor& actor : part.actors)
		AddActor(object, actor, part.seconds);
	object.frame->alpha = 0;
	FadeTo(object, 1, fadeSeconds);

	text->SetText(Localized::Translate(part.text));
	KillTweens(text->Object());
	text->Object().frame->alpha = 0;
	FadeTo(text->Object(), 1, fadeSeconds);
}

void CutSceneTimeline::AddActor(SceneObject& stage, const CutSceneActor& actor, float seconds) {
	// The content counts y upwards, the canvas downwards: {-200, 400} becomes (-200, -400).
	const auto place = [](const std::array<float, 2>& point) { return Vec3(point[0], -point[1]); };
	SceneObject* object = stage.AddChild(actor.picture, [&](SceneObject& object) {
		object.frame = std::make_unique<Frame>();
		object.frame->size = {actor.size, actor.size};
		auto* figure = object.AddComponent<PartAnimator>(actor.picture);
		figure->flipped = actor.flipped;
		figure->Play(actor.clip);
	});
	SetAnchor(*object, Anchor::Bottom);
	object->position = place(actor.from);
	// The walk ends 0.4 seconds before the part's time is up: with 4 seconds and a wait of 1, it
	// takes 2.6. A long wait would make that negative, so it lasts at least 0.1.
	if (actor.to)
		MoveTo(*object, place(*actor.to), std::max(0.1f, seconds - actor.wait - 0.4f))
				.With(Ease::InOutSine)
				.Wait(actor.wait);
	else if (actor.wait > 0) {
		// Scale zero keeps it out of sight until the wait is over.
		object->scale = {};
		ScaleTo(*object, 1, 0.5f).With(Ease::OutBack).Wait(actor.wait);
	}
}
