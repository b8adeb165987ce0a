/*
 * Builds a table from names to zombie states, joining each group's prefix with each of its
 * endings, and answers `None` for unknown names.
 */
#include "game/zombies/states/StateNames.hpp"

namespace game {

StateNames::StateNames(std::initializer_list<Group> groups) {
    for (const Group& group : groups) {
        // Only a group without any list of endings enters its bare prefix.
        if (group.endings.size() == 0) states.emplace(group.prefix, group.state);
        for (const std::span<const std::string_view> endings : group.endings) {
            for (const std::string_view ending : endings)
                states.emplace(std::string(group.prefix).append(ending), group.state);
        }
    }
}

ZombieState StateNames::Of(std::string_view name) const {
    const auto found = states.find(name);
    return found == states.end() ? ZombieState::None : found->second;
}

}  // namespace game
