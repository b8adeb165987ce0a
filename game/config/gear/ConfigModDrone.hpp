#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ModDroneRecord {
    int id = 0;  ///< of the drone's mod
    int level = 0;
    float idleTime = 0, moveTime = 0;  ///< seconds
    int bulletsPerMove = 0;
    int clipSize = 0;
    int damage = 0;
    float reloadTime = 0;  ///< seconds
    float moveSpeed = 0;
    float RadaRange = 0;  ///< how far it sees
    float AttackRange = 0;

    static void Describe(ClassList<ModDroneRecord>& it);
};

/// How each drone fights at each level.
class ConfigModDrone : public KConfigDataTable<ModDroneRecord> {
public:
    ConfigModDrone();

    /// A level without a row gives the drone's highest.
    Row<ModDroneRecord> GetModConfigByIdLevel(int id, int level) const;
};

}  // namespace game
