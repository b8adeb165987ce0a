#pragma once

#include "game/config/battle/BattleTable.hpp"

namespace game {

/// The battles of one mode. The hub's `GetConfigByID` knows which table serves the current mission.
class ConfigBattle : public BattleTable {
public:
    ConfigBattle();

    /// The id of any row, drawn from the scene's random source; 0 when the table is empty.
    int GetRandBattle() const;
};

}  // namespace game
