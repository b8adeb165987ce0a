#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Rada.hpp"
#include "game/battle/hud/RadaObjectController.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigDamageLimitByGear.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponAnim.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/fight/PVPKillerLog.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int GrenadeInKillLog = -1;

/// Bullets differ by up to a tenth, and gear has a least and a most of what one can do.
int DamageOfBullet(int gunDamage, Row<DamageLimitByGearRecord> limit) {
    const int chance = Random::Shared().Below(-10, 10);
    const int damage = gunDamage + gunDamage * chance / 100;
    return limit ? std::min(std::max(damage, limit->MinDamage), limit->MaxDamage) : damage;
}

}  // namespace

bool BattlePlayer::InProtect() const { return timeEndProtected > Clock::GameTime(); }

// ---- Its shots

void BattlePlayer::Fire() {
    constexpr float AimAhead = 100;
    // The clip may end its pass a moment after the trigger was let go.
    if (!IsIn(STATE_SHOOT) || currentWeapon->bullets < 1 || !Gameplay::GoesOn()) return;
    if (!controller && !shootTarget) return;

    const UpgradeWeaponRecord& gun = currentWeapon->rec;
    if (!IsGunReady()) return;
    timeOfShot = Clock::GameTime();
    const Ref<Gunfire> gunfire = Gunfire::instance();
    gunfire->gunConfigCur = currentWeapon->rec;
    PlayShot(*ConfigManager::instance()->configItem()->GetConfigByID(gun.idItem));
    curPVPScoreInShot = 0;

    const Ref<SceneObject> from = controller ? Ref<SceneObject>(controller->mainCamera->Object()) : gunDirection;
    const Vec3 to = controller
                        ? from->Position() + from->Forward() * AimAhead
                        : shootTarget->targetCollider->Object().Position() + Random::Shared().InSphere(focusPoint);
    gunfire->FireDoneEventByOther({.kind = static_cast<GunType>(gun.gunType),
                                   .from = from->Position(),
                                   .to = to,
                                   .shooter = Object(),
                                   .damage = gun.damage});

    flash->Emit(1);
    --currentWeapon->bullets;
    CheckPVPScoreAfterShot();
}

/// A trigger that is let go and pulled again begins the clip anew, which must not make the gun fire faster.
bool BattlePlayer::IsGunReady() const {
    constexpr double ShareForFrames = 0.8;  // shots come in whole frames
    return Clock::GameTime() - timeOfShot >= ShareForFrames * currentWeapon->rec.fireRate / 1000;
}

void BattlePlayer::PlayShot(const ItemConfig& gun) const {
    constexpr float Earshot = 200, QuieterThanOwn = 1.5f;
    float volume = 1;
    if (!controller) {
        const Vec3 ear = Player().Object().Position();
        volume = (1 - glm::distance(Object().Position(), ear) / Earshot) / QuieterThanOwn;
    }
    const Row<GunConfigRecord> sounds =
        ConfigManager::instance()->configWeaponAnim()->GetConfigByAnimName(gun.animName);
    if (sounds && volume > 0) SoundManager::instance()->GunShoot(sounds->soundShoot, volume);
}

// ---- Hits

void BattlePlayer::OnBehit(Ref<FastCollider> part) {
    const BulletHit hit = part->hitObjects.at(0);
    const Ref<BattlePlayer> shooter = hit.source ? hit.source->Get<BattlePlayer>() : Player().battlePlayer;
    if (!shooter || shooter == this || IsHarmless(&hit.hitPosition)) return;

    ZombieEffect::instance()->PlayBeHitEffect(hit.hitPosition);
    const int damage = DamageOfBullet(shooter->currentWeapon->rec.damage, damageLimited);
    Lose(damage);
    GuiManager::instance()->ShowDamage(damage, false, targetCollider->Object().Position(), true);
    controller ? MarkOnRadar(*shooter) : void(gotShootFromBehind = IsIn(STATE_HIDE));

    const Ref<PlayerPart> zone = part->Get<PlayerPart>();
    const PlayerPartEnum kind = zone ? zone->part : PlayerPartEnum::Body;
    if (kind == PlayerPartEnum::Head)
        shooter->AddScoreInShot(PVP_SCORE_HEAD_SHOT, ePopup::HeadShotPVP, hit.hitPosition);
    else
        shooter->AddScoreInShot(PVP_SCORE_BODY_SHOT, ePopup::ShotPVP, hit.hitPosition);
    CheckDead(*shooter, kind, hit.hitPosition, false);
}

