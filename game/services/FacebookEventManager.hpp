#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The game's posts and invitations on the social network.
class FacebookEventManager : public Component {
public:
    static void FeedBattleEndlessResults(bool /*autoLogin*/, int /*wave*/, int /*kills*/) {
        PENDING("posts a battle's result");
    }
};

}  // namespace game
