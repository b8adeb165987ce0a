#pragma once

#include <string>
#include <string_view>

#include "engine/core/Event.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The service that sends notices to the device from outside.
class Push : public Service {
public:
    using Interface = Push;
    static std::unique_ptr<Push> MakeStandIn();

    /// Both are empty while the service does not know the device; neither is ever logged.
    struct Ids {
        std::string userId;
        std::string token;
    };

    Event<const std::string&> opened;  ///< the player came to the game by a notice with this text

    /// From now on a notice that comes while the game is in front shows like the device's others.
    virtual void Begin(std::string_view appId) = 0;
    virtual void AskIds(Handler<const Ids&> done) = 0;
};

}  // namespace engine
