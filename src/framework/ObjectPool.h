// Keeps small things that come and go all the time (sparks, flying points, pointers, list slots) instead of making them
// anew. A template is the function that builds the thing; the function is also what its pool is found by:
//
//	void HealSpark(SceneObject& spark) { spark.AddComponent<ParticleSystem>(...); }
//
//	ObjectPool::CreatePool(HealSpark, 10);
//	SceneObject* spark = ObjectPool::Spawn(HealSpark, cell.Object());
//	ObjectPool::Recycle(*spark);
//
// What a template without a pool makes is built each time, and destroyed when it is recycled.
#pragma once

#include "engine/core/SceneObject.h"

#include <deque>
#include <map>

class ObjectPool : public Component {
public:
	using Template = void (*)(SceneObject& copy);

	// Does nothing if there is a pool already.
	static void CreatePool(Template build, int size = 0);
	// Switched on at that place below the parent. What was given back first comes first.
	static SceneObject* Spawn(Template build, SceneObject& parent, Vec3 position = {}, float rotation = 0);
	static void Recycle(SceneObject& copy);
	static void RecycleAll(Template build);

private:
	struct Spawned {
		Ref<SceneObject> copy;
		Template build;
	};

	static ObjectPool& Instance();
	SceneObject* TakeIdle(Template build);

	std::map<Template, std::deque<Ref<SceneObject>>> pooledObjects;
	std::map<const SceneObject*, Spawned> spawnedObjects;
};
