// Curves in content, as designers write them: a list of points [time, value], with a smooth way between them.
#pragma once

#include "engine/core/Curve.h"
#include "engine/store/Json.h"

inline void to_json(Json& json, const Curve& curve) {
	json = Json::array();
	for (const Curve::Key& key : curve.Keys())
		json.push_back({ShortNumber(key.time), ShortNumber(key.value)});
}

inline void from_json(const Json& json, Curve& curve) {
	std::vector<Curve::Key> keys;
	for (const auto& [time, value] : FromJson<std::vector<std::array<float, 2>>>(json))
		keys.push_back({time, value});
	curve = Curve(std::move(keys));
}
