/*
 * Declares an attribution service whose answer and device id are plain fields to be set from
 * outside, and whose received calls can be read back.
 */
#pragma once

#include "engine/services/Attribution.hpp"
#include "engine/services/local/EventRecord.hpp"

namespace engine {

/// Attribution that sends nothing anywhere.
class LocalAttribution : public Attribution {
public:
    // Must be filled before `Start`, which copies it.
    ValueMap origin;  ///< what `Start` answers
    std::string deviceId;
    std::string userId;
    // Grows by one setup with each `Start`, oldest first.
    std::vector<Setup> starts;
    EventRecord events{"Attribution"};

    void Start(Setup setup, Handler<const ValueMap&> attributed) override;
    std::string DeviceId() const override { return deviceId; }
    void SetUserId(std::string id) override { userId = std::move(id); }
    void LogEvent(std::string name, ValueMap values) override;
};

}  // namespace engine
