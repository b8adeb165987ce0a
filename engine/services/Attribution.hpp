#pragma once

#include <string>

#include "engine/core/Handler.hpp"
#include "engine/core/Value.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The attribution service, which ties an installation and its events to the ad that brought it.
class Attribution : public Service {
public:
    using Interface = Attribution;
    static std::unique_ptr<Attribution> MakeStandIn();

    struct Setup {
        std::string developerKey;
        std::string appId;         ///< the program's package at the store
        std::string pushSenderId;  ///< of the push service, through which an uninstallation is noticed
    };

    /// `attributed` hears where this installation came from; the map is empty when nobody knows.
    virtual void Start(Setup setup, Handler<const ValueMap&> attributed) = 0;
    /// What the service calls this device; never logged.
    virtual std::string DeviceId() const = 0;
    /// What the game calls this player; never logged.
    virtual void SetUserId(std::string id) = 0;
    /// The values keep their order.
    virtual void LogEvent(std::string name, ValueMap values) = 0;
};

}  // namespace engine
