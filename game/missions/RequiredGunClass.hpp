#pragma once

#include <algorithm>
#include <iterator>
#include <string_view>

#include "game/battle/player/NewGunType.hpp"
#include "game/missions/BattleRequirement.hpp"

namespace game {

/// A class of guns that a mission can ask for, with its word in the tables.
struct RequiredGunClass {
    std::string_view word;
    NewGunType gunType;
    BattleRequirementType requirement;

    static const RequiredGunClass All[2];

    // Both may give null.
    static const RequiredGunClass* Named(std::string_view word) { return Find(word, &RequiredGunClass::word); }
    static const RequiredGunClass* Of(NewGunType type) { return Find(type, &RequiredGunClass::gunType); }

private:
    template <class T>
    static const RequiredGunClass* Find(const T& value, T RequiredGunClass::*member) {
        const RequiredGunClass* found = std::ranges::find(All, value, member);
        return found == std::end(All) ? nullptr : found;
    }
};

inline constexpr RequiredGunClass RequiredGunClass::All[2] = {
    {"Rifle", NewGunType::Riffle, BattleRequirementType::Gun_Riffle},
    {"Shotgun", NewGunType::ShotGun, BattleRequirementType::Gun_ShotGun}};

}  // namespace game
