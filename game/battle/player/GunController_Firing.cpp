#include <algorithm>

#include "engine/animation/ClipPlayer.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/BattleBoosts.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunLoader.hpp"
#include "game/battle/player/GunRules.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/TweensBelow.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/shop/guns/BuyArrowUI.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float ReloadRetrySeconds = 0.1f;
constexpr float ArrowOfferDelay = 2;

bool IsBullseyeTrial() { return ZSystem::instance()->missiontype == MissionType::CrossbowEventTrialBullseye; }

/// The slots that hold a gun, in their order.
std::vector<int> FilledSlots(const OrderedMap<int, int>& equipped) {
    std::vector<int> slots;
    for (const auto& [slot, gunId] : equipped)
        if (gunId > 0) slots.push_back(slot);
    std::sort(slots.begin(), slots.end());
    return slots;
}

/// Each gun moves up a slot, and the first goes last.
void RotateGuns(OrderedMap<int, int>& equipped) {
    const std::vector<int> slots = FilledSlots(equipped);
    for (std::size_t next = 1; next < slots.size(); ++next) std::swap(equipped[slots[next - 1]], equipped[slots[next]]);
}

}  // namespace

// ---- Shots

int GunController::curBullet() const {
    const int* bullets = dicCurBullet.Find(gunID);
    return bullets ? *bullets : 0;
}

void GunController::SetCurBullet(int bullets) {
    dicCurBullet[gunID] = bullets;
    isChangeBulletNum = true;
}

bool GunController::GunCanFire() const { return curBullet() > 0 && AllowsFire(handStatus) && Gameplay::GoesOn(); }

void GunController::Fire(bool isFirstTime) {
    activePiercing = ModManager::Instance().IsActiveMod(ModType::PiercingThroughZombie, true);
    if (!GunCanFire()) return CheckAndReload();

    const bool isSpinningUp = isShoot3Steps && Kind() == GunType::MiniGun && handStatus != TwoHandStatus::ShootIdle;
    if (!isSpinningUp) Shoot();
    if (curBullet() < 1 && HasReserve()) return CheckAndReload();
    MoveHandsToFire(isFirstTime);
}

void GunController::Shoot() {
    PlaySoundShoot();
    if (isStartShooting && IsCameraBusy() && !CameraAnimationShake->IsPlaying())
        PlayCamAnimationLoop(GunAnimIdx::AnimCamShot);
    if (gunLoader) PlayFireEffect(gunLoader->FlashEffect);
    DescreaseBullet();
    fireEventStarted = true;
}

void GunController::MoveHandsToFire(bool isFirstTime) {
    if (!isFirstTime && !isShoot3Steps) return;
    const bool goesOn = isStartShooting && (!isFirstTime || Kind() == GunType::MiniGun);
    if (goesOn) return SetStatusAndPlayAni(TwoHandStatus::ShootIdle);
    StartShooting();
}

void GunController::StartShooting() {
    SetStatusAndPlayAni(TwoHandStatus::ShootStart);
    PlaySoundShootStart();
}

void GunController::StopShotting() {
    CheckAndReload();
    if (!isShoot3Steps || (handStatus != TwoHandStatus::ShootStart && handStatus != TwoHandStatus::ShootIdle)) return;
    isShootStartDone = isStartShooting = false;
    SetStatusAndPlayAni(TwoHandStatus::ShootEnd);
    PlaySoundShootEnd();
}

void GunController::SimulateFire() {
    Player().cameraAnim->PlayCamAnim(CameraAnim::PosCamAnim::shakeTest);
    if (gunLoader) PlayFireEffect(gunLoader->FlashEffect);
}

void GunController::DescreaseBullet() {
    if (curBullet() > 0) {
        SetCurBullet(curBullet() - 1);
        ZSystem::instance()->achievementManager->_Counter(AchievementType::ShotBullet);
        QuestManager::Counter(QuestType::ShotsFired);
        ++Gameplay::instance()->dicBulShtCo[gunID];
    }
    if (curBullet() > 0) return;
    if (IsBullseyeTrial()) {
        Run(ShowBuyMoreArrow(ArrowOfferDelay));
    } else if (IsBoostInUse(BoostItems::NeverReload)) {
        Refill();
    }
}

int GunController::GetDamage(bool& isCrit) {
    isCrit = IsCriticalRoll(ZSystem::instance()->random.Below(100), fatalPercent);
    return HitDamage(damage, isCrit);
}

bool GunController::IsForcedDead(ZombiePart part) const {
    if (!gunConfig) return false;
    const float chance = part == ZombiePart::Head ? gunConfig->instantKillOnHeadRate : gunConfig->instantKillOnBodyRate;
    return IsInstantKillRoll(Random::Shared().Between(1, 100), chance);
}

// ---- Reloading

bool GunController::HasReserve() const { return ZSystem::GetCurBulletGun(gunID) > 0; }

