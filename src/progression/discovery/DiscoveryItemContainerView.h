// A page of the book: one chain from its first level to its last, and how much of it has been found.
#pragma once

#include "engine/ui/Ui.h"

class DiscoveryItemInfo;
struct DiscoveryUiConfig;

class DiscoveryItemContainerView : public Widget {
public:
	static constexpr float width = 930;

	explicit DiscoveryItemContainerView(const DiscoveryUiConfig& page) : page(page) {}

	void Refresh();

	static void Build(DiscoveryItemContainerView& view);

private:
	void ShowProgress();
	void OnClaim();

	const DiscoveryUiConfig& page;
	Label* countText = nullptr;
	FillBar* bar = nullptr;
	SceneObject* doneMark = nullptr;
	std::vector<DiscoveryItemInfo*> allItemInfo;
};
