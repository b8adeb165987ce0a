#pragma once

#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/core/Value.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The attribution service, which ties an installation and its events to the ad that brought it.
class Attribution : public Service {
public:
    using Interface = Attribution;
    static std::unique_ptr<Attribution> MakeStandIn();

    /// `attributed` hears where this installation came from; the map is empty when nobody knows.
    virtual void Start(std::string_view key, Handler<const ValueMap&> attributed) = 0;
    /// What the service calls this device; never logged.
    virtual std::string DeviceId() const = 0;
    virtual void SetUserId(std::string id) = 0;
    /// The values keep their order.
    virtual void LogEvent(std::string name, ValueMap values) = 0;
};

}  // namespace engine
