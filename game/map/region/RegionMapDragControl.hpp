#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Turns the region map's page when the player swipes over the picture that it stands on.
class RegionMapDragControl : public Component {
public:
    static void Describe(ClassList<RegionMapDragControl>& it);

private:
    void OnDrag(Vec2 delta);
};

}  // namespace game
