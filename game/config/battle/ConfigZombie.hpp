#pragma once

#include "game/battle/zombies/ZombieRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The zombies of one mode. The hub's `GetConfigZombie` knows which table serves the current mission.
class ConfigZombie : public KConfigDataTable<ZombieRecord> {
public:
    ConfigZombie();

    Row<ZombieRecord> GetZombieRecord(int zombieId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
