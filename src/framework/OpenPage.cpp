/*
 * Hands the address to OpenLink and shows a toast only when that fails.
 */
#include "framework/OpenPage.h"

#include "engine/app/OpenLink.h"
#include "framework/views/ToastMessageView.h"

bool OpenPage(const std::string& address) {
	const bool isOpen = OpenLink(address);
	if (!isOpen)
		ToastMessageView::Tell("The page can't be opened");
	return isOpen;
}
