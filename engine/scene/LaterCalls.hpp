#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Class.hpp"

namespace engine {

/// The calls that wait for game time to pass, each until its target is gone. Game code uses `CallLater` and
/// `DestroyAfter`.
class LaterCalls {
public:
    static void Add(AnyRef target, float seconds, const Method& method, std::optional<float> every);
    /// A call without a name, which `Cancel` leaves alone.
    static void Add(AnyRef target, float seconds, void (*call)(Tracked&));

    /// Without a name: all of the target's named calls.
    static void Cancel(AnyRef target, std::string_view method);

    /// Makes the calls that are due, in the order in which they were asked for.
    static void RunDue();
    /// Makes the undelayed calls that were asked for since the waits of this frame began.
    static void RunUndelayed();
    /// Marks that beginning.
    static void BeginWaits();
};

}  // namespace engine
