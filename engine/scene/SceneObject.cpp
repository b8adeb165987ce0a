/*
 * Implements the object tree, the searches in it and calls by method name. Links and flags are
 * changed here, but `Lifecycle` works out what is active and makes the calls, so a method finishes
 * its own changes before it calls `Settle`. `Detach` and `Attach` are the silent halves of a move,
 * and `PutUnder` joins them with checks and a `Settle`. Doomed objects stay in the lists until
 * they are removed, so searches and indexes have to pass over them.
 */
#include "engine/scene/SceneObject.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Error.hpp"
#include "engine/core/Guard.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/LaterCalls.hpp"
#include "engine/scene/Lifecycle.hpp"

namespace engine {
namespace {

// The cast is unchecked. It holds because `Attach` puts only scene objects into the child and root
// lists.
SceneObject& AsObject(Transform* transform) { return static_cast<SceneObject&>(*transform); }

}  // namespace

SceneObject::SceneObject(std::string objectName) : name(std::move(objectName)) {}

// Defined here, where `Component` is complete, as deleting the components requires.
SceneObject::~SceneObject() = default;

std::string SceneObject::Path() const { return above ? ParentPointer()->Path() + "/" + name : name; }

bool SceneObject::HasTag(std::string_view tag) const { return std::ranges::find(tags, tag) != tags.end(); }

void SceneObject::SetLayer(int newLayer) {
    // Checked before the write, so a failed call leaves the old layer. Valid layers run from 0 to
    // `Count` - 1.
    if (newLayer < 0 || newLayer >= engine::Layer::Count) Fail("there is no layer {}", newLayer);
    if (std::exchange(layer, newLayer) != newLayer) Moved();
}

void SceneObject::SetTreeLayer(int newLayer) {
    SetLayer(newLayer);
    for (Transform* child : below) AsObject(child).SetTreeLayer(newLayer);
}

void SceneObject::SetOn(bool on) {
    // `exchange` hands back the old flag, so setting the same value again settles nothing.
    if (std::exchange(isOn, on) != on) Lifecycle::Settle(*this);
}

// All flags are set before any call is made, so game code never sees a half-switched tree. The
// whole tree is settled because a flag further down may have changed where the top one did not.
void SceneObject::SetTreeOn(bool on) {
    SetFlagsBelow(on);
    Lifecycle::Settle(*this, Lifecycle::Reach::WholeTree);
}

void SceneObject::SetFlagsBelow(bool on) {
    isOn = on;
    for (Transform* child : below) AsObject(child).SetFlagsBelow(on);
}

void SceneObject::Destroy() { Lifecycle::Doom(*this); }

void SceneObject::DestroyNow() { Lifecycle::Remove(*this); }

void SceneObject::DestroyAfter(float seconds) {
    LaterCalls::Add(Ref(this), seconds, [](Tracked& object) { static_cast<SceneObject&>(object).Destroy(); });
}

Ref<SceneObject> SceneObject::Root() { return above ? ParentPointer()->Root() : this; }

bool SceneObject::IsAtOrBelow(const SceneObject& other) const {
    return this == &other || (above && ParentPointer()->IsAtOrBelow(other));
}

void SceneObject::PutUnder(Ref<SceneObject> parent, Keep keep) {
    if (isLeaving || parent == ParentPointer()) return;
    if (isStored) Fail("{} is a template and cannot be moved", name);
    // Without this check the tree could become a ring, and the walks up and down it would not end.
    if (parent && parent->IsAtOrBelow(*this)) Fail("{} cannot be put under {}", Path(), parent->Path());

    // Read before `Detach`, because the world place depends on the old parent.
    const Vec3 position = Position();
    const Quat rotation = Rotation();
    const Vec3 scale = Scale();
    Detach();
    Attach(parent.Get());
    if (keep == Keep::World) {
        SetPosition(position);
        SetRotation(rotation);
        SetScale(scale);
    }
    // Comes last, so that calls caused by the new parent being active or not find the object in
    // its final place.
    Lifecycle::Settle(*this);
}

// An object without a parent gets the list of scene roots, even a stored one that is not in it.
// Callers therefore look at `isStored` first.
RecycledVector<Transform*>& SceneObject::Siblings() const {
    return above ? ParentPointer()->below : Lifecycle::Roots();
}

void SceneObject::Attach(SceneObject* parent) {
    // Must come before `Siblings`, which picks the list by the parent.
    above = parent;
    isStored = false;
    Siblings().push_back(this);
    Moved();
    Lifecycle::NoteTreeChange();
}

void SceneObject::Detach() {
    // Done while the parent is still set, or the wrong list would be searched. A stored root is in
    // no list.
    if (!isStored) std::erase(Siblings(), this);
    above = nullptr;
    isStored = true;
    // The mark counts for roots only and does not outlast a move.
    isKept = false;
    Moved();
    Lifecycle::NoteTreeChange();
}

// Resolves one name and hands on the rest: "A/B/C" looks for "A" here, then for "B/C" in it. Only
// the first child of a name is followed, even if a later one of the same name has the rest of the
// path.
Ref<SceneObject> SceneObject::Child(std::string_view path) const {
    const std::size_t slash = path.find('/');
    SceneObject* first = ChildNamed(path.substr(0, slash));
    return first && slash != std::string_view::npos ? first->Child(path.substr(slash + 1)) : first;
}

SceneObject* SceneObject::ChildNamed(std::string_view wanted) const {
    for (Transform* child : below) {
        if (SceneObject& object = AsObject(child); object.name == wanted && !object.isDoomed) return &object;
    }
    return nullptr;
}

Ref<SceneObject> SceneObject::Child(int index) const {
    for (Transform* child : below) {
        // Doomed children do not count down the index. A negative index never meets 0 and gives
        // none.
        if (!AsObject(child).isDoomed && index-- == 0) return AsObject(child);
    }
    return nullptr;
}

int SceneObject::ChildCount() const {
    int count = 0;
    ForEachChild([&](SceneObject&) { ++count; });
    return count;
}

RecycledVector<Ref<SceneObject>> SceneObject::Children() const {
    RecycledVector<Ref<SceneObject>> children;
    children.reserve(below.size());
    ForEachChild([&](SceneObject& child) { children.emplace_back(child); });
    return children;
}

Ref<SceneObject> SceneObject::Descendant(std::string_view wanted) {
    Ref<SceneObject> found = name == wanted ? this : nullptr;
    ForEachChild([&](SceneObject& child) {
        // The walk over the children cannot be stopped, so once something is found the others are
        // merely skipped.
        if (!found) found = child.Descendant(wanted);
    });
    return found;
}

int SceneObject::Index() const {
    if (isStored) return 0;
    const RecycledVector<Transform*>& siblings = Siblings();
    // Counts the siblings before it that are not doomed: in A, doomed B, C the index of C is 1.
    return static_cast<int>(std::count_if(siblings.begin(), std::ranges::find(siblings, this),
                                          [](Transform* sibling) { return !AsObject(sibling).isDoomed; }));
}

void SceneObject::SetIndex(int index) {
    if (isStored) return;
    RecycledVector<Transform*>& siblings = Siblings();
    std::erase(siblings, this);
    // Counts without the object itself. To move A to 1 in A, B, C: B is passed and lowers the
    // index to 0, C matches, and inserting before C gives B, A, C. Past the end nothing matches,
    // so it becomes last; a negative index makes it first.
    const auto place =
        std::ranges::find_if(siblings, [&](Transform* sibling) { return !AsObject(sibling).isDoomed && index-- <= 0; });
    siblings.insert(place, this);
    Lifecycle::NoteTreeChange();
}

Ref<Component> SceneObject::Add(const Class& type) {
    if (!type.IsA(Class::Of<Component>())) Fail("{} is no component", type.Name());
    if (isLeaving) Fail("{} is gone and takes no {}", name, type.Name());
    Component& added = *components.emplace_back(static_cast<Component*>(type.Make().release()));
    // Taken before `Adopt`, whose calls may destroy the component again; the caller then gets a
    // reference that reads none.
    const Ref<Component> ref = added;
    Lifecycle::Adopt(added, *this, type);
    return ref;
}

Tracked* SceneObject::Find(const Class& type) const {
    for (const auto& component : components) {
        if (!component->isDoomed && component->GetClass().IsA(type)) return component.get();
    }
    return nullptr;
}

Tracked* SceneObject::FindInParents(const Class& type) const {
    Tracked* found = Find(type);
    return found || !above ? found : ParentPointer()->FindInParents(type);
}

Tracked* SceneObject::VisitOwn(const Class& type, const Visitor& visit) const {
    for (const auto& component : components) {
        if (!component->isDoomed && component->GetClass().IsA(type) && visit(*component)) return component.get();
    }
    return nullptr;
}

Tracked* SceneObject::VisitBelow(const Class& type, Which which, const Visitor& visit) const {
    // An inactive object cannot have active ones below it, so the whole subtree is left out.
    if (which == Which::Active && !isActive) return nullptr;
    Tracked* found = VisitOwn(type, visit);
    ForEachChild([&](const SceneObject& child) {
        if (!found) found = child.VisitBelow(type, which, visit);
    });
    return found;
}

void Tell(Ref<SceneObject> object, std::string_view method, std::span<const Value> arguments) {
    if (object->IsActive()) CallByName(*object, method, arguments);
}

void Tell(Ref<SceneObject> object, std::string_view method, const Value& argument) {
    Tell(object, method, std::span(&argument, 1));
}

bool CallByName(SceneObject& object, std::string_view method, std::span<const Value> arguments) {
    bool wasReceived = false;
    // Walks the components present at the start: one that a call adds is not told, and one that a
    // call destroys is passed over.
    Lifecycle::ForEachComponent(object, [&](Component& component) {
        const Method* found = component.GetClass().Method(method);
        if (!found) return;
        // Set before the call, so the answer says that the method was found, not how the call
        // went.
        wasReceived = true;
        Guarded(Ref(component), found->name, [&] { found->call(component, arguments); });
    });
    return wasReceived;
}

}  // namespace engine