void BattlePlayer::TakeDamage(Ref<BattlePlayer> shooter, int damage) {
    if (IsHarmless(nullptr)) return;
    Lose(damage);
    const Vec3 chest = targetCollider->Object().Position();
    shooter->AddScoreInShot(PVP_SCORE_BODY_SHOT, ePopup::ShotPVP, chest);
    CheckDead(*shooter, PlayerPartEnum::Body, chest, true);
}

/// Whether a hit does nothing now. A protected fighter is heard, and sparks at the point of a bullet.
bool BattlePlayer::IsHarmless(const Vec3* point) {
    if (IsIn(STATE_DEAD) || IsIn(STATE_APPEAR) || !Gameplay::GoesOn()) return true;
    if (!InProtect()) return false;
    if (point) ControlEffectObject::HitProtectedZombie(Object(), *point);
    SoundManager::instance()->PlayAudio2D(EffectID::TrollProtected);
    return true;
}

void BattlePlayer::Lose(int damage) {
    Hp = std::max(0, Hp - damage);
    if (controller)
        controller->isChangeHP = true;
    else
        EffectPoolManager::instance()->ShowHPBarZB(view, static_cast<float>(Hp) / static_cast<float>(MaxHP),
                                                   ShowHPType::Victim);
}

/// An arrow shows the local player for a second where the hit came from.
void BattlePlayer::MarkOnRadar(BattlePlayer& shooter) {
    constexpr float ShownSeconds = 1;
    if (shooter.radar && shooter.radar->timeDespawn > 0 && shooter.radar->PointsTo(shooter.Object()))
        shooter.radar->timeDespawn = ShownSeconds;
    else
        shooter.radar = Radar()->CreateRadaEffect(shooter.Object(), ShownSeconds);
}

void BattlePlayer::CheckDead(BattlePlayer& shooter, PlayerPartEnum part, const Vec3& point, bool isGrenade) {
    if (Hp > 0) return;
    Log::Info("{} kill {}", shooter.Object().name, Object().name);
    ++shooter.killCount;
    lastKiller = shooter.Object();
    if (part == PlayerPartEnum::Head)
        shooter.AddScoreInShot(PVP_SCORE_HEAD_KILL, ePopup::HeadKillPVP, point);
    else
        shooter.AddScoreInShot(PVP_SCORE_KILL, ePopup::KillPVP, point);
    if (const Ref<PVPKillerLog> log = GuiManager::instance()->pvpKillerLog())
        log->ShowPVPKiller(shooter, *this, isGrenade ? GrenadeInKillLog : shooter.currentWeapon->rec.idItem);
    sm->SwitchState(STATE_DEAD);
}

// ---- The score

void BattlePlayer::AddScoreInShot(int score, ePopup kind, const Vec3& point) {
    if (score <= curPVPScoreInShot) return;
    curPVPScoreInShot = score;
    curPopup = kind;
    curPopupPos = point;
}

void BattlePlayer::CheckPVPScoreAfterShot() {
    if (!isTallyDue) Run(Tally());
}

/// By the frame's end all hits of the shot are in.
Routine BattlePlayer::Tally() {
    isTallyDue = true;
    co_await EndOfFrame{};
    isTallyDue = false;
    if (curPVPScoreInShot < 1) co_return;
    Score += curPVPScoreInShot;
    if (controller) ShotPopups()->CreateShotEffect(curPopup, curPopupPos, curPVPScoreInShot);
    curPVPScoreInShot = 0;
}

}  // namespace game
