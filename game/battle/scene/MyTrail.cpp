#include "game/battle/scene/MyTrail.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"

namespace game {

void MyTrail::Describe(ClassList<MyTrail>& it) { FIELDS(speed, child, curve); }

void MyTrail::Init(Ref<GunController> gun, Ref<ZombiePartDetectOnHit> target, const Vec3& des, bool freezes) {
    constexpr float HeightPerDistance = 0.08f;
    const float distance = glm::distance(Object().Position(), des);
    gunController = gun;
    part = target;
    freezeBySkin = freezes;
    duration = distance / speed;
    height = HeightPerDistance * distance;
    currentState = TrailState::Move;
    timeMove = 0;

    // The roll chooses the side to which it swings.
    Object().Face(des);
    Object().Turn({0, 0, Random::Shared().Real(0, 360)});
    child->SetLocalPosition({});
}

void MyTrail::OnFrame() {
    constexpr float LingerSeconds = 0.1f;
    timeMove += Clock::FrameTime();
    if (currentState == TrailState::Move) {
        Fly();
        if (timeMove >= duration) Arrive();
    } else if (currentState == TrailState::Stop && timeMove >= LingerSeconds) {
        currentState = TrailState::None;
        if (gunController) gunController->Despawn(Object());
    }
}

void MyTrail::Fly() {
    const float step = speed * Clock::FrameTime();
    child->SetLocalPosition({0, curve.At(Clamp01(timeMove / duration)) * height, 0});
    if (part)
        Object().SetPosition(Towards(Object().Position(), part->Object().Position(), step));
    else
        Object().Move(Axis::Forward * step);
}

void MyTrail::Arrive() {
    currentState = TrailState::Stop;
    timeMove = 0;
    if (part)
        Gunfire::instance()->BulletHitZombie({.kind = GunType::AutoAim, .freezeBySkin = freezeBySkin}, part,
                                             part->Object().Position(), nullptr);
}

}  // namespace game
