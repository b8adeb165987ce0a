#pragma once

#include <string_view>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "engine/ui/Widget.hpp"
#include "game/Game.hpp"

namespace engine {
class TouchArea;
}

namespace game {

class TutorialNodeOB;
struct TutorialConfig;

/// Runs one step of the first game's tutorial on the control that it stands on: an overlay darkens all but the control,
/// with a tip and a finger. The step ends after the row's count of uses, or by a touch on the dark area once the
/// overlay offers that. A node runs once.
///
/// Whoever drives the track gives it the row of its control, calls `ShowMe` once the profile has reached that step, and
/// `UpdateByTutorial` in each frame from then on.
class TutorialNode : public Component {
public:
    int idControl = 0;
    Row<TutorialConfig> myconfig;
    Ref<TouchArea> targetCol;  ///< the part of the control that stays bright; none is the control's own
    float posZ = -2.9f;

    bool isShowing = false;  ///< also while it waits for the row's delay
    Ref<SceneObject> tutorialNodeOB;

    void ShowMe();
    virtual void UpdateByTutorial();
    /// The step is done: its track goes on, and the node leaves its control.
    void EndShow();

    // Uses of its control. A touch that ends is told as a release, also when it was a tap: so that counts once.
    void OnClick();
    virtual void OnPress(bool /*isDown*/) {}
    void OnRelease() { OnClick(); }
    void OnDrag(Vec2 delta);

    static void PauseAllZombie();
    static void ResumeAllZombie();

    static void Describe(ClassList<TutorialNode>& it);

protected:
    // What tells the tracks apart.
    virtual int StepOfTrack() const;
    virtual void Advance();
    virtual void SetIsTutorialPlay(bool isPlaying);
    /// Whether the control is used by dragging.
    virtual bool IsDragControl() const { return idControl == 1; }
    /// The overlay has come up. The first game counts uses only from then on.
    virtual void ForgetEarlyUses() { useCount = 0; }
    /// Darkens all but the hole, and has the frame shrink onto it.
    virtual void Surround(TutorialNodeOB& overlay, const Rect& hole);

    bool HasReachedStep() const;

    int useCount = 0;

private:
    static Routine ShowMeDelay(Ref<TutorialNode> node, float seconds);
    void PointAtControl(TutorialNodeOB& overlay) const;
    void OfferToGoOn(TutorialNodeOB& overlay);

    Ref<TutorialNodeOB> tutorialNodeUI;
    bool isEnd = false;        ///< the count has ended it
    double timeTouchCont = 0;  ///< the real time at which it offers to go on
};

}  // namespace game
