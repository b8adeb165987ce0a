#include "engine/services/local/EventRecord.hpp"

#include "engine/core/Log.hpp"

namespace engine {
namespace {

constexpr std::size_t MostEntries = 200;

}  // namespace

void EventRecord::Add(std::string name, ValueMap values) {
    Log::Debug("{} event: {}", service, name);
    if (entries.size() == MostEntries) entries.erase(entries.begin(), entries.begin() + MostEntries / 2);
    entries.push_back({std::move(name), std::move(values)});
}

std::vector<std::string> EventRecord::Names() const {
    std::vector<std::string> names;
    for (const Entry& entry : entries) names.push_back(entry.name);
    return names;
}

}  // namespace engine
