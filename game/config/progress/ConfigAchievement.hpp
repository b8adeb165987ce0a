#pragma once

#include <vector>

#include "game/config/progress/AchievementRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The achievements, in one chain for each type of objective.
class ConfigAchievement : public KConfigDataTable<AchievementRecord> {
public:
    ConfigAchievement();

    /// May be none.
    Row<AchievementRecord> GetAchievement(int achievementId) const;

    /// The start of a chain, or none.
    Row<AchievementRecord> GetFirsttAchievementByType(int type) const;

    /// The next of its chain, or none. A last one that loops follows itself: asking for it books one more repetition in
    /// the profile and makes it claimable again.
    Row<AchievementRecord> GetNextAchievementById(int achievementId) const;

    /// The length of a chain.
    int CountAchievementByType(int type) const;

    /// Each type once, in the order of first appearance.
    std::vector<int> ListOfAchievementType() const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
