#pragma once

#include "game/config/battle/BattleTable.hpp"

namespace game {

/// The battles in which a gun is lent for a trial.
class ConfigGunTrainBattle : public BattleTable {
public:
    ConfigGunTrainBattle();
};

}  // namespace game
