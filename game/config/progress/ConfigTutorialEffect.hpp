#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct TutorialEffectConfig {
    std::string stepID;
    int effSizeX = 0, effizeY = 0;  ///< width and height of the outline; zeros = it fits the control
    float effWidth = 0;             ///< of its line; 0 or less = no outline
    int effType = 0;                ///< 0 = four corners, else round
    float effPosX = 0, effPosY = 0;
    float lbPosX = 0, lbPosY = 0;  ///< where the tip stands; zeros = beyond the arrow

    static void Describe(ClassList<TutorialEffectConfig>& it);
};

/// Where the darkened screen of a tutorial step has its outline and its tip.
class ConfigTutorialEffect : public KConfigDataTable<TutorialEffectConfig> {
public:
    ConfigTutorialEffect();

    /// May be none.
    Row<TutorialEffectConfig> GetConfigByStoryID(std::string_view stepID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
