#pragma once

#include <map>

#include "engine/services/Analytics.hpp"
#include "engine/services/local/EventRecord.hpp"

namespace engine {

/// Analytics that send nothing anywhere.
class LocalAnalytics : public Analytics {
public:
    EventRecord events{"Analytics"};
    std::map<std::string, ValueMap> engagements;  ///< the answer for each decision point
    Setup setup;                                  ///< of the last start

    void Start(Setup settings, std::string id) override;
    bool IsStarted() const override { return isStarted; }
    std::string UserId() const override { return userId; }
    void LogEvent(std::string name, ValueMap values) override;
    void Engage(std::string decisionPoint, ValueMap values, Handler<const ValueMap&> done) override;

private:
    bool isStarted = false;
    std::string userId = "local";
};

}  // namespace engine
