#pragma once

#include <array>
#include <string>
#include <string_view>

#include "game/battle/zombies/animation/AnimGlobalState.hpp"

namespace game {

/// Where one family's tables are.
struct AnimConfig {
    std::string_view tableName;  ///< empty for a family without tables
    bool isNeedLoaded = true;    ///< loaded at start-up for good; else at first use, and until the battle ends

    std::string animMapFilename() const { return PathOf("_Animations"); }
    std::string animStateFilename() const { return PathOf("_States"); }
    std::string animTransFilename() const { return PathOf("_Transitions"); }

private:
    std::string PathOf(std::string_view ending) const {
        return std::string("Config/Animation/").append(tableName).append(ending);
    }
};

namespace AnimConst {

inline constexpr std::string_view animVarFilename = "Config/Animation/Variables";
inline constexpr std::string_view ClipFolder = "Zombies/Animation/";
/// As a transition's source: it may leave every state.
inline constexpr int ANIM_ANY_STATE = -1;
/// How many families can have tables.
inline constexpr std::size_t ANIM_NAME_OF_GLOBAL_STATE = 15;

/// By `AnimGlobalState`.
inline constexpr std::array<AnimConfig, ANIM_NAME_OF_GLOBAL_STATE> animCof{{
    {"Walk"},
    {"Crawl"},
    {"BringShield"},
    {},
    {"CrawlCeiling"},
    {"Boss", false},
    {"Dog"},
    {"Desmodus"},
    {"Boomer"},
    {"Troll", false},
    {"Toad"},
    {"Butcher", false},
    {"Scientist"},
    {"Boss_Chief", false},
    {"Boss_Queen", false},
}};

constexpr bool HasTables(AnimGlobalState family) {
    const auto index = static_cast<std::size_t>(family);
    return index < animCof.size() && !animCof[index].tableName.empty();
}

}  // namespace AnimConst

}  // namespace game
