/*
 * Hands out copies of a template and takes them back. Idle copies wait below the pool's own
 * object, in one queue per template; those in use are recorded by address in spawnedObjects, which
 * tells Recycle the queue they return to. When a queue runs dry, Spawn builds another copy, so a
 * pool grows with demand.
 */
#include "framework/ObjectPool.h"

#include "engine/core/SceneTree.h"

static Ref<ObjectPool> pool;

// The copy stays hidden while it is built; Spawn switches it on once its place is set.
static SceneObject* Build(ObjectPool::Template build, SceneObject& parent) {
	SceneObject* copy = parent.AddHiddenChild("Copy");
	build(*copy);
	return copy;
}

ObjectPool& ObjectPool::Instance() {
	if (!pool)
		NewObject("ObjectPool", [](SceneObject& object) { pool = object.AddComponent<ObjectPool>(); });
	return *pool;
}

void ObjectPool::CreatePool(Template build, int size) {
	ObjectPool& self = Instance();
	const auto [entry, isNew] = self.pooledObjects.try_emplace(build);
	if (!isNew)
		return;
	for (int i = 0; i < size; ++i)
		entry->second.push_back(Build(build, self.Object()));
}

SceneObject* ObjectPool::TakeIdle(Template build) {
	// This would add an entry for an unknown template, so Spawn asks contains first.
	auto& idle = pooledObjects[build];
	// Copies destroyed while they waited are dropped on the way.
	while (!idle.empty()) {
		const Ref<SceneObject> copy = idle.front();
		idle.pop_front();
		if (copy && !copy->IsDestroyed())
			return copy.Get();
	}
	return nullptr;
}

SceneObject* ObjectPool::Spawn(Template build, SceneObject& parent, Vec3 position, float rotation) {
	ObjectPool& self = Instance();
	const bool hasPool = self.pooledObjects.contains(build);
	SceneObject* copy = hasPool ? self.TakeIdle(build) : nullptr;
	if (copy)
		copy->SetParent(&parent);
	else
		copy = Build(build, parent);
	copy->position = position;
	copy->rotation = rotation;
	if (hasPool)
		self.spawnedObjects[copy] = {copy, build};
	copy->SetActive(true);
	return copy;
}

void ObjectPool::Recycle(SceneObject& copy) {
	ObjectPool& self = Instance();
	const auto record = self.spawnedObjects.find(&copy);
	// A record may be left of a copy that went with its parent, and whose memory this one has now.
	if (record == self.spawnedObjects.end() || !(record->second.copy == &copy)) {
		copy.Destroy();
		return;
	}
	self.pooledObjects[record->second.build].push_back(&copy);
	self.spawnedObjects.erase(record);
	copy.SetActive(false);
	copy.SetParent(&self.Object());
}

void ObjectPool::RecycleAll(Template build) {
	// Recycle erases from spawnedObjects, so the copies are gathered before the first one is given
	// back.
	std::vector<Ref<SceneObject>> copies;
	for (const auto& [address, spawned] : Instance().spawnedObjects)
		if (spawned.build == build)
			copies.push_back(spawned.copy);
	for (const Ref<SceneObject>& copy : copies)
		if (copy)
			Recycle(*copy);
}
