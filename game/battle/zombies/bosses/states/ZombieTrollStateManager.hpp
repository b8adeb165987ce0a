/*
 * Turns the troll's actions into state requests. They share one guard, `RequestUnlessLocked`,
 * which drops a request while the animator is locked; `HowlBack` alone goes round it.
 */
#pragma once

#include "game/battle/zombies/states/ZombieStateManager.hpp"

namespace game {

/// A manager for a troll whose clips are chosen by tables. `ZombieTroll` has an animator in its place.
class ZombieTrollStateManager : public ZombieStateManager {
public:
    StateManagerID Id() const override { return StateManagerID::Troll; }

    void Howl() override { RequestUnlessLocked(ZombieState::Howl); }
    void WaitingToAttack() override { RequestUnlessLocked(ZombieState::WaitingToAttack); }
    // Goes straight to `Request`, so a lock that would hold back the other actions does not stop
    // it in this class.
    void HowlBack() override { Request(ZombieState::HowlBack); }
    void Run() override { RequestUnlessLocked(ZombieState::Run); }
    void Increase() override { RequestUnlessLocked(ZombieState::Increase); }
    void PowHit() override { RequestUnlessLocked(ZombieState::PowHit); }
    void MoveBack() override { RequestUnlessLocked(ZombieState::MoveBack); }
    // Has no state of its own: starting the route again means asking for the plain `Move` state.
    void ResetRoute() override { RequestUnlessLocked(ZombieState::Move); }
    void PowFail() override { RequestUnlessLocked(ZombieState::PowFail); }
    void BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) override;
    void SetMoveSpeed(float moveSpeed) override;
    void OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) override;

private:
    const StateNames& Names() const override;
    // Every new action that must not cut into a locked clip should go through here.
    void RequestUnlessLocked(ZombieState state);
};

}  // namespace game
