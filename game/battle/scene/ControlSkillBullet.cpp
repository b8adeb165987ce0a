#include "game/battle/scene/ControlSkillBullet.hpp"

#include <limits>

#include "engine/drawing/Camera.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/tween/Tween.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/GlobalLayersMask.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/SpAb.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr int FramesBetweenTests = 10;
constexpr float ReachOfTargetSearch = 1000;

TweenOptions Evenly(Handler<> step, Handler<> done) {
    TweenOptions options;
    options.easing = Easing::Linear;
    options.step = std::move(step);
    options.done = std::move(done);
    return options;
}

}  // namespace

void ControlSkillBullet::FireSpAb(Ref<SpAb> ability, Ref<PlayerController> player) {
    spAb = ability;
    playerController = player;
    fastTarget = FindTarget();

    const SceneObject& eye = player->mainCamera->Object();
    const std::optional<Hit> aimedAt =
        Physics::CastRay(eye.Position(), eye.Forward(), Physics::Far, GlobalLayersMask::GroundMask);
    const std::string& path =
        ConfigManager::instance()->configSkillSpAbEff()->GetSkillSpAbEff(ability->skilltype, StepSkill::Step2);
    if (aimedAt) bulletSkill = EffectPoolManager::instance()->SpawnEff(path, eye.Position(), eye.Rotation());
    if (!bulletSkill) {
        ability->status = SpAbStatus::Ready;
        return End();
    }

    lastPos = eye.Position();
    const Vec3 goal = fastTarget ? fastTarget->Object().Position() : aimedAt->point;
    const float travel = glm::distance(aimedAt->point, fastTarget ? goal : lastPos);
    Object().SetPosition(aimedAt->point);
    tweener2 = Tween::Position(
        Object(), goal, travel / player->speedSkill,
        Evenly(On(this, &ControlSkillBullet::OnUpdateParam1), On(this, &ControlSkillBullet::OnComplete1)));
}

/// The nearest shape within the player's cone that is farther away than the ability's range.
Ref<FastCollider> ControlSkillBullet::FindTarget() const {
    const PlayerController& player = *playerController;
    const Vec3 ahead = player.Object().Forward();
    const Vec3 start = player.mainCamera->Object().Position() + ahead;
    std::vector<Vec3> points;
    std::vector<Ref<FastCollider>> candidates;
    ZUtil::GetColForShotGun(start, start + ahead * ReachOfTargetSearch,
                            ZSystem::instance()->zombilePool->GetActiveFastColliders(), player.radius, points,
                            candidates, player.angle, std::numeric_limits<int>::max());

    Ref<FastCollider> nearest;
    float least = std::numeric_limits<float>::max();
    for (const Ref<FastCollider> shape : candidates) {
        const float distance = glm::distance(shape->Object().Position(), player.Object().Position());
        if (distance <= player.rangeSkill || distance >= least) continue;
        nearest = shape;
        least = distance;
    }
    return nearest;
}

// ---- The flight

void ControlSkillBullet::OnUpdateParam1() {
    if (++fame < FramesBetweenTests) return;
    fame = 0;
    if (StrikesOnTheWay() || !tweener2) return;
    const SceneObject& measuredTo = fastTarget ? fastTarget->Object() : *bulletSkill;
    Steer(glm::distance(Object().Position(), measuredTo.Position()), {});
}

/// The guide has arrived. The bullet lags behind it, and after a short way has not even left the player.
void ControlSkillBullet::OnComplete1() {
    tweener2 = nullptr;
    if (StrikesOnTheWay()) return;
    Steer(glm::distance(Object().Position(), lastPos), On(this, &ControlSkillBullet::StrikeWhereItIs));
}

/// Sends the bullet to the guide, in the time that this distance takes.
void ControlSkillBullet::Steer(float distance, Handler<> arrived) {
    Handler<> step;
    if (!tweener2) step = On(this, &ControlSkillBullet::OnUpdateParam1);
    tweener3 = Tween::Position(bulletSkill, Object().Position(), distance / playerController->speedSkill,
                               Evenly(std::move(step), std::move(arrived)));
}

/// Tests the way since the last test, and answers whether the flight is over.
bool ControlSkillBullet::StrikesOnTheWay() {
    if (bulletSkill && spAb && playerController) {
        const Vec3 from = std::exchange(lastPos, bulletSkill->Position());
        if (!playerController->UseSpAbCallBack(*spAb, from, lastPos)) return false;
        SoundManager::instance()->SkillHit(spAb->skilltype);
    }
    End();
    return true;
}

void ControlSkillBullet::StrikeWhereItIs() {
    if (StrikesOnTheWay()) return;
    spAb->OnFirstHit(nullptr, lastPos);
    End();
}

void ControlSkillBullet::End() { Object().DestroyNow(); }

void ControlSkillBullet::OnDestroy() {
    Tween::Kill(tweener2);
    Tween::Kill(tweener3);
    if (EffectPoolManager::IsInstanceValid()) EffectPoolManager::instance()->DeSpawnEff(bulletSkill);
}

}  // namespace game
