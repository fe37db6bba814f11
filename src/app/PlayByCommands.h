// Plays the real game without a window by commands from standard input, for developers who want to look at a screen or try
// something out:
//
//	printf 'tap market\nrun 1\npicture market.png\n' | build/wendlow --commands
//
// "help" lists the commands.
#pragma once

struct EngineOptions;

void PlayByCommands(const EngineOptions& options);
