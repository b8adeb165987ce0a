#include "engine/assets/Preferences.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

/// The boosts that are owned for good, so that running out of one is worth a report.
constexpr BoostItems TrackedBoosts[] = {BoostItems::NeverReload, BoostItems::NeverRepair, BoostItems::NoLimitBullet,
                                        BoostItems::DoubleGold};

/// One kind of report, and the preference that keeps its last one while the game is offline.
struct Report {
    std::string_view action;
    std::string_view outbox;
};
constexpr Report Gain{"Receive", "BoostMonitorRC_"};
constexpr Report Loss{"Remove", "BoostMonitorRM_"};

std::string ProblemOutbox(BoostItems boost) { return "BoostProblem_" + NameOf(boost); }

void LogBoostItem(const Report& report, std::string_view boostName, std::string_view reason) {
    TrackingManager::LogBoostItem(report.action, boostName, reason, TrackingManager::LogDashboard::FACEBOOK);
}

void LogBoostProblem(std::string_view history) {
    TrackingManager::LogBoostItemProblem(history, TrackingManager::LogDashboard::FACEBOOK);
}

void SendOrKeep(const ZSystem& hub, const Report& report, BoostItems boost, std::string_view reason) {
    if (!IsLasting(boost)) return;
    if (hub.isNetworkAvailable())
        LogBoostItem(report, NameOf(boost), reason);
    else
        Preferences::Set(report.outbox, Fill("{0};{1}", NameOf(boost), reason));
}

}  // namespace

void ZSystem::BoostMonitor_Receive(BoostItems boost, std::string_view reason) {
    SendOrKeep(*this, Gain, boost, reason);
}

void ZSystem::BoostMonitor_Remove(BoostItems boost, std::string_view reason) { SendOrKeep(*this, Loss, boost, reason); }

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
        LogBoostProblem(history);
    else
        Preferences::Set(ProblemOutbox(boost), history);
    inventoryLoggers.Remove(boost);
}

void ZSystem::CheckBackupDataBoostProblem() {
    for (const BoostItems boost : TrackedBoosts) {
        const std::string outbox = ProblemOutbox(boost);
        if (!Preferences::Has(outbox)) continue;
        LogBoostProblem(Preferences::Get(outbox, ""));
        Preferences::Delete(outbox);
    }
}

void ZSystem::HandlePushLogToServer_BoostItemMonitor() {
    for (const Report& report : {Gain, Loss}) {
        if (!Preferences::Has(report.outbox)) continue;
        const std::string kept = Preferences::Get(report.outbox, "");
        const std::vector<std::string> fields = Split(kept, ';');
        if (fields.size() == 2)
            LogBoostItem(report, fields[0], fields[1]);
        else
            LogBoostItem(report, "ParseError", kept);
        Preferences::Delete(report.outbox);
    }
}

}  // namespace game
