#pragma once

#include <string>

#include "game/battle/zombies/bosses/ThrownStock.hpp"
#include "game/battle/zombies/specials/ZombieThrower.hpp"

namespace game {

/// It throws flasks of poison from afar once it has seen the player, and never strikes a blow. Soon after its death its
/// upper half bursts.
class ZombieScientist : public ZombieThrower {
public:
    static constexpr std::size_t NUMBER_OF_POISON = 2;

    // Set by its template.
    Ref<SceneObject> leftHand;          ///< holds a flask before the throw
    Vec3 poisonPos{-0.14f, 0.139f, 0};  ///< of the flask, in that hand
    std::string boomExplore;            ///< the effect of its burst; may be empty
    std::string poisonExplore;          ///< that of a flask that is shot down, to be made ahead; may be empty
    Ref<SceneObject> FullModel;         ///< on show until the burst
    Ref<SceneObject> HalfModel;         ///< and after it

    ThrownStock goPoisons;     ///< its flasks
    bool isSeePlayer = false;  ///< it has seen the player in this life

    ZombieScientist() { distance = 12; }

    ZombieModel ZOMBIE_TYPE() const override { return ZombieModel::Scientist; }

    void CacheStateManager() override;
    /// One that is to `attackAfterAppear` stays where it is put, on the mesh or off it.
    void InitNavigation() override;
    void ChooseDestination() override;
    void RotateTowardsPlayer(float deltaTime) override;
    void CallOnMissPartChange() override;
    void SetSlowMotion(float animSp) override;
    void ResumeSlowMotion() override;
    void Despawn(bool force) override;

    bool CanThrow() const override { return attackAfterAppear || (isSeePlayer && IsPlayerInRange()); }
    /// Its clip calls this twice: to take a flask, and to let it fly.
    void AttackDone() override;
    /// Lets the flask in its hand fall, if there is one.
    void DropPoison() { goPoisons.Drop(); }
    /// Starts the wait for its burst.
    void Explose();

    static void Describe(ClassList<ZombieScientist>& it);

private:
    void OnCreate() override;
    void OnDestroy() override { goPoisons.Destroy(); }
    void AttachStateManager() override;
    void PrepareEntrance(AppearanceType& appType) override;
    void BeginAction(AppearanceType appType) override;
    void UpdateIdle(float deltaTime) override;
    void UpdateMove(float deltaTime) override;
    void UpdateDead() override;

    void CheckSeePlayer();
    bool IsSightBlocked() const;

    void ThrowPoison();
    void PreparePoison();
    void ShootPoison();
    void HideAllPoisions() { goPoisons.EndAll(); }

    Routine ExploseDelay(float time);
    void ShowWhole(bool isWhole);

    double lastTimeCheckSeePlayer = 0;  ///< game time after which it may look again
};

}  // namespace game
