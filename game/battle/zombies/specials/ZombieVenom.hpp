#pragma once

#include <string>

#include "game/battle/zombies/specials/ZombieThrower.hpp"

namespace game {

/// The venom thrower. It has the common walker's clips and follows a course as that does; it spits from close by while
/// it is whole, and its death burns everyone around it.
class ZombieVenom : public ZombieThrower {
public:
    // Set by its template.
    Ref<SceneObject> mouth;    ///< where its spit starts
    std::string effectVenom;   ///< the spit's template
    float explosionrange = 3;  ///< of its death

    ZombieVenom() { distance = 4; }

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Venom; }

    void CacheStateManager() override;
    void ChangeDestination() override { ChooseDestination(); }
    void Teleport(Vec3 pos) override { Warp(pos); }
    void ChooseDestination() override;
    void CallOnMissPartChange() override;

    bool CanThrow() const override { return misspart == ZombiePart::None && IsPlayerInRange(); }
    /// The spit leaves its mouth.
    void ThrowDone() override;

    static void Describe(ClassList<ZombieVenom>& it);

private:
    void PrepareLife() override;
    void BeginAction(AppearanceType appType) override;
    void UpdateIdle(float deltaTime) override;
    void UpdateMove(float deltaTime) override;
    void UpdateDead() override;
    void DeadEffect();
};

}  // namespace game
