#pragma once

#include <cstdint>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One quest level.
struct QuestMissionRecord {
    int missionId = 0;               ///< the level; 0 marks the row that is added for each level past the table
    std::uint8_t numberOfSkull = 0;  ///< needed to finish the level
    int totalReward = 0;             ///< shared out among its quests by their skulls

    QuestMissionRecord CloneMe() const { return *this; }

    /// What a quest worth that many skulls pays at this level.
    int RewardFor(int skulls) const;

    static void Describe(ClassList<QuestMissionRecord>& it);
};

}  // namespace game
