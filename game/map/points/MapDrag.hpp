#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Lets one finger that came down on its object move the world map, unless a tutorial runs.
class MapDrag : public Component {
public:
    static void Describe(ClassList<MapDrag>& it);

private:
    void OnPress(bool isDown);
    void OnDrag(Vec2 movement);

    // Where the map and the finger were at the press; units on the screen.
    Vec2 temp_vport_pos;
    Vec2 temp_mouse_pos;
};

}  // namespace game
