// A thing in a scene: a place in the tree, a placement, and the components that make it what it is. An object owns its
// children and components. Everything on screen and every manager is one.
//
// Objects are built in code, switched off until they are whole, so that creation hooks find all of it:
//
//	SceneObject* coin = parent.AddChild("Coin", [](SceneObject& coin) {
//		coin.AddComponent<Sprite>("🪙");
//	});
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Vec.h"

#include <memory>
#include <string>
#include <vector>

struct Frame;

class SceneObject final : public Tracked {
public:
	// The placement, relative to the parent. For an object with a frame, position is its distance from its anchor, in
	// canvas units. Rotation is in degrees in the plane of the screen.
	Vec3 position;
	Vec3 scale{1, 1, 1};
	float rotation = 0;

	explicit SceneObject(std::string name);
	~SceneObject() override;
	SceneObject(const SceneObject&) = delete;

	const std::string& Name() const { return name; }
	void SetName(std::string newName) { name = std::move(newName); }

	// Fill runs while the child is switched off; then the child is switched on.
	template <class Fill> SceneObject* AddChild(std::string childName, Fill&& fill) {
		SceneObject* child = AddHiddenChild(std::move(childName));
		fill(*child);
		child->SetActive(true);
		return child;
	}
	SceneObject* AddChild(std::string childName);
	SceneObject* AddHiddenChild(std::string childName);

	SceneObject* Parent() const { return parent; }
	// Keeps the placement relative to the parent, or the place in the world.
	void SetParent(SceneObject* newParent, bool keepWorldPosition = false);
	const std::vector<std::unique_ptr<SceneObject>>& Children() const { return children; }
	SceneObject* Find(std::string_view descendantName) const;
	// Later siblings are drawn over earlier ones.
	int SiblingIndex() const;
	void SetSiblingIndex(int index);
	void SetAsLastSibling();
	bool IsUnder(const SceneObject* ancestor) const;

	void SetActive(bool active);
	// Switched on by itself; IsActive also asks all its parents.
	bool IsActiveSelf() const { return activeSelf; }
	bool IsActive() const { return activeInTree; }

	// Gone at the end of this frame: hooks run and Refs turn empty then.
	void Destroy();
	void Destroy(float afterSeconds);
	void DestroyChildren();
	bool IsDestroyed() const { return destroyed; }

	Vec3 WorldPosition() const;
	void SetWorldPosition(Vec3 world);
	Vec3 WorldScale() const;

	template <class T, class... Args> T* AddComponent(Args&&... args) {
		auto owned = std::make_unique<T>(std::forward<Args>(args)...);
		T* component = owned.get();
		constexpr bool wantsFrames = !std::is_same_v<decltype(&T::OnFrame), void (Component::*)()>;
		Adopt(std::move(owned), wantsFrames);
		return component;
	}
	// The first component of that class or of one derived from it.
	template <class T> T* GetComponent() const {
		for (const auto& component : components)
			if (T* found = dynamic_cast<T*>(component.get()))
				return found;
		return nullptr;
	}
	template <class T> T* GetComponentInChildren(bool alsoHidden = false) const {
		if (T* found = GetComponent<T>())
			return found;
		for (const auto& child : children)
			if (child->activeSelf || alsoHidden)
				if (T* found = child->GetComponentInChildren<T>(alsoHidden))
					return found;
		return nullptr;
	}
	template <class T> T* GetComponentInParents() const {
		for (const SceneObject* o = this; o; o = o->parent)
			if (T* found = o->GetComponent<T>())
				return found;
		return nullptr;
	}
	// Calls visit(T&) for this object and all below it that are switched on by themselves, or for really all.
	template <class T, class Visit> void ForEachComponent(Visit&& visit, bool alsoHidden = false) const {
		for (size_t i = 0; i < components.size(); ++i)
			if (T* found = dynamic_cast<T*>(components[i].get()))
				visit(*found);
		for (size_t i = 0; i < children.size(); ++i)
			if (children[i]->activeSelf || alsoHidden)
				children[i]->ForEachComponent<T>(visit, alsoHidden);
	}
	const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

	// Where the object stands on its canvas; none for things on the board.
	std::unique_ptr<Frame> frame;

private:
	friend class SceneTree;
	friend class Component;

	void Adopt(std::unique_ptr<Component> component, bool wantsFrames);
	void UpdateActive();
	void SwitchOn(Component& component);
	void SwitchOff(Component& component);
	std::unique_ptr<SceneObject> Release();

	std::string name;
	SceneObject* parent = nullptr;
	std::vector<std::unique_ptr<SceneObject>> children;
	std::vector<std::unique_ptr<Component>> components;
	bool activeSelf = true, activeInTree = false, destroyed = false, dying = false;
};

template <class T> T* Component::GetComponent() const {
	return object->GetComponent<T>();
}
