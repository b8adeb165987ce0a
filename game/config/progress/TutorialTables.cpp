/*
 * Binds the tables of the story steps, the finger tutorial and its screen effects to their columns
 * and answers lookups in them. Story steps form a chain: a caller takes a step's row, then asks
 * GetNextStep until the result is below 1. The finger tutorial instead counts its steps from 1,
 * with its end derived from the number of rows.
 */
#include "engine/core/Text.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/config/progress/ConfigTutorial.hpp"
#include "game/config/progress/ConfigTutorialEffect.hpp"

namespace game {

void StoryLineConfig::Describe(ClassList<StoryLineConfig>& it) {
    FIELDS(step, nextStep, idControl, stringTipId, unlockID, sideText, sideFinger, isSaveGame, isLockBackKey,
           loggerStep);
}

ConfigStoryLine::ConfigStoryLine() : KConfigDataTable("ConfigStoryLine") {}

void ConfigStoryLine::OnDataLoaded() {
    // Two indexes, because a step is looked up both by the name of its node and by its number.
    RebuildIndexField("idControl");
    RebuildIndexField("step");
}

Row<StoryLineConfig> ConfigStoryLine::GetConfigByIdControl(std::string_view idControl) const {
    return Find("idControl", idControl);
}

Row<StoryLineConfig> ConfigStoryLine::GetConfigByStep(int step) const { return Find("step", step); }

int ConfigStoryLine::GetNextStep(int curStep) const {
    if (const auto row = GetConfigByStep(curStep)) return row->nextStep;
    Log::Once("{} has no step {}", GetName(), curStep);
    // 0 is below 1, so a step that is not in the table ends the story instead of leaving it stuck.
    return 0;
}

void TutorialConfig::Describe(ClassList<TutorialConfig>& it) {
    FIELDS(step, idControl, useCount, delay, isPause, isShowNext, sideText, sideFinger, sideBtnNext, showNextScene,
           isWaitSignalNPC, stringTip, image, des);
}

ConfigTutorial::ConfigTutorial() : KConfigDataTable("ConfigTutorial") {}

void ConfigTutorial::OnDataLoaded() {
    RebuildIndexField("idControl");
    RebuildIndexField("step");
}

Row<TutorialConfig> ConfigTutorial::GetConfigByIdControl(std::uint8_t idControl) const {
    return Find("idControl", idControl);
}

Row<TutorialConfig> ConfigTutorial::GetConfigByStep(std::uint8_t step) const { return Find("step", step); }

int ConfigTutorial::GetEndTutoPhaseONE() const {
    // Steps start at 1, so 0 can stand for a result that is not known yet.
    if (stepEndPhase1 != 0) return stepEndPhase1;

    const auto marked = FirstWhere([](const TutorialConfig& row) { return Contains(row.des, "EndPhaseONE"); });
    // With 12 rows and no mark this gives 13, one past the last step, so the first phase covers
    // the whole tutorial. The result is not stored, and the rows are searched again at the next
    // call.
    if (!marked) return GetEndTuto();
    return stepEndPhase1 = marked->step;
}

void TutorialEffectConfig::Describe(ClassList<TutorialEffectConfig>& it) {
    FIELDS(stepID, effSizeX, effizeY, effWidth, effType, effPosX, effPosY, lbPosX, lbPosY);
}

ConfigTutorialEffect::ConfigTutorialEffect() : KConfigDataTable("ConfigTutorialEffect") {}

void ConfigTutorialEffect::OnDataLoaded() { RebuildIndexField("stepID"); }

Row<TutorialEffectConfig> ConfigTutorialEffect::GetConfigByStoryID(std::string_view stepID) const {
    return Find("stepID", stepID);
}

}  // namespace game
