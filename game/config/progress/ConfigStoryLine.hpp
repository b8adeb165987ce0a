#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct StoryLineConfig {
    int step = 0;
    int nextStep = 0;                  ///< below 1: the story ends here
    std::string idControl;             ///< the name under which the step's node registers
    int stringTipId = 0;               ///< text id
    std::int64_t unlockID = 0;         ///< mask of the UI locks that its end releases
    std::string sideText, sideFinger;  ///< T, R, B, L or a corner such as TR
    std::uint8_t isSaveGame = 0;       ///< not 0: the game may save during the step
    std::uint8_t isLockBackKey = 0;    ///< not 0: the back key does nothing during the step
    std::string loggerStep;            ///< its name for analytics; empty = not reported

    static void Describe(ClassList<StoryLineConfig>& it);
};

/// The steps of one tutorial story.
class ConfigStoryLine : public KConfigDataTable<StoryLineConfig> {
public:
    ConfigStoryLine();

    const Rows<StoryLineConfig>& GetAllConfig() const { return records; }

    /// May be none.
    Row<StoryLineConfig> GetConfigByIdControl(std::string_view idControl) const;

    /// May be none.
    Row<StoryLineConfig> GetConfigByStep(int step) const;

    /// Below 1 when the story ends, as it does at a step that the table lacks.
    int GetNextStep(int curStep) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
