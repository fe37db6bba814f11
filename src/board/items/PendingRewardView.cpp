#include "board/items/PendingRewardView.h"

#include "engine/ui/Ui.h"

void PendingRewardView::Build() {
	rewardImage = Ui(AddBubble({96, 90})).Icon("gem").Size(66, 66);
}

void PendingRewardView::Show(const std::string& picture) {
	rewardImage->SetPicture(picture);
	SetBubbleColor({});
	Show();
}

void PendingRewardView::SetRedBG() {
	SetBubbleColor(Color::Hex(0xff6a55));
}
