/*
 * Reads an enumeration's names out of the compiler's spelling of a template argument list. The
 * constructor walks that text and the values in step, so both must have the same order. What it
 * keeps is sorted by value, and both lookups search that list from the front.
 */
#include "engine/core/Enum.hpp"

#include <algorithm>

namespace engine {
namespace {

/// The compiler spells a member as "game::Kind::Name" and any other value as "(game::Kind)7" or "7".
std::string_view NameIn(std::string_view spelled) {
    const std::string_view last = spelled.substr(spelled.find_last_of(":)-{< ") + 1);
    return last.empty() || (last[0] >= '0' && last[0] <= '9') ? "" : last;
}

}  // namespace

EnumNames::EnumNames(std::string_view spelled, std::span<const std::int64_t> values) {
    // The marker is the name of the template parameter of Spelled, so the two must be renamed
    // together.
    spelled.remove_prefix(spelled.find("Values = "));
    spelled = spelled.substr(0, spelled.find_last_of("}>"));
    for (const std::int64_t value : values) {
        const std::size_t end = std::min(spelled.find(','), spelled.size());
        const std::string_view name = NameIn(spelled.substr(0, end));
        // Small powers of two are probed twice, once as powers and once in the run from -8; the
        // second find is dropped here.
        if (!name.empty() && !ValueOf(name)) members.push_back({value, name});
        spelled.remove_prefix(std::min(end + 1, spelled.size()));
    }
    std::ranges::sort(members, {}, &Member::value);
}

std::string EnumNames::NameOf(std::int64_t value) const {
    const auto found = std::ranges::find(members, value, &Member::value);
    return found != members.end() ? std::string(found->name) : std::to_string(value);
}

std::optional<std::int64_t> EnumNames::ValueOf(std::string_view name) const {
    const auto found = std::ranges::find(members, name, &Member::name);
    return found != members.end() ? std::optional(found->value) : std::nullopt;
}

}  // namespace engine
