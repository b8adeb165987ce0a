#include "game/map/points/MapDrag.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Touches.hpp"
#include "game/map/hub/ControlMap2D.hpp"

namespace game {

void MapDrag::Describe(ClassList<MapDrag>& it) { METHODS(OnPress, OnDrag); }

void MapDrag::OnPress(bool /*isDown*/) {
    temp_vport_pos = Vec2(ControlMap2D::instance()->viewPortCamera->LocalPosition());
    temp_mouse_pos = Touches::Place();
}

void MapDrag::OnDrag(Vec2 /*movement*/) {
    if (Input::Fingers().size() != 1 || ControlMap2D::IsHeldByTutorial()) return;
    ControlMap2D::instance()->MoveMapTo(temp_vport_pos + Touches::Place() - temp_mouse_pos);
}

}  // namespace game
