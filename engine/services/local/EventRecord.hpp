#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Value.hpp"

namespace engine {

/// The events that a stand-in was given. Each makes a debug line in the log, without its values: they may hold a
/// receipt or an account id.
class EventRecord {
public:
    /// Tests look at them afterwards; a long game would only fill its memory.
    inline static bool isKept = false;

    struct Entry {
        std::string name;
        ValueMap values;
    };

    explicit EventRecord(std::string_view serviceName) : service(serviceName) {}

    void Add(std::string name, ValueMap values);
    /// Oldest first.
    const std::vector<Entry>& All() const { return entries; }
    std::vector<std::string> Names() const;

private:
    std::string_view service;
    std::vector<Entry> entries;
};

}  // namespace engine
