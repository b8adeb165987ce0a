#pragma once

#include <string_view>

#include "engine/core/Ref.hpp"

namespace engine {

/// Logs the exception that is being handled, as "<owner> <call>: <what>".
void LogFailure(AnyRef owner, std::string_view call);

/// Stands round every call from the engine into the game: an exception ends that call only and is logged.
/// Answers whether `body` ran to its end.
template <class Body>
bool Guarded(AnyRef owner, std::string_view call, Body&& body) {
    try {
        body();
        return true;
    } catch (...) {
        LogFailure(owner, call);
        return false;
    }
}

}  // namespace engine
