#include "game/battle/zombies/specials/ZombieScientistStateManager.hpp"

#include "game/battle/zombies/specials/ZombieScientist.hpp"
#include "game/battle/zombies/states/Gaits.hpp"
#include "game/battle/zombies/states/StateNames.hpp"

namespace game {
namespace {

constexpr std::string_view ScientistGaits[] = {"Walk1", "WalkFast1", "Run1"};
constexpr std::string_view ScientistFlinches[] = {"Head",    "Body",     "LeftArm", "RightArm",
                                                  "LeftLeg", "RightLeg", "OnFire1"};

}  // namespace

const StateNames& ZombieScientistStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "Normal.Idle"},
        {ZombieState::Move, "Move.Move", {ScientistGaits}},
        {ZombieState::Attack, "Attack"},
        {ZombieState::BeHit, "BeHit.", {ScientistFlinches, StateNames::Skills}},
        {ZombieState::Dead, "Dead"},
        {ZombieState::Dead, "Dead.SpecState"},
        {ZombieState::Appear, "Appear.ClimbUp"},
    };
    return names;
}

void ZombieScientistStateManager::Dead(ZombiePart beDeadPart, AnimSkill beHitSkill, AnimStrength beHitStrength) {
    if (IsLock(BetweenPoses)) return RequestSpecialDeath(beHitStrength);
    if (IsLock(AnimLock::BeingDead) || !HasCause(beDeadPart, beHitSkill)) return;
    RequestDeath(ZombiePart::Head, beHitSkill, beHitStrength,
                 DrawBetween(AnimDeadType::DeadHeadType1, AnimDeadType::DeadHeadType3));
}

void ZombieScientistStateManager::SetMoveSpeed(float moveSpeed) {
    if (!animManager) return;
    ZombieStateManager::SetMoveSpeed(moveSpeed);
    Write(AnimVar::MoveType, moveType = GaitsFor(moveSpeed).first);
}

void ZombieScientistStateManager::SetMoveType() {
    if (animManager) Write(AnimVar::MoveType, moveType = ChargingGaits.Draw());
}

void ZombieScientistStateManager::OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) {
    ZombieStateManager::OnStateChanged(previous, current);
    if (IsBurning(current)) BeHitByFire = true;
    if (IsBurning(previous) && current.IsName("Normal.Idle")) BeHitByFire = false;

    const Ref<ZombieScientist> scientist = zombie.As<ZombieScientist>();
    if (!scientist) return;
    if (Names().Of(current.stateName) == ZombieState::BeHit) scientist->DropPoison();
    if (current.IsName("Dead")) scientist->Explose();
}

}  // namespace game
