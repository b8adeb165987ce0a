#pragma once

#include "engine/core/Event.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/scene/EffectType.hpp"
#include "game/player/GunType.hpp"

namespace game {

/// A surface that shows where a shot hit it.
class ControlEffectObject : public Component {
public:
    EffectType effectType = EffectType::Wall;
    Event<Vec3> OnBehit;  ///< raised with the point

    /// `ll` is the distance from the shot's origin.
    void BeHit(const Vec3& /*pointHit*/, GunType /*type*/, float /*ll*/) { PENDING("shows and sounds the hit"); }
    void SimulateBeHit(const Vec3& /*pointHit*/, GunType /*type*/) { PENDING("shows the hit"); }

    // Effects that have no surface of their own. In a scene without surfaces they show nothing.
    static void HitProtectedZombie(Ref<SceneObject> /*par*/, const Vec3& /*pointHit*/) { PENDING("shows sparks"); }
    static void ZombieServantDead(const Vec3& /*pos*/) { PENDING("shows a servant's end"); }

    static void Describe(ClassList<ControlEffectObject>& it);
};

}  // namespace game
