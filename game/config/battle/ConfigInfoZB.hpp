#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct InfoZBConfig {
    std::uint8_t TypeZombie = 0;               ///< a `ZombieModel`
    std::uint8_t HaveHat = 0, HaveShield = 0;  ///< 1: the text is for the kind that wears one
    std::int16_t IdString = 0;                 ///< text id
    std::string des;

    std::string keyFind;  ///< no column: the first three numbers in a row, such as "1210"

    static void Describe(ClassList<InfoZBConfig>& it);
};

/// What the preview says about each kind of zombie.
class ConfigInfoZB : public KConfigDataTable<InfoZBConfig> {
public:
    ConfigInfoZB();

    Row<InfoZBConfig> GetConfigByKeyFind(std::string_view keyFind) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
