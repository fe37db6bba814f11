/*
 * Registers a picture with its size at once and its painting for later, then trims the shown part
 * by the drawing's inset.
 */
#include "engine/draw/Drawing.h"

#include "engine/draw/Atlas.h"

Picture Drawing::Later(std::string_view name, std::function<Drawing()> paint) {
	const Drawing plan = Measured(paint);
	const ShapePainter& size = plan.painter;
	Picture picture = Atlas::Add(name, size.width, size.height, [paint = std::move(paint)] { return paint().painter.Result(); },
								 size.fineness, plan.border);
	picture.from += plan.inset;
	picture.to -= plan.inset;
	return picture;
}
