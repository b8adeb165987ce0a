#pragma once

#include "engine/scene/ListBelow.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "game/Game.hpp"

namespace game {

/// Shows an effect of the HUD, and plays every tween at or below it from its start. Answers those tweens.
inline RecycledVector<Ref<WidgetTween>> PlayTweensBelow(Ref<SceneObject> effect) {
    if (!effect) return {};
    effect->SetOn(true);
    auto tweens = ListBelow<WidgetTween>(*effect, Which::Any);
    for (const Ref<WidgetTween> tween : tweens) {
        tween->Object().SetOn(true);
        tween->Restart();
    }
    return tweens;
}

/// Hides its object at the end of a tween.
struct HideWhenDone : Component {
    void Hide() { Object().SetOn(false); }
};

/// Plays the tweens of a HUD effect; each hides its object when it has finished.
inline void FlashOnce(Ref<SceneObject> effect) {
    for (const Ref<WidgetTween> tween : PlayTweensBelow(effect)) {
        const Ref<HideWhenDone> hider = tween->Object().GetOrAdd<HideWhenDone>();
        tween->finished.AddSingle(hider, &HideWhenDone::Hide);
    }
}

}  // namespace game
