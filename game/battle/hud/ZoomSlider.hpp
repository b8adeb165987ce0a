#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// The slider of the sniper's scope.
class ZoomSlider : public Component {
public:
    Ref<Sprite> backProgress, back;
    Ref<Label> zoomSide;  ///< the magnification

    /// Lifts it above the scope's frame, or lets it sink back.
    void Zoom(bool isZoomed);
    void SetZoomSide(std::string_view text);

    static void Describe(ClassList<ZoomSlider>& it);
};

}  // namespace game
