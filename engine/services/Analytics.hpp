#pragma once

#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/core/Value.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// The analytics service: it counts events and assigns the variants of experiments.
class Analytics : public Service {
public:
    using Interface = Analytics;
    static std::unique_ptr<Analytics> MakeStandIn();

    struct Setup {
        std::string clientVersion;
        std::string environmentKey;
        std::string collectUrl;  ///< takes the events
        std::string engageUrl;   ///< answers `Engage`
    };

    /// Goes on as the player of this id; without one, as the player whom the service knows here already. A second start
    /// may change that id.
    virtual void Start(Setup setup, std::string userId) = 0;
    virtual bool IsStarted() const = 0;
    /// What the service calls this player; never logged.
    virtual std::string UserId() const = 0;

    /// The values keep their order.
    virtual void LogEvent(std::string name, ValueMap values) = 0;
    /// Asks what this player gets at a decision point. The answer is empty when the service has nothing to say.
    virtual void Engage(std::string decisionPoint, ValueMap values, Handler<const ValueMap&> done) = 0;
};

}  // namespace engine
