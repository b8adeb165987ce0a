#include <limits>

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/services/social/SocialCaptureManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr float SpreadDistance = 100;  ///< at which a spread's radius is measured
constexpr float SpreadFloorSeconds = 0.1f;
constexpr int PiercingModLimit = 100;
constexpr int NoPenetrationLimit = std::numeric_limits<int>::max();
constexpr float LightningLeap = 4;

/// A seeking gun casts as wide as it looks for targets. A round that flies straight, such as the drone's beside it, is
/// thin: as wide, it would touch the ground below its own muzzle.
float ThicknessOfRound(const UpgradeWeaponRecord& gun) {
    return gun.gunType == static_cast<int>(GunType::AutoAim) ? 0 : gun.radius_Cast();
}

Ref<ZombiePartDetectOnHit> PartOfHit(const BulletHit& hit) {
    return hit.hitObject ? hit.hitObject->Get<ZombiePartDetectOnHit>() : nullptr;
}

bool RollFreeze(float iceBulletPercent) {
    const float roll = static_cast<float>(Random::Shared().Between(1, 100)) / 100;
    return roll <= iceBulletPercent || ModManager::Instance().IsActiveMod(ModType::FreezeZombie, true);
}

}  // namespace

// ---- From the gun's shot to a line

float Gunfire::ReachOfShots(int gunId) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->IsChinaTownMap()) return ZDefine::LENGHT_RAYCAST_SNIPER;
    const bool reachesFar = hub->IsPlayLongRangeMap() && !GunInfos::HasShortReach(gunId);
    return reachesFar ? ZDefine::LENGHT_RAYCAST_ENDLESS : ZDefine::LENGHT_RAYCAST_NORMAL;
}

void Gunfire::FireDoneEvent() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    GunController& gun = Gun();
    const Ref<BattlePlayer> combatant = Player().battlePlayer;
    gunConfigCur = gun.gunConfig ? gun.gunConfig : ZSystem::GetDefaultGun();
    if (!gunConfigCur) return;

    const auto kind = static_cast<GunType>(combatant ? combatant->currentWeapon->rec.gunType : gunConfigCur->gunType);
    if (kind != GunType::ShockWave) OpenShotWindow();
    if (!IsAmong(gun.gunID, battle->listGunFireInBattle)) battle->listGunFireInBattle.push_back(gun.gunID);
    ++battle->numberOfShootedAmmo;

    const Vec3 aim = DrawAim();
    // From the eye itself: a start ahead of it would spare a zombie at arm's length.
    const Vec3 eye = Player().mainCamera->Object().Position();
    const Vec3 from = hub->missiontype == MissionType::AR ? eye - aim : eye;
    hub->zombilePool->ZombieHearShot();
    const Shot shot{
        .kind = kind, .from = from, .to = from + aim * lenghtTest, .freezeBySkin = RollFreeze(gun.iceBulletPercent)};

    ForgetLastShot();
    if (kind != GunType::AutoAim) gun.DescreaseAccuracy();
    if (ResolveShot(shot)) ++battle->numberOfShootedAmmoOnZombie;
    if (!combatant) gun.BulletBurstEffect(shot.to);
    battle->IsShoted = true;
}

/// The direction of the next shot. One that follows another within a moment strays nearly as far as that did.
Vec3 Gunfire::DrawAim() {
    const auto sinceShot = static_cast<float>(Clock::GameTime() - timeOfShot);
    const float minRandRadius = Lerp(randomRadius, 0, sinceShot / SpreadFloorSeconds);
    timeOfShot = Clock::GameTime();
    randomRadius = Random::Shared().Real(minRandRadius, Gun().curRadius);
    const float turn = Random::Shared().Real(0, 2 * Pi);
    const Vec3 way{randomRadius * std::sin(turn), randomRadius * std::cos(turn), SpreadDistance};
    return Player().Object().DirectionToWorld(Normalised(way));
}

