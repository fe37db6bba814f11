#include "framework/OpenPage.h"

#include "engine/app/OpenLink.h"
#include "framework/views/ToastMessageView.h"

void OpenPage(const std::string& address) {
	if (!OpenLink(address))
		ToastMessageView::Tell("The page can't be opened");
}
