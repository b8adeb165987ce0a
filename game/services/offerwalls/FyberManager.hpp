#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The second offer wall; what the player earns there comes back as gold.
class FyberManager : public Component {
public:
    void ShowOffers() { PENDING("opens the offer wall"); }
    /// Asks for what was earned since the last answer.
    void MakeManualRequestToVCSToAskPendingRewards() { PENDING("asks the offer wall for rewards that are due"); }

    static void Describe(ClassList<FyberManager>&) {}
};

}  // namespace game
