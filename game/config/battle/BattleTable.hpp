#pragma once

#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// Battles by id, without end, and random picks of them for the map. Draws use the hub's random source.
class BattleTable : public KConfigDataTable<BattleConfig> {
public:
    /// An id without a row gives a copy of a template row, the same one each time: the further it lies past the last
    /// battle, the more it pays and the tougher its zombies are. None only when there is no template row.
    Row<BattleConfig> GetConfigByID(int battleInfoID);
    /// A random template row; may be none.
    Row<BattleConfig> GetAutoInitBattle() const;

    /// The id and the place of a random ordinary battle for that level and difficulty, at none of the places in
    /// `listCurPos`. When there is none, both are 0 and an error is logged.
    int GetRandomID(int level, int difficult, int& idPos, const std::vector<int>& listCurPos) const;
    int GetRandomIDEasy(int level, int& idPos, const std::vector<int>& listCurPos) const;
    int GetRandomIDMedium(int level, int& idPos, const std::vector<int>& listCurPos) const;
    int GetRandomIDHard(int level, int& idPos, const std::vector<int>& listCurPos) const;
    /// The same for bonus battles, whose difficulty does not matter.
    int GetRandomIDBonus(int level, int difficult, int& idPos, const std::vector<int>& listCurPos) const;
    int GetRandomIDBonus(int level, int& idPos, const std::vector<int>& listCurPos) const;

    /// What those picks draw from. A level above all bands counts as the highest.
    Rows<BattleConfig> GetListDifficultByLevel(int difficultByLevel, int difficultInfo,
                                               const std::vector<int>& listCurPos) const;
    Rows<BattleConfig> GetListDifficultByLevelBonus(int difficultByLevel, int difficultInfo,
                                                    const std::vector<int>& listCurPos) const;
    int GetMaxDifficultByLevel() const { return maxDifficuleByLevel; }

protected:
    explicit BattleTable(std::string_view tableName) : KConfigDataTable(tableName) {}

private:
    void OnDataLoaded() override;

    Rows<BattleConfig> FreeBattlesForLevel(int level, const std::vector<int>& takenPlaces) const;

    int maxDifficuleByLevel = 0;
    Rows<BattleConfig> listRanBattleInfinity;               ///< the template rows
    OrderedMap<int, BattleConfig> dicBattleInfoIDConfigEx;  ///< the battles made from them
};

}  // namespace game
