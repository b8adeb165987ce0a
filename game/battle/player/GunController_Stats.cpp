#include "engine/animation/ClipPlayer.hpp"
#include "game/battle/effects/PosEffOnGun.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/BattleBoosts.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/GunLoader.hpp"
#include "game/battle/player/GunRules.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/BuyArrowUI.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {
namespace {

constexpr int ArrowsLentForTrial = 1000;
constexpr float AimLineDelay = 0.5f;

}  // namespace

std::string_view GunController::PicNameToFolderName(std::string_view picName) { return GunInfos::SkinFolder(picName); }

GunType GunController::Kind() const { return gunConfig ? GunType{gunConfig->gunType} : GunType::Unknown; }

bool GunController::IsSniperGun() const { return gunID == GunInfos::Sniper_AWM; }

void GunController::Init(int indexEquip, bool first) {
    isShoot3Steps = canHoldFire = isShootStartDone = isStartShooting = isThrowingGrenades = false;
    curGunIndex = indexEquip;
    gunConfig = ZSystem::instance()->GetCurEquipedGun(indexEquip);
    if (!gunConfig) gunConfig = ZSystem::GetDefaultGun();
    if (gunConfig) {
        ReadStats();
        FillFirstClip(first);
        PrepareGun(*gunConfig, IsBoostInUse(BoostItems::IncreaseFireSpeed30));
    } else {
        Log::Error("Missing gun config !!!");
    }

    needUpdateAccuracy = needLoadGun = false;
    accuracyTweener.reset();
    LoadGun(gunID);
    if (const Ref<OverHeatUIControl> heat = Hud()->overHeat) percentOverHeat = heat->GetPercentDamageIngame(gunID);
    UpdateAccuracy();

    handModel->SetTreeOn(true);
    grenadeModel->SetTreeOn(false);
    if (const Ref<PosEffOnGun> muzzle = gunModelChild ? gunModelChild->Below<PosEffOnGun>(Which::Any) : nullptr)
        PutAtOrigin(*obFire, muzzle->Object());
    SetStatusAndPlayAni(TwoHandStatus::BringGunUp);
    ChooseFlashColour();
    ChooseTrails();

    isChangeBulletNum = true;
    const float shotSeconds = handAnimation ? handAnimation->State(ClipName(GunAnimIdx::HandShootStart)).Length() : 0;
    fireAnimSpeed = FireClipSpeed(shotSeconds, fireRate);
    reloadAnimSpeed = 1 + ModManager::Instance().GetActiveModStat(ModType::IncreaseReloadSpeed, true) / 100;
    Run(SetVisibleDirection(AimLineDelay, gunID == GunInfos::Crossbow_001));
}

void GunController::ReadStats() {
    gunID = gunConfig->idItem;
    level = gunConfig->level;
    damage = gunConfig->damage_();
    fireRate = gunConfig->fire_Rate();
    fatalPercent = gunConfig->riticalRate();
    iceBulletPercent = gunConfig->iceBulletRate_();
    canHoldFire = gunConfig->canHoldBtnToFire;
    clipSize =
        Add(int{gunConfig->clipSize()}, Whole(ModManager::Instance().GetActiveModStat(ModType::MoreBullet, true)));

    alphaUpRadius = gunConfig->alphaUpRadius;
    alphaDownRadius = gunConfig->alphaDownRadius;
    maxRadius = gunConfig->radius_();
    curAccuracy = 0;

    const Ref<MainUIEvent> hud = Hud();
    hud->UpdateGunType();
    hud->UpdateTaget();
    hud->UpdatePicGun(gunID);
    hud->UpdateMissionProgressPos(gunConfig);
}

void GunController::FillFirstClip(bool first) {
    using enum MissionType;
    switch (ZSystem::instance()->missiontype) {
    case Trial: SetCurBullet(clipSize); break;
    case CrossbowEventTrialTarget:
    case CrossbowEventTrialZombie: LendArrows(ArrowsLentForTrial); break;
    case CrossbowEventTrialBullseye:
        clipSize = 1;
        LendArrows(0);
        break;
    default: break;
    }
    if (first && curBullet() < 1) Refill();
}

void GunController::LendArrows(int stock) {
    const int* owned = Profile().ammoInventory.Find(gunID);
    *BuyArrowUI::tempCurBullet = curBullet();
    *BuyArrowUI::tempUserBullet = owned ? *owned : 0;
    *BuyArrowUI::isShowing = false;
    lentStock = stock;
    SetCurBullet(clipSize);
}

}  // namespace game
