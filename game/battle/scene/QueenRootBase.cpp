#include "game/battle/scene/QueenRootBase.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/physics/Body.hpp"
#include "game/battle/hits/BulletHitEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/Rope.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr Colour RootAtRest{0, 0, 0}, RootCharging{1, 0, 0};
constexpr float RootFlashFading = 5;

}  // namespace

void QueenRootBase::Describe(ClassList<QueenRootBase>& it) {
    FIELDS(flyBox, part, rope, mark, rootArmorMul);
    METHODS(OnBulletHit);
}

void QueenRootBase::OnStart() {
    sm.RegisterState(STATE_IDLE, this, &QueenRootBase::StateIdle);
    sm.RegisterState(STATE_CHARGING, this, &QueenRootBase::StateCharging);
    sm.RegisterState(STATE_BROKEN, this, &QueenRootBase::StateBroken);
    rope->Object().Parent()->SetOn(false);
    part->SetOn(false);
}

void QueenRootBase::AttachZombie(Ref<ZombieBase> z) {
    zombie = z;
    isRopeTied = false;
    rope->Object().Parent()->SetOn(true);
    sm.SwitchState(STATE_IDLE);
}

void QueenRootBase::OnFrame() {
    if (zombie) sm.Update(Clock::FrameTime());
}

void QueenRootBase::OnBulletHit(const BulletHitEvent& e) {
    if (!zombie || !IsArmourUp() || !sm.IsCurrentState(STATE_CHARGING)) return;
    if (zombie->isImmune()) {
        ControlEffectObject::HitProtectedZombie(Object(), e.posHit);
        SoundManager::instance()->PlayAudio2D(EffectID::TrollProtected);
        return;
    }
    bool isCrit = false;
    const int damage = Saturated<int>(std::int64_t{Player().gun->GetDamage(isCrit)} * rootArmorMul);
    zombie->BeHit({.amount = damage,
                   .part = ZombiePart::BodyUpper,
                   .point = zombie->bodyPart->Object().Position(),
                   .direction = Axis::Forward});
    dam = 1;
}

// ---- Its states

void QueenRootBase::StateIdle(StateMachine::Phase phase) {
    if (phase == StateMachine::Phase::Enter) {
        part->SetOn(true);
        SetGlow(RootAtRest);
    }
    if (phase != StateMachine::Phase::Update) return;

    FollowQueen();
    if (zombie->totalHP >= std::int64_t{3} * zombie->curTotalHP) return sm.SwitchState(STATE_BROKEN);
    if (IsArmourUp() && !zombie->isImmune()) sm.SwitchState(STATE_CHARGING);
}

void QueenRootBase::StateCharging(StateMachine::Phase phase) {
    switch (phase) {
    case StateMachine::Phase::Enter:
        MultiplyArmour(rootArmorMul);
        dam = 0;
        if (mark) mark->SetOn(true);
        return SetGlow(RootCharging);
    case StateMachine::Phase::Update:
        FollowQueen();
        dam = Lerp(dam, 0, sm.deltaTime() * RootFlashFading);
        part->ownValues.SetNumber("_Dmged", dam);
        if (!IsArmourUp()) sm.SwitchState(STATE_IDLE);
        return;
    case StateMachine::Phase::Exit:
        if (mark) mark->SetOn(false);
        return SetGlow(RootAtRest);
    }
}

void QueenRootBase::StateBroken(StateMachine::Phase phase) {
    if (phase != StateMachine::Phase::Enter) return;
    MultiplyArmour(1);
    rope->Head()->kinematic = false;
}

bool QueenRootBase::IsArmourUp() const { return zombie->protector && zombie->protector->IsProtected(); }

void QueenRootBase::MultiplyArmour(int factor) {
    if (zombie->protector)
        zombie->protector->setMaxArmor(static_cast<float>(zombie->armor) * static_cast<float>(factor));
}

void QueenRootBase::FollowQueen() {
    if (isRopeTied) rope->Head()->Object().SetPosition(zombie->bodyPart->Object().Position());
}

void QueenRootBase::SetGlow(const Colour& colour) { part->ownValues.SetColour("_Emisstion_Color", colour); }

}  // namespace game
