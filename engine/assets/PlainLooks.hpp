#pragma once

#include <string_view>

#include "engine/core/Class.hpp"

// How the objects look that "fill" makes.

namespace engine {

/// Marks the object of a label that "fill" has given a field's name as its text.
inline constexpr std::string_view FieldNameTag = "fieldName";

/// Whether the class is a widget, a control or derived from one.
bool HasPlainLook(const Class& type);

/// An object in the format of templates that shows a component of this class, or for `SceneObject` just the caption.
Value PlainLook(const Class& type, std::string_view caption, const Vec2& size);

}  // namespace engine
