#pragma once

#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"

namespace game {

class ZSystem;

/// Tells analytics how the lasting boosts came and went: each gain and loss at once, and the history of one that ran
/// out. Offline, the last report of each kind waits in the preferences.
class BoostMonitor {
public:
    explicit BoostMonitor(const ZSystem& owner) : hub(owner) {}

    void Receive(BoostItems boost, std::string_view reason) const;
    void Remove(BoostItems boost, std::string_view reason) const;

    /// Starts a history for each lasting boost that is held; `origin` is "Local" or "Cloud".
    void BeginHistories(std::string_view origin);
    /// Append a change or a use to the boost's history, when it has one.
    void NoteChange(BoostItems boost, std::string_view feature, int value);
    void NoteUse(BoostItems boost, std::string_view feature, int value);
    /// Ends a boost's history and gives it as text; "na" when it has none.
    std::string EndHistory(BoostItems boost, int endValue);

    /// Report and drop the history of each boost that ran out, or of one.
    void ReportWhatRanOut();
    void ReportHistory(BoostItems boost);

    /// Send what was kept while offline.
    static void SendKeptHistories();
    static void SendKeptReports();

private:
    const ZSystem& hub;
    OrderedMap<BoostItems, std::string> histories;
};

}  // namespace game
