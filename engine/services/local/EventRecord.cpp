/*
 * Logs an event by its name and, while `isKept` is true, stores it with its values.
 */
#include "engine/services/local/EventRecord.hpp"

#include "engine/core/Log.hpp"

namespace engine {

void EventRecord::Add(std::string name, ValueMap values) {
    // Logged first, since the name is moved away below.
    Log::Debug("{} event: {}", service, name);
    if (isKept) entries.push_back({std::move(name), std::move(values)});
}

std::vector<std::string> EventRecord::Names() const {
    std::vector<std::string> names;
    for (const Entry& entry : entries) names.push_back(entry.name);
    return names;
}

}  // namespace engine
