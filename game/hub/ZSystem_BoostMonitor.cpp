#include "engine/assets/Preferences.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

/// The boosts that are owned for good, so that running out of one is worth a report.
constexpr BoostItems TrackedBoosts[] = {BoostItems::NeverReload, BoostItems::NeverRepair, BoostItems::NoLimitBullet,
                                        BoostItems::DoubleGold};

}  // namespace

void ZSystem::LoadBoostItemToTracker(std::string_view origin) {
    for (const BoostItems boost : TrackedBoosts) {
        if (GetRemainBoostItemValue(boost) <= 0 || inventoryLoggers.Has(boost)) continue;
        const bool isTrial = userData->inventoryBoostItemTrialTime.Has(boost);
        inventoryLoggers.Set(boost, Fill("S:{0};{1};IS:{2};", NameOf(boost), origin, isTrial));
    }
}

void ZSystem::SetValueBoostItemToTracker(BoostItems boost, std::string_view fromfeature, int value) {
    if (std::string* history = inventoryLoggers.Find(boost)) *history += Fill("S:{0}:{1};", fromfeature, value);
}

void ZSystem::GetValueBoostItemToTracker(BoostItems boost, std::string_view fromfeature, int value) {
    if (std::string* history = inventoryLoggers.Find(boost)) *history += Fill("G:{0}:{1};", fromfeature, value);
}

std::string ZSystem::GetBoostItemLogFromTracker(BoostItems boost, int endValue) {
    std::string* history = inventoryLoggers.Find(boost);
    return history ? *history += Fill("E:{0}", endValue) : "na";
}

void ZSystem::CheckProblemBoostItemWhenLocalSave() {
    for (const BoostItems boost : TrackedBoosts)
        if (inventoryLoggers.Has(boost) && GetRemainBoostItemValue(boost) == 0) ActionWithBoostProblem(boost);
}

void ZSystem::ActionWithBoostProblem(BoostItems boost) {
    const std::string history = GetBoostItemLogFromTracker(boost, 0);
    if (isNetworkAvailable())
        PENDING("sends the history with TrackingManager::LogBoostItemProblem");
    else
        Preferences::Set("BoostProblem_" + NameOf(boost), history);
    inventoryLoggers.Remove(boost);
}

}  // namespace game
