#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEventZombieEquipDetailRecord {
    std::uint16_t Id = 0;
    std::uint16_t EquipId = 0;
    std::uint16_t ZombieId = 0;
    float PosX = 0, PosY = 0, PosZ = 0;  ///< local
    float RotX = 0, RotY = 0, RotZ = 0;  ///< degrees
    float ScaleX = 0, ScaleY = 0, ScaleZ = 0;

    static void Describe(ClassList<ConfigLazyEventZombieEquipDetailRecord>& it);
};

/// How an event's equipment sits on each kind of zombie.
class ConfigLazyEventZombieEquipDetail : public KConfigDataTable<ConfigLazyEventZombieEquipDetailRecord> {
public:
    ConfigLazyEventZombieEquipDetail();

    /// A kind without a row gets the last row of kind 1. May be none.
    Row<ConfigLazyEventZombieEquipDetailRecord> GetConfigById(std::uint16_t equipid, std::uint16_t zombieid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
