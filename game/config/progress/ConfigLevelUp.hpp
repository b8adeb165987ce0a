#pragma once

#include <string>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct LevelUpConfig {
    int level = 0;       ///< 0 marks the row whose `exp` and `gameMoney` are added for each level past the table
    int idNameRank = 0;  ///< text id
    int exp = 0;         ///< needed to go on to the next level
    int maxAPReward = 0;

    // The rewards for reaching the level.
    int gameMoney = 0;
    int payMoney = 0;
    int boostID = 0;
    std::string iconName;  ///< of the boost; empty = none is shown
    int boostNum = 0;

    LevelUpConfig CloneMe() const { return *this; }
    void PrintMe() const;

    static void Describe(ClassList<LevelUpConfig>& it);
};

/// The player's levels, without an upper limit.
class ConfigLevelUp : public KConfigDataTable<LevelUpConfig> {
public:
    ConfigLevelUp();

    int maxLevelConfig = 0;  ///< the last level that has a row of its own

    /// Past the table a row is made, once for each level. None only when the table lacks its last level.
    Row<LevelUpConfig> GetConfigByLevel(int level) const;

private:
    void OnDataLoaded() override;
    LevelUpConfig Extended(const LevelUpConfig& last, int level) const;

    Row<LevelUpConfig> configLoop;  ///< may be none
    mutable OrderedMap<int, LevelUpConfig> dicConfigLoop;
};

}  // namespace game
