#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Animator;
class Particles;
class Sprite;
class TweenAlpha;
class TweenScale;
class Widget;
}  // namespace engine

namespace game {

/// The show in which a closed box shakes, bursts open and gives its rewards one by one, each until the player claims
/// it. It only shows. The screens that play it say what a reward looks like, and what follows the last one.
class BoxOpening : public Component {
public:
    // The marks in the clips of the box, which `BoxMarks` passes on.
    virtual void ShakeDone();
    void OpenDone();
    void ShowReward();
    void ShowClaimBtn();

    /// Brings the next reward, or closes the box after the last. Does nothing unless a reward waits for it.
    void OnBtnClaim();

    static void Describe(ClassList<BoxOpening>& it);

protected:
    /// Puts the closed box before the player. Its panel is active by now.
    void BeginShow();
    void ShowOpenedBox();

    virtual int RewardCount() const = 0;
    /// Fills in the reward at `curRewardIndex`.
    virtual void ShowItem() = 0;
    virtual float SecondsBetweenFireworks() const { return 1; }
    /// The box has shrunk away.
    virtual void EndShow() = 0;

    void OnFrame() override;
    /// Ends the show where it stands.
    void OnDisable() override;

    Ref<TweenScale> contentScale;  ///< of all that belongs to the show
    Ref<SceneObject> btnClaim;     ///< on while a reward waits for it
    Ref<Widget> ItemRoot;          ///< holds the reward; its alpha hides it
    Ref<TweenAlpha> alphaItem;     ///< fades the claimed reward out
    Ref<Sprite> boxClosed, boxOpened;
    Ref<Animator> boxClosedAnim, boxOpenedAnim, itemShowAnim;
    Ref<SceneObject> BoxLightEffect;      ///< behind the box for the whole show
    Ref<Particles> OpenEffect;            ///< the burst
    Ref<SceneObject> fireworkEffectRoot;  ///< its children go off in turn

    int curRewardIndex = 0;

private:
    Routine After(float seconds, void (BoxOpening::*step)());
    void ShakeBox();
    void Claim();
    void ItemToIdle();
    void ScaleContent(float from, float to);
    void FinishShow();
    void PlayFirework();

    bool isShowing = false;
    bool isPlayFirework = false;
    double lastTimePlayFirework = 0;  ///< game time after which the next one may go off
    int fireworkIndex = 0;
};

/// Stands beside each animator of a box, and passes the marks in its clips on to the show.
class BoxMarks : public Component {
public:
    void ShakeDone() { Show().ShakeDone(); }
    void OpenDone() { Show().OpenDone(); }
    void ShowReward() { Show().ShowReward(); }
    void ClaimReward() { Show().ShowClaimBtn(); }

    static void Describe(ClassList<BoxMarks>& it);

private:
    virtual BoxOpening& Show() const = 0;
};

}  // namespace game
