#include "engine/draw/PictureBook.h"

#include "engine/draw/ColorText.h"
#include "engine/store/ContentFile.h"

Color PicturePart::Tint() const {
	const Color color = ColorFromText(tint).value_or(Color{});
	return color.WithAlpha(color.a * alpha);
}

Affine PicturePart::Placement(Vec2 pictureSize) const {
	Affine placement = Affine::At({at[0], at[1]}, rotation, {flip ? -scale : scale, scale});
	placement.origin = placement * (pictureSize / -2);
	return placement;
}

const PictureBook& PictureBook::Get() {
	static const PictureBook book = [] {
		ContentFile file("pictures.json");
		auto read = file.Read<PictureBook>();
		for (const auto& [name, parts] : read.pictures)
			for (size_t i = 0; i < parts.size(); ++i)
				file.Expect(parts[i].tint.empty() || ColorFromText(parts[i].tint), fmt::format("pictures.{}[{}].tint", name, i),
							"a colour like #ffcc00");
		return read;
	}();
	return book;
}

const std::vector<PicturePart>* PictureBook::Find(std::string_view name) {
	const auto found = Get().pictures.find(name);
	return found == Get().pictures.end() ? nullptr : &found->second;
}
