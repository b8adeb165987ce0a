#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct TutorialConfig {
    std::uint8_t step = 0;        ///< from 1, in table order
    std::uint8_t idControl = 0;   ///< the control that it points at
    std::uint8_t useCount = 0;    ///< uses of the control that end the step; 0 = not counted
    std::uint8_t delay = 0;       ///< seconds before it first shows; its node sets this to 0 when it starts to wait
    std::uint8_t isPause = 0;     ///< 1: the zombies stand still meanwhile
    std::uint8_t isShowNext = 0;  ///< 1: it asks for a touch to go on
    std::string sideText, sideFinger, sideBtnNext;  ///< T, R, B, L or a corner such as TR
    std::uint8_t showNextScene = 0;
    std::uint8_t isWaitSignalNPC = 0;
    std::string stringTip;  ///< shown as written
    std::string image;
    std::string des;  ///< a note; "EndPhaseONE" in it ends the first phase

    static void Describe(ClassList<TutorialConfig>& it);
};

/// The steps of the tutorial that points with a finger.
class ConfigTutorial : public KConfigDataTable<TutorialConfig> {
public:
    ConfigTutorial();

    const Rows<TutorialConfig>& GetAllConfig() const { return records; }

    /// May be none.
    Row<TutorialConfig> GetConfigByIdControl(std::uint8_t idControl) const;

    /// May be none.
    Row<TutorialConfig> GetConfigByStep(std::uint8_t step) const;

    /// The step after the last one.
    int GetEndTuto() const { return count() + 1; }

    /// The last step of the first phase; `GetEndTuto` when no row is marked as that.
    int GetEndTutoPhaseONE() const;

private:
    void OnDataLoaded() override;

    mutable int stepEndPhase1 = 0;  ///< 0 until it was found
};

}  // namespace game
