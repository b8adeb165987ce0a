/*
 * Copies a tree in two passes. The first builds the objects and components and notes each original
 * with its twin; the second copies the fields and uses those notes to redirect references. Fields
 * must wait until the whole tree exists, since one may point to an object that is built later.
 */
#include "engine/scene/TreeCopier.hpp"

#include <algorithm>

#include "engine/scene/Component.hpp"

namespace engine {

SceneObject& TreeCopier::Copy(const SceneObject& original) {
    TreeCopier copier;
    SceneObject& copy = copier.CopyStructure(original, nullptr);
    copier.CopyFields();
    return copy;
}

SceneObject& TreeCopier::CopyStructure(const SceneObject& original, SceneObject* parent) {
    SceneObject& copy = *new SceneObject(original.name);
    if (parent) copy.Attach(parent);
    copy.tags = original.tags;
    copy.layer = original.layer;
    copy.isOn = original.isOn;
    copy.TakeLocalPlaceOf(original);
    twins.emplace_back(&original, &copy);

    for (const auto& component : original.components) {
        if (component->isDoomed) continue;
        Component& twin = *copy.Add(component->GetClass());
        twin.isOn = component->isOn;
        twins.emplace_back(component.get(), &twin);
        // Listed apart from twins, which get sorted and hold objects too, because copying fields
        // needs the component type.
        components.emplace_back(component.get(), &twin);
    }
    // A dying original is copied whole; only what was destroyed on its own is left out.
    for (const Transform* transform : original.below) {
        const auto& child = static_cast<const SceneObject&>(*transform);
        if (!child.isDoomed) CopyStructure(child, &copy);
    }
    return copy;
}

void TreeCopier::CopyFields() {
    // TwinOf searches by halves, so the pairs must be in order of the original's address before
    // the first lookup.
    std::ranges::sort(twins, {}, &Twins::first);
    const Type::Relink relink = [this](Tracked* original) { return TwinOf(original); };
    for (const auto& [original, copy] : components) original->GetClass().CopyFields(copy, original, relink);
}

Tracked* TreeCopier::TwinOf(Tracked* original) const {
    const auto found = std::ranges::lower_bound(twins, original, {}, &Twins::first);
    // A reference that leads out of the tree has no twin and is returned as it is, as is none.
    return found != twins.end() && found->first == original ? found->second : original;
}

}  // namespace engine
