// Of a reward that has waited in something saved, what can be given now: a coin if its chain is gone meanwhile, so that
// nothing jams or is lost.
#pragma once

#include "board/items/RewardConfig.h"

RewardConfig WaitingReward(RewardConfig reward);
