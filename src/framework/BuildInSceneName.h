/*
 * Keeps scene names as C strings fixed at compile time; compare them by content, since == between
 * two const char* compares addresses.
 */
#pragma once

struct BuildInSceneName {
	static constexpr const char* GAMEPLAY_SCENE = "GamePlay";
	static constexpr const char* CUT_SCENE_SCENE = "CutScene";
	static constexpr const char* INTRO_SCENE = "Intro";
	static constexpr const char* RESTART_SCENE = "RestartScene";
	static constexpr const char* META_GAMEPLAY_SCENE = "MetaGamePlayScene";
	static constexpr const char* ACTIVE_SCENE = "ActiveEventScene-0";
	static constexpr const char* ACTIVE_SCENE_1 = "ActiveEventScene-1";
};
