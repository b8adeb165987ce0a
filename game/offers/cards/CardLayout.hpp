#pragma once

#include <string_view>

#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"

// What cards and their cells do with the layout columns of a row.

namespace game::CardLayout {

inline void PlaceAt(SceneObject& object, float x, float y) { object.SetLocalPosition({x, y, 0}); }

/// Keeps its y and z.
inline void MoveToX(SceneObject& object, float x) {
    const Vec3 place = object.LocalPosition();
    object.SetLocalPosition({x, place.y, place.z});
}

/// An empty colour leaves the label's own.
inline void Style(Label& label, std::string_view hexColour, int fontSize) {
    if (!hexColour.empty()) label.SetColour(ZUtil::HexToColor(hexColour));
    label.SetFontSize(fontSize);
}

inline void PlaceAndStyle(Label& label, float x, float y, std::string_view hexColour, int fontSize) {
    PlaceAt(label.Object(), x, y);
    Style(label, hexColour, fontSize);
}

}  // namespace game::CardLayout
