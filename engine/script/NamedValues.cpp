#include "engine/script/NamedValues.hpp"

#include <map>

#include "engine/core/Clock.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

using Readers = std::map<std::string, std::function<Value()>, std::less<>>;

Static<Readers> readers{[] { return Readers{{"frame", Clock::FrameNumber}, {"scene", Scenes::CurrentName}}; }};

}  // namespace

void NamedValues::Add(std::string name, std::function<Value()> read) { (*readers)[std::move(name)] = std::move(read); }

std::optional<Value> NamedValues::Read(std::string_view name) {
    const auto found = readers->find(name);
    if (found == readers->end()) return std::nullopt;
    return found->second();
}

std::vector<std::string> NamedValues::Names() {
    std::vector<std::string> names;
    for (const auto& [name, read] : *readers) names.push_back(name);
    return names;
}

}  // namespace engine
