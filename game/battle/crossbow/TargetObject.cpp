/*
 * Moves a crossbow target through its life and pays for the hits on it. SetUp places it switched
 * off, Active brings it up, and from then on OnFrame runs the step that belongs to status until
 * Finish switches it off. Behit comes in from outside: it either pays by the ring or takes hp, and
 * the last hit turns the target into a wreck. The field duration serves twice, first as patrol
 * time and then as the life of the wreck. Counts of destroyed targets live in Gameplay, so all
 * targets share them.
 */
#include "game/battle/crossbow/TargetObject.hpp"

#include <algorithm>
#include <string_view>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/physics/Body.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/crossbow/Arrow.hpp"
#include "game/battle/cutscene/CutSceneManager.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigCrossbowMission.hpp"
#include "game/config/battle/ConfigCrossbowObject.hpp"
#include "game/config/events/CrossbowBullseyeRewardInfo.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

// At TiltSpeed the way between flat and an upright pitch of 0 takes 90 / 180, or half a second.
constexpr float FlatPitch = -90;
constexpr float TiltSpeed = 180;  ///< degrees a second
constexpr float NearPatrolEnd = 0.1f;
constexpr float SecondsOfWarning = 2;
constexpr float fixedwarningtime = 0.3f;  ///< seconds between blinks
constexpr float SecondsAsWreck = 5;
constexpr Vec3 KnockFromPlayer{0, -10, 0};  ///< the blow comes from below, so that the target flies up
constexpr float KnockForce = 250;           ///< for each unit of distance from there

struct RingReward {
    std::string_view text;
    eTypeGiftReward kind;
};

// The texts are compared whole and by case with the config's Type, so their spelling has to match
// the data.
constexpr RingReward RingRewards[] = {
    {"MONEY", eTypeGiftReward::GameMoney},     {"GOLD", eTypeGiftReward::PayMoney},
    {"GRENADE", eTypeGiftReward::Grenades},    {"AIDKID", eTypeGiftReward::AidKit},
    {"PIECE", eTypeGiftReward::CrossbowPiece}, {"ARROW", eTypeGiftReward::CrossbowArrow},
};

/// None for a text that names no reward.
std::optional<ConfigGiftRewardRecord> GiftOfRing(const CrossbowBullseyeRewardInfoRecordLite& item) {
    for (const RingReward& reward : RingRewards) {
        if (reward.text != item.Type) continue;
        ConfigGiftRewardRecord gift;
        gift.Type = static_cast<std::uint8_t>(reward.kind);
        // Clamped before the narrowing: 70000 becomes 65535 instead of wrapping round to 4464, and
        // a negative amount becomes 0.
        gift.value = static_cast<std::uint16_t>(std::clamp(item.Amount, 0, int{UINT16_MAX}));
        gift.ParseData();
        return gift;
    }
    // DropReward skips such an item and still pays the others of the ring.
    Log::Once("A ring of the bull's-eye has the unknown reward \"{}\"", item.Type);
    return std::nullopt;
}

// Drawn anew for each item, so that several rewards of one hit do not share one spot.
Vec3 DrawOffsetOfReward() {
    Vec3 offset;
    for (int axis = 0; axis < Vec3::length(); ++axis) offset[axis] = Random::Shared().Real(-1.5f, -0.5f);
    return offset;
}

}  // namespace

void TargetObject::Describe(ClassList<TargetObject>& it) {
    FIELDS(goObject, appeartype, destroytype, hitEffect, hitEffect_Particle, marks, miniCamera);
}

void TargetObject::AddToDestroyList(int objectId) { ++Gameplay::instance()->destroyobject[objectId]; }

int TargetObject::GetNumofObjectDestroyed(int objectId) {
    const int* count = Gameplay::instance()->destroyobject.Find(objectId);
    return count ? *count : 0;
}

// ---- Coming and going

void TargetObject::SetUp(Row<ConfigCrossbowMissionRecord> row) {
    id = row->ObjectId;
    score = ConfigManager::instance()->configCrossbowObject()->GetRecordsById(id)->Score;
    pos = {row->PosX, row->PosY, row->PosZ};
    target = {row->TargetX, row->TargetY, row->TargetZ};
    rot = {row->RotX, row->RotY, row->RotZ};
    startfrom = row->StartFrom;
    duration = row->Duration;
    speed = row->Speed;
    hp = row->HP;
    // Each set-up allows one bolt to be given back; GiveBoltBack uses it up.
    freeLife = 1;
    status = ObjectState::InActive;

    Object().SetOn(false);
    Object().SetPosition(pos);
    Object().SetLocalScale(row->Scale);
    SetPitch(rot.x);
    // What a target without a camera needs has to stand above this return.
    if (!miniCamera) return;
    miniCamera->Object().SetOn(row->MiniCamera);
    miniCamera->Object().SetLocalPosition({row->CPosX, row->CPosY, row->CPosZ});
    miniCamera->Object().SetLocalEuler({row->CRotX, row->CRotY, row->CRotZ});
}

