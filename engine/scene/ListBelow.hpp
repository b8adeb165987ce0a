#pragma once

#include "engine/core/Recycling.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

template <class T>
void AppendBelow(const SceneObject& object, Which which, RecycledVector<Ref<T>>& list) {
    if (which == Which::Active && !object.IsActive()) return;
    for (const std::unique_ptr<Component>& component : object.Components())
        if (component->GetClass().IsA(Class::Of<T>())) list.emplace_back(static_cast<T*>(component.get()));
    object.ForEachChild([&](const SceneObject& child) { AppendBelow(child, which, list); });
}

/// As `SceneObject::AllBelow`, for what is asked again and again in a battle: the list is in recycled memory.
/// It also holds components that wait to be destroyed.
template <class T>
RecycledVector<Ref<T>> ListBelow(const SceneObject& object, Which which) {
    RecycledVector<Ref<T>> list;
    AppendBelow(object, which, list);
    return list;
}

}  // namespace engine
