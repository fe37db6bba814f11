// Starts the game on a fresh engine: says which scenes there are, and opens the first.
#pragma once

class Engine;

void StartGame(Engine& engine);
