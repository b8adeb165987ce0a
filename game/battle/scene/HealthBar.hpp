#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Slider;
}

namespace game {

class MyProgressBar;

/// Floats over a head for a moment after a hit. The effect pool hands it out; its `DestroyThisTimed` gives it back.
class HealthBar : public Component {
public:
    Ref<SceneObject> goStick;                      ///< whom it follows; without one it stays where it is
    Ref<MyProgressBar> zombieHP, hatHP, shieldHP;  ///< one is shown at a time

    /// Each shows its bar with a share of 0..1, and begins the time on show anew.
    void SetHPZB(float valueSlider);
    void SetHPHat(float valueSlider);
    void SetHPShield(float valueSlider);
    void SetHPVictim(float valueSlider);

    /// Hides a slider's filled part while it is empty.
    static void AutoHideSlider(Ref<Slider> slider);

    static void Describe(ClassList<HealthBar>& it);

private:
    /// Seconds on show.
    struct Stay {
        double whileFilled, whenEmpty;
    };
    static constexpr Stay ZombieStay{2, 0.1}, VictimStay{5, 1};

    void OnLateFrame() override { Follow(); }

    void Show(Ref<MyProgressBar> shown, float share, Stay stay);
    void Follow();
    void FindAnchor();

    Ref<SceneObject> anchorOwner;  ///< the `goStick` that the anchor was found for
    Ref<SceneObject> anchor;
    float anchorRaise = 0;
};

}  // namespace game
