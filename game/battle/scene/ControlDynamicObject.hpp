#pragma once

#include <string>

#include "engine/animation/Curve.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/GunType.hpp"
#include "game/battle/scene/eTypeDynamicObject.hpp"

namespace game {

/// How a destructible object comes and goes. A gift grows and shrinks, and stays in the scene, tiny; an object of the
/// environment stands there at once, and `ZEnvironment` applies its burst.
enum class eDynamicObject { Gift, Environment };

/// An object of the scene that bursts after some hits, or by itself after some time. Before `Init` it does nothing.
class ControlDynamicObject : public Component {
public:
    enum class eState {
        New,
        Created,
        BeDestroy,   ///< it was shot
        Destroying,  ///< its time is up
        Destroy,
        Destroyed,
    };

    eTypeDynamicObject typeDynamicObject = eTypeDynamicObject::Gift;
    std::string strCreateEffect, strDestroyEffect;  ///< paths in the effect pool; each may be empty
    int heath = 1;                                  ///< the hits that it takes
    float timeScale = 0;                            ///< seconds of its coming, and of a gift's shrinking
    Curve growCurve;                                ///< a gift's size by those seconds; it ends at `timeScale`
    float timeAutoDestroy = 0;                      ///< seconds that it stays; 0 for ever

    int currentHeath = 0;  ///< hits left
    eState currentState = eState::Destroyed;

    void Init(eDynamicObject typeObject);
    void BeHit(const Vec3& pointHit, GunType typeGun);
    bool Destroyed() const { return currentHeath < 1; }

    static void Describe(ClassList<ControlDynamicObject>& it);

private:
    void OnFrame() override;
    void Appear();
    void Wait();
    void Vanish();
    void Shrink();
    void Burst();
    bool IsGift() const { return type == eDynamicObject::Gift; }
    float ShareOfTimeScale(float seconds) const { return timeScale > 0 ? seconds / timeScale : 1; }

    eDynamicObject type = eDynamicObject::Gift;
    float t = 0;           ///< the seconds of the present state
    bool autoDes = false;  ///< its time ended it, not a hit
    Ref<SceneObject> goEffCreate;
};

}  // namespace game
