#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct LazyEventDataCrtlerRecord {
    int index = 0;
    std::string name;
    int tokensNeed = 0;    ///< the price of one opening
    int bigWinInloop = 0;  ///< every opening whose number is a multiple of this is a big win

    void PrintDebug() const;

    static void Describe(ClassList<LazyEventDataCrtlerRecord>& it);
};

/// The crates of an event, in the order of `LazyEventCrate`.
class ConfigLazyEventCtrler : public KConfigDataTable<LazyEventDataCrtlerRecord> {
public:
    ConfigLazyEventCtrler();

    /// May be none.
    Row<LazyEventDataCrtlerRecord> GetRecordByIndex(int index) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
