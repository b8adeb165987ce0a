#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigMoneyHeadShotRecord {
    std::uint8_t ID = 0;
    std::uint8_t fromRank = 0;  ///< the lowest level that the row holds for
    std::uint8_t gold = 0;

    static void Describe(ClassList<ConfigMoneyHeadShotRecord>& it);
};

/// The game money for a head shot, by rising player level.
class ConfigMoneyHeadShot : public KConfigDataTable<ConfigMoneyHeadShotRecord> {
public:
    ConfigMoneyHeadShot();

    /// 1 for a level below all rows.
    std::uint8_t GetGoldAtCombo(int rank) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
