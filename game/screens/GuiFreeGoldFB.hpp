#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The world map's dialog that asks the player to like the game's page or to invite friends, and pays gifts.
class GuiFreeGoldFB : public Component {
public:
    bool isChecking = false;  ///< the page was opened; whether the player likes it is asked on the way back

    void Show(bool /*isMesgYesNo*/, bool /*isLikeFB*/, std::string /*title*/, std::string /*description*/,
              int /*numOfGold*/, int /*numOfCash*/, bool /*giveGift*/) {
        PENDING("shows the dialog of free gold");
    }
    void ShowIconLikedFB(bool /*isShow*/) { PENDING("shows or hides the tick of the like button"); }
    void ShowIconInviteFB(bool /*isShow*/) { PENDING("shows or hides the tick of the invite button"); }

    static void Describe(ClassList<GuiFreeGoldFB>&) {}
};

}  // namespace game
