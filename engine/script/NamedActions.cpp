#include "engine/script/NamedActions.hpp"

#include <map>

#include <malloc.h>

#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

using Actions = std::map<std::string, std::function<void(const std::string&)>, std::less<>>;

void LogMemory(const std::string&) { Log::Info("memory in use: {} KB", mallinfo2().uordblks / 1024); }

Static<Actions> actionsByName{[] { return Actions{{"logMemory", LogMemory}}; }};

}  // namespace

void NamedActions::Add(std::string name, std::function<void(const std::string&)> act) {
    (*actionsByName)[std::move(name)] = std::move(act);
}

void NamedActions::Do(std::string_view name, const std::string& argument) {
    if (const auto found = actionsByName->find(name); found != actionsByName->end()) return found->second(argument);
    std::vector<std::string> names;
    for (const auto& [known, act] : *actionsByName) names.push_back(known);
    Fail("there is no action \"{}\", only: {}", name, Join(names, ", "));
}

}  // namespace engine
