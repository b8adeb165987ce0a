#include "engine/ui/Label.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/config/progress/AchievementRecord.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/CtrProgressItemShop.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

constexpr int NoPrice = -1;
constexpr float SecondsBeforeNewLevelShows = 0.75f;

template <class Column>
int UpgradeColumnOf(const ItemConfig& gun, Column UpgradeWeaponRecord::*column) {
    const Row<UpgradeWeaponRecord> row = PlainGun(gun.idItem);
    return row ? (*row).*column : NoPrice;
}

int ProgressNumber(const ItemConfig& gun, ControlInfoItemShop::GunAttribute attribute, std::size_t place) {
    const Row<UpgradeWeaponRecord> row = PlainGun(gun.idItem);
    const std::vector<std::string> entries = SplitNonEmpty(row ? row->progressShow : "", ';');
    const auto entry = static_cast<std::size_t>(attribute);
    if (entry >= entries.size()) return 0;
    const std::vector<std::string> numbers = Split(entries[entry], ':');
    return place < numbers.size() ? ParseWhole(numbers[place]).value_or(0) : 0;
}

bool PayInPieces(const ItemConfig& gun, int pieces) {
    SkinData* skins = Profile().gunSkinData.Find(gun.picName);
    if (!skins || skins->GetPart(0) < pieces) return false;
    skins->AddPart(0, -pieces);
    return true;
}

void CountNewLevel(int gunId, int level, bool isHighest) {
    using enum AchievementType;
    ZAchievementManager& achievements = *ZSystem::instance()->achievementManager;
    if (isHighest) {
        QuestManager::Counter(QuestType::GunUp);
        const Row<AchievementRecord> current = achievements.GetCurrAchievementByType(UpgradeGunID);
        if (current && current->IdObject == gunId) achievements.Counter(UpgradeGunID);
    }
    achievements.CheckProperty(AchievementType{NumberOf(UpgradeGun_01_ToLevel) - 1 + gunId}, level);
    DailyQuestManager::Counter(DailyQuestType::UpgradeGun);
}

}  // namespace

// ---- Prices

int ControlInfoItemShop::GetCurPrice(const ItemConfig& gun) {
    return IsPlayerHaveThis(gun.idItem) ? UpgradeColumnOf(gun, &UpgradeWeaponRecord::price) : gun.price;
}

int ControlInfoItemShop::GetCurTypePrice(const ItemConfig& gun) {
    return IsPlayerHaveThis(gun.idItem) ? UpgradeColumnOf(gun, &UpgradeWeaponRecord::priceType) : gun.priceType;
}

int ControlInfoItemShop::GetCurAmmoPrice(const ItemConfig& gun) {
    return IsPlayerHaveThis(gun.idItem) ? UpgradeColumnOf(gun, &UpgradeWeaponRecord::ammoPrice) : NoPrice;
}

int ControlInfoItemShop::GetCurTypeAmmoPrice(const ItemConfig& gun) {
    return IsPlayerHaveThis(gun.idItem) ? UpgradeColumnOf(gun, &UpgradeWeaponRecord::ammoPriceType) : NoPrice;
}

// ---- The level of a whole gun

int ControlInfoItemShop::GetLevelItem(bool buffStar) const {
    if (!itemConfig) return 0;
    const int gunId = itemConfig->idItem;
    return Add(ZUtil::GetLevelItem(gunId), buffStar ? GunSkinManager::GetBuffStarLevel(gunId) : 0);
}

int ControlInfoItemShop::GetMaxLevelItem() const {
    return itemConfig ? ConfigManager::instance()->configUpgradeItem()->GetConfigLevelMaxById(itemConfig->idItem) : 0;
}

bool ControlInfoItemShop::IsCanUpgradeByRank(int idItem) {
    const Row<UpgradeWeaponRecord> row = PlainGun(idItem);
    if (!row || ZSystem::instance()->level() >= row->lockUpByRank) return true;
    if (lbLevelLockUpgrade) lbLevelLockUpgrade->SetText(ToText(row->lockUpByRank));
    return false;
}

void ControlInfoItemShop::UpgradeThisItemOK() {
    ZSystem& hub = *ZSystem::instance();
    const ItemConfig& gun = *itemConfig;
    const GunPrice price = GunPrice::Of(GetCurTypePrice(gun), GetCurPrice(gun));
    if (IsEquipMaxUpgrade() || price.amount < 0) return;
    if (!(IsCraftedOnly(gun) ? PayInPieces(gun, price.amount) : hub.Pay(price.currency, price.amount))) return;

    const int level = GetLevelItem(false) + 1;
    if (std::string* coolAt = hub.userData->inventoryOverHeat.Find(gun.idItem))
        *coolAt = ToText(ZUtil::GetNumberOfSecondsFromMilestone());
    hub.InventoryUpdate(gun.idItem, level);
    hub.SaveChange();
    if (ZTutorialManager::IsRunning())
        controlShop->RefreshAllItem();
    else
        controlShop->Run(controlShop->RefreshAllItem(SecondsBeforeNewLevelShows));

    ReportPurchase(DNATransactionBuy::UPGRADE_WEAPON, Fill("{0}_Lvl{1}", ZUtil::GetString(gun.idName), level),
                   "Levelup_" + gun.picName, price);
    CountNewLevel(gun.idItem, level, IsEquipMaxUpgrade());
}

// ---- Bars of segments

int ControlInfoItemShop::GetBaseProgress(const ItemConfig& gun, GunAttribute attribute) {
    return ProgressNumber(gun, attribute, 0);
}

int ControlInfoItemShop::GetAddProgress(const ItemConfig& gun, GunAttribute attribute) {
    return ProgressNumber(gun, attribute, 1);
}

int ControlInfoItemShop::GetRemainProgress(const ItemConfig& gun, GunAttribute attribute) {
    return ProgressNumber(gun, attribute, 2);
}

void ControlInfoItemShop::SetValueProgress(CtrProgressItemShop& bar, GunAttribute attribute) const {
    const ItemConfig& gun = *itemConfig;
    bar.SetValue(GetBaseProgress(gun, attribute), GetAddProgress(gun, attribute), GetRemainProgress(gun, attribute),
                 attribute == GunAttribute::DMG ? GetLevelItem(true) : 0);
}

}  // namespace game
