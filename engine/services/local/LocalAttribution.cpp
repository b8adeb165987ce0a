#include "engine/services/local/LocalAttribution.hpp"

namespace engine {

std::unique_ptr<Attribution> Attribution::MakeStandIn() { return std::make_unique<LocalAttribution>(); }

void LocalAttribution::Start(std::string_view /*key*/, Handler<const ValueMap&> attributed) {
    Later([answer = origin, attributed] { attributed(answer); });
}

void LocalAttribution::LogEvent(std::string name, ValueMap values) { events.Add(std::move(name), std::move(values)); }

}  // namespace engine
