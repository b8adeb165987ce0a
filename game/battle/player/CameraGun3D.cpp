#include "game/battle/player/CameraGun3D.hpp"

#include "engine/drawing/Camera.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

void CameraGun3D::OnStart() {
    std::vector<Ref<Camera>>& cameras = ZSystem::instance()->listCamera3D;
    if (!IsAmong(Get<Camera>(), cameras)) cameras.push_back(Get<Camera>());
}

}  // namespace game
