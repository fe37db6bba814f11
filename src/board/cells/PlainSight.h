// Where the player sees what comes new onto the board.
#pragma once

class BaseCell;

// No bubble and no popup covers what stands there.
bool IsInPlainSight(const BaseCell& cell);
