#pragma once

#include <string>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// What the game may do only with the player's leave.
class Permissions : public Service {
public:
    using Interface = Permissions;
    static std::unique_ptr<Permissions> MakeStandIn();

    enum class Kind { Storage, Camera, Notifications };

    /// `texts` tell the player why, in the order in which the platform's dialog shows them.
    virtual void Ask(Kind kind, std::vector<std::string> texts, Handler<bool> done) = 0;
    virtual bool IsGranted(Kind kind) const = 0;
    /// The id is empty when the player does not want to be tracked; it is never logged.
    virtual void AskAdvertisingId(Handler<const std::string&> done) = 0;
};

}  // namespace engine
