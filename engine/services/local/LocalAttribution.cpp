/*
 * Records starts and events in memory, and answers a start one frame later with `origin` as it was
 * at the call.
 */
#include "engine/services/local/LocalAttribution.hpp"

namespace engine {

std::unique_ptr<Attribution> Attribution::MakeStandIn() { return std::make_unique<LocalAttribution>(); }

void LocalAttribution::Start(Setup setup, Handler<const ValueMap&> attributed) {
    starts.push_back(std::move(setup));
    Later([answer = origin, attributed] { attributed(answer); });
}

void LocalAttribution::LogEvent(std::string name, ValueMap values) { events.Add(std::move(name), std::move(values)); }

}  // namespace engine
