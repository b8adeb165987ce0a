#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigExtraRewardRecord {
    bool ShowPopup = false;  ///< whether it is made at all
    float Multiphy = 0;      ///< the factor for watching a video
    int TimeLeft = 0;        ///< the time that the offer shows
    std::string NPCText;

    static void Describe(ClassList<ConfigExtraRewardRecord>& it);
};

/// The offer to multiply the reward of a win. Only its first row counts.
class ConfigExtraReward : public KConfigDataTable<ConfigExtraRewardRecord> {
public:
    ConfigExtraReward();
};

}  // namespace game
