// A place in a window that shows a reward: its picture and how much of it there is.
//
//	for (const RewardConfig& reward : rewards)
//		row.Add<RewardSlot>("Reward")->Show(reward);
#pragma once

#include "engine/ui/Panel.h"

struct RewardConfig;
class Icon;
class Label;

class RewardSlot : public Panel {
public:
	explicit RewardSlot(float size = 200) : Panel(Look::Slot), size(size) {}

	// Count is how many of an item; a currency brings its own amount.
	void Show(const RewardConfig& reward, int count = 1);
	void Show(const std::string& picture, const std::string& text);

	void OnCreate() override;

private:
	const float size;
	std::string picture, text;
	Icon* icon = nullptr;
	Label* amount = nullptr;
};
