#pragma once

#include "game/config/battle/BiasHealthTable.hpp"

namespace game {

using ConfigMissionARBiasHealthRecord = MissionBiasHealthRecord;

/// The health factors of the augmented-reality mode.
class ConfigMissionARBiasHealth : public BiasHealthTable {
public:
    ConfigMissionARBiasHealth() : BiasHealthTable("ConfigMissionARBiasHealth") {}
};

}  // namespace game
