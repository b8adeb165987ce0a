#pragma once

#include <string_view>

#include "engine/scene/SceneObject.hpp"

// How a template or scene file points to its own objects. No search leaves `top`, the root of that file.

namespace engine {

/// The nearest object of this name below `from`, level by level, or null.
SceneObject* NearestBelow(SceneObject& from, std::string_view name);

/// The object that `path` means to a component of `from`, or null. Its first step is the nearest object of that name:
/// below `from`, then below each parent in turn. "." is `from`, ".." a parent, and a leading "/" starts at `top`.
SceneObject* FindByPath(SceneObject& from, SceneObject& top, std::string_view path);

/// Whether a component of the object lists the method.
bool ListsMethod(const SceneObject& object, std::string_view method);

/// The first object from `from` upwards that lists the method, or null. For `OnClick` and the other calls of a touch
/// the search begins at the parent: `from` is told those anyway, and its button would call itself.
SceneObject* NearestListing(SceneObject& from, SceneObject& top, std::string_view method);

/// The first component of a class from `from` upwards, or null.
Component* NearestAbove(SceneObject& from, SceneObject& top, const Class& type);

/// The component of a class on an object that has `index` others of it before it, or null.
Component* NthComponent(const SceneObject& object, const Class& type, std::size_t index);

}  // namespace engine
