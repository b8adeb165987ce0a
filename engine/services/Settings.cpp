/*
 * Keeps the settings as texts by name, in one map that `Set` and `ReadFile` write and `Get` reads.
 * The later write wins, so the order of calls decides between the file and other sources.
 */
#include "engine/services/Settings.hpp"

#include <map>

#include "engine/assets/Files.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::string_view FileName = "settings.json";

Static<std::map<std::string, std::string, std::less<>>> values;

}  // namespace

std::string Settings::Get(std::string_view name, std::string_view otherwise) {
    const auto found = values->find(name);
    // A value set to empty counts as not set and gives `otherwise`, just as an unknown name does.
    return found == values->end() || found->second.empty() ? std::string(otherwise) : found->second;
}

void Settings::Set(std::string_view name, std::string_view value) { (*values)[std::string(name)] = value; }

void Settings::ReadFile() {
    const auto bytes = Files::Read(FileName, LargestDataText);
    if (!bytes) return;

    ParseError error;
    const std::optional<Value> parsed = ParseJson(std::string(bytes->begin(), bytes->end()), &error);
    if (!parsed) {
        // The parser's reason may quote the text, and the text holds keys.
        Log::Warning("{}: line {}, column {}: not valid JSON", FileName, error.line, error.column);
        return;
    }
    if (!parsed->Is<ValueMap>()) Log::Warning("{}: it must hold one object of names and values", FileName);
    // Names that the file lacks keep their earlier values; those it holds are overwritten with the
    // member's text.
    for (const std::string& name : parsed->Map().Keys()) Set(name, (*parsed)[name].ToText());
}

}  // namespace engine
