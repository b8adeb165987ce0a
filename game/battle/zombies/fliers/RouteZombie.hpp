#pragma once

#include "game/battle/zombies/ZombieBase.hpp"

namespace game {

class ZRoute;

/// The base of the regular kinds that come along a route of the scene. They are set up and act in frames, not in
/// physics steps, and every death that has a push drops them as a ragdoll.
class RouteZombie : public ZombieBase {
public:
    Ref<ZRoute> route;           ///< none in a scene without routes of its kind
    float routeFactor = 0;       ///< the share of the route that lies behind it
    bool targetReached = false;  ///< it is at the player, and attacks whenever it is idle

    void CallOnMissPartChange() override;

protected:
    /// Puts it at the start of its route, and asks for its first state.
    virtual void EnterRoute() = 0;
    /// One frame of its behaviour, by the state manager's `currentState`.
    virtual void UpdateBehaviour() = 0;

    bool IsOnRoute() const { return routeFactor < 1; }
    /// One frame's way along the route.
    void FollowRoute();
    /// Attacks with the voice of that kind, unless a lock, ice or a slow motion holds it.
    void StrikeIfFree(ZombieModel voice);

private:
    void PrepareLife() override;
    void BeginAction(AppearanceType appType) override;
    void OnFrame() override;
    void OnFixedStep() override;
};

}  // namespace game
