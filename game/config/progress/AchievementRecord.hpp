#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One step in the chain of achievements of a type.
struct AchievementRecord {
    int achievementId = 0;                 ///< rises along the chain
    std::uint16_t nameId = 0, descId = 0;  ///< text ids
    std::uint8_t objectiveType = 0;        ///< an `AchievementType`
    int _counter = 0, _counterIOS = 0;     ///< the objective of the first round; read `counter`, `counterIOS`
    std::uint8_t IdObject = 0;             ///< what the objective is about
    int IdObjectName = 0;                  ///< text id
    std::string IdGoogleAchi;              ///< its id at the platform's game service
    std::uint8_t rewardGold = 0;
    std::string iconName;
    std::uint8_t skull = 0;  ///< the step number shown after the name
    bool isFeedFB = false;   ///< whether it can be shared
    int feedFBPayMoney = 0;  ///< the reward for sharing it
    int loop = 0;            ///< added to the objective at each repetition; 0 = the chain may end here

    /// The objective after the repetitions that the profile counts.
    int counter() const;
    int counterIOS() const;

    static void Describe(ClassList<AchievementRecord>& it);
};

}  // namespace game
