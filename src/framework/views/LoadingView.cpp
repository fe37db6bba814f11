/*
 * Covers the screen with a picture, a progress bar and changing tips. SetDp picks the picture by
 * scene name and keeps it if it is the one already shown. Hide only starts a timer, and Show stops
 * that timer, so a Show soon after a Hide leaves the view standing. The tips run in a routine that
 * Show starts if none is running and Hide stops.
 */
#include "framework/views/LoadingView.h"

#include "engine/core/Random.h"
#include "engine/store/ContentFile.h"
#include "engine/ui/Ui.h"
#include "framework/BuildInSceneName.h"
#include "framework/Extension.h"
#include "framework/GameSettings.h"
#include "framework/NumberText.h"
#include "framework/PlayerPrefbsHelper.h"
#include "framework/views/LoadingPicture.h"
#include "framework/views/Localized.h"
#include "framework/widgets/Logo.h"

// content/loading.json
struct LoadingContent {
	// By scene; those of the main board by number too, as "GamePlay 1".
	std::map<std::string, DpUIConfig> pictures;
	std::vector<std::string> tips;
};
JSON_FIELDS(LoadingContent, pictures, tips)

static const LoadingContent& Content() {
	// Read and checked at the first call, then shared for the rest of the run.
	static const LoadingContent content = [] {
		ContentFile file("loading.json");
		auto read = file.Read<LoadingContent>();
		file.Expect(read.pictures.contains("default"), "pictures", "a picture named default");
		file.Expect(!read.tips.empty(), "tips", "at least one tip");
		return read;
	}();
	return content;
}

LoadingView::LoadingView() {
	enableBackButton = false;
}

void LoadingView::Build() {
	Ui ui(*this);
	picture = &ui.Add<Widget>("Picture").Fill()->Object();
	ui.Add<Logo>("Logo").At(Anchor::Center, {0, -600});
	ui.Column(10).At(Anchor::Bottom, {0, -110}).With([this](Ui column) {
		textLoadingProgress = column.Text("", TextRole::Light);
		fillImage = column.Bar().Size(820, 62);
		textTips = column.Text("", TextRole::Light).Size(980, 130);
	});
	versionNumber = ui.Text("", TextRole::Small).At(Anchor::BottomLeft, {40, -30});
	userId = ui.Text("", TextRole::Small).At(Anchor::BottomRight, {-40, -30});
	versionNumber->tint = userId->tint = Color::Hex(0x55704a);
	// Fills the whole view, so a tap on it anywhere brings another tip.
	ui.ClickArea().Fill().OnClick(this, [this](const Touch&) { SetText(); });
	SetLoadingBar(0);
}

void LoadingView::Show(const std::string& sceneName) {
	// Before showing, so that the right picture is there when the view opens.
	SetDp(sceneName);
	Show();
}

void LoadingView::Show(std::function<void()> action, bool) {
	// Until the timer fires the view is still active, so stopping it is all it takes to stay.
	hiding.Kill();
	SetText();
	if (!IsActive())
		BaseView::Show(std::move(action));
	if (!tips.IsRunning())
		tips = RotateTips();
}

void LoadingView::Hide() {
	if (!IsActive())
		return;
	tips.Stop();
	// A second call starts the 1.5 seconds anew, rather than leaving two timers.
	hiding.Kill();
	hiding = After(Object(), 1.5f, [this] { BaseView::Hide(); });
}

void LoadingView::SetLoadingBar(float amount) {
	// The fraction is cut off, not rounded: 0.499 reads 49 %.
	ShowProgress(amount, fmt::format("{}{} %", Localized::Translate("Loading..."), int(std::max(amount, 0.02f) * 100)));
}

void LoadingView::SetDownloadingBar(float amount, float downloadedBytes, int64_t totalBytes) {
	const std::string size = fmt::format("{:.2f} MB/{:.2f} MB", downloadedBytes * 0.5f / 1024 / 1024, Extension::ConvertByteToMegaByte(totalBytes / 2));
	ShowProgress(amount, Localized::Translate("Downloading...") + NumberText::Write(size));
}

void LoadingView::ShowProgress(float amount, const std::string& text) {
	textLoadingProgress->SetText(text);
	fillImage->SetValue(std::max(amount, 0.02f), 0.3f);
}

void LoadingView::SetDp(const std::string& sceneName) {
	std::string name = sceneName;
	// The main board has several pictures, so the stored index joins the name. If no picture has
	// that name, the default one is taken.
	if (sceneName == BuildInSceneName::GAMEPLAY_SCENE)
		name += fmt::format(" {}", PlayerPrefbsHelper::GetInt("LastDpIndex"));
	const auto& pictures = Content().pictures;
	if (!pictures.contains(name))
		name = "default";
	versionNumber->SetText("V" + GameSettings::Get().applicationVersion);
	// The same picture stays, and its animation runs on instead of starting over. The version
	// above is set in either case.
	if (currentDp == name || !pictures.contains(name))
		return;
	currentDp = name;
	picture->DestroyChildren();
	Ui(*picture).Add<LoadingPicture>(name, pictures.at(name)).Fill();
}

void LoadingView::SetText() {
	if (!Content().tips.empty())
		textTips->SetText(Localized::Translate(Random::Pick(Content().tips)));
}

void LoadingView::SetUserId(const std::string& id) {
	userId->SetText(id);
}

Routine LoadingView::RotateTips() {
	SetText();
	while (true) {
		co_await Seconds(5);
		// The text changes only while it is faded out, so the swap isn't seen.
		co_await FadeTo(textTips->Object(), 0, 0.3f);
		SetText();
		co_await FadeTo(textTips->Object(), 1, 0.3f);
	}
}
