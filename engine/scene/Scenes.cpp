/*
 * Makes, copies, finds and replaces what is in the scene. New objects are built and attached in
 * silence, and `Release` then settles them, so their first calls find them in place. Searches go
 * through the roots in order, each with its subtree. `Replace` and `Close` clear the scene through
 * `DestroyRoots`, which copes with last calls that change the root list.
 */
#include "engine/scene/Scenes.hpp"

#include <algorithm>

#include "engine/scene/Lifecycle.hpp"
#include "engine/scene/TreeCopier.hpp"

namespace engine {
namespace {

// Holds the templates made at run time until `DropTemplate` or `Close` lets go of them.
Static<std::vector<Held<Template>>> madeTemplates;
// True while `DestroyRoots` runs, so during a change of scene as well as at the end.
Static<bool> isClosing;

/// Shows `visit` the active objects of a tree from the top down, until it answers true.
template <class Visitor>
SceneObject* FindActive(SceneObject& object, const Visitor& visit) {
    // Ends the search for the whole subtree, since nothing below an inactive or dying object can
    // match.
    if (!object.IsActive() || object.IsDying()) return nullptr;
    SceneObject* found = visit(object) ? &object : nullptr;
    object.ForEachChild([&](SceneObject& child) {
        if (!found) found = FindActive(child, visit);
    });
    return found;
}

template <class Visitor>
SceneObject* FindActive(const Visitor& visit) {
    for (Transform* root : Lifecycle::Roots()) {
        if (SceneObject* found = FindActive(static_cast<SceneObject&>(*root), visit)) return found;
    }
    return nullptr;
}

// Compares from the last name upwards. For "B/C" the object must be named "C" and its parent is
// asked for "B"; what stands above "B" does not matter. It fails when the parents run out before
// the names do.
bool PathEndsWith(const SceneObject& object, std::string_view path) {
    if (path == object.name) return true;
    const std::size_t slash = path.rfind('/');
    return slash != std::string_view::npos && path.substr(slash + 1) == object.name && object.Parent() &&
           PathEndsWith(*object.Parent(), path.substr(0, slash));
}

}  // namespace

Ref<SceneObject> Scenes::Make(std::string name, Ref<SceneObject> parent) {
    SceneObject& made = *new SceneObject(std::move(name));
    made.Attach(parent.Get());
    return Release(made);
}

Ref<SceneObject> Scenes::Copy(Ref<Template> original, Ref<SceneObject> parent) {
    return Copy(original->Root(), parent);
}

Ref<SceneObject> Scenes::Copy(Ref<SceneObject> original, Ref<SceneObject> parent) {
    return Release(SilentCopy(*original, parent));
}

Ref<SceneObject> Scenes::CopyAt(Ref<Template> original, const Vec3& position, const Quat& rotation,
                                Ref<SceneObject> parent) {
    return CopyAt(original->Root(), position, rotation, parent);
}

Ref<SceneObject> Scenes::CopyAt(Ref<SceneObject> original, const Vec3& position, const Quat& rotation,
                                Ref<SceneObject> parent) {
    SceneObject& copy = SilentCopy(*original, parent);
    // Placed before `Release`, so that `OnCreate` and `OnEnable` already see the final place.
    copy.SetPosition(position);
    copy.SetRotation(rotation);
    return Release(copy);
}

Ref<SceneObject> Scenes::CopySwitchedOff(Ref<Template> original, Ref<SceneObject> parent) {
    SceneObject& copy = SilentCopy(original->Root(), parent);
    // The flag is written directly, as `SetOn` would settle the copy too early. Being off, it gets
    // its first calls only when somebody switches it on.
    copy.isOn = false;
    return Release(copy);
}

SceneObject& Scenes::SilentCopy(const SceneObject& original, Ref<SceneObject> parent) {
    SceneObject& copy = TreeCopier::Copy(original);
    copy.name += CopySuffix;
    copy.Attach(parent.Get());
    return copy;
}

Ref<SceneObject> Scenes::Release(SceneObject& made) {
    // Taken before the calls, which may destroy the object; the reference then reads none.
    const Ref<SceneObject> ref = made;
    Lifecycle::Settle(made);
    return ref;
}

Ref<Template> Scenes::MakeTemplate(Ref<SceneObject> object) {
    const auto made = Held<Template>::Make(*object);
    madeTemplates->push_back(made);
    return made;
}

void Scenes::DropTemplate(Ref<Template> made) {
    // Keeps the template alive until the list has been changed. If this was the last hold, its
    // last calls come on leaving the method and may use the list themselves.
    const Held<Template> last = made;
    std::erase(*madeTemplates, last);
}

Ref<SceneObject> Scenes::Find(std::string_view name) {
    return FindActive([name](const SceneObject& object) { return PathEndsWith(object, name); });
}

Ref<SceneObject> Scenes::WithTag(std::string_view tag) {
    return FindActive([tag](const SceneObject& object) { return object.HasTag(tag); });
}

std::vector<Ref<SceneObject>> Scenes::Roots() {
    std::vector<Ref<SceneObject>> roots;
    for (Transform* transform : Lifecycle::Roots()) {
        if (auto& root = static_cast<SceneObject&>(*transform); !root.IsDying()) roots.emplace_back(root);
    }
    return roots;
}

Tracked* Scenes::Visit(const Class& type, Which which, const SceneObject::Visitor& visit) {
    for (const Transform* transform : Lifecycle::Roots()) {
        const auto& root = static_cast<const SceneObject&>(*transform);
        if (Tracked* found = root.IsDying() ? nullptr : root.VisitBelow(type, which, visit)) return found;
    }
    return nullptr;
}

// Only a root can be kept; for a child this clears the mark.
void Scenes::Keep(Ref<SceneObject> object) { object->isKept = !object->Parent(); }

bool Scenes::IsClosing() { return *isClosing; }

void Scenes::Replace(const Template& scene) {
    // Copied first: the last calls of the old scene may unload the new one's bundle.
    SceneObject& holder = TreeCopier::Copy(scene.Root());
    std::string name = scene.name;
    DestroyRoots(Sparing::Kept);
    // Set between the two scenes: the last calls of the old one still read the old name, the first
    // calls of the new one the new name.
    SetCurrentName(std::move(name));

    // A copy of the list, because `Detach` takes each root out of the holder's own.
    const auto roots = holder.Children();
    for (const Ref<SceneObject> root : roots) {
        // Not `PutUnder`, which would settle each root at once, before the others are in the
        // scene.
        root->Detach();
        root->Attach(nullptr);
    }
    // Only after the roots have left it, since it would take them along.
    holder.DestroyNow();
    Lifecycle::Settle(roots);
}

void Scenes::Close() {
    DestroyRoots(Sparing::Nothing);
    // Made templates were alive once, so they have last calls too, and those may make new roots.
    *isClosing = true;
    // Moved out before it is cleared, so last calls that make or drop templates work on a fresh
    // list and not on the one being emptied.
    std::exchange(*madeTemplates, {}).clear();
    // Takes the roots that those last calls made. It also sets the flag back to false when done.
    DestroyRoots(Sparing::Nothing);
}

void Scenes::DestroyRoots(Sparing sparing) {
    *isClosing = true;
    const auto mustGo = [sparing](const Transform* root) {
        return sparing == Sparing::Nothing || !static_cast<const SceneObject*>(root)->isKept;
    };
    // Searched anew each time: a last call may make, keep or destroy other roots.
    RecycledVector<Transform*>& roots = Lifecycle::Roots();
    // Ends only when no root matches, so it relies on `DestroyNow` taking the root off the list at
    // once.
    for (auto next = std::ranges::find_if(roots, mustGo); next != roots.end();
         next = std::ranges::find_if(roots, mustGo)) {
        static_cast<SceneObject*>(*next)->DestroyNow();
    }
    // Run here and not at the end of the frame, so that what the last calls doomed goes while
    // `isClosing` still holds.
    Lifecycle::RunDestruction();
    *isClosing = false;
}

}  // namespace engine
