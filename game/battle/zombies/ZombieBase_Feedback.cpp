/*
 * Shows and sounds the feedback of a hit: popups at the crosshair, the headshot sound, damage
 * numbers, the bursting of head gear and the bolts that stick in the body. The delayed kinds are
 * routines that share WaitForImpact and then ask IsBattleRunning, because the battle may have
 * ended during the wait. Fatal popups and damage numbers appear at once.
 */
#include "engine/scene/ListBelow.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/DamageRules.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/hub/IsBattleRunning.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr Vec3 FatalPopupOffset{-0.43f, -0.1f, 0};

Vec3 CrosshairPosition() { return Hud()->targetPanel->Center->Object().Position(); }

}  // namespace

// Popups and sounds

/// Until the frame's shots are all in, and the bullet of a sniper's replay has arrived.
Routine ZombieBase::WaitForImpact() {
    co_await EndOfFrame();
    // The instance is asked for again in each frame, so the wait also ends when the battle goes
    // away.
    while (Gameplay::instance() && Gameplay::instance()->playingLastShotSniperStep == ReplayStep::BulletFlies)
        co_await NextFrame();
}

void ZombieBase::AddShotEffectForSniper(ePopup popup) {
    if (Player().gun->gunID == GunInfos::Sniper_AWM) Run(ShotEffectDelay(popup));
}

// The crosshair is read after the wait, so the popup follows the aim; HeadshotEffectDelay is given
// a position from before it.
Routine ZombieBase::ShotEffectDelay(ePopup ep) {
    co_await WaitForImpact();
    if (IsBattleRunning()) ShotPopups()->CreateShotEffect(ep, CrosshairPosition(), 0);
}

void ZombieBase::ShowHeadHit(ePopup popup, int number) {
    // The position is taken now and passed by value, so it stays that of the shot even if the aim
    // moves before the bullet arrives.
    Run(HeadshotEffectDelay(popup, CrosshairPosition(), number));
    // The bonus doesn't wait for the impact, and it starts with the region REGION_UNLOCK_RAGE
    // itself.
    if (ZSystem::instance()->regionManager().curActiveRegion >= ZDefine::REGION_UNLOCK_RAGE)
        Hud()->GiveBonusRage(ZDefine::HEAD_KILL_RAGE_BONUS);
}

Routine ZombieBase::HeadshotEffectDelay(ePopup popup, Vec3 pos, int gold) {
    co_await WaitForImpact();
    if (IsBattleRunning()) ShotPopups()->CreateShotEffect(popup, pos, gold);
}

Routine ZombieBase::SoundHeadshotDelay() {
    co_await WaitForImpact();
    if (IsBattleRunning()) SoundManager::instance()->PlayHeadShotSound();
}

Routine ZombieBase::HeadShotEquipmentDelay() {
    co_await WaitForImpact();
    // The equipment is tested after the wait because BreakEventHead reads it without a test of its
    // own.
    if (IsBattleRunning() && zombieEquipment) BreakEventHead();
}

void ZombieBase::ShowFatalPopup() {
    ShotPopups()->CreateShotEffect(ePopup::Fatal, CrosshairPosition() + FatalPopupOffset, 0);
}

void ZombieBase::ShowDamageAtHead(int amount, bool isCrit) const {
    GuiManager::instance()->ShowDamage(amount, isCrit, HeadPosition());
}

// Without a head part the zombie's own position is used, so score labels and damage numbers still
// have a place.
Vec3 ZombieBase::HeadPosition() const { return (headPart ? headPart->Object() : Object()).Position(); }

// Crossbow bolts

void ZombieBase::CreateArrow(Ref<ZombiePartDetectOnHit> part, Ref<SceneObject> arrow, const BulletHit& hit) {
    part->CreateArrow(arrow, hit);
}

void ZombieBase::RemoveAllArrowOnPart(ZombiePart part) {
    // The limb works as a mask: a collider that shares any bit with it loses its bolts, so one
    // part can clear several colliders. Inactive colliders aren't listed and keep theirs.
    const ZombiePart limb = DamageRules::LimbOf(part);
    for (const Ref<ZombiePartDetectOnHit> collider : ListBelow<ZombiePartDetectOnHit>(Object(), Which::Active)) {
        if (collider && HasAny(collider->part, limb)) collider->RemoveAllArrow();
    }
}

void ZombieBase::RemoveAllArrow() {
    for (const Ref<ZombiePartDetectOnHit> collider : ListBelow<ZombiePartDetectOnHit>(Object(), Which::Active)) {
        if (collider) collider->RemoveAllArrow();
    }
}

}  // namespace game
