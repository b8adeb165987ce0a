#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct PvPRecord {
    int Id = 0;  ///< as the server names the season
    std::string Diff;
    std::string TierRewardConfig, GlobalRankingConfig;  ///< file names of its reward tables

    static void Describe(ClassList<PvPRecord>& it);
};

/// The seasons of PvP.
class ConfigPvP : public KConfigDataTable<PvPRecord> {
public:
    ConfigPvP();

    /// May be none.
    Row<PvPRecord> GetConfigById(int pvpid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
