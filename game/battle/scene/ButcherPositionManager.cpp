#include "game/battle/scene/ButcherPositionManager.hpp"

#include "engine/core/ClassList.hpp"

namespace game {
namespace {

constexpr float ReachOfGunPoint = 1;

}  // namespace

void ButcherPositionManager::Describe(ClassList<ButcherPositionManager>& it) {
    FIELDS(AppearPos, MovingCheckPoint, GunAttackPos, Target);
}

void ButcherPositionManager::OnCreate() {
    ManualSingletonMono::OnCreate();
    if (instance() != this) Object().Destroy();
}

bool ButcherPositionManager::IsAtPos(const Vec3& position, std::size_t index) const {
    return glm::distance(position, GunAttackPos.at(index)->Position()) < ReachOfGunPoint;
}

}  // namespace game
