#pragma once

#include "engine/core/Ref.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"

namespace game {

class INode;

/// Where one tutorial story stands in this run of the game. The profile holds the step that is saved.
struct StoryLine {
    static constexpr int Ended = -1;  ///< what the profile holds as the step of a story that is over

    Row<ConfigStoryLine> story;
    Row<StoryLineConfig>
        curConfig;       ///< the row of its step; none before the story began. An ended story keeps its last
    Ref<INode> curNode;  ///< what runs the step; none until it was found

    /// Answers false, and changes nothing, when the story has no such step.
    bool setStep(int step) {
        const Row<StoryLineConfig> row = story->GetConfigByStep(step);
        if (!row) return false;
        curConfig = row;
        curNode = nullptr;
        return true;
    }
    void endStep() { curNode = nullptr; }
};

}  // namespace game
