#pragma once

#include "engine/animation/Curve.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class GunController;
class ZombiePartDetectOnHit;

/// The auto-aim gun's shot, which homes on a part and hits it when its time of flight is over. A moment later it goes
/// back to its gun.
class MyTrail : public Component {
public:
    float speed = 30;        ///< units a second
    Ref<SceneObject> child;  ///< what is seen of it
    Curve curve;             ///< how far the child swings out of the straight way, by the share of the flight

    /// Without a part it flies straight on, and hits nothing.
    void Init(Ref<GunController> gun, Ref<ZombiePartDetectOnHit> target, const Vec3& des, bool freezes);

    static void Describe(ClassList<MyTrail>& it);

private:
    enum class TrailState { None, Move, Stop };

    void OnFrame() override;
    void Fly();
    void Arrive();

    Ref<GunController> gunController;
    Ref<ZombiePartDetectOnHit> part;
    TrailState currentState = TrailState::None;
    float timeMove = 0;  ///< seconds in that state
    float duration = 0;  ///< of the flight
    float height = 0;    ///< of the swing where the curve is 1
    bool freezeBySkin = false;
};

}  // namespace game
