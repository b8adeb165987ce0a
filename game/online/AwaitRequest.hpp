#pragma once

#include <memory>

#include "engine/core/Routine.hpp"
#include "engine/net/HttpRequest.hpp"
#include "game/Game.hpp"

namespace game {

/// Ends when the request is done, or when more than `seconds` of game time have passed: it is then left as it is.
/// A reply that is found on the late frame still counts.
Routine AwaitRequest(std::shared_ptr<HttpRequest> request, float seconds);

/// Whether it is done and has no error.
inline bool Succeeded(const HttpRequest& request) { return request.IsDone() && request.Error().empty(); }

}  // namespace game
