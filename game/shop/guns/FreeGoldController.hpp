#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Button;
}  // namespace engine

namespace game {

/// The ways to gold that cost nothing: a panel of the not-enough dialog.
class FreeGoldController : public Component {
public:
    /// Only the offer wall pays.
    void SetDisplay();
    void BtnFacebook() { OpenWebPage(); }
    void BtnGooglePlay() { OpenWebPage(); }
    void BtnOfferWall();
    void BtnExit();

    static void Describe(ClassList<FreeGoldController>& it);

private:
    void OpenWebPage();

    Ref<Button> facebook, googlePlay, offerWall;
    std::string webAddress;  ///< where the first two lead
};

}  // namespace game
