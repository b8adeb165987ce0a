#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/animation/AnimGlobalState.hpp"

namespace game {

/// How the battle starts a kind of zombie.
enum class StartKind {
    None,      ///< it cannot come on
    Walker,    ///< at its spawn point, with a way point and a course
    Brute,     ///< at its spawn point, straight for the player
    Crawler,   ///< on the ceiling route of its spawn point's number
    Flyer,     ///< on the fly route of that number
    Troll,     ///< on a route of its own choice
    Butcher,   ///< by a jump, in a scene that has a place for that
    Standing,  ///< at its spawn point, however others appear there
};

/// What the battle knows of a kind before one of its zombies is there.
struct ZombieKind {
    ZombieModel model = ZombieModel::None;
    StartKind start = StartKind::None;
    std::optional<AnimGlobalState> family;  ///< none for one that has no animation tables
    std::string_view meshes;                ///< what the names of its meshes' objects begin with
    std::string_view meshFolder;            ///< empty for one that has its highest level of detail alone
    std::string_view prefab;                ///< its template
    bool isInEveryEndless = false;          ///< endless and AR missions draw their waves as they go
    std::string_view bundle;                ///< that brings the template; empty for a built-in one

    static std::span<const ZombieKind> All();
    /// One without a template for a model that no zombie has.
    static const ZombieKind& Of(ZombieModel model);
};

}  // namespace game