/// Answers whether the shot has touched a target. A wave, bolt or flame is still to fly, and counts its hit itself.
bool Gunfire::ResolveShot(const Shot& shot) {
    switch (shot.kind) {
    case GunType::AutoAim: return FireDoneAutoAim(shot);
    case GunType::Lightning: return FireDoneLighting(shot);
    case GunType::MiniGrenades: return FireDoneMiniGrenades(shot);
    case GunType::ShotGun: return FireDoneShotgun(shot);
    case GunType::ShockWave: Gun().ShockWaveEffectMove(shot.to, shot.freezeBySkin); return false;
    case GunType::Crossbow: Gun().ArrowEffectMove(shot.to, shot.freezeBySkin); return false;
    case GunType::Flame: Gun().FlameEffectMove(shot.to, shot.freezeBySkin); return false;
    default: return FireDoneNormal(shot);
    }
}

void Gunfire::FireDoneEventByOther(Shot shot) {
    if (!gunConfigCur) return;
    if (shot.kind != GunType::ShotGun) shot.kind = GunType::Normal;
    ForgetLastShot();
    // It counts neither as a shot nor as a hit: those are the player's own.
    ResolveShot(shot);
    Gameplay::instance()->IsShoted = true;
}

void Gunfire::ForgetLastShot() {
    listZBOBHitted.clear();
    listPlayEff.clear();
}

Vec3 Gunfire::RandomPoint(const Vec3& from, const Vec3& to, float angle) {
    const float radius = Random::Shared().Real(0, glm::distance(from, to) * std::tan(glm::radians(angle)));
    const float turn = Random::Shared().Real(0, 2 * Pi);
    return to + radius * Vec3(std::cos(turn), std::sin(turn), std::cos(turn));
}

// ---- What the line hits

int Gunfire::PenetrationOfShot() const {
    if (Player().IsPow()) return NoPenetrationLimit;
    return Gun().activePiercing ? PiercingModLimit : gunConfigCur->penetrateLimit_();
}

/// Fills `bulletHits`, and answers whether it holds any.
bool Gunfire::TestShot(const Shot& shot, float broadRadius, int penetrateLimit, bool isArmorPiercing) {
    ZUtil::GetZombieColForGun(shot.from, shot.to, broadRadius, broadHits);
    ZUtil::GetZombiePartColForGun(shot.from, shot.to, broadHits, ThicknessOfRound(*gunConfigCur), penetrateLimit,
                                  isArmorPiercing, bulletHits, shot.shooter);
    return !bulletHits.empty();
}

bool Gunfire::FireDoneNormal(const Shot& shot) {
    Player().lastAct = LastAction::FireNormal;
    const UpgradeWeaponRecord& gun = *gunConfigCur;
    if (!TestShot(shot, ThicknessOfRound(gun), PenetrationOfShot(), gun.armorPiercing)) return false;

    const auto distanceToPlayer = [eye = Player().Object().Position()](const Vec3& point) {
        return glm::distance(point, eye);
    };
    killedByShot.clear();
    Vec3 killPoint;
    bool isHit = false;
    for (const BulletHit& hit : bulletHits) {
        const Ref<ZombiePartDetectOnHit> part = PartOfHit(hit);
        if (!part) {
            BulletFreeHit(shot, hit);
            continue;
        }
        isHit = true;
        if (!BulletHitZombie(shot, part, hit.hitPosition, &listZBOBHitted)) continue;
        if (killedByShot.empty() || distanceToPlayer(hit.hitPosition) < distanceToPlayer(killPoint))
            killPoint = hit.hitPosition;
        killedByShot.push_back(part->Zombie());
    }

    const auto kills = static_cast<int>(killedByShot.size());
    if (kills > 0 && Gameplay::instance()->ShouldActionLastShotSniper(kills, killedByShot, killPoint)) {
        Gun().SpawnSniperBullet(killPoint, killedByShot.back());
        SocialCaptureManager::CaptureTriggerZombieDead(0, 0, true);
    }
    return isHit;
}

