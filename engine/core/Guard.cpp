/*
 * Writes the exception being handled to the error log, led by its owner's name while that owner
 * lives.
 */
#include "engine/core/Guard.hpp"

#include <exception>

#include "engine/core/Log.hpp"

namespace engine {

void LogFailure(AnyRef owner, std::string_view call) {
    const std::string who = owner ? owner.Target()->LogName() + " " : "";
    try {
        // Rethrowing recovers the exception's type; outside a catch block this would terminate the
        // program.
        throw;
    } catch (const std::exception& failure) {
        Log::Error("{}{}: {}", who, call, failure.what());
    } catch (...) {
        Log::Error("{}{}: an unknown exception", who, call);
    }
}

}  // namespace engine
