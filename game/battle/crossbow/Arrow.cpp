#include "game/battle/crossbow/Arrow.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/ListBelow.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/crossbow/ArrowInEnv.hpp"
#include "game/battle/crossbow/TargetObject.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/player/DirectionLine.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

/// Volumes would hide the targets behind them.
constexpr LayerMask MetInTrials = ~Layer::Mask(Layer::TriggerVolumes, Layer::Obstacles);

constexpr float TrailWidthPerSize = 0.2f;
constexpr float ReachBeyondBolt = 2;  ///< a zombie's parts are tested so much further, in multiples of the way so far
constexpr float MostAskew = 0.05f;    ///< of each part of a stuck bolt's rotation

Row<UpgradeWeaponRecord> FirstSlotsGun() {
    return ZSystem::instance()->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1);
}

Quat Askew(Quat rotation) {
    for (int part = 0; part < Quat::length(); ++part) rotation[part] += Random::Shared().Real(-MostAskew, MostAskew);
    return Normalised(rotation);
}

bool TakesStuckBolts(const SceneObject& object) {
    const Ref<ControlEffectObject> surface = object.Get<ControlEffectObject>();
    return surface && surface->effectType != EffectType::None && !object.Get<ControlDynamicObject>();
}

}  // namespace

void Arrow::Describe(ClassList<Arrow>& it) { FIELDS(trail); }

bool Arrow::IsArrowEventMission() {
    const MissionType kind = ZSystem::instance()->missiontype;
    return kind == MissionType::CrossbowEventTrialTarget || kind == MissionType::CrossbowEventTrialBullseye;
}

// ---- The flight

void Arrow::Init(const Vec3& des, int rolled, bool isCritical, bool freezes) {
    Launch(des, rolled, isCritical, freezes);
    const PlayerController& player = Player();
    const DirectionLine& aimLine = *player.gun->directionLineForCrossbow->Get<DirectionLine>();
    fromPoint = aimLine.Object().Position();
    pos.clear();
    for (const Vec3& point : aimLine.points) pos.push_back(aimLine.lines->Object().ToWorld(point));
    c = 0;
    currentTime = lifeTime;
    isStopped = false;

    const Row<UpgradeWeaponRecord> gun = FirstSlotsGun();
    Object().SetPosition(fromPoint);
    Object().SetRotation(player.Object().Rotation());
    Object().SetLocalScale(pos.empty() ? 0 : gun->arrowSize);
    trail->startWidth = gun->arrowTrailSize * TrailWidthPerSize;
    trail->Clear();
}

void Arrow::OnFrame() {
    if (Clock::FrameTime() <= 0) return;  // a step is a frame, but none of a pause

    if (HasWayLeft()) Advance();
    if (isStopped || currentTime <= 0 || !HasWayLeft()) return Expire();
    currentTime -= Clock::FrameTime();
}

void Arrow::Advance() {
    const Vec3 start = Object().Position();
    const Vec3 step = pos[c + 1] - pos[c];
    ++c;
    Object().SetPosition(start + step);
    Object().SetRotation(Facing(step));
    if (!IsArrowEventMission()) return Sweep(start, step);

    // A trial is scored by the very point that is hit, so there the bolt has no width.
    const Vec3 way = pos[c] - pos.front();
    const std::optional<Hit> hit = Physics::CastRay(pos.front(), way, glm::length(way), MetInTrials);
    if (hit) Meet(*hit, hit->point);
}

// ---- Hits

void Arrow::Meet(const Hit& hit, const Vec3& place) {
    if (const Ref<ZombieBase> zombie = hit.collider->Get<ZombieBase>()) return HitZombie(*zombie, place);
    if (hit.collider->IsTrigger()) return;  // the air around a door, in which zombies begin to break it
    ResolveHit(hit, place);
    isStopped = true;
}

/// Every zombie that it wounds counts towards a multi-kill, dead or not.
void Arrow::HitZombie(ZombieBase& /*zombie*/, const Vec3& place) {
    const int limit = Gunfire::instance()->gunConfigCur->penetrateLimit_();
    if (kills >= limit) return;

    const Ref<SceneObject> sticking = kills == limit - 1 ? Ref<SceneObject>(Object()) : nullptr;
    const Vec3 beyond = place + ReachBeyondBolt * (place - fromPoint);
    const Shot shot{.kind = GunType::Crossbow, .from = fromPoint, .to = beyond, .freezeBySkin = freezeBySkin};
    if (!Gunfire::instance()->FireDoneArrow(shot, sticking)) return;
    CountAsHit();
    isStopped = ++kills == limit;
}

/// For all but zombies.
void Arrow::ResolveHit(const Hit& hit, const Vec3& place) {
    SceneObject& object = hit.collider->Object();
    if (const Ref<TargetObject> target = object.Get<TargetObject>()) {
        CountAsHit();
        target->Behit(hit.point);
        if (object.IsActive()) CreateArrowInEnv(Object(), hit.point, object, false, false);
    } else if (TakesStuckBolts(object)) {
        Gunfire::instance()->BulletFreeHit({.kind = GunType::Crossbow, .from = fromPoint, .to = hit.point});
        CreateArrowInEnv(Object(), hit.point, nullptr, true, false);
    } else {
        Projectile::Meet(hit, place);
    }
}

// ---- Stuck bolts

void Arrow::CreateArrowInEnv(const SceneObject& arrow, const Vec3& hitPoint, Ref<SceneObject> parent, bool showEffect,
                             bool isZombie) {
    const Quat rotation = isZombie ? arrow.Rotation() : Askew(arrow.Rotation());
    const Ref<SceneObject> stuck =
        EffectPoolManager::instance()->SpawnEff(GunController::strEffectArrowInEnv, hitPoint, rotation);
    if (!stuck) return;
    if (parent) stuck->PutUnder(parent);
    stuck->Get<ArrowInEnv>()->Init(showEffect, FirstSlotsGun()->arrowSize);
}

void Arrow::RemoveAllArrowInEnv(const SceneObject& root) {
    for (const Ref<ArrowInEnv> bolt : ListBelow<ArrowInEnv>(root, Which::Any))
        EffectPoolManager::instance()->pool->Return(bolt->Object());
}

}  // namespace game
