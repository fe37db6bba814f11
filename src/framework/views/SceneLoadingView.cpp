#include "framework/views/SceneLoadingView.h"

#include "engine/ui/Ui.h"

void SceneLoadingView::Build() {
	Ui ui(*this);
	ui.Panel(Look::Dim).Fill().Do([](Panel& cover) { cover.tint = Color::Hex(0x8fd3ff); });
	ui.Icon("cloud").Size(420, 290);
}
