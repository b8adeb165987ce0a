#pragma once

#include "game/framework/KConfigDataTable.hpp"
#include "game/zombies/ZombieRecord.hpp"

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
