#include "game/hub/GunHeat.hpp"

#include <algorithm>

#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"

namespace game {
namespace {

/// A text that is no number counts as cool.
std::int64_t SecondsStored(int gunId) {
    const std::string* stored = Profile().inventoryOverHeat.Find(gunId);
    const std::int64_t coolAt = stored ? ParseWhole<std::int64_t>(*stored).value_or(0) : 0;
    return Add(coolAt, -ZUtil::GetNumberOfSecondsFromMilestone());
}

void StoreCoolIn(int gunId, std::int64_t seconds) {
    Profile().inventoryOverHeat[gunId] = ToText(ZUtil::GetNumberOfSecondsFromMilestone() + seconds);
}

void ReportRepair(int price) {
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::REPAIR_WEAPON, ZSystem::instance()->level(), "",
        {{DNAPackageType::VIRTUAL_ITEM, "RepairedWeapon", "GRIND", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, "GAME_CASH", "PREMIUM", price}}, -1);
}

}  // namespace

GunHeat GunHeat::Of(int gunId) {
    GunHeat heat{ConfigManager::instance()->configUpgradeItem()->GetConfigByIdLevel(gunId, ZUtil::GetLevelItem(gunId)),
                 SecondsStored(gunId)};
    if (heat.gun && heat.secondsUntilCool > heat.gun->coolDownSecondsFullHeat) {
        heat.secondsUntilCool = heat.gun->coolDownSecondsFullHeat;
        StoreCoolIn(gunId, heat.secondsUntilCool);
    }
    return heat;
}

float GunHeat::Share() const {
    if (!gun || gun->coolDownSecondsFullHeat < 1 || secondsUntilCool < 1) return 0;
    return static_cast<float>(secondsUntilCool) / static_cast<float>(gun->coolDownSecondsFullHeat);
}

int GunHeat::RepairPrice() const {
    if (!gun) return 0;
    const int tenths = std::clamp(Whole(Share() * 100) / 10 + 1, 1, 10);
    return Saturated<int>(std::int64_t{gun->coolDownPriceFullHeat} * tenths / 10);
}

bool GunHeat::Repair(int gunId, int price) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (SecondsStored(gunId) <= 0 || !hub->AddGameMoney(-price)) return false;
    StoreCoolIn(gunId, 0);
    DailyQuestManager::Counter(DailyQuestType::RepairGun);
    ReportRepair(price);
    hub->SaveChange();
    return true;
}

}  // namespace game
