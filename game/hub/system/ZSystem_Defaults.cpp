#include "engine/services/GameServices.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/TGConst.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"

namespace game {
namespace {

using Default = DataPlayerDefault;

void ResetIdentity(UserData& profile) {
    profile.udid = ZUtil::UDID::deviceUniqueID();
    profile.fbid = profile.twid = profile.woid = "";
    profile.SetGgid(Services::Get<GameServices>().UserId());
    profile.isLoginGoogle = profile.isSynchonized = false;
}

void ResetLevelsAndStock(ZSystem& hub) {
    hub.SetLevel(Default::Default_Level);
    hub.SetXP(Default::Default_XP);
    hub.SetLevel_pvp(Default::Default_Level_PvP);
    hub.SetXP_pvp(Default::Default_XP_PvP);
    hub.SetGameMoney(Default::Default_GameMoney);
    hub.SetPayMoney(Default::Default_PayMoney);
    hub.SetPvpMedal(Default::Default_PvPMedal);
    hub.SetGrenadesCount(Default::Default_Grenades_Count);
    hub.SetAidKitCount(Default::Default_AidKit_Count);
}

void ResetProgress(UserData& profile) {
    profile.curLevelBossMission = Default::Default_LevelBossMission;
    profile.countBattleInit = Default::Default_CountBattleInit;
    profile.curIndexMission = profile.playBatleTime = 0;
    profile.dicMission.Clear();
    profile.eventItems.Clear();
    profile.dataEvent = profile.dataPreviewZombie = "";
    profile.isPlayedSpecOps1 = profile.isPlayedMainMission5 = false;
    profile.pvpPainPoint = ZDefine::PVP_DEFAULT_PAIN_POINT;
}

void ResetEquipment(UserData& profile) {
    profile.armor.Clear();
    profile.inventoryOverHeat.Clear();
    profile.inventory = profile.unlockinventory = profile.ammoInventory = {};
    profile.equipedItems = profile.equipedPVPItems = {};
    for (const Row<ItemConfig> gun : ConfigManager::instance()->configItem()->GetAllConfigDefault()) {
        profile.inventory.Set(gun->idItem, Default::Default_LevelGun);
        profile.unlockinventory.Set(gun->idItem, profile.level);
        profile.ammoInventory.Set(gun->idItem, Default::Default_Ammo);
        profile.equipedItems = {{Default::Default_SlotEqui1, -1}, {Default::Default_SlotEqui2, -1}};
    }
    profile.gunSkinData = ZSystem::InitDefaultGunSkin();
}

void ResetSpins(UserData& profile) {
    profile.numOfFreeSpin = TGConst::maxFreeSpin;
    profile.lastTimeFreeSpin = {};
    profile.remainFreeSpinTime = {};
    profile.playFreeSpinTime = profile.playGoldSpinTime = 0;
    profile.playFreeSpinCounter = profile.playGoldSpinCounter = {};
}

void ResetSettings(UserData& profile) {
    profile.sensitivity = 1;
    profile.showDamageType = 0;
    profile.isEnableSoundBG = profile.isEnableSoundEffect = profile.isAutoBuyAmmo = true;
    profile.isUseNotification = profile.isNotifyDaily = profile.isNotifyDailyQuest = true;
    profile.isNotifyEvent = profile.isNotifyGunRepaired = profile.isNotifyPromoPack = true;
}

void ResetGiftsAndOffers(UserData& profile) {
    profile.DailyRecallRewardLevel = -1;
    profile.isGet3DayOffReward = profile.isGet7DayOffReward = profile.isGet14DayOffReward = false;
    profile.lastLocalTimePlaying = 0;
    profile.lastTimeOpenPromoPack = profile.lastTimeWaitPromoPack = profile.lastTimeOpenSpecialCashPack = 0;
    profile.isShowingPromoPack = profile.isShowingPromoPackIntro = false;
    profile.SetCurPromo(0);
    profile.SetCurPromoRepeat(0);
    profile.watchedVideoCount = 0;
    profile.boughtPromoPack.clear();
    profile.boughtMoneyCount.clear();
    profile.isFirstPurchase = profile.isRate5OK = false;
}

}  // namespace

void ZSystem::InitDataPlayerDefault() {
    ResetIdentity(*userData);
    ResetLevelsAndStock(*this);
    ResetProgress(*userData);
    ResetEquipment(*userData);
    InitDefaultBoost(userData->inventoryBoostItem);
    ResetSpins(*userData);
    lastRealTimeFreeSpin = {};
    ResetSettings(*userData);
    ResetGiftsAndOffers(*userData);
    isAskedLoadData = false;
    ResetFreeBoxTime();
    if (deltaDNAABTestManager) deltaDNAABTestManager->InitABTestDataDefault();
}

OrderedMap<std::string, SkinData> ZSystem::InitDefaultGunSkin() {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    OrderedMap<std::string, SkinData> skinsByGun;
    for (const Row<ItemConfig> gun : *tables->configItem()) {
        SkinData& skins = skinsByGun.Set(gun->picName, {gun->idItem, 0, {}});
        for (const auto& [index, skin] : tables->configItemSkin()->GetSkinRecords(gun->picName))
            skins.SetPart(index, 0);
    }
    return skinsByGun;
}

void ZSystem::InitDefaultBoost(OrderedMap<BoostItems, int>& stock) {
    using enum BoostItems;
    stock.Clear();
    for (const BoostItems boost : {DoubleFatalRate, DoubleGold, DoubleXP, IncreaseDamage50, IncreaseFireSpeed30,
                                   NeverReload, NoLimitBullet, NeverRepair})
        stock.Set(boost, 0);
    for (const BoostItems boost : {NeverRepair, DoubleGold, NeverReload, NoLimitBullet})
        boostMonitor.NoteChange(boost, "D0", 0);
}

void ZSystem::ResetFreeBoxTime() {
    userData->LootBoxSlots_NextFreeTime.Clear();
    for (const Row<KLootBox> box : *ConfigManager::instance()->configKLootBox())
        if (box->freePerDay > 0) userData->LootBoxSlots_NextFreeTime.Set(box->id, {});
}

}  // namespace game
