/*
 * Turns a draw list into batches of textured triangles and shows them through SDL's renderer. Draw
 * paints the background, has the atlas prepare the pictures, then passes the quads in order to
 * AddQuad, which gathers them in vertices and indices. UpToDate brings new atlas pictures to a
 * page's texture before a quad uses it. A batch has one texture and one clip, so Flush has to send
 * it before either changes.
 */
#include "engine/draw/WindowTarget.h"

#include "engine/core/Log.h"
#include "engine/draw/Atlas.h"

#include <SDL.h>

WindowTarget::WindowTarget(SDL_Renderer* renderer) : ScreenTarget(SDL_RenderGetWindow(renderer)), renderer(renderer) {}

WindowTarget::~WindowTarget() {
	// The renderer isn't destroyed here and must still exist now, as SDL frees a renderer's
	// textures along with it.
	for (const PageCopy& copy : copies)
		if (copy.texture)
			SDL_DestroyTexture(copy.texture);
}

Vec2 WindowTarget::PixelSize() const {
	int width = 1, height = 1;
	SDL_GetRendererOutputSize(renderer, &width, &height);
	return {float(width), float(height)};
}

bool WindowTarget::IsPaced() const {
	// Zeroed, so that a failed query answers false.
	SDL_RendererInfo info{};
	SDL_GetRendererInfo(renderer, &info);
	return info.flags & SDL_RENDERER_PRESENTVSYNC;
}

SDL_Texture* WindowTarget::UpToDate(int number) {
	const Atlas::Page& page = Atlas::Pages()[size_t(number)];
	if (copies.size() <= size_t(number))
		copies.resize(size_t(number) + 1);
	PageCopy& copy = copies[size_t(number)];
	// Places already counted aren't uploaded again; only what was added behind them is.
	if (copy.placesSeen == page.places.size())
		return copy.texture;
	if (!copy.texture) {
		copy.texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, Atlas::pageSize,
										 Atlas::textureHeight);
		if (!copy.texture) {
			LogError("Pictures can't be brought to the screen: {}", SDL_GetError());
			// Counting the places as seen keeps the error from being logged for each quad; the
			// next try comes when the page has grown.
			copy.placesSeen = page.places.size();
			return nullptr;
		}
		SDL_SetTextureBlendMode(copy.texture, SDL_BLENDMODE_BLEND);
		SDL_SetTextureScaleMode(copy.texture, SDL_ScaleModeLinear);
	}
	for (; copy.placesSeen < page.places.size(); ++copy.placesSeen)
		for (int level = 0; level < Atlas::levels; ++level) {
			const Atlas::Place place = Atlas::InTexture(page.places[copy.placesSeen], level);
			const SDL_Rect rect{place.x, place.y, place.width, place.height};
			// The rows lie in the full page, so the pitch below is that of the page, not of the
			// rectangle.
			const Pixel* pixels = &page.pixels[size_t(place.y) * Atlas::pageSize + size_t(place.x)];
			SDL_UpdateTexture(copy.texture, &rect, pixels, Atlas::pageSize * int(sizeof(Pixel)));
		}
	return copy.texture;
}

void WindowTarget::Flush() {
	if (!indices.empty())
		SDL_RenderGeometry(renderer, current, vertices.data(), int(vertices.size()), indices.data(), int(indices.size()));
	vertices.clear();
	indices.clear();
}

void WindowTarget::AddQuad(const DrawQuad& quad, const Rect& view, float scale) {
	const Atlas::Spot& spot = Atlas::SpotOf(quad.picture);
	SDL_Texture* texture = UpToDate(spot.page);
	if (texture != current)
		Flush();
	current = texture;

	auto toByte = [](float value) { return uint8_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
	const SDL_Color color{toByte(quad.tint.r), toByte(quad.tint.g), toByte(quad.tint.b), toByte(quad.tint.a)};
	const int level = Atlas::LevelFor(quad, scale);
	const Vec2 textureSize{Atlas::pageSize, Atlas::textureHeight};
	const Vec2 from = Atlas::InTexture(spot, quad.from, level), to = Atlas::InTexture(spot, quad.to, level);
	const Vec2 inTexture[4]{from, {to.x, from.y}, to, {from.x, to.y}};
	// Indices count from the start of the batch: its second quad has first = 4 and uses 4, 5, 6
	// and 4, 6, 7.
	const int first = int(vertices.size());
	for (int i = 0; i < 4; ++i) {
		const Vec2 at = Vec2{view.x, view.y} + quad.corners[i] * scale;
		vertices.push_back({{at.x, at.y}, color, {inTexture[i].x / textureSize.x, inTexture[i].y / textureSize.y}});
	}
	for (const int corner : {0, 1, 2, 0, 2, 3})
		indices.push_back(first + corner);
}

void WindowTarget::Draw(const DrawList& list, Color background) {
	auto setColor = [this](Color color) {
		SDL_SetRenderDrawColor(renderer, uint8_t(color.r * 255), uint8_t(color.g * 255), uint8_t(color.b * 255), 255);
	};
	const Rect view = View();
	const float scale = view.width / list.CanvasSize().x;
	// The last clip of the frame before is still set and would cut the background.
	SDL_RenderSetClipRect(renderer, nullptr);
	setColor(bars);
	SDL_RenderClear(renderer);
	const SDL_FRect whole{view.x, view.y, view.width, view.height};
	setColor(background);
	SDL_RenderFillRectF(renderer, &whole);

	grays.clear();
	const std::span<const DrawQuad> seen = Atlas::Seen(list);
	// A copy, because picture and alpha change: gray 51 multiplies the alpha by 0.2.
	for (DrawQuad quad : seen)
		if (quad.gray > 0) {
			quad.picture = Atlas::GrayOf(quad.picture);
			quad.tint.a *= float(quad.gray) / 255;
			grays.push_back(quad);
		}
	Atlas::Prepare(seen);
	Atlas::Prepare(grays);

	auto gray = grays.begin();
	int clip = -1;
	for (const DrawQuad& quad : seen) {
		if (quad.clip != clip) {
			Flush();
			clip = quad.clip;
			const Rect& inside = list.Clips()[quad.clip];
			// Edges are rounded, not the width: from 10.4 to 20.8 becomes 10 to 21, so a neighbour
			// that begins at 20.8 leaves no gap.
			const int left = int(std::round(view.x + inside.x * scale)), top = int(std::round(view.y + inside.y * scale));
			const SDL_Rect rect{left, top, int(std::round(view.x + (inside.x + inside.width) * scale)) - left,
								int(std::round(view.y + (inside.y + inside.height) * scale)) - top};
			SDL_RenderSetClipRect(renderer, &rect);
		}
		if (quad.gray < 255)
			AddQuad(quad, view, scale);
		// Must be the same condition as when grays was filled, or the iterator falls out of step.
		if (quad.gray > 0)
			AddQuad(*gray++, view, scale);
	}
	Flush();
	SDL_RenderPresent(renderer);
}
