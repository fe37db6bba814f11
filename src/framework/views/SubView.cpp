/*
 * Names and prepares the hidden objects on which CreateClosed puts views and panels.
 */
#include "framework/views/SubView.h"

#include "engine/ui/Frame.h"

#include <cxxabi.h>

std::string ClassName(const std::type_info& type) {
	// The demangled name is allocated with malloc, so free must release it. On failure it is null,
	// and the raw name serves.
	const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), &std::free);
	return name ? name.get() : type.name();
}

SceneObject* AddClosedViewObject(SceneObject& parent, std::string name) {
	SceneObject* object = parent.AddHiddenChild(std::move(name));
	object->frame = std::make_unique<Frame>();
	object->frame->anchorFrom = {0, 0};
	object->frame->anchorTo = {1, 1};
	object->frame->size = {0, 0};
	return object;
}
