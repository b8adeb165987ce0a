#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The game's posts and invitations on the social network.
class FacebookEventManager : public Component {
public:
    static void FeedBattleEndlessResults(bool /*autoLogin*/, int /*wave*/, int /*kills*/) {
        PENDING("posts a battle's result");
    }
    /// The gold is only named in the post.
    static void FeedAchievement(int /*achievementId*/, std::string_view /*title*/, std::string_view /*description*/,
                                int /*gold*/, bool /*autoLogin*/) {
        PENDING("posts an achievement");
    }

    static void Describe(ClassList<FacebookEventManager>&) {}
};

}  // namespace game