/// The hub's reload costs nothing and always fills the clip, with or without the boost for endless bullets.
void GunController::Refill() {
    // Elsewhere the reserve never runs out, but at the bull's-eye each bolt is won or bought.
    if (IsBullseyeTrial() && lentStock > 0) --*lentStock;
    SetCurBullet(ZSystem::ReloadAmmo(curBullet(), clipSize, gunID));
}

void GunController::CheckAndReload() {
    if (!Gameplay::GoesOn() || curBullet() > 0 || !HasReserve()) return;
    if (IsBoostInUse(BoostItems::NeverReload)) return Refill();
    if (handStatus != TwoHandStatus::Reloading) return DoReload();
    if (!autoReload) autoReload = Run(AutoReloadStart(ReloadRetrySeconds));
}

Routine GunController::AutoReloadStart(float delay) {
    do {
        co_await Seconds(delay);
        if (curBullet() > 0 || !HasReserve()) co_return;
    } while (handStatus == TwoHandStatus::Reloading);
    DoReload();
}

void GunController::DoReload() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!Gameplay::GoesOn() || (IsBullseyeTrial() && *BuyArrowUI::isShowing)) return;
    if (hub->isInPvpBattle()) return hub->player->battlePlayer->Reload();
    if (handStatus == TwoHandStatus::Reloading || curBullet() >= clipSize) return;
    // Hands that change guns or throw must finish that, also with the mod that reloads at once.
    if (AllowsReload(handStatus) && ModManager::Instance().IsActiveMod(ModType::InstantReload, true))
        return ReloadWithoutAnim();

    if (HasReserve()) {
        if (AllowsReload(handStatus)) StartReload();
    } else if (hub->gameCurState() != GameState::GAME_STATE_IGM && !hub->isSoftPauseGame) {
        SoundManager::instance()->GunEmptyReload();
    }
}

void GunController::StartReload() {
    if (isZoomIn) isZoomReload = true;
    isZoomShot = false;  // the zoom-out that follows a shot would break the reload off
    SetStatusAndPlayAni(isZoomIn ? TwoHandStatus::SniperZoomOut : TwoHandStatus::Reloading);
    PlayReloadSound();
    QuestManager::Counter(QuestType::Reload);
    const int kills = std::exchange(Gameplay::instance()->CountZBDeadAtOneReload, 0);
    ZSystem::instance()->achievementManager->CheckProperty(AchievementType::KillZBSeriesNoReload, kills);
}

void GunController::ReloadWithoutAnim() {
    Refill();
    StartShooting();
}

void GunController::OnReloadEnd() {
    Refill();
    Hud()->ShowTargetPanel(0);
}

void GunController::ReAddBullet() {
    if (lentStock) return;
    for (const auto& [gunId, bullets] : dicCurBullet) ZSystem::instance()->AddBulletGun(gunId, bullets);
}

Routine GunController::ShowBuyMoreArrow(float delay) {
    *BuyArrowUI::isShowing = true;
    co_await Seconds(delay);
    const int* owned = Profile().ammoInventory.Find(gunID);
    const bool isOutOfArrows = lentStock.value_or(owned ? *owned : 0) == 0;
    if (isOutOfArrows && Gameplay::GoesOn()) co_return GuiManager::instance()->Open(ScreenId::buyArrowUIController);
    *BuyArrowUI::isShowing = false;
    CheckAndReload();
}

// ---- Putting the gun away

void GunController::ChangeGun() {
    if (handStatus != TwoHandStatus::Idle && handStatus != TwoHandStatus::Reloading) return;
    if (FilledSlots(Profile().equipedItems).size() < 2) return;
    SetStatusAndPlayAni(TwoHandStatus::TakeGunDownChangeGun);
    ++inBattleChangeGunCounter;
    QuestManager::Counter(QuestType::ChangeGun);
}

void GunController::BringNextGun() {
    RotateGuns(Profile().equipedItems);
    Init(0, std::exchange(firstChangeGun, false));
    Gunfire::instance()->lenghtTest = Gunfire::ReachOfShots(gunID);
}

void GunController::ThrowGrenades(Ref<SceneObject> grenadeCountEffect) {
    const bool isFiring = isShooting() && !isZoomIn;  // the view has to leave a scope first
    if (!isFiring && handStatus != TwoHandStatus::Idle && handStatus != TwoHandStatus::Reloading) return;
    if (isFiring) StopShotting();
    if (handStatus == TwoHandStatus::Reloading) {
        // The reload's delayed end would make the hands idle in mid-throw, and a shot could then break the throw off.
        Stop(delayedStatus);
        OnReloadEnd();
    }
    SetStatusAndPlayAni(TwoHandStatus::TakeGunDownThrowGrenades);
    Player().Immortal();
    PlayTweensBelow(grenadeCountEffect);
    isThrowingGrenades = true;
}

}  // namespace game
