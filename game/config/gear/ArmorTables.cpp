/*
 * Works out what armour is worth at a level, what its repair costs and whether the player can pay
 * for an upgrade. An armour holds its base value, and the upgrade table, reached through
 * ConfigManager, adds the value and price of the level. That table has no upper end: levels past
 * its last row are computed from that row and a special row of level 0, then kept for the next
 * call.
 */
#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigPlayerArmor.hpp"
#include "game/config/gear/ConfigUpgradeArmor.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

// This table counts its currencies otherwise than `PriceType` does.
constexpr int PaidInGameMoney = 0;
// CanUpgrade refuses a row with any other price type, without touching any money.
constexpr int PaidInPayMoney = 1;

/// An amount `levels` past the last row. What leaves the range of sensible amounts is as high as can be.
int Extended(int lastAmount, int perLevel, std::int64_t levels) {
    // `levels` has 64 bits, so the product is not cut to an int before the range is checked. A
    // last amount of 500 with 10 per level gives 530 three levels on.
    const std::int64_t amount = lastAmount + perLevel * levels;
    return amount < 0 ? std::numeric_limits<int>::max() : Saturated<int>(amount);
}

}  // namespace

void ConfigUpgradeArmorRecord::Describe(ClassList<ConfigUpgradeArmorRecord>& it) {
    FIELDS(level, treeUpgrade, valueArmor, percentReduce, priceType, price);
}

ConfigUpgradeArmor::ConfigUpgradeArmor() : KConfigDataTable("ConfigUpgradeArmor") {}

void ConfigUpgradeArmor::OnDataLoaded() {
    // The row of level 0 is no level but holds the growth per level. It must leave the records
    // before anything is counted: with levels 1 to 20, `count()` is then 20 and finds the last
    // row. The index is built afterwards so that it covers only real levels.
    configLoop = FirstWhere([](const ConfigUpgradeArmorRecord& row) { return row.level == 0; });
    std::erase(records, configLoop);
    RebuildIndexField("level");
}

Row<ConfigUpgradeArmorRecord> ConfigUpgradeArmor::GetConfig(int level) {
    if (const Row<ConfigUpgradeArmorRecord> row = Find("level", level)) return row;
    if (ConfigUpgradeArmorRecord* made = furtherLevels.Find(level)) return made;

    const Row<ConfigUpgradeArmorRecord> last = Find("level", count());
    if (!last) {
        Log::Once("ConfigUpgradeArmor has no last level to go on from");
        return nullptr;
    }
    // Starts as a copy of the last row, so the fields not set below, such as the price type, stay
    // as they were there. Without a growth row, the value and price stay too.
    ConfigUpgradeArmorRecord& further = furtherLevels.Set(level, *last);
    further.level = level;
    if (configLoop) {
        const std::int64_t levelsPast = std::int64_t{level} - last->level;
        further.valueArmor = Extended(last->valueArmor, configLoop->valueArmor, levelsPast);
        further.price = Extended(last->price, configLoop->price, levelsPast);
    }
    return further;
}

void ConfigPlayerArmorRecord::Describe(ClassList<ConfigPlayerArmorRecord>& it) {
    FIELDS(ID, name, price, iTypePrice, armor, image, treeUpgrade);
}

// Reads nothing of this armour, so at a given level every armour gets the same upgrade row.
Row<ConfigUpgradeArmorRecord> ConfigPlayerArmorRecord::GetConfig(int curentlevel) {
    return ConfigManager::instance()->configUpgradeArmor()->GetConfig(curentlevel);
}

// Adds the row of this one level, not the sum of the rows below it: a base of 100 and a row of 40
// give 140.
int ConfigPlayerArmorRecord::GetTotalArmor(int level) const {
    const Row<ConfigUpgradeArmorRecord> upgrade = GetConfig(level);
    return Add(armor, upgrade ? upgrade->valueArmor : 0);
}

int ConfigPlayerArmorRecord::GoldRepair(int currentDurability, int level) const {
    const std::int64_t lost = std::int64_t{GetTotalArmor(level)} - currentDurability;
    return Saturated<int>(DataPlayerDefault::GOLD_REPAIR_ARMOR * lost);
}

// True means only that the money suffices; nothing is taken here. The price is that of `level`
// itself, not of the level after it.
bool ConfigPlayerArmorRecord::CanUpgrade(int level) const {
    // The end has to be tested by number, because GetConfig makes up rows past the table and so a
    // missing row does not mark it.
    if (level == GetMaxLevelUpgrade()) return false;
    const Row<ConfigUpgradeArmorRecord> upgrade = GetConfig(level);
    if (!upgrade) return false;

    // Trying to spend more than there is spends nothing, and is what opens the dialog.
    const Ref<ZSystem> hub = ZSystem::instance();
    if (upgrade->priceType == PaidInPayMoney) {
        if (hub->payMoney() >= upgrade->price) return true;
        hub->AddPayMoney(-upgrade->price);
    } else if (upgrade->priceType == PaidInGameMoney) {
        if (hub->gameMoney() >= upgrade->price) return true;
        hub->AddGameMoney(-upgrade->price);
    }
    return false;
}

ConfigPlayerArmor::ConfigPlayerArmor() : KConfigDataTable("ConfigPlayerArmor") {}

void ConfigPlayerArmor::OnDataLoaded() { RebuildIndexField("ID"); }

Row<ConfigPlayerArmorRecord> ConfigPlayerArmor::GetConfigPlayerRecordByID(int ID) const { return Find("ID", ID); }

}  // namespace game
