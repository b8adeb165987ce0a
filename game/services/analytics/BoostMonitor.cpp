#include "game/services/analytics/BoostMonitor.hpp"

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
struct BoostReport {
    std::string_view action;
    std::string_view outbox;
};
constexpr BoostReport Gain{"Receive", "BoostMonitorRC_"};
constexpr BoostReport Loss{"Remove", "BoostMonitorRM_"};

std::string ProblemOutbox(BoostItems boost) { return "BoostProblem_" + NameOf(boost); }

void LogBoostItem(const BoostReport& report, std::string_view boostName, std::string_view reason) {
    TrackingManager::LogBoostItem(report.action, boostName, reason, TrackingManager::LogDashboard::FACEBOOK);
}

void LogBoostProblem(std::string_view history) {
    TrackingManager::LogBoostItemProblem(history, TrackingManager::LogDashboard::FACEBOOK);
}

void SendOrKeep(const ZSystem& hub, const BoostReport& report, BoostItems boost, std::string_view reason) {
    if (!IsLasting(boost)) return;
    if (hub.isNetworkAvailable())
        LogBoostItem(report, NameOf(boost), reason);
    else
        Preferences::Set(report.outbox, Fill("{0};{1}", NameOf(boost), reason));
}

}  // namespace

void BoostMonitor::Receive(BoostItems boost, std::string_view reason) const { SendOrKeep(hub, Gain, boost, reason); }

void BoostMonitor::Remove(BoostItems boost, std::string_view reason) const { SendOrKeep(hub, Loss, boost, reason); }

void BoostMonitor::BeginHistories(std::string_view origin) {
    for (const BoostItems boost : TrackedBoosts) {
        if (hub.GetRemainBoostItemValue(boost) <= 0 || histories.Has(boost)) continue;
        const bool isTrial = hub.userData->inventoryBoostItemTrialTime.Has(boost);
        histories.Set(boost, Fill("S:{0};{1};IS:{2};", NameOf(boost), origin, isTrial));
    }
}

void BoostMonitor::NoteChange(BoostItems boost, std::string_view feature, int value) {
    if (std::string* history = histories.Find(boost)) *history += Fill("S:{0}:{1};", feature, value);
}

void BoostMonitor::NoteUse(BoostItems boost, std::string_view feature, int value) {
    if (std::string* history = histories.Find(boost)) *history += Fill("G:{0}:{1};", feature, value);
}

std::string BoostMonitor::EndHistory(BoostItems boost, int endValue) {
    std::string* history = histories.Find(boost);
    return history ? *history += Fill("E:{0}", endValue) : "na";
}

void BoostMonitor::ReportWhatRanOut() {
    for (const BoostItems boost : TrackedBoosts)
        if (histories.Has(boost) && hub.GetRemainBoostItemValue(boost) == 0) ReportHistory(boost);
}

void BoostMonitor::ReportHistory(BoostItems boost) {
    const std::string history = EndHistory(boost, 0);
    if (hub.isNetworkAvailable())
        LogBoostProblem(history);
    else
        Preferences::Set(ProblemOutbox(boost), history);
    histories.Remove(boost);
}

void BoostMonitor::SendKeptHistories() {
    for (const BoostItems boost : TrackedBoosts) {
        const std::string outbox = ProblemOutbox(boost);
        if (!Preferences::Has(outbox)) continue;
        LogBoostProblem(Preferences::Get(outbox, ""));
        Preferences::Delete(outbox);
    }
}

void BoostMonitor::SendKeptReports() {
    for (const BoostReport& report : {Gain, Loss}) {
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
