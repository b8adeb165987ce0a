/*
 * Records events in memory and answers decision points from a table that the owner fills.
 */
#include "engine/services/local/LocalAnalytics.hpp"

namespace engine {

std::unique_ptr<Analytics> Analytics::MakeStandIn() { return std::make_unique<LocalAnalytics>(); }

void LocalAnalytics::Start(Setup settings, std::string id) {
    setup = std::move(settings);
    // An empty id keeps the one in use, at first "local".
    if (!id.empty()) userId = std::move(id);
    isStarted = true;
}

void LocalAnalytics::LogEvent(std::string name, ValueMap values) { events.Add(std::move(name), std::move(values)); }

void LocalAnalytics::Engage(std::string decisionPoint, ValueMap /*values*/, Handler<const ValueMap&> done) {
    // The answer is copied at the time of the call; a decision point without an entry gets an
    // empty map.
    Later([answer = engagements[decisionPoint], done] { done(answer); });
}

}  // namespace engine
