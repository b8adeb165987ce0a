#include "game/battle/hud/RadaObjectController.hpp"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/Rada.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float minDistance = 2.5f;
/// Zombies that have not come on wait beyond this.
constexpr float RadarRange = 500;
/// Where a target is looked for, as shares of its height. One who aims at its chest may have both ends off the screen.
constexpr std::array LookedAtHeights{0.f, 0.4f, 0.7f, 1.f};

bool IsInView(const Camera& camera, const Vec3& point) {
    const Vec3 seen = camera.ToViewport(point);
    return seen.z >= 0 && seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1;
}

}  // namespace

void RadaObjectController::Describe(ClassList<RadaObjectController>& it) { FIELDS(image, reach, reachInScope); }

Colour RadaObjectController::ColourAt(float distance) {
    const float nearness = minDistance / std::max(distance, minDistance);
    const float paleness = Clamp01(0.8f - nearness);
    return {1, paleness, paleness, Clamp01(nearness + 0.7f)};
}

float RadaObjectController::AngleTo(const Vec3& point) {
    return Vec2(point) == Vec2() ? 0 : glm::degrees(std::atan2(-point.x, point.y));
}

void RadaObjectController::Init(Ref<SceneObject> target, float t) {
    zombie = target;
    timeDespawn = t;
    image->SetAlpha(0);
    if (!target) return;
    zombieBase = target->Get<ZombieBase>();
    const Ref<Collider> box = target->Get<Collider>();
    height = box ? box->Size().y : 1;
    OnFrame();
}

void RadaObjectController::OnFrame() {
    const bool isTimed = timeDespawn > 0;
    if (isTimed) timeDespawn -= Clock::FrameTime();
    if ((isTimed && timeDespawn <= 0) || HasEnded()) return Object().InParents<Rada>()->Despawn(Object());
    Point();
}

// A zombie that walks off alive returns to its pool, and gets a new marker in its next life.
bool RadaObjectController::HasEnded() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<PlayerController> player = hub->player;
    if (!zombie || !zombie->IsActive() || !player || player->AlreadyDead() || hub->IsWin()) return true;
    return zombieBase && (zombieBase->isDead() || zombieBase->isDespawned());
}

void RadaObjectController::Point() {
    const PlayerController& player = Player();
    const Vec3 feet = zombie->Position();
    const float distance = glm::distance(player.Object().Position(), feet);
    const bool isSeen = std::ranges::any_of(
        LookedAtHeights, [&](float share) { return IsInView(*player.mainCamera, feet + Axis::Up * height * share); });
    if (isSeen || distance > RadarRange) return image->SetAlpha(0);

    image->SetColour(ColourAt(distance));
    image->Object().SetLocalPosition({0, Hud()->sniperZoom->IsOn() ? reachInScope : reach, 0});
    Object().SetLocalEuler({0, 0, AngleTo(player.Object().ToLocal(feet))});
}

}  // namespace game
