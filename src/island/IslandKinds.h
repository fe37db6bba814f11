#pragma once

// The islands' area unlockers, items and travel destinations. Once, before the game starts.
void RegisterIslandKinds();
