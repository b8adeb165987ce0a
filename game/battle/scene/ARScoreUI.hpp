#pragma once

#include <cstdint>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class WidgetTween;
}  // namespace engine

namespace game {

/// Counts up the score of an AR battle, in about ten steps for each gain.
class ARScoreUI : public Component {
public:
    static inline Static<Ref<ARScoreUI>> Instance;  ///< none until one was made

    Ref<Label> Multi, Score;
    Ref<WidgetTween> TS_Score;  ///< swells the score while it counts

    /// Adds points, times the multiplier.
    void SetAppendScore(int score);
    /// At least 1.
    void SetMulti(int multi);
    void StartAppendScore();
    void StopAppendScore();
    /// Without the points that are still counting up.
    int GetCurrentScore() const { return score_current; }

    static void Describe(ClassList<ARScoreUI>& it);

private:
    void OnCreate() override;
    void OnFrame() override;

    int multi_current = 1;
    int score_current = 0;
    int score_append = 0;  ///< the points still to count up
    int append_score_per_frame = 10;
    std::int64_t append_frameCount = 0;  ///< the frame of the last step
};

}  // namespace game
