#pragma once

#include <utility>

#include "engine/core/Guard.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

/// Stands round all that is done for the dashboards. What they learn is never worth a purchase or a battle: a report
/// that fails is logged, and its caller goes on.
template <class Body>
void Report(Body&& body) {
    Guarded(ZSystem::instance(), "reports to analytics", std::forward<Body>(body));
}

}  // namespace game
