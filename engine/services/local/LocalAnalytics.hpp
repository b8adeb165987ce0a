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

    void Start(std::string_view /*key*/) override { isStarted = true; }
    bool IsStarted() const override { return isStarted; }
    std::string UserId() const override { return userId; }
    void SetUserId(std::string id) override { userId = std::move(id); }
    void LogEvent(std::string name, ValueMap values) override;
    void Engage(std::string decisionPoint, ValueMap values, Handler<const ValueMap&> done) override;

private:
    bool isStarted = false;
    std::string userId = "local";
};

}  // namespace engine
