#include "engine/draw/WindowTarget.h"

#include "engine/core/Log.h"
#include "engine/draw/Atlas.h"

#include <SDL.h>

static constexpr float canvasWidth = 1080, shortest = 16 / 9.f, longest = 21.5f / 9;

WindowTarget::WindowTarget(SDL_Renderer* renderer) : renderer(renderer) {}

WindowTarget::~WindowTarget() {
	for (const PageCopy& copy : copies)
		if (copy.texture)
			SDL_DestroyTexture(copy.texture);
}

Rect WindowTarget::View() const {
	int width = 1, height = 1;
	SDL_GetRendererOutputSize(renderer, &width, &height);
	const Vec2 window{float(std::max(1, width)), float(std::max(1, height))};
	const Vec2 view{std::round(std::min(window.x, window.y / shortest)), std::round(std::min(window.y, window.x * longest))};
	return {std::floor((window.x - view.x) / 2), std::floor((window.y - view.y) / 2), view.x, view.y};
}

Vec2 WindowTarget::CanvasSize() const {
	const Rect view = View();
	return {canvasWidth, canvasWidth * view.height / view.width};
}

Vec2 WindowTarget::ToCanvas(Vec2 point) const {
	// On fine displays, events are told in coarser units than pixels.
	int pixels = 1, unused = 0, units = 0;
	SDL_GetRendererOutputSize(renderer, &pixels, &unused);
	if (SDL_Window* window = SDL_RenderGetWindow(renderer))
		SDL_GetWindowSize(window, &units, &unused);
	const float pixelsPerUnit = units > 0 ? float(pixels) / float(units) : 1;
	const Rect view = View();
	return (point * pixelsPerUnit - Vec2{view.x, view.y}) * (canvasWidth / view.width);
}

SDL_Texture* WindowTarget::UpToDate(int number, bool gray) {
	const Atlas::Page& page = Atlas::Pages()[size_t(number)];
	const size_t index = size_t(number) * 2 + gray;
	if (copies.size() <= index)
		copies.resize(index + 1);
	PageCopy& copy = copies[index];
	if (copy.placesSeen == page.places.size())
		return copy.texture;
	if (!copy.texture) {
		copy.texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, Atlas::pageSize,
										 Atlas::textureHeight);
		if (!copy.texture) {
			LogError("Pictures can't be brought to the screen: {}", SDL_GetError());
			copy.placesSeen = page.places.size();
			return nullptr;
		}
		SDL_SetTextureBlendMode(copy.texture, SDL_BLENDMODE_BLEND);
		SDL_SetTextureScaleMode(copy.texture, SDL_ScaleModeLinear);
	}
	std::vector<Pixel> grayPixels;
	for (; copy.placesSeen < page.places.size(); ++copy.placesSeen)
		for (int level = 0; level < Atlas::levels; ++level) {
			const Atlas::Place place = Atlas::InTexture(page.places[copy.placesSeen], level);
			const SDL_Rect rect{place.x, place.y, place.width, place.height};
			const Pixel* pixels = &page.pixels[size_t(place.y) * Atlas::pageSize + size_t(place.x)];
			if (!gray) {
				SDL_UpdateTexture(copy.texture, &rect, pixels, Atlas::pageSize * int(sizeof(Pixel)));
				continue;
			}
			grayPixels.clear();
			for (int y = 0; y < place.height; ++y)
				for (int x = 0; x < place.width; ++x) {
					const Pixel pixel = pixels[y * Atlas::pageSize + x];
					const uint8_t light = pixel.Light();
					grayPixels.push_back({light, light, light, pixel.a});
				}
			SDL_UpdateTexture(copy.texture, &rect, grayPixels.data(), place.width * int(sizeof(Pixel)));
		}
	return copy.texture;
}

void WindowTarget::Flush() {
	if (!indices.empty())
		SDL_RenderGeometry(renderer, current, vertices.data(), int(vertices.size()), indices.data(), int(indices.size()));
	vertices.clear();
	indices.clear();
}

void WindowTarget::AddQuad(const DrawQuad& quad, const Rect& view, float scale, bool gray) {
	SDL_Texture* texture = UpToDate(quad.page, gray);
	if (texture != current)
		Flush();
	current = texture;

	auto toByte = [](float value) { return uint8_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
	const float alpha = gray ? quad.tint.a * float(quad.gray) / 255 : quad.tint.a;
	const SDL_Color color{toByte(quad.tint.r), toByte(quad.tint.g), toByte(quad.tint.b), toByte(alpha)};
	const int level = Atlas::LevelFor(quad, scale);
	const Vec2 textureSize{Atlas::pageSize, Atlas::textureHeight};
	const Vec2 from = Atlas::InTexture(quad.from, level), to = Atlas::InTexture(quad.to, level);
	const Vec2 inTexture[4]{from, {to.x, from.y}, to, {from.x, to.y}};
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
	SDL_RenderSetClipRect(renderer, nullptr);
	setColor(bars);
	SDL_RenderClear(renderer);
	const SDL_FRect whole{view.x, view.y, view.width, view.height};
	setColor(background);
	SDL_RenderFillRectF(renderer, &whole);

	int clip = -1;
	for (const DrawQuad& quad : list.Quads()) {
		if (quad.clip != clip) {
			Flush();
			clip = quad.clip;
			const Rect& inside = list.Clips()[quad.clip];
			const int left = int(std::round(view.x + inside.x * scale)), top = int(std::round(view.y + inside.y * scale));
			const SDL_Rect rect{left, top, int(std::round(view.x + (inside.x + inside.width) * scale)) - left,
								int(std::round(view.y + (inside.y + inside.height) * scale)) - top};
			SDL_RenderSetClipRect(renderer, &rect);
		}
		if (quad.gray < 255)
			AddQuad(quad, view, scale, false);
		if (quad.gray > 0)
			AddQuad(quad, view, scale, true);
	}
	Flush();
	SDL_RenderPresent(renderer);
}
