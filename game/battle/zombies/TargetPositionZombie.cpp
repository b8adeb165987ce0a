#include "game/battle/zombies/TargetPositionZombie.hpp"

#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

void TargetPositionZombie::Describe(ClassList<TargetPositionZombie>& it) { FIELDS(radius); }

void TargetPositionZombie::OnStart() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (!player) return;
    const Vec3 eye = player->Object().Position();
    MoveTo({eye.x, position.y, eye.z});
}

void TargetPositionZombie::OnFrame() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (player) MoveTo(player->Object().Position() - Axis::Up * PlayerHeight);
}

void TargetPositionZombie::MoveTo(const Vec3& feet) {
    position = feet;
    if (!ZSystem::instance()->IsChinaTownMap()) Object().SetPosition(feet);
}

}  // namespace game
