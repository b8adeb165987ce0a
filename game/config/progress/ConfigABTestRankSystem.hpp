#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ABTestRankSystemRecord {
    std::string Type;                        ///< the variant's name
    int EndlessRank = 0, ChallengeRank = 0;  ///< the player levels that unlock these modes
    int DailyQuestRank = 0;                  ///< becomes `ZDefine::MAX_DAILY_MISSION_SHOW`
    int MaxGunLevel = 0;

    static void Describe(ClassList<ABTestRankSystemRecord>& it);
};

/// Game constants that an A/B variant of this file may change. The first row is the one in force.
class ConfigABTestRankSystem : public KConfigDataTable<ABTestRankSystemRecord> {
public:
    ConfigABTestRankSystem();

    /// May be none.
    Row<ABTestRankSystemRecord> GetABTestRankSystemRecord(std::string_view type) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
