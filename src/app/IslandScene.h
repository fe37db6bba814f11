#pragma once

// Makes each event island known as a scene of its own.
void RegisterIslandScenes();
