#pragma once

#include <string>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/StateMachine.hpp"

namespace engine {
class Particles;
}  // namespace engine

namespace game {

class ZombieBase;
struct ModDroneRecord;

/// The player's flying companion. It hovers ahead of the player, flies up to the zombie nearest to them, fires bursts
/// at its head, and rests when its magazine is empty. It stands still once the battle has ended.
class Drone : public Component {
public:
    /// It flies by the first two. Its gun rests in the first, and fires and reloads in the last two.
    enum State { STATE_IDLE, STATE_MOVE, STATE_ATTACK, STATE_COOLDOWN };

    static constexpr float MIN_ATTACK_RANGE = 3;

    // Set by its template.
    Ref<SceneObject> gunOb;  ///< the muzzle
    Ref<SceneObject> gun;    ///< tilts toward the target
    Ref<SceneObject> smoke;  ///< shows while it reloads
    Ref<Particles> flash;
    std::string shotSound;
    float FireSpeed = 0.3f;  ///< seconds between two rounds
    float Accleration = 3;   ///< how hard it steers

    // Set by `setConfig`.
    float LockRange = 15;  ///< how far from the player it looks for a target
    float AttackRange = 3;
    float MoveTime = 2;    ///< seconds between two decisions where to fly
    float ReloadTime = 8;  ///< seconds
    float MoveSpeed = 5;   ///< at the most
    int AttackNum = 20;    ///< rounds of a burst
    int ClipSize = 1200;
    int Damage = 10;  ///< of a round

    StateMachine sm, smGun;
    Ref<ZombieBase> target;     ///< may be none
    int bullets = 0;            ///< left in the magazine
    float DRONE_HEIGHT = 0.6f;  ///< above the player's eye, while it idles; it sinks under a low roof

    /// Its damage is a share of that of the gun in the player's hands. Without a record it keeps its own numbers.
    void setConfig(Row<ModDroneRecord> rec);
    int damage() const { return Damage; }
    /// Whether no wall stands between it and the player.
    bool SeePlayer() const;

    static void Describe(ClassList<Drone>& it);

private:
    using Phase = StateMachine::Phase;

    // ---- Drone.cpp: its flight and its choice of a target

    void OnStart() override;
    void OnFrame() override;
    void OnTriggerStay(Ref<Collider> other) override;

    void StateIdle(Phase phase);
    void StateMove(Phase phase);
    void Fly();
    void HoverNearPlayer();
    void LockTarget();
    void LockPos();
    void DropHiddenTarget();
    Vec3 HeadOfTarget() const;

    float timer = 0;  ///< seconds since its last decision
    Vec3 target_pos;  ///< where it steers to
    Vec3 attack_dir;  ///< from the target's head to where it fires from
    Vec3 look_dir;
    Vec3 velocity;
    bool nearground = false;
    double lasttimecheck = 0;  ///< game time at which it next looks whether it still sees the target

    // ---- Drone_Gun.cpp

    void StateRest(Phase phase);
    void StateAttack(Phase phase);
    void StateCooldown(Phase phase);
    void BeginBurst();
    bool AimAtTarget();
    void TiltGun(const Vec3& dir);
    void SpendRound();
    void FireAtTarget();

    float timerGun = 0;     ///< seconds since the last round, or of the reload
    int shootingCount = 0;  ///< rounds of this burst
};

}  // namespace game
