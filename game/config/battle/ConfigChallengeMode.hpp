#pragma once

#include <cstdint>
#include <vector>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigChallengeModeRecord {
    int ID = 0;
    std::uint16_t gunid = 0;
    int battleid = 0;               ///< a row of `configBattleChallengeMode`
    std::uint16_t challengeid = 0;  ///< the objective, a row of `ConfigChallengeMission`
    std::uint8_t star_easy = 0, star_normal = 0, star_hard = 0, star_nightmare = 0;
    std::uint8_t reward_easy = 0, reward_normal = 0, reward_hard = 0, reward_nightmare = 0;  ///< pieces

    // Added to the battle's health factor.
    std::uint16_t healthbias_easy = 0, healthbias_normal = 0, healthbias_hard = 0, healthbias_nightmare = 0;

    static void Describe(ClassList<ConfigChallengeModeRecord>& it);
};

/// The challenges of each gun.
class ConfigChallengeMode : public KConfigDataTable<ConfigChallengeModeRecord> {
public:
    ConfigChallengeMode();

    Row<ConfigChallengeModeRecord> GetConfigByID(int ID) const;
    /// The ids of a gun's challenges.
    std::vector<int> GetListChallengeByGunId(int gunid) const;
    /// Any of them but `notuse`; may be none.
    Row<ConfigChallengeModeRecord> RandomChallengeMission(int gunid, int notuse) const;

    /// The id after or before the current one, round the end. 0 for a gun with only one challenge, -1 for one without.
    int GetNextChallengeMission(int gunid, int challengeid) const;
    int GetPreChallengeMission(int gunid, int challengeid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
