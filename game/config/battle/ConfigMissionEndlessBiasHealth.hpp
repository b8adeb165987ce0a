#pragma once

#include "game/config/battle/BiasHealthTable.hpp"

namespace game {

using ConfigMissionEndlessBiasHealthRecord = MissionBiasHealthRecord;

/// The health factors of the endless mode.
class ConfigMissionEndlessBiasHealth : public BiasHealthTable {
public:
    ConfigMissionEndlessBiasHealth() : BiasHealthTable("ConfigMissionEndlessBiasHealth") {}
};

}  // namespace game
