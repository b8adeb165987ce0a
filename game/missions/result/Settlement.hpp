#pragma once

#include <array>
#include <optional>
#include <string>

#include "game/map/region/RegionMissionType.hpp"
#include "game/missions/result/RewardRules.hpp"

namespace game {

struct RegionMission {
    RegionMissionType type;
    int id;
};

/// What a battle came to. It holds all that the result screen shows, for that outlives the battle's scene.
struct BattleOutcome {
    MissionType kind = MissionType::None;
    bool isWin = false;
    bool isWorldOps = false;
    std::optional<RegionMission> regionMission;  ///< that was played; none for every other kind of battle
    bool hasRow = false;                         ///< the tables know the battle; without a row nothing is paid
    std::string missionName;
    std::array<int, 3> counters{};  ///< of kills, head shots and multi-kills; in World Ops their points
    RewardList drops;               ///< for show: they are part of `paid`
    RewardList paid;

    // World Ops only.
    KLootBox::Mode curResultMode = KLootBox::Mode::Lose;
    Row<KLootBox> chest;  ///< none when no box was drawn, or no slot was free
};

/// Books the battle that has ended: progress, quests, achievements and all rewards. The caller sees to it that this
/// happens once, takes the hub's kind of mission back to `Normal`, and saves.
BattleOutcome SettleBattle();

}  // namespace game
