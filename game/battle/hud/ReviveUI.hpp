#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// What follows the player's death. Showing it gives the battle up at once; `ReSpawn` takes that back.
class ReviveUI : public Component {
public:
    static inline Static<bool> isNeedPauseZB;  ///< zombies that come on now stand frozen

    int price = 10;        ///< gold for one revive
    float timeAlive = 10;  ///< seconds of the countdown
    float maxWid = 880;    ///< of `timeBack` while all of them are left
    Ref<Label> priceSP;
    Ref<Sprite> timeBack;

    void Show();
    void Hide();

    /// Gives up.
    void CancleClick();
    /// Revives for gold.
    void OkClick();
    /// Starts the video whose end revives for free.
    void VideoClick();
    bool HaveVideoForFreeRevive() const;

    /// Brings the player back into the battle, unless its price cannot be paid or the result is settled already.
    void ReSpawn(bool isUseGrenades, bool isFree);

    /// Starts or stops the countdown to giving up.
    void SetAutoDie(bool istrue) { isCheckAutoDie = istrue; }
    void CalculateRevive();

    static void Describe(ClassList<ReviveUI>& it);

private:
    void OnCreate() override;
    void OnFrame() override;

    bool Pay();
    void SayGoldIsShort();

    float currTime = 0;  ///< seconds left
    bool isCheckAutoDie = false;
    bool isUsingAdsRevive = false;  ///< a video was started in this battle
};

}  // namespace game
