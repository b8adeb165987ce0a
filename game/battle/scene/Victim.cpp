#include "game/battle/scene/Victim.hpp"

#include <algorithm>

#include "engine/animation/Animator.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

constexpr float SecondsUntilFirstLook = 2.5f;
constexpr float SecondsBetweenLooks = 1;
constexpr float DistanceOfFear = 3;
constexpr float DegreesNotWorthTurning = 5;
constexpr float VictimTurnRate = 10;  ///< shares of the way that is left, each second

}  // namespace

void Victim::Describe(ClassList<Victim>& it) {
    FIELDS(anim);
    METHODS(HelpDone, HurtDone);
}

void Victim::SetUp(std::string_view name, float radius, int hp) {
    Name = name;
    Radius = radius;
    TotalHP = CurHP = hp;
    lasttimecheckzombienear = Clock::GameTime() + SecondsUntilFirstLook;
}

float Victim::GetPercentHPRemain() const {
    return TotalHP > 0 ? static_cast<float>(CurHP) / static_cast<float>(TotalHP) : 0;
}

void Victim::OnFixedStep() {
    if (status == VictimStatus::Idle || status == VictimStatus::Defend) LookAround();
    if (status == VictimStatus::Hurt && CurHP > 0) TurnToAttacker();
}

void Victim::LookAround() {
    if (Clock::GameTime() <= lasttimecheckzombienear) return;
    lasttimecheckzombienear = Clock::GameTime() + SecondsBetweenLooks;

    const bool isAfraid = ZSystem::instance()->zombilePool->IsZombieNearThisPos(Object().Position(), DistanceOfFear);
    const VictimStatus fitting = isAfraid ? VictimStatus::Defend : VictimStatus::Idle;
    if (std::exchange(status, fitting) != fitting) anim->Trigger(isAfraid ? "ZombieComing" : "NoZombie");
}

void Victim::TurnToAttacker() {
    if (!curzombieattack) return;
    const Vec3 way = (curzombieattack->Object().Position() - Object().Position()) * Vec3(1, 0, 1);
    if (Angle(way, Object().Forward()) <= DegreesNotWorthTurning) return;
    Object().SetRotation(Slerp(Object().Rotation(), Facing(way), Clock::FrameTime() * VictimTurnRate));
}

void Victim::DecreaseHP(int damage, Ref<ZombieBase> zom) {
    if (CurHP < 1 || !Gameplay::instance()->CanBeLost()) return;
    if (status == VictimStatus::Defend) {
        status = VictimStatus::Hurt;
        anim->Trigger("Hurt");
    }
    curzombieattack = zom;
    CurHP = std::max(CurHP - damage, 0);
    if (CurHP == 0 && TutorialManager::IsImmortal(false)) CurHP = 1;
    EffectPoolManager::instance()->ShowHPBarZB(Object(), GetPercentHPRemain(), ShowHPType::Victim);
    if (CurHP > 0) return;

    anim->SetOn(false);
    Gameplay::instance()->Lose("VictimDead");
}

void Victim::HelpDone() {
    status = VictimStatus::Idle;
    lasttimecheckzombienear = Clock::GameTime() + SecondsBetweenLooks;
}

void Victim::HurtDone() {
    if (status == VictimStatus::Hurt) status = VictimStatus::Defend;
    lasttimecheckzombienear = Clock::GameTime() + SecondsBetweenLooks;
}

}  // namespace game
