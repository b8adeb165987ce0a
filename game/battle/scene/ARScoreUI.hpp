#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Counts up the score of an AR battle.
class ARScoreUI : public Component {
public:
    static inline Static<Ref<ARScoreUI>> Instance;  ///< none until one was made

    void SetAppendScore(int /*score*/) { PENDING("adds to the AR score"); }

    int GetCurrentScore() const {
        PENDING("reads the AR score");
        return 0;
    }

    static void Describe(ClassList<ARScoreUI>&) {}
};

}  // namespace game
