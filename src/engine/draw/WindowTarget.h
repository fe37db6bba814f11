// Draws into the window with the graphics card.
#pragma once

#include "engine/draw/ScreenTarget.h"

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Vertex;

class WindowTarget : public ScreenTarget {
public:
	explicit WindowTarget(SDL_Renderer* renderer);
	~WindowTarget() override;
	WindowTarget(const WindowTarget&) = delete;

	bool IsPaced() const override;
	// Shows the frame too.
	void Draw(const DrawList& list, Color background) override;

private:
	// A page of the atlas on the graphics card.
	struct PageCopy {
		SDL_Texture* texture = nullptr;
		size_t placesSeen = 0;
	};

	Vec2 PixelSize() const override;
	SDL_Texture* UpToDate(int page);
	void AddQuad(const DrawQuad& quad, const Rect& view, float scale);
	void Flush();

	SDL_Renderer* renderer;
	std::vector<PageCopy> copies;
	// What lies gray over the quads in colour, in the same order.
	std::vector<DrawQuad> grays;
	std::vector<SDL_Vertex> vertices;
	std::vector<int> indices;
	SDL_Texture* current = nullptr;
};
