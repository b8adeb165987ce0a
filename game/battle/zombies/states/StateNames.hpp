#pragma once

#include <array>
#include <initializer_list>
#include <span>
#include <string_view>

#include "engine/core/Recycling.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/states/ZombieState.hpp"

namespace game {

/// What the states of one family's table mean to the zombie. Names are compared exactly.
class StateNames {
public:
    /// The usual endings of the names of flinches and deaths.
    static constexpr std::string_view Parts[] = {"Head",         "BodyUpper",     "BodyBelow",     "LeftArmUpper",
                                                 "LeftArmBelow", "RightArmUpper", "RightArmBelow", "LeftLegUpper",
                                                 "LeftLegBelow", "RightLegUpper", "RightLegBelow"};
    static constexpr std::string_view Skills[] = {"Fire", "Ice", "Lightning"};
    static constexpr std::string_view Burns[] = {"OnFire1", "OnFire2", "OnFire3"};

    /// Names that mean one state: `prefix` with each of the endings, or by itself when there are none.
    struct Group {
        ZombieState state;
        std::string_view prefix;
        std::array<std::span<const std::string_view>, 3> endings = {};

        bool Has(std::string_view name) const;
    };

    StateNames(std::initializer_list<Group> all) : groups(all) {}

    /// `None` for an unknown name.
    ZombieState Of(std::string_view name) const;

private:
    RecycledVector<Group> groups;
};

}  // namespace game
