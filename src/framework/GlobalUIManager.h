// The views that outlast every board: loading, no internet, toasts, information, terms.
#pragma once

#include "framework/UIManager.h"

class GlobalUIManager : public UIManager<GlobalUIManager> {};
