/*
 * Paints a sky with a balloon that floats up and down without end, three seconds each way.
 */
#include "framework/views/SceneLoadingView.h"

#include "engine/ui/Ui.h"
#include "framework/views/LoadingPicture.h"

void SceneLoadingView::Build() {
	LoadingPicture::AddSky(Object(), Color::Hex(0x3fa9f5), Color::Hex(0xe8fbff));
	Ui(*this).Icon("🎈").Size(360, 360).Do([](Icon& balloon) {
		MoveTo(balloon.Object(), {0, -60}, 3).With(Ease::InOutSine).ThereAndBack().Repeat();
	});
}
