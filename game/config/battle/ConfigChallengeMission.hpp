#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigChallengeMissionRecord {
    int ID = 0;
    std::uint8_t challengetype = 0;  ///< a `ChallengeType`
    int count = 0;                   ///< the kills or seconds that it asks for
    std::uint16_t zombie = 0;        ///< the `ZombieModel` to kill
    int npcid = 0;                   ///< whom to protect, a row of `ConfigVictimOnMap`
    int failedcondition = 0;         ///< a `ChallengeFailedCondtion`
    int failedconditionparam = 0;

    /// The objective in the player's language, with what loses it; empty for an unknown kind.
    std::string ToDesString() const;
    /// A description of the goal, and below it how many escapes lose the battle, if any do.
    std::string WithLossTerms(const std::string& goal) const;

    static void Describe(ClassList<ConfigChallengeMissionRecord>& it);
};

/// The objectives that a battle can have.
class ConfigChallengeMission : public KConfigDataTable<ConfigChallengeMissionRecord> {
public:
    ConfigChallengeMission();

    Row<ConfigChallengeMissionRecord> GetConfigByID(int ID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
