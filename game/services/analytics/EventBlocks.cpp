#include "game/services/analytics/EventBlocks.hpp"

#include "engine/core/Text.hpp"
#include "game/battle/player/InfoGun.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/EventParameters.hpp"

namespace game {
namespace {

/// In the order of `GunPartType`.
constexpr std::string_view PartLevelNames[] = {"gunpart_level_muzzle",   "gunpart_level_ammo",
                                               "gunpart_level_body",     "gunpart_level_grip",
                                               "gunpart_level_magazine", "gunpart_level_barrel"};

/// The names as the dashboards know them, misspelling and all. `DoubleXP` has none.
constexpr std::pair<BoostItems, std::string_view> BoosterNames[] = {
    {BoostItems::NoLimitBullet, "boosterInfinityBullets"}, {BoostItems::NeverReload, "boosterNoReloead"},
    {BoostItems::IncreaseDamage50, "boosterDamage"},       {BoostItems::IncreaseFireSpeed30, "boosterFireRate"},
    {BoostItems::DoubleGold, "boosterDoubleCash"},         {BoostItems::DoubleFatalRate, "boosterCritical"},
    {BoostItems::NeverRepair, "boosterUnbreakable"},
};

ValueMap PartLevels(const InfoGun::PartLevels& levels, std::string_view suffix) {
    ValueMap block;
    for (std::size_t part = 0; part < levels.size(); ++part)
        block.Set(fmt::format("{}{}", PartLevelNames[part], suffix), levels[part]);
    return block;
}

}  // namespace

int GunInSlot(const OrderedMap<int, int>& slots, int slot) {
    const int* gun = slots.Find(slot);
    return gun ? *gun : NoGun;
}

int GunInFirstSlot() { return GunInSlot(Profile().equipedItems, DataPlayerDefault::Default_SlotEqui1); }

ValueMap GunBlock(int gunId, std::string_view suffix) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    const Row<InfoGun> owned = gun ? Profile().GetInfoGunById(gunId) : nullptr;
    return Parameters({{fmt::format("weaponName{}", suffix), gun ? gun->picName : "NONE"},
                       PartLevels(owned ? owned->part_levels : InfoGun::PartLevels{}, suffix)});
}

ValueMap SameGunPartLevels(int level) {
    InfoGun::PartLevels levels;
    levels.fill(level);
    return PartLevels(levels, "");
}

ValueMap BoosterBlock(std::initializer_list<BoostItems> boosts) {
    const ZSystem& hub = *ZSystem::instance();
    ValueMap block;
    for (const BoostItems boost : boosts)
        for (const auto& [named, name] : BoosterNames)
            if (named == boost) block.Set(name, hub.curBoostItemUsed[static_cast<std::size_t>(boost)] ? 1 : 0);
    return block;
}

std::string CurrentRegionName() { return ZSystem::instance()->regionManager().curRegion->GetRegionName(); }

std::string PlayersAlias() {
    const std::string& alias = Profile().aliasName;
    return alias.empty() ? "n/a" : alias;
}

std::string ClientVersion() { return ToText(ZSystem::instance()->buildVersion); }

GunSale::GunSale(float amount, PriceType kind, std::string_view shop, bool isSaleOff)
    : price(kind == PriceType::PriceCanNotBuy ? amount / 100 : amount),
      currency(kind == PriceType::PriceCanNotBuy  ? "$"
               : kind == PriceType::PriceTypeGame ? "Cash"
                                                  : "Gold"),
      source(kind == PriceType::PriceTypePay && isSaleOff ? "GunTrial" : shop) {}

}  // namespace game
