#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}  // namespace engine

namespace game {

/// A bullet hole that is shot into a screen. It goes back to the effect pool when its time is up.
class HoleBulletEff : public Component {
public:
    Ref<Sprite> hole1;
    // With `autoShow`, a further hole appears near this one `delay` seconds after it is enabled.
    bool autoShow = false;
    float delay = 0;
    float alive = 0;   ///< seconds that the further hole stays
    float radius = 0;  ///< its distance from this one

    /// Shows it somewhere at the distance `r` from `pos`, for `destroyTime` seconds.
    void ShowMe(const Vec3& pos, float r, float destroyTime);
    /// The same with a new hole.
    static void ShowMeAuto(const Vec3& pos, float r, float destroyTime);
    void ReAddParent();

    static void Describe(ClassList<HoleBulletEff>& it);

private:
    void OnEnable() override;
    Routine ShowFurtherHole();
};

}  // namespace game
