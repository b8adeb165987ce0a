/*
 * Compares the room with the layout late in each frame: 480 units for a width of 960 give scale
 * 0.5.
 */
#include "game/ui/widgets/FitToWidth.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Widget.hpp"

namespace game {

void FitToWidth::Describe(ClassList<FitToWidth>& it) { FIELDS(room, width); }

void FitToWidth::OnLateFrame() {
    const float scale = std::min(1.f, room->Width() / width);
    if (Object().LocalScale().x != scale) Object().SetLocalScale(scale);
}

}  // namespace game
