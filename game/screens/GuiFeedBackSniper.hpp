#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The questionnaire after the last sniper mission.
class GuiFeedBackSniper : public Component {
public:
    bool IsShowFeedBackSniper() const {
        PENDING("asks whether the questionnaire is still unanswered");
        return false;
    }
    void Show() { PENDING("queues the questionnaire"); }
};

}  // namespace game
