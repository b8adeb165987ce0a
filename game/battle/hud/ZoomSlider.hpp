#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The slider of the sniper's scope.
class ZoomSlider : public Component {
public:
    void SetZoomSide(std::string_view /*text*/) { PENDING("writes the scope's magnification"); }

    static void Describe(ClassList<ZoomSlider>&) {}
};

}  // namespace game
