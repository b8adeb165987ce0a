/*
 * Sells gun part levels, runs their timed deliveries and turns a gun's heat into a damage
 * percentage. UpgradeGun asks OrderFor what the next level takes, checks that it can be met, and
 * then either writes an arrival time into upgradeDeliveryTime or fits the level at once.
 * UpdateDeliveryTime has to run repeatedly, since it turns a time that has passed into 0; the next
 * UpgradeGun call for that part then collects the level. The heat lookup is separate and reads its
 * bands from the gun's record.
 */
#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/GunHeat.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/ShopRules.hpp"
#include "game/ui/TextChangeEff.hpp"

namespace game {
namespace {

// A stored time of 0 means that the part is there but not yet fitted. A part that is not on order
// has no entry at all.
constexpr std::int64_t Arrived = 0;
constexpr int DamagePercentOfUnknownGun = 100;
constexpr int DamagePercentPastAllBands = 10;

/// What the next level of a part comes to.
struct PartOrder {
    PriceType currency = PriceType::Unknown;  ///< `Unknown` takes nothing
    int price = 0;
    int waitSeconds = 0;  ///< 0 gives the level at once
    bool isSkip = false;  ///< the price ends a wait
    int pieces = 0;       ///< taken in place of money
};

/// None when the level cannot be had in this currency now. A part that was ordered is paid for, so it is never sold
/// again: on its way it can only be hurried, and once it is there every currency collects it for nothing.
std::optional<PartOrder> OrderFor(const UserData& profile, GunPart& next, PriceType currency) {
    using enum PriceType;
    const UserData::Deliveries* deliveries = profile.upgradeDeliveryTime.Find(next.gun_id);
    const std::int64_t* arrival = deliveries ? deliveries->Find(static_cast<GunPartType>(next.type)) : nullptr;
    const bool isSold = currency == PriceTypePay || currency == PriceTypeGame || currency == PriceTypeMedal;

    // Tested before the delivery, so a caller who passes Unknown gets the level free and at once,
    // even while the part is on its way.
    if (currency == Unknown) return PartOrder{};
    if (!isSold) return std::nullopt;
    if (arrival && *arrival <= Arrived) return PartOrder{};
    if (arrival && currency == PriceTypePay) return PartOrder{currency, next.skip_cost_by_time(), 0, true};
    if (arrival) return std::nullopt;
    // Guns upgraded with pieces ignore the money prices: the currency stays Unknown, so UpgradeGun
    // takes no money and counts the pieces instead.
    if (const int pieces = GunPieces::Of(next.gun_id).perLevel; pieces > 0) return PartOrder{.pieces = pieces};
    if (currency == PriceTypePay) return PartOrder{currency, next.gold};
    if (currency == PriceTypeMedal) return PartOrder{currency, next.medal};
    // Only cash brings a wait. A delivery_time of 3600 makes the part arrive in an hour, while
    // gold and medals leave waitSeconds at 0.
    return PartOrder{currency, next.cash, next.delivery_time};
}

void StartDelivery(ZSystem& hub, const InfoGun& gun, GunPartType part, int seconds) {
    const Date arrival = Clock::Utc() + Duration::FromSeconds(seconds);
    hub.userData->upgradeDeliveryTime[gun.gun_id].Set(part, arrival.steps);
}

/// A clock that was put back since the order must not keep the part away for longer than its delivery takes.
void HoldToFullWait(UserData& profile, int gunId, GunPartType part, std::int64_t& arrival) {
    const Row<InfoGun> gun = profile.GetInfoGunById(gunId);
    const Row<PartInfosPerGun> parts = gun ? PartsOfGun(gunId) : nullptr;
    const Row<GunPart> next = parts ? parts->GetGunPartByLevel(part, Add(gun->LevelOf(part), 1)) : nullptr;
    // An order of one hour made at 12:00 arrives at 13:00. If the clock then goes back to 10:00,
    // the smaller of 13:00 and 11:00 is kept. With a clock that runs normally the minimum changes
    // nothing, and without a row for the next level the time stays as it is.
    if (next) arrival = std::min(arrival, (Clock::Utc() + Duration::FromSeconds(next->delivery_time)).steps);
}

// The raised level and the removed delivery belong together: an entry left at 0 would make
// OrderFor hand out the following level for nothing.
void FitNextLevel(UserData& profile, InfoGun& gun, GunPartType part) {
    ++gun.LevelOf(part);
    if (UserData::Deliveries* deliveries = profile.upgradeDeliveryTime.Find(gun.gun_id)) deliveries->Remove(part);
}

void ShowPriceAt(const SceneObject& button) {
    *TextChangeEff::isShowAtPos = true;
    *TextChangeEff::posShow = button.ToWorld({40, 0, 0});
}

/// Analytics hear of the level only when it was bought for gold.
void ReportPartOrder(const PartOrder& order, const GunPart& next, int rank) {
    const bool isGold = order.currency == PriceType::PriceTypePay;
    const char* currency = isGold ? "GOLD" : order.currency == PriceType::PriceTypeGame ? "GAME_CASH" : "MEDAL";
    const std::string part = NameOf(static_cast<GunPartType>(next.type));
    const std::string item = ToText(next.gun_id) + "_" + part + (isGold ? "_" + ToText(next.level) : "");
    DeltaDNATrackingMng::Transaction_BuySomethings(
        order.isSkip ? DNATransactionBuy::SKIP_UPGRADE_GUN_PART_WAITING : DNATransactionBuy::UPGRADE_GUN_PART, rank,
        part, {{DNAPackageType::VIRTUAL_ITEM, item, "GRIND", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, currency, "PREMIUM", order.price}}, isGold && !order.isSkip ? 1 : -1);
}

}  // namespace

// The refusals come before this method's first change, so checkOnly runs the same tests as a real
// order and stops there. The gun must have a parts table.
bool ZSystem::UpgradeGun(Row<InfoGun> gun, GunPartType part, Ref<SceneObject> button, PriceType priceType,
                         bool checkOnly) {
    const Row<GunPart> next = PartsOfGun(gun->gun_id)->GetGunPartByLevel(part, Add(gun->LevelOf(part), 1));
    const std::optional<PartOrder> order = next ? OrderFor(*userData, *next, priceType) : std::nullopt;
    if (!order) return false;
    const bool isPaid = order->currency != PriceType::Unknown;
    if (isPaid && !CanPay(order->currency, order->price)) return false;
    if (order->pieces > GunPieces::Of(gun->gun_id).held) return false;
    if (checkOnly) return true;

    // The goods come first, so that the screens that follow the money show them.
    if (order->waitSeconds > 0)
        StartDelivery(*this, *gun, part, order->waitSeconds);
    else
        FitNextLevel(*userData, *gun, part);
    if (notificationManager) notificationManager->CheckToScheduleNextUpgradeCompleted();
    if (order->pieces > 0) GunPieces::Take(gun->gun_id, order->pieces);
    if (isPaid) {
        if (button) ShowPriceAt(*button);
        Pay(order->currency, order->price);
        ReportPartOrder(*order, *next, level());
    }
    SaveOnDevice(*this);
    GunMasterChecking(gun);
    return true;
}

void ZSystem::GunMasterChecking(Row<InfoGun> gun) {
    const InfoGun::PartLevels highest = PartsOfGun(gun->gun_id)->NumPartLevelList();
    // Asks part by part whether the highest level is at or below the fitted one, so a part above
    // the table's last level counts as complete too.
    const bool isComplete = std::equal(highest.begin(), highest.end(), gun->part_levels.begin(), std::less_equal());
    if (isComplete && achievementManager) achievementManager->UpgradeGunMaxMonitor();
}

void ZSystem::UpdateDeliveryTime() {
    if (userData->upgradeDeliveryTime.IsEmpty()) return;

    const std::int64_t now = Clock::Utc().steps;
    int arrivals = 0;
    for (auto& [gunId, deliveries] : userData->upgradeDeliveryTime) {
        for (auto& [part, arrival] : deliveries) {
            if (arrival > now) HoldToFullWait(*userData, gunId, part, arrival);
            // A time equal to now waits for the next call, and a part already at 0 is passed over,
            // so an arrival is announced once.
            if (arrival <= Arrived || arrival >= now) continue;
            arrival = Arrived;
            ++arrivals;
        }
    }
    // Told only after the walk: a listener may collect a part.
    if (const Ref<ControlShop> shop = ControlShop::IfMade(); shop && arrivals > 0) shop->RefreshAllItem();
    for (; arrivals > 0; --arrivals) GunUpgradesArrived.Raise();
}

// Gives the gun of the first part found at 0, or -1 when none waits to be collected. A time that
// has merely passed is not recognised until UpdateDeliveryTime has run.
int ZSystem::CheckUpgradesArrived() const {
    for (const auto& [gunId, deliveries] : userData->upgradeDeliveryTime)
        for (const auto& [part, arrival] : deliveries)
            if (arrival == Arrived) return gunId;
    return -1;
}

LevelOverHeat ZSystem::GetOverHeatLevel(int gunID, int& percentDam) const {
    const GunHeat heat = GunHeat::Of(gunID);
    if (heat.gun) return GetOverHeatLevel(gunID, percentDam, Whole(heat.Share() * 100));
    percentDam = DamagePercentOfUnknownGun;
    return LevelOverHeat::Level4;
}

// The first band that reaches the heat wins, so bands must be listed from low to high. With
// "30:100;60:80;90:50" a heat of 45 fails 30, meets 60 and gives damage 80 with index 1, while 95
// passes them all and gives 10 with Level4.
LevelOverHeat ZSystem::GetOverHeatLevel(int gunID, int& percentDam, int percentProgress) {
    percentDam = DamagePercentPastAllBands;
    const Row<UpgradeWeaponRecord> gun = PlainGun(gunID);
    if (!gun) return LevelOverHeat::Level4;

    const std::vector<std::string> bands = SplitNonEmpty(gun->DamageDesOH, ';');
    for (std::size_t index = 0; index < bands.size(); ++index) {
        const std::vector<std::string> band = Split(bands[index], ':');
        const std::optional<int> highestHeat = ParseWhole(band.front());
        const std::optional<int> damage = band.size() > 1 ? ParseWhole(band[1]) : std::nullopt;
        if (!highestHeat || !damage) {
            // A band that cannot be read is skipped but still uses up its index, so the bands
            // after it keep their levels.
            Log::Once("Gun {} has the heat band \"{}\"", gunID, bands[index]);
        } else if (percentProgress <= *highestHeat) {
            percentDam = *damage;
            return std::min(static_cast<LevelOverHeat>(index), LevelOverHeat::Level4);
        }
    }
    return LevelOverHeat::Level4;
}

}  // namespace game
