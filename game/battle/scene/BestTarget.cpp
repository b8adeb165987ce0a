#include "game/battle/scene/BestTarget.hpp"

#include <limits>

#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/WeakPointMark.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

// By how many metres a target counts as nearer than it is.
constexpr float UrgencyOfMark = 6, UrgencyOfServant = 2, UrgencyOfLast = 2;

}  // namespace

std::optional<Vec3> BestTarget(const std::optional<Vec3>& last) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || !Gameplay::instance() || !hub->player) return std::nullopt;
    const Ref<SceneObject> eye = hub->player->Object();

    std::optional<Vec3> best;
    float least = std::numeric_limits<float>::max();
    const auto consider = [&](const Vec3& point, float urgency) {
        if (last && glm::distance(point, *last) < MetresOfOneFrame) urgency += UrgencyOfLast;
        const float distance = glm::distance(eye->Position(), point) - urgency;
        if (distance >= least) return;
        least = distance;
        best = point;
    };
    WeakPointMark::All().Walk("aiming",
                              [&](const WeakPointMark& mark) { consider(mark.Object().Position(), UrgencyOfMark); });
    for (const Ref<ZombieBase> zombie : hub->zombilePool->zombiesSpawned) {
        if (!zombie->IsActing() || zombie->isDead() || zombie->isImmune() || zombie->isBehindWall(eye)) continue;
        consider(zombie->headCollider->colliderNodes.at(0).GetWorldCenter(),
                 zombie == hub->boss ? 0 : UrgencyOfServant);
    }
    return best;
}

}  // namespace game
