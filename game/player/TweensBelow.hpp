#pragma once

#include "engine/tween/WidgetTween.hpp"
#include "game/Game.hpp"

namespace game {

/// Shows an effect of the HUD, and plays every tween at or below it from its start. Answers those tweens.
inline std::vector<Ref<WidgetTween>> PlayTweensBelow(Ref<SceneObject> effect) {
    if (!effect) return {};
    effect->SetOn(true);
    std::vector<Ref<WidgetTween>> tweens = effect->AllBelow<WidgetTween>(Which::Any);
    for (const Ref<WidgetTween> tween : tweens) {
        tween->Object().SetOn(true);
        tween->Restart();
    }
    return tweens;
}

}  // namespace game
