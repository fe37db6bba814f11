/*
 * Shows messages on a fixed set of toasts made in Build. Each way to show one ends in Start, which
 * picks a toast, puts it last in the list and starts its tweens. The travel tween writes only
 * place; OnFrame turns place and lift into the real position, so that toasts don't overlap. It
 * relies on the list being ordered by age.
 */
#include "framework/views/ToastMessageView.h"

#include "engine/core/Clock.h"
#include "engine/ui/Ui.h"
#include "framework/GlobalUIManager.h"
#include "framework/views/Localized.h"

// Wider messages are broken into lines.
static constexpr float longestLine = 760;
static constexpr float lettersPerSecond = 22;
static constexpr float gap = 14, liftSpeed = 16;

void ToastMessageView::Build() {
	Object().frame->blocksTouch = false;
	for (int i = 0; i < initObjects; ++i) {
		Toast toast{};
		Panel* panel = Ui(*this).Panel(Look::Tooltip).Named("Toast").Hidden();
		toast.object = &panel->Object();
		Stack* row = toast.object->AddComponent<Stack>(Axis::Horizontal, 20.f);
		row->marginBefore = row->marginAfter = 56, row->marginAcross = 30;
		toast.messageImage = Ui(*panel).Add<Icon>("Image").Size(96, 96);
		toast.messageText = Ui(*panel).Text("", TextRole::Heading);
		toasts.push_back(toast);
	}
}

void ToastMessageView::Tell(const std::string& term, std::initializer_list<std::string> values) {
	Say(Localized::Translate(term, values));
}

void ToastMessageView::Say(const std::string& text) {
	// Time grows with the length, but is at least a second: 44 characters stay for 2 seconds, 10
	// for 1.
	if (ToastMessageView* toasts = GlobalUIManager::GetView<ToastMessageView>())
		toasts->Show(text, std::max(1.f, float(text.size()) / lettersPerSecond), false);
}

void ToastMessageView::Show(const std::string& message, float duration, bool islocalizae) {
	Start(islocalizae ? Localized::Translate(message) : message, "", startPos, endPos, duration);
}

void ToastMessageView::Show(const std::string& message, const std::string& picture, float duration) {
	Start(message, picture, startPos, endPos, duration);
}

void ToastMessageView::Show(const std::string& message, Vec2 from, Vec2 to, float duration) {
	Start(message, "", from, to, duration);
}

void ToastMessageView::Start(const std::string& message, const std::string& picture, Vec2 from, Vec2 to, float duration) {
	// Who is told the same again doesn't have to read it twice: it starts anew.
	auto free = std::ranges::find_if(toasts, [&](const Toast& t) { return t.object->IsActiveSelf() && t.messageText->Text() == message; });
	if (free == toasts.end())
		free = std::ranges::find_if(toasts, [](const Toast& t) { return !t.object->IsActiveSelf(); });
	if (free == toasts.end())
		return;
	// Puts the chosen toast last and keeps the order of the others: A B C D with B chosen becomes
	// A C D B. The iterator then points at another toast, so it is set anew.
	std::rotate(free, free + 1, toasts.end());
	free = toasts.end() - 1;
	// A toast that starts anew may still be fading, and the old tween would hide it in the middle
	// of its new run.
	KillTweens(*free->object);
	free->lift = 0;
	free->messageImage->Object().SetActive(!picture.empty());
	if (!picture.empty())
		free->messageImage->SetPicture(picture);
	// Measured before the text is set: a short message gets a toast of its own width, a longer one
	// wraps at longestLine.
	free->messageText->fitsWidth = TextLayout(message, free->messageText->Style()).Size().x < longestLine;
	free->messageText->SetSize({longestLine, 0});
	free->messageText->SetText(message);

	SceneObject* object = free->object;
	object->frame->alpha = 1;
	object->SetAsLastSibling();
	object->SetActive(true);
	Object().SetActive(true);
	// The toast is looked up by its object in each step, because a later Start may rotate the list
	// and move it. Of 2 seconds, 1.6 go to the travel and 0.4 to the fade.
	Animate(*object, 0.8f * duration, [=, this](float t) { std::ranges::find(toasts, object, &Toast::object)->place = Lerp(from, to, t); }).With(Ease::OutQuad).Then([=] {
		FadeTo(*object, 0, 0.2f * duration).With(Ease::Linear).Then([=] { object->SetActive(false); });
	});
	object->position = free->place = from;
	object->scale = {0.6f, 0.6f, 1};
	ScaleTo(*object, 1, std::min(0.25f, duration)).With(Ease::OutBack);
}

// Each one stays above all that came later.
void ToastMessageView::OnFrame() {
	float top = std::numeric_limits<float>::max();
	// Closes the same share of the distance per second at any frame rate; at 60 frames a second it
	// is about 0.23 a frame.
	const float step = 1 - std::exp(-liftSpeed * Clock::FrameTime());
	for (Toast& toast : toasts | std::views::reverse) {
		if (!toast.object->IsActiveSelf())
			continue;
		// Runs from the latest to the oldest, with smaller y higher up. If the latest is 80 tall
		// at -300, top becomes -354. An older one of the same height at -320 is then held at -394,
		// and its lift eases towards 74.
		const float half = toast.object->frame->realSize.y / 2, y = std::min(toast.place.y, top - half);
		toast.lift += (toast.place.y - y - toast.lift) * step;
		toast.object->position = toast.place - Vec2{0, toast.lift};
		top = y - half - gap;
	}
}