/// Unlike a bullet, each pellet hurts every part that it touches.
bool Gunfire::FireDoneShotgun(const Shot& shot) {
    Player().lastAct = LastAction::FireShotGun;
    const UpgradeWeaponRecord& gun = *gunConfigCur;
    const int penetrateLimit = PenetrationOfShot();
    Shot pellet = shot;
    bool isHit = false;
    for (pellet.order = 0; pellet.order < gun.bulletCount; ++pellet.order) {
        listPlayEff.clear();
        pellet.to = RandomPoint(shot.from, shot.to, gun.angle);
        TestShot(pellet, 0, penetrateLimit, gun.armorPiercing);
        for (const BulletHit& hit : bulletHits) {
            if (const Ref<ZombiePartDetectOnHit> part = PartOfHit(hit)) {
                isHit = true;
                BulletHitZombie(pellet, part, hit.hitPosition, nullptr);
            } else {
                BulletFreeHit(pellet, hit);
            }
        }
    }
    return isHit;
}

bool Gunfire::FireDoneLighting(const Shot& shot) {
    Player().lastAct = LastAction::FireLighting;
    if (!TestShot(shot, gunConfigCur->radius_Cast(), 1, false)) return false;
    frameDrawBullet = Clock::FrameNumber() + 1;

    Vec3 last = Gun().obFire->Position();
    const Ref<ZombiePartDetectOnHit> first = PartOfHit(bulletHits.front());
    if (!first) {
        DrawLightning(last, bulletHits.front().hitPosition);
        return false;
    }

    const Ref<ZombiePoolManager> zombies = ZSystem::instance()->zombilePool;
    for (const Ref<ZombiePartDetectOnHit> link :
         zombies->GetListColliderLighting(first, gunConfigCur->bulletCount, LightningLeap)) {
        // Two bolts wind round each other.
        const Vec3 next = link->Object().Position();
        DrawLightning(last, next);
        DrawLightning(last, next);
        last = next;
        StrikeWithLightning(*link, shot.freezeBySkin);
    }
    return true;
}

/// Its blast counts too, for that is what hurts.
bool Gunfire::FireDoneMiniGrenades(const Shot& shot) {
    Player().lastAct = LastAction::FireMGL;
    if (!TestShot(shot, gunConfigCur->radius_Cast(), 1, false)) return false;

    const Vec3 point = bulletHits.front().hitPosition;
    DrawTrail(shot, point);
    const Ref<ZombiePartDetectOnHit> part = PartOfHit(bulletHits.front());
    BulletHitZombie(shot, part, point, &listZBOBHitted);
    return Player().UseMiniGrenades(point - Player().getPlayerDirection(), shot.freezeBySkin) || part;
}

bool Gunfire::FireDoneArrow(const Shot& shot, Ref<SceneObject> arrow) {
    Player().lastAct = LastAction::FireNormal;
    const UpgradeWeaponRecord& gun = *gunConfigCur;
    TestShot(shot, gun.radius_Cast(), Player().IsPow() ? NoPenetrationLimit : gun.penetrateLimit_(), gun.armorPiercing);

    bool isHit = false;
    for (const BulletHit& hit : bulletHits) {
        const Ref<ZombiePartDetectOnHit> part = PartOfHit(hit);
        if (!part) continue;
        isHit = true;
        BulletHitZombie(shot, part, hit.hitPosition, &listZBOBHitted);
        frameDrawBullet = Clock::FrameNumber() + 1;

        const Ref<ZombieBase> zombie = part->Zombie();
        if (!arrow || !zombie) continue;
        zombie->isExplore(part->part) ? zombie->RemoveAllArrowOnPart(part->part)
                                      : zombie->CreateArrow(part, arrow, hit);
    }
    return isHit;
}

}  // namespace game
