#pragma once

#include "engine/ui/Panel.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/ui/Widget.hpp"
#include "game/Game.hpp"

namespace game {

/// Shows a horizontal list over the whole width of the screen. To be called each frame, as windows are resized.
inline void SpanScreen(ScrollView& list) {
    Panel& panel = *list.Get<Panel>();
    const float width = UiRoot::Screen().Size().x / list.Object().LocalScale().x;
    if (panel.clipSize.x == width) return;
    panel.clipSize.x = width;
    list.Reset();
}

/// Gives a horizontal list its margins: `frame` is a widget below it with the pivot `Left`.
inline void FrameRow(Widget& frame, float left, float right) {
    constexpr float Margin = 16;
    const Vec3 place = frame.Object().LocalPosition();
    frame.Object().SetLocalPosition({left - Margin, place.y, place.z});
    frame.SetWidth(right - left + 2 * Margin);
}

}  // namespace game
