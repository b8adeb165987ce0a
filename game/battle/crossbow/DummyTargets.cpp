#include "game/battle/crossbow/DummyTargets.hpp"

#include "engine/core/ClassList.hpp"
#include "game/framework/SinCosTable.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

float SquaredDistanceBetween(const SceneObject& one, const SceneObject& other) {
    const Vec3 way = other.Position() - one.Position();
    return glm::dot(way, way);
}

}  // namespace

void BossArea::Describe(ClassList<BossArea>& it) { FIELDS(radius, target); }

Ref<SceneObject> BossArea::getTarget() {
    const float angle = ZSystem::instance()->random.Unit() * 2 * Pi;
    target->SetPosition(Object().Position() + radius * Vec3(SinCosTable::Cos(angle), 0, SinCosTable::Sin(angle)));
    return target;
}

void DummyTarget::Describe(ClassList<DummyTarget>& it) { FIELDS(radius); }

float DummyTarget::GetValueDistanceToPlayer(const SceneObject& player) const {
    return SquaredDistanceBetween(Object(), player);
}

float DummyTarget::RandomDistance() const { return ZSystem::instance()->random.Unit() * radius; }

void DummyTargetManager::Describe(ClassList<DummyTargetManager>& it) {
    FIELDS(listDummyPath1, listDummyPath2, bossArea);
}

std::vector<Ref<DummyTarget>> DummyTargetManager::getListTarget(const SceneObject& currTransform,
                                                                const SceneObject& playerTarget) {
    currPath = currPath == 1 ? 2 : 1;
    const float present = SquaredDistanceBetween(currTransform, playerTarget);
    std::vector<Ref<DummyTarget>> nearer;
    for (const Ref<DummyTarget> dummy : currPath == 1 ? listDummyPath1 : listDummyPath2)
        if (dummy->GetValueDistanceToPlayer(playerTarget) < present) nearer.push_back(dummy);
    return nearer;
}

}  // namespace game
