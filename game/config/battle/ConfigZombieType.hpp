#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The columns mean what those of `ZombieRecord` mean.
struct ZombieType {
    int zombieType = 0;
    std::string name;
    int totalHP = 0;
    int headHP = 0, bodyHP = 0, lArmHP = 0, rArmHP = 0, lLegHP = 0, rLegHP = 0;
    int damage = 0;
    int attackSpeed = 0;

    static void Describe(ClassList<ZombieType>& it);
};

/// The base numbers of each kind of zombie. No file feeds it.
class ConfigZombieType : public KConfigDataTable<ZombieType> {
public:
    ConfigZombieType();

    Row<ZombieType> GetZombieType(int zombieType) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
