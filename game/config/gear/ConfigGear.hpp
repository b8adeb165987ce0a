#pragma once

#include "game/framework/KConfigDataTable.hpp"
#include "game/seasons/gear/GearRecord.hpp"

namespace game {

/// The gear that can be worn in the arena.
class ConfigGear : public KConfigDataTable<GearRecord> {
public:
    ConfigGear();

    Row<GearRecord> GetConfigById(int id) const;
    Rows<GearRecord> GetConfigsByType(GearType type) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
