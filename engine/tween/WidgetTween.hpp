#pragma once

#include "engine/animation/Curve.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"
#include "engine/tween/Easing.hpp"

namespace engine {

/// Moves something of its object from `from` to `to`, in local space; the kinds stand in "WidgetTweenKinds.hpp".
///
/// It plays while it is on and its object is active, and switches itself off when it has finished. Switched on again
/// it goes on from where it stood: a finished one ends again in its next step, handlers included.
class WidgetTween : public Component {
public:
    enum class Style { Once, Loop, PingPong };

    float duration = 1;  ///< seconds for one pass
    float delay = 0;     ///< seconds after a rewind in which nothing is written
    Easing easing = Easing::Linear;
    Curve curve;  ///< the share of the way by the share of the time; with keys it takes the place of the easing
    Style style = Style::Once;
    int group = 0;            ///< for `RestartBelow`
    bool onGameTime = false;  ///< else it goes on at time scale 0
    Signal<> finished;

    /// The object's tween of this kind, with this duration. One that has to be added is off until it is played.
    template <class Kind>
    static Ref<Kind> Of(Ref<SceneObject> object, float seconds) {
        Ref<Kind> tween = object->Get<Kind>();
        if (!tween) {
            tween = object->Add<Kind>();
            tween->SetOn(false);
        }
        tween->duration = seconds;
        return tween;
    }

    /// Restarts the tweens of this group at and below an object, on inactive objects too.
    static void RestartBelow(Ref<SceneObject> object, int group);

    // Both go on from where it stands.
    void Play();
    void PlayBack();
    /// Shows the start value at once, and has the delay to wait again. It stays on or off.
    void Rewind();
    void Restart();
    /// Shows the value that it is heading for and finishes. Does nothing when it is off.
    void Complete();
    /// Stays where it is and tells nobody.
    void Kill() { SetOn(false); }

    /// The share of the time of a pass, from 0 at `from` to 1 at `to`.
    float Progress() const { return static_cast<float>(progress); }

    static void Describe(ClassList<WidgetTween>& it);

    /// For the frame.
    static void StepAll();

protected:
    /// Writes the value at a share of the way, which may lie outside 0..1.
    virtual void Show(float /*share*/) {}

    void OnEnable() override;
    void OnDisable() override;

private:
    void Step();
    void ShowProgress();

    double progress = 0;
    double waited = 0;
    bool runsBack = false;
};

}  // namespace engine
