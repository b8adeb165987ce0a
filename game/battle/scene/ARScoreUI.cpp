#include "game/battle/scene/ARScoreUI.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"

namespace game {
namespace {

constexpr int StepsOfScoreGain = 10;
constexpr int FramesBetweenScoreSteps = 1;

}  // namespace

void ARScoreUI::Describe(ClassList<ARScoreUI>& it) { FIELDS(Multi, Score, TS_Score); }

void ARScoreUI::OnCreate() {
    *Instance = this;
    SetMulti(1);
    Score->SetText("0");
}

void ARScoreUI::SetMulti(int multi) {
    multi_current = std::max(1, multi);
    Multi->SetText("x" + ToText(multi_current));
}

void ARScoreUI::SetAppendScore(int score) {
    score_append = Add(score_append, std::int64_t{score} * multi_current);
    append_score_per_frame = std::max(1, score_append / StepsOfScoreGain);
    StartAppendScore();
}

void ARScoreUI::StartAppendScore() {
    TS_Score->Play();
    TS_Score->Rewind();
}

void ARScoreUI::StopAppendScore() {
    score_append = 0;
    TS_Score->PlayBack();
}

void ARScoreUI::OnFrame() {
    if (score_append < 1 || Clock::FrameNumber() - append_frameCount <= FramesBetweenScoreSteps) return;
    append_frameCount = Clock::FrameNumber();
    const int step = std::min(append_score_per_frame, score_append);
    score_append -= step;
    score_current = Add(score_current, step);
    Score->SetText(ToText(score_current));
    if (score_append < 1) StopAppendScore();
}

}  // namespace game