void TargetObject::Active() {
    Object().SetOn(true);
    if (appeartype == AppearType::None) return StartPatrol();
    status = ObjectState::Appear;
    // It starts flat, so that UpdateAppear has a way to raise it.
    SetPitch(FlatPitch);
}

// One that is showing leaves through UpdateHide on a later frame; in any other state, a wreck
// included, it is gone at once. Unlike the end of a patrol, this does not ask for the next target.
void TargetObject::ForceHide() {
    if (status != ObjectState::Appear && status != ObjectState::Active) return Finish();
    status = ObjectState::Hide;
}

void TargetObject::OnFrame() {
    // Returning here also stops the countdown of duration, so a cut-scene costs the target no
    // time.
    if (!ZSystem::instance()->isGameStarted || *CutSceneManager::isPlayingCutScene) return;
    switch (status) {
    case ObjectState::Appear: return UpdateAppear();
    case ObjectState::Active: return UpdateActive();
    case ObjectState::Hit: return UpdateDestroy();
    case ObjectState::Hide: return UpdateHide();
    default: return;
    }
}

void TargetObject::UpdateAppear() {
    SetPitch(Towards(pitch, rot.x, TiltSpeed * Clock::FrameTime()));
    // The exact comparison relies on Towards stopping at its goal and not stepping past it.
    if (pitch == rot.x) StartPatrol();
}

// Patrol time starts to run here, since UpdateAppear leaves duration alone. The first leg leads
// away from pos, where SetUp put the target.
void TargetObject::StartPatrol() {
    status = ObjectState::Active;
    movetotarget = true;
}

/// One whose time is over leaves only at an end of its patrol.
void TargetObject::UpdateActive() {
    duration -= Clock::FrameTime();
    if (appeartype == AppearType::None && duration <= SecondsOfWarning) BlinkBeforeLeaving();

    const Vec3 end = movetotarget ? target : pos;
    Object().SetPosition(Towards(Object().Position(), end, speed * Clock::FrameTime()));
    // A target whose two ends coincide passes this on every frame, so it leaves as soon as its
    // time is over.
    if (glm::distance(Object().Position(), end) >= NearPatrolEnd) return;
    movetotarget = !movetotarget;
    // With ends 10 apart, a speed of 2 and a duration of 12, time runs out on the third leg and
    // the target leaves after about 15 seconds.
    if (duration > 0) return;

    status = ObjectState::Hide;
    // The last blink may have left it switched off, and it has to be seen while it tilts away.
    goObject->SetOn(true);
    Gameplay::instance()->CheckSpawnNextObject();
}

void TargetObject::BlinkBeforeLeaving() {
    // The stored time starts at 0, so the first blink comes without a wait; after that they are at
    // least 0.3 seconds apart.
    if (Clock::GameTime() <= nexttimecheckshowhide) return;
    nexttimecheckshowhide = Clock::GameTime() + fixedwarningtime;
    goObject->SetOn(!goObject->IsOn());
}

void TargetObject::UpdateHide() {
    if (appeartype == AppearType::None) return Finish();
    SetPitch(Towards(pitch, FlatPitch, TiltSpeed * Clock::FrameTime()));
    if (pitch == FlatPitch) Finish();
}

void TargetObject::UpdateDestroy() {
    duration -= Clock::FrameTime();
    if (duration <= 0) Finish();
}

// The callers compare pitch with a goal, so it is kept as a number of its own. Angles read back
// from a rotation may come in another form, such as 270 for -90.
void TargetObject::SetPitch(float degrees) {
    pitch = degrees;
    Object().SetEuler({pitch, rot.y, rot.z});
}

void TargetObject::Finish() {
    status = ObjectState::Done;
    Arrow::RemoveAllArrowInEnv(Object());
    Object().SetOn(false);
}

// ---- Hits

