#pragma once

#include "engine/tween/WidgetTweenKinds.hpp"
#include "game/battle/zombies/obstacles/ObstacleBase.hpp"

namespace game {

/// An obstacle that shows each blow with a tween, whose duration and style the scene sets.
class ShakingObstacle : public ObstacleBase {
public:
    float TimeShake = 0;  ///< seconds that a blow shakes it

    static void Describe(ClassList<ShakingObstacle>& it);

protected:
    template <class Tween>
    void Shake(Tween& tween, const Vec3& from, const Vec3& to) {
        BeginShake(tween);
        Start(tween, from, to);
    }

    /// Plays the tween of the shake once, to its end.
    template <class Tween>
    void Open(Tween& tween, const Vec3& from, const Vec3& to, float seconds) {
        shaking = nullptr;
        tween.duration = seconds;
        tween.style = WidgetTween::Style::Once;
        Start(tween, from, to);
    }

private:
    template <class Tween>
    static void Start(Tween& tween, const Vec3& from, const Vec3& to) {
        tween.from = from;
        tween.to = to;
        tween.Restart();
    }

    void BeginShake(WidgetTween& tween);
    void OnFrame() override;

    Ref<WidgetTween> shaking;  ///< none while it is still
    double timeEffect = 0;     ///< game time at which the shake stops
    // Its local place before the shake.
    Vec3 restPosition;
    Vec3 restAngles;
};

}  // namespace game
