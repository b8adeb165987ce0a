#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct WorldOpsRecord {
    int Id = 0;                                         ///< as the server names the season
    std::string Diff;                                   ///< the ids of its difficulties, joined by bars
    std::string TierRewardConfig, GlobalRankingConfig;  ///< file names of its reward tables

    static void Describe(ClassList<WorldOpsRecord>& it);
};

/// The seasons of World Ops.
class ConfigWordlOps : public KConfigDataTable<WorldOpsRecord> {
public:
    ConfigWordlOps();

    /// May be none.
    Row<WorldOpsRecord> GetConfigById(int worldopsid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