void TargetObject::Behit(const Vec3& hitpoint) {
    // This return comes before hp is touched, so hits neither destroy a bull's-eye nor add it to
    // the count.
    if (Object().name.starts_with("Target_Bullseye")) return DropReward(hitpoint);
    if (destroytype == DestroyState::Physic) PlayHitEffect(hitpoint);
    // With hp at 2 the second hit destroys it. Hits on the wreck find hp at 0 and cannot book the
    // score again; a target set up with hp 0 cannot be destroyed by hits.
    if (hp >= 1 && --hp == 0) BeDestroy(hitpoint);
}

void TargetObject::BeDestroy(const Vec3& hitpoint) {
    AddToDestroyList(id);
    if (score > 0) BookScore();
    status = ObjectState::Hit;
    duration = SecondsAsWreck;
    goObject->SetOn(true);  // it may have been hit between two blinks

    if (destroytype == DestroyState::Physic) KnockAway(hitpoint);
    // A destroytype of Rotate matches neither case: the target stays in place as a wreck until
    // UpdateDestroy ends it after 5 seconds.
    if (destroytype == DestroyState::None) {
        // Moved out to the parent, because Finish switches this object off and would take an
        // effect below it along.
        hitEffect->PutUnder(Object().Parent());
        PlayHitEffect(hitEffect->Position());
        Finish();
    }
    Gameplay::instance()->CheckSpawnNextObject();
}

void TargetObject::BookScore() const {
    const ConfigLuckyMissionGiftRecord reward{.number = score, .typeGift = eTypeLuckyGift::SpecialWeaponEventScore};
    Hud()->AddSpecialWeaponTrialScore(score);
    Gameplay::instance()->AddTotalReward(reward);
    Gameplay::instance()->AddItemDrop(reward);
    Gifts()->ShowTextCrossbowScore(Object().Position() + Axis::Up, score);
}

// The push grows with the distance from the origin. For a target level with the player and 20
// ahead, the offset is (0, 10, 20) and the push (0, 2500, 5000).
void TargetObject::KnockAway(const Vec3& hitpoint) const {
    const Vec3 origin = Player().Object().Position() + KnockFromPlayer;
    const Ref<Body> body = Get<Body>();
    // A kinematic body does not react to forces, so this has to come before the push.
    body->kinematic = false;
    body->PushAt((Object().Position() - origin) * KnockForce, hitpoint);
}

/// Switching it on anew also plays its sound.
void TargetObject::PlayHitEffect(const Vec3& point) const {
    hitEffect->SetOn(false);
    hitEffect->SetPosition(point);
    hitEffect->SetOn(true);
    hitEffect_Particle->Play();
}

// ---- The bull's-eye

void TargetObject::DropReward(const Vec3& hitpoint) {
    // Without marks RingAt would answer White for every point, so such a target pays nothing.
    if (marks.empty()) return;
    const ColorIndex ring = RingAt(hitpoint);
    hitEffect_Particle->colour = ColorValue[ring];
    PlayHitEffect(hitpoint);

    // The ring's number, 0 for Yellow to 4 for White, is the id in the config, so reordering
    // ColorIndex would change what each ring pays.
    for (const auto& item : ConfigManager::instance()->configCrossbowBullseyeRewardInfo()->GetItemsById(ring)) {
        const std::optional<ConfigGiftRewardRecord> gift = GiftOfRing(item);
        // GiveBoltBack changes the gun, so it is asked last and just for an arrow. When it
        // refuses, this item alone is dropped.
        if (!gift || (gift->typeGiftReward == eTypeGiftReward::CrossbowArrow && !GiveBoltBack())) continue;
        Gifts()->GetRewardFormGift(*gift, Object().Position() + DrawOffsetOfReward());
    }
}

// Measures in the target's own plane, leaving out z, so tilt and scale do not matter. The first
// mark farther out than the point wins, which needs marks sorted from the centre: with marks at
// 0.1, 0.2, 0.3 and 0.4, a hit at 0.25 is Blue. A hit beyond the last mark is White.
TargetObject::ColorIndex TargetObject::RingAt(const Vec3& point) const {
    const float fromCentre = glm::length(Vec2(Object().ToLocal(point)));
    for (std::size_t ring = Yellow; ring < marks.size() && ring < White; ++ring)
        if (fromCentre < glm::length(marks[ring]->LocalPosition())) return static_cast<ColorIndex>(ring);
    return White;
}

/// Answers whether it had one left to give. A trial's bolts are lent, and never reach the profile.
bool TargetObject::GiveBoltBack() {
    if (freeLife < 1) return false;
    --freeLife;
    GunController& gun = *Player().gun;
    gun.SetCurBullet(0);
    // Set to 1 and not raised by 1, so lent bolts do not pile up.
    gun.lentStock = 1;
    return true;
}

}  // namespace game
