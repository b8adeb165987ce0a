#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ModTradeRecord {
    int Level = 0;
    int Point = 0;

    static void Describe(ClassList<ModTradeRecord>& it);
};

/// What a mod is worth in a trade.
class ConfigModTrade : public KConfigDataTable<ModTradeRecord> {
public:
    ConfigModTrade();

    int MaxPoint = 0;  ///< that of the last row

    /// `MaxPoint` for a level without a row.
    int GetPointTradeByModLevel(int level) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
