#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEventZombieEquipRecord {
    std::uint16_t EquipId = 0;
    std::string MeshName, MaterialName;                          ///< in the event's bundle
    float ColliderPosX = 0, ColliderPosY = 0, ColliderPosZ = 0;  ///< the centre of its hit box
    float ColliderSizeX = 0, ColliderSizeY = 0, ColliderSizeZ = 0;

    static void Describe(ClassList<ConfigLazyEventZombieEquipRecord>& it);
};

/// What zombies wear during an event.
class ConfigLazyEventZombieEquip : public KConfigDataTable<ConfigLazyEventZombieEquipRecord> {
public:
    ConfigLazyEventZombieEquip();

    /// May be none.
    Row<ConfigLazyEventZombieEquipRecord> GetConfigById(std::uint16_t equipid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
