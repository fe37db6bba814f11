/*
 * Keeps the tree of objects and works out which components are live. SetActive and SetParent end
 * in UpdateActive, which compares the stored activeInTree with what the flags and the parent now
 * say, and carries a difference down the tree through SwitchOn and SwitchOff. Those two run the
 * hooks and enter components in the lists of the current SceneTree, whose frame then calls them.
 * Destroy only marks: the tree later switches the object off and takes it out with Release.
 */
#include "engine/core/SceneObject.h"

#include "engine/core/Routine.h"
#include "engine/core/SceneTree.h"
#include "engine/core/Tween.h"
#include "engine/ui/Frame.h"

void Component::SetEnabled(bool nowEnabled) {
	if (enabled == nowEnabled)
		return;
	enabled = nowEnabled;
	if (!object->activeInTree)
		return;
	if (enabled)
		object->SwitchOn(*this);
	else
		object->SwitchOff(*this);
}

SceneObject::SceneObject(std::string name) : name(std::move(name)) {}

SceneObject::~SceneObject() = default;

SceneObject* SceneObject::AddHiddenChild(std::string childName) {
	auto child = std::make_unique<SceneObject>(std::move(childName));
	child->parent = this;
	child->activeSelf = false;
	return children.emplace_back(std::move(child)).get();
}

SceneObject* SceneObject::AddChild(std::string childName) {
	SceneObject* child = AddHiddenChild(std::move(childName));
	child->SetActive(true);
	return child;
}

// Needs a parent. The parent pointer stays as it was, so the caller must set a new one or let the
// object die.
std::unique_ptr<SceneObject> SceneObject::Release() {
	auto place = std::find_if(parent->children.begin(), parent->children.end(),
							  [this](const auto& child) { return child.get() == this; });
	std::unique_ptr<SceneObject> owned = std::move(*place);
	parent->children.erase(place);
	return owned;
}

void SceneObject::SetParent(SceneObject* newParent, bool keepWorldPosition) {
	if (!newParent)
		newParent = &SceneTree::Current().ActiveScene();
	// IsUnder counts the object itself too, so nothing can be hung below itself and close the tree
	// into a ring.
	if (newParent == parent || newParent->IsUnder(this))
		return;
	// Read while the old parent still counts. Scale and rotation are not made up for.
	const Vec3 world = WorldPosition();
	std::unique_ptr<SceneObject> owned = Release();
	parent = newParent;
	parent->children.push_back(std::move(owned));
	if (keepWorldPosition)
		SetWorldPosition(world);
	UpdateActive();
}

SceneObject* SceneObject::Find(std::string_view descendantName) const {
	for (const auto& child : children) {
		if (child->name == descendantName)
			return child.get();
		if (SceneObject* found = child->Find(descendantName))
			return found;
	}
	return nullptr;
}

int SceneObject::SiblingIndex() const {
	int index = 0;
	while (parent && parent->children[index].get() != this)
		++index;
	return index;
}

void SceneObject::SetSiblingIndex(int index) {
	auto& siblings = parent->children;
	// In A B C D, moving B from 1 to 3 rotates B C D into C D B; moving D from 3 to 1 rotates B C
	// D into D B C.
	const int from = SiblingIndex(), to = std::clamp(index, 0, int(siblings.size()) - 1);
	if (from < to)
		std::rotate(siblings.begin() + from, siblings.begin() + from + 1, siblings.begin() + to + 1);
	else
		std::rotate(siblings.begin() + to, siblings.begin() + from, siblings.begin() + from + 1);
}

void SceneObject::SetAsLastSibling() {
	SetSiblingIndex(int(parent->children.size()) - 1);
}

bool SceneObject::IsUnder(const SceneObject* ancestor) const {
	for (const SceneObject* o = this; o; o = o->parent)
		if (o == ancestor)
			return true;
	return false;
}

void SceneObject::SetActive(bool active) {
	if (activeSelf == active)
		return;
	activeSelf = active;
	UpdateActive();
}

void SceneObject::UpdateActive() {
	// The root has no parent, so it comes out as off here; SceneTree::Clear relies on that.
	const bool shouldBeActive = activeSelf && !dying && parent && parent->activeInTree;
	if (shouldBeActive == activeInTree)
		return;
	// Set before the hooks run, so that a switch back from inside one counts as a change: the
	// nested call does that work and the loops here stop.
	activeInTree = shouldBeActive;
	// By index, because hooks may add components and children, or switch this object again.
	for (size_t i = 0; i < components.size() && activeInTree == shouldBeActive; ++i)
		if (activeInTree)
			SwitchOn(*components[i]);
		else
			SwitchOff(*components[i]);
	for (size_t i = 0; i < children.size() && activeInTree == shouldBeActive;) {
		const SceneObject* child = children[i].get();
		children[i]->UpdateActive();
		// A hook may have moved the child away; then another one stands in its place.
		if (i < children.size() && children[i].get() == child)
			++i;
	}
}

void SceneObject::Adopt(std::unique_ptr<Component> component, bool wantsFrames) {
	component->object = this;
	component->wantsFrames = wantsFrames;
	Component& added = *components.emplace_back(std::move(component));
	if (activeInTree)
		SwitchOn(added);
}

void SceneObject::SwitchOn(Component& component) {
	if (!component.created) {
		component.created = true;
		component.OnCreate();
	}
	// OnCreate may have switched the component or its object.
	if (component.running || !component.enabled || !activeInTree)
		return;
	component.running = true;
	SceneTree& tree = SceneTree::Current();
	// Switched off and on again before its start, a component stands in toStart twice; the started
	// flag makes the tree skip the second entry.
	if (!component.started)
		tree.toStart.push_back(&component);
	else if (component.wantsFrames && !component.inFrameList)
		component.inFrameList = true, tree.frameList.push_back(&component);
	component.OnEnable();
}

void SceneObject::SwitchOff(Component& component) {
	// Disabling just the component leaves its routines running; they stop when the object goes
	// off.
	if (!activeInTree)
		Routines::StopAll(component);
	if (!component.running)
		return;
	component.running = false;
	// Not erased here, since the frame may be walking the list.
	SceneTree::Current().frameListHasGaps = true;
	component.OnDisable();
}

void SceneObject::Destroy() {
	if (destroyed)
		return;
	destroyed = true;
	SceneTree::Current().marked.push_back(this);
}

void SceneObject::Destroy(float afterSeconds) {
	After(*this, afterSeconds, [this] { Destroy(); });
}

void SceneObject::DestroyChildren() {
	for (const auto& child : children)
		child->Destroy();
}

Vec3 SceneObject::WorldPosition() const {
	// Rotation of the parents plays no part. At 2 under a parent at 10 with scale 3, this gives 10
	// + 2 * 3 = 16.
	Vec3 at = position;
	for (const SceneObject* o = parent; o; o = o->parent)
		at = o->position + at * o->scale;
	return at;
}

void SceneObject::SetWorldPosition(Vec3 world) {
	if (!parent) {
		position = world;
		return;
	}
	const Vec3 scaleAbove = parent->WorldScale(), offset = world - parent->WorldPosition();
	// Under a parent scaled to 0 no offset can reach the wanted place, so 0 stands in for a
	// division by zero.
	auto divided = [](float value, float by) { return by == 0 ? 0 : value / by; };
	position = {divided(offset.x, scaleAbove.x), divided(offset.y, scaleAbove.y), divided(offset.z, scaleAbove.z)};
}

Vec3 SceneObject::WorldScale() const {
	Vec3 product = scale;
	for (const SceneObject* o = parent; o; o = o->parent)
		product = product * o->scale;
	return product;
}
