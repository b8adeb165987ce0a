#pragma once

#include <utility>

#include "engine/scene/SceneObject.hpp"

namespace engine {

/// Copies a tree of objects with the listed fields of their components. References into the tree point to the copy's
/// own objects; all others stay shared. For the engine only.
class TreeCopier {
public:
    /// The copy's root is in store, without a parent: it has had no call yet.
    static SceneObject& Copy(const SceneObject& original);

private:
    SceneObject& CopyStructure(const SceneObject& original, SceneObject* parent);
    void CopyFields();
    Tracked* TwinOf(Tracked* original) const;

    using Twins = std::pair<const Tracked*, Tracked*>;
    RecycledVector<Twins> twins;
    RecycledVector<std::pair<const Component*, Component*>> components;
};

}  // namespace engine
