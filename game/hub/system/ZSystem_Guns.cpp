/*
 * Decides which gun the player holds and keeps the guns, skins and gloves that are owned. A
 * request for the gun in a slot goes through the tutorial, then the mission type, and ends at a
 * lent gun or an owned one, whose stats GetGunWithParts computes from the part levels and caches.
 * Giving a gun sets ammunition and sale first, then the unlock, then the inventory, whose update
 * raises the event and checks the achievements. What the player owns lives in userData.
 */
#include <algorithm>

#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockItemUI.hpp"

namespace game {
namespace {

constexpr int SniperMissionBullets = 40;
constexpr int ClipsWithNewGun = 10;
constexpr int FirstEventGlove = 1;
constexpr int SecondEventGlove = 2;

Row<ConfigWeapon> GunList() { return ConfigManager::instance()->configItem(); }

Row<UpgradeWeaponRecord> TrialMissionGun(ZSystem& hub, int slot) {
    const Row<BattleConfig> battle = hub.GetConfigByID(hub.GetCurMissionSelect().battleInfoID);
    return battle ? hub.GetCurEquipedGunTrial(slot, battle->suggestGun) : nullptr;
}

Row<UpgradeWeaponRecord> ChallengeGun(ZSystem& hub) {
    const Row<ConfigChallengeModeRecord> challenge = hub.GetCurChallenge();
    return challenge ? hub.GetOwnedGunConfigById(challenge->gunid) : nullptr;
}

Row<UpgradeWeaponRecord> SniperMissionGun(ZSystem& hub) {
    OrderedMap<int, int>& bullets = hub.userData->ammoInventory;
    // The 40 bullets are given only while there is no entry; one that was used up to 0 is not
    // filled again.
    if (!bullets.Has(GunInfos::Sniper_AWM)) bullets.Set(GunInfos::Sniper_AWM, SniperMissionBullets);
    return hub.GetLentGun(GunInfos::Sniper_AWM);
}

Row<UpgradeWeaponRecord> RegionTrialGun(ZSystem& hub) {
    const int gunId = GunTrainManager::GetCurTrialGunId();
    // The trial has each part at its highest level, unlike a lent gun, which has every part at 1.
    return hub.GetGunWithParts({gunId, PartsOfGun(gunId)->NumPartLevelList()});
}

void ReportGunToAchievements(const ZSystem& hub, int gunId) {
    const Row<ItemConfig> gun = GunList()->GetConfigByID(gunId);
    if (gun && hub.achievementManager) hub.achievementManager->BuyShotGunMonitor(NewGunType{gun->gunType});
}

// Adds the pieces and puts the skin on at once, without asking whether the pieces now suffice to
// own it.
void GiveAndWearSkin(ZSystem& hub, const ItemConfig& gun, int skin, int parts) {
    // A gun that came into the tables after the profile was made has no entry yet.
    SkinData& skins = hub.userData->gunSkinData[gun.picName];
    skins.GunID = gun.idItem;
    skins.AddPart(skin, parts);
    skins.CurrentIndex = skin;
    hub.MarkChanged();
}

Row<HandSkinRecord> GloveNamed(std::string_view name) {
    return ConfigManager::instance()->configHandSkin()->GetConfigByName(name);
}

void GiveGlove(ZSystem& hub, int handId) {
    if (IsAmong(handId, hub.userData->listHandSkin)) return;
    hub.userData->listHandSkin.push_back(handId);
    hub.MarkChanged();
}

Row<UpgradeWeaponRecord> GunOfMission(ZSystem& hub, int slot) {
    using enum MissionType;
    switch (hub.missiontype) {
    case Trial: return TrialMissionGun(hub, slot);
    case Challenge: return ChallengeGun(hub);
    case Sniper: return SniperMissionGun(hub);
    case CrossbowEventTrialTarget:
    case CrossbowEventTrialZombie:
    case CrossbowEventTrialBullseye: return hub.GetLentGun(GunInfos::Crossbow_001);
    case RegionMission:
        if (hub.GetCurRegionMissionType() == RegionMissionType::Trial) return RegionTrialGun(hub);
        [[fallthrough]];
    default: return hub.GetCurEquipedGunBattle(slot);
    }
}

}  // namespace

Row<UpgradeWeaponRecord> ZSystem::GetCurEquipedGun(int indexEquip) {
    using enum TutorialManager::STORIES;
    using enum TutorialManager::SPECSTEP;
    const Ref<TutorialManager> tutorial = TutorialManager::instance();
    // The skip flag is read and cleared in one step, so only the first call after it was set gets
    // the tutorial gun this way; later calls depend on the tutorial step.
    const bool isLent = tutorial && (std::exchange(tutorial->isSkipTutorial, false) ||
                                     TutorialManager::IsTutorialPlay(FIRSTSTORY, GO_GUN_SHOP));
    return isLent ? tutorial->GetTutorialGun() : GunOfMission(*this, indexEquip);
}

Row<UpgradeWeaponRecord> ZSystem::GetCurEquipedGunBattle(int indexEquip) {
    const int* gunId = userData->equipedItems.Find(indexEquip);
    return gunId && GunList()->GetConfigByID(*gunId) ? GetOwnedGunConfigById(*gunId) : nullptr;
}

Row<UpgradeWeaponRecord> ZSystem::GetCurEquipedGunTrial(int indexEquip, int gunId) {
    return GunTrainManager::GetCurEquipedGun(indexEquip, gunId, DataPlayerDefault::Default_LevelGun);
}

// A gun with part levels gets computed stats, one that is only in the inventory its plain record,
// and one found in neither place null.
Row<UpgradeWeaponRecord> ZSystem::GetOwnedGunConfigById(int gunid) {
    if (const Row<InfoGun> gun = userData->GetInfoGunById(gunid)) return GetGunWithParts(*gun);
    return CheckHaveGun(gunid) ? PlainGun(gunid) : nullptr;
}

Row<UpgradeWeaponRecord> ZSystem::GetDefaultGun() { return PlainGun(GunInfos::MP5); }

Row<UpgradeWeaponRecord> ZSystem::GetLentGun(int gunId) { return GetGunWithParts({gunId, {1, 1, 1, 1, 1, 1}}); }

Row<UpgradeWeaponRecord> ZSystem::GetGunWithParts(const InfoGun& gun) {
    const Row<UpgradeWeaponRecord> plain = PlainGun(gun.gun_id);
    if (!plain) return nullptr;

    const Row<ConfigGunParts> parts = ConfigManager::instance()->configGunParts();
    // The key holds the addresses of the gun's record and the parts table along with the part
    // levels, so a replaced table or a raised level leads to a new record instead of a stale one.
    // The reference is to the map's own slot, which the block below fills once.
    std::shared_ptr<UpgradeWeaponRecord>& record = computedGuns[{plain.Get(), parts.Get(), gun.part_levels}];
    if (!record) {
        GunPowerCalculator calculator(gun.gun_id, gun.part_levels);
        calculator.Calculate();
        record = std::make_shared<UpgradeWeaponRecord>(calculator.GetUpgradeRec());
    }
    return *record;
}

void ZSystem::EquipedItems(int indexEquip, int curItemID) {
    const int otherSlot = indexEquip == FirstSlot ? SecondSlot : FirstSlot;
    const int replaced = GunInSlot(indexEquip), other = GunInSlot(otherSlot);
    // Keeps a gun out of both slots at once. With A and B equipped, putting B first gives B and A,
    // and putting C first drops A. With A and an empty slot, putting C first gives C and A.
    if (replaced != curItemID && (other == EmptySlot || other == curItemID))
        userData->equipedItems.Set(otherSlot, replaced);
    userData->equipedItems.Set(indexEquip, curItemID);
    EquipedItemsChange.Raise();
    MarkChanged();
}

void ZSystem::EquipedPVPItems(int indexEquip, int curItemID) {
    userData->equipedPVPItems.Set(indexEquip, curItemID);
    MarkChanged();
}

void ZSystem::SwitchItemsEquiped() {
    int* first = userData->equipedItems.Find(DataPlayerDefault::Default_SlotEqui1);
    int* second = userData->equipedItems.Find(DataPlayerDefault::Default_SlotEqui2);
    // Both slots need an id of 0 or more; otherwise nothing is swapped and no event is raised.
    if (!first || !second || *first < 0 || *second < 0) return;
    std::swap(*first, *second);
    EquipedItemsChange.Raise();
}

bool ZSystem::CheckHaveGun(int idGun) const { return userData->inventory.Has(idGun); }

// True only when the gun is new to the player. An unknown id gives nothing, and a gun already
// owned turns into rewards, yet both return false.
bool ZSystem::GiveGun(int gunId, std::optional<int> bullets) {
    const Row<ItemConfig> gun = GunList()->GetConfigByID(gunId);
    if (!gun) return false;
    if (CheckHaveGun(gunId)) {
        ConvertGunToRewards(gun);
        return false;
    }
    // Without a given number a new gun gets ten times GetCurBulletGun, so 300 for a value of 30.
    AddBulletGun(gunId, bullets.value_or(ClipsWithNewGun * GetCurBulletGun(gunId)));
    if (idGunSale() == gunId) SetIdGunSale(0);
    // Last, since screens that hear of the gun show all of it.
    UnlockItemGun(gunId);
    InventoryUpdate(gunId, DataPlayerDefault::Default_LevelGun);
    return true;
}

// The stored level only rises here: giving level 1 to a gun held at 3 keeps 3. isNew has to be
// read before the Set, or the collector check would never run.
void ZSystem::InventoryUpdate(int itemID, int gunLevel) {
    const bool isNew = !CheckHaveGun(itemID);
    if (isNew || userData->inventory[itemID] < gunLevel) userData->inventory.Set(itemID, gunLevel);
    if (!userData->guns().Has(itemID)) userData->guns().Set(itemID, {.gun_id = itemID});
    InventoryChange.Raise();
    MarkChanged();
    ReportGunToAchievements(*this, itemID);
    if (isNew) GunCollectorChecking(-1);
    StarterPromo::TakeEarned();
}

void ZSystem::UnlockItemGun(int idGun) {
    if (userData->unlockinventory.Has(idGun)) return;
    // Stores the player's level at the time of the unlock. A second call returns early, so the
    // first level stays.
    userData->unlockinventory.Set(idGun, userData->level);
    ReportGunToAchievements(*this, idGun);
}

void ZSystem::AutoUnlockInventory() {
    for (const Row<ItemConfig> gun : *GunList()) {
        if (gun->levelUnlock > userData->level || userData->unlockinventory.Has(gun->idItem)) continue;
        userData->unlockinventory.Set(gun->idItem, userData->level);
        // Guns open from level 1 are unlocked without being queued for the unlock screen.
        if (gun->levelUnlock > 1) UnlockItemUI::listIDGun->push_back(gun->idItem);
    }
}

void ZSystem::UnlockGunByEvent(int idGun, int skin) {
    const Row<ItemConfig> gun = GunList()->GetConfigByID(idGun);
    if (!gun) return;

    if (skin != 0) GiveAndWearSkin(*this, *gun, skin, 1);
    // GiveGun would turn an owned gun into rewards, so an event gun is given only to players who
    // lack it.
    if (!CheckHaveGun(idGun)) GiveGun(idGun);
}

void ZSystem::UnlockGunByEvent(std::string_view picName, int skin) {
    if (const Row<ItemConfig> gun = GunList()->GetConfigByName(picName)) UnlockGunByEvent(gun->idItem, skin);
}

// Gives all the pieces of the skin at once, where the event path adds a single one, and does not
// give the gun itself.
void ZSystem::UnlockGunSkinOnly(std::string_view picName, int skin) {
    const Row<ItemConfig> gun = GunList()->GetConfigByName(picName);
    const Row<WeaponSkinRecord> record = ConfigManager::instance()->configItemSkin()->GetSkinRecord(picName, skin);
    if (gun && record) GiveAndWearSkin(*this, *gun, skin, record->numOfPart);
}

int ZSystem::GetCurrentSkinPiece(std::string_view gunName, int skinIdx) const {
    const SkinData* skins = userData->gunSkinData.Find(gunName);
    return skins ? skins->GetPart(skinIdx) : 0;
}

bool ZSystem::IsOwnSkin(std::string_view gunName, int skin) const {
    const SkinData* skins = userData->gunSkinData.Find(gunName);
    return skins && skins->IsEnable(skin);
}

void ZSystem::UnlockGlove(std::string_view glovename) {
    if (const Row<HandSkinRecord> glove = GloveNamed(glovename)) GiveGlove(*this, glove->handID);
}

void ZSystem::ForceUnlockEventGloves1() { GiveGlove(*this, FirstEventGlove); }

void ZSystem::ForceUnlockEventGloves2() { GiveGlove(*this, SecondEventGlove); }

bool ZSystem::IsOwnGlove(std::string_view glovename) const {
    const Row<HandSkinRecord> glove = GloveNamed(glovename);
    return glove && IsAmong(glove->handID, userData->listHandSkin);
}

int ZSystem::GetHandGlove() const { return userData->listHandSkin.empty() ? -1 : userData->listHandSkin.front(); }

// -1 stands for the region now active. Region 1 up to the last one is checked on each call, so a
// complete region is reported again every time.
void ZSystem::GunCollectorChecking(int currentRegionId) {
    const int lastRegion = currentRegionId == -1 ? regionManager().curActiveRegion : currentRegionId;
    for (int region = 1; region <= lastRegion; ++region) {
        const std::vector<int> guns = GunList()->GetAllGunIdByRegion(region);
        const bool ownsAll = std::all_of(guns.begin(), guns.end(), [this](int id) { return CheckHaveGun(id); });
        // all_of is true for an empty list, so a region without guns has to be ruled out
        // separately.
        if (!guns.empty() && ownsAll && achievementManager) achievementManager->ReportAchievementGunCollector(region);
    }
}

int ZSystem::idGunSale() const { return userData->idGunSale; }

// Raises the event even for an unchanged id, which the local load uses to announce the value it
// has read.
void ZSystem::SetIdGunSale(int id) {
    userData->idGunSale = id;
    idGunSaleChange.Raise();
}

int ZSystem::idBoostSale() const { return userData->idBoostSale; }

void ZSystem::SetIdBoostSale(int id) {
    userData->idBoostSale = id;
    idBoostSaleChange.Raise();
}

// Asking can change state: once the end time has passed, a question about the gun on sale ends the
// sale by setting the id to 0. With id 0 there is nothing to end, so no event is raised.
bool ZSystem::IsGunSale(int id) {
    if (id != idGunSale() || CheckHaveGun(id)) return false;
    if (ZUtil::GetNumberOfSecondsFromMilestone() <= userData->timeSaleEnd) return true;
    if (id != 0) SetIdGunSale(0);
    return false;
}

}  // namespace game
