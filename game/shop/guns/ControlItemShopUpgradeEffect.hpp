#pragma once

#include <cstdint>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Particles;
class SoundSource;
class Spline;
}  // namespace engine

namespace game {

enum class StepGunUpgradeEffect { None, PreProcessing, Processing, StarEffect, PreFinish, Finish };

/// Sparks run round the gun while a part is fitted, and nothing can be touched. It ends by itself, or at once when
/// another screen covers the shop.
class ControlItemShopUpgradeEffect : public Component {
public:
    StepGunUpgradeEffect upgradeEffectStep = StepGunUpgradeEffect::None;
    Ref<Particles> UpgradeFinish;

    /// `level` jumps at the end, before `finished` is called. Answers false, and calls nobody, when the effect's row or
    /// its splines are missing.
    bool StartEffectUpgradeGun(std::uint16_t itemId, Handler<> finished, Ref<Label> level);
    bool IsPlaying() const { return upgradeEffectStep != StepGunUpgradeEffect::None; }

    static void Describe(ClassList<ControlItemShopUpgradeEffect>& it);

private:
    void OnFrame() override;
    void OnDisable() override;
    void PlaceSparks();
    void EndProcessing();
    Routine PlayStarEffect();
    void EndEffect();

    Ref<SceneObject> Freeze, Black;  ///< take the touches, and dim the screen
    Ref<SceneObject> Splines;        ///< each child holds a pair
    Ref<Particles> Smoke, UpgradeProcess1, UpgradeProcess2;
    Ref<SoundSource> SoundUpgrade;

    float TimeProcessUpgrade = 2;  ///< seconds
    float t = 0;                   ///< how far the sparks have come, 0..1
    Ref<Spline> spline1, spline2;
    Handler<> finishAction;
    Ref<Label> levelText;
};

}  // namespace game
