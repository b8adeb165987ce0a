#include "game/battle/zombies/states/StateNames.hpp"

#include <algorithm>

namespace game {

bool StateNames::Group::Has(std::string_view name) const {
    if (!name.starts_with(prefix)) return false;
    const std::string_view ending = name.substr(prefix.size());
    if (endings.front().empty()) return ending.empty();
    return std::ranges::any_of(endings, [&](const auto& list) { return std::ranges::count(list, ending) > 0; });
}

ZombieState StateNames::Of(std::string_view name) const {
    const auto found = std::ranges::find_if(groups, [&](const Group& group) { return group.Has(name); });
    return found == groups.end() ? ZombieState::None : found->state;
}

}  // namespace game
