// Draws into the game's window. The canvas stands in its middle, always 1080 units wide, as tall as the window allows
// between a short and a very long phone; bars fill the rest.
#pragma once

#include "engine/draw/DrawList.h"

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Vertex;

class WindowTarget : public DrawTarget {
public:
	explicit WindowTarget(SDL_Renderer* renderer);
	~WindowTarget() override;
	WindowTarget(const WindowTarget&) = delete;

	Color bars = Color::Hex(0x2b1d14);

	// For the window as it is now.
	Vec2 CanvasSize() const;
	// Where a point of the window, as mouse events give it, lies on the canvas.
	Vec2 ToCanvas(Vec2 windowPoint) const;

	// Shows the frame too.
	void Draw(const DrawList& list, Color background) override;

private:
	// A page of the atlas on the graphics card, in colour or gray.
	struct PageCopy {
		SDL_Texture* texture = nullptr;
		size_t placesSeen = 0;
	};

	// The canvas in pixels of the window.
	Rect View() const;
	SDL_Texture* UpToDate(int page, bool gray);
	void AddQuad(const DrawQuad& quad, const Rect& view, float scale, bool gray);
	void Flush();

	SDL_Renderer* renderer;
	std::vector<PageCopy> copies;
	std::vector<SDL_Vertex> vertices;
	std::vector<int> indices;
	SDL_Texture* current = nullptr;
};
