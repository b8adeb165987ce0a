#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEventZombieSkinRecord {
    std::uint16_t ZombieId = 0;
    std::string SkinName;

    static void Describe(ClassList<ConfigLazyEventZombieSkinRecord>& it);
};

/// The skin of each kind of zombie during an event.
class ConfigLazyEventZombieSkin : public KConfigDataTable<ConfigLazyEventZombieSkinRecord> {
public:
    ConfigLazyEventZombieSkin();

    /// May be none.
    Row<ConfigLazyEventZombieSkinRecord> GetConfigById(std::uint16_t zombieid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
