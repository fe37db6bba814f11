// Lives while the game answers a click or a tap. What opens meanwhile is what the player asked for, and doesn't wait.
#pragma once

class TapAnswer {
public:
	TapAnswer() { isRunning = true; }
	~TapAnswer() { End(); }
	TapAnswer(const TapAnswer&) = delete;

	static bool IsRunning() { return isRunning; }
	// What comes from now on is a consequence.
	static void End() { isRunning = false; }

private:
	static inline bool isRunning = false;
};
