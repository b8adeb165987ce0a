#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/battle/scene/BestTarget.hpp"

namespace game {
namespace {

// Of a person of middling skill.
constexpr double SecondsToNotice = 0.4, SecondsOfAim = 0.35;
constexpr float RadiansASecond = 2.5f;

// At heads, people aim low. In metres for each metre of distance.
constexpr float Aside = 0.05f, Below = 0.07f, Above = 0.02f;

/// What it does when the screen reddens: the abilities first, and the aid kit when that was not enough.
void AnswerLowHealth() {
    if (!Gameplay::instance()->isPlayerLowHP) return;
    const PlayerController& player = Player();
    if (!player.IsFireSpAbReady() && player.aidKitCount() > 0) return Hud()->BtnAidKitOnClick();
    Hud()->UseNovaSpAb();
    Hud()->UseFireSpAb();
    Hud()->UseLightningSpAb();
}

/// 1, or less through a scope, where the hand is steadier by as much.
float ShareOfView(const PlayerController& player) { return player.mainCamera->fieldOfView / player.gun->fieldOfView; }

}  // namespace

void AutoPlay::FightClumsily() {
    AnswerLowHealth();
    PlayerController& player = Player();
    const std::optional<Vec3> last = std::exchange(aim, BestTarget(aim));
    if (!aim) {
        ReleaseTrigger();
        if (player.gun->curBullet() < player.gun->clipSize) Hud()->ReloadBtnOnClick();
        return;
    }
    if (player.gun->IsSniperGun() && !player.gun->isZoomIn) return Hud()->BtnZoom();
    const double now = Clock::GameTime();
    if (!last || glm::distance(*aim, *last) > MetresOfOneFrame) {
        ReleaseTrigger();
        isAwareFrom = now + SecondsToNotice * clumsiness;
    }
    if (now < isAwareFrom) return;
    if (now >= aimsAnewAt) AimAnew();

    const SceneObject& eye = player.Object();
    const Vec3 beside = eye.Rotation() * Axis::Right * mistake.x + Axis::Up * mistake.y;
    const float view = ShareOfView(player);
    const float reach = glm::distance(eye.Position(), *aim) * view;
    if (!AimAt(*aim + beside * reach, RadiansASecond / clumsiness, DegreesOfGoodAim * view)) return;
    Hud()->SimulateFireButtonFressed(true);
    isShot = true;
}

void AutoPlay::AimAnew() {
    ReleaseTrigger();
    Random& chance = Random::Shared();
    mistake = clumsiness * Vec2{chance.Real(-Aside, Aside), chance.Real(-Below, Above)};
    aimsAnewAt = Clock::GameTime() + SecondsOfAim * clumsiness;
}

}  // namespace game
