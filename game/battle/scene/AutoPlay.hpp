#pragma once

#include <optional>

#include "engine/core/Row.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/Game.hpp"

namespace game {

class ZombieBase;
struct ZombieSpawned;

/// The developers' bot. It presses the buttons that a player would, so every rule of the game holds for it.
class AutoPlay {
public:
    bool isAutoPlayBattle = false;      ///< it fights; the player cannot turn meanwhile
    bool isAutoProcessMission = false;  ///< it goes from one mission to the next
    /// 0 has it fight as well as it can, 1 like a person of middling skill; more is slower and aims worse.
    float clumsiness = 0;
    float RotateSpeed = 0.75f;  ///< radians a second

    // ---- AutoPlay_Missions.cpp: the way through the screens

    /// Sets both switches.
    void SetOn(bool on);
    /// The game has moved on: a moment later the bot looks for what to do next.
    void CheckNewAction();
    /// Its step in each frame.
    void Update();
    static bool isInLoadingScene();

    // ---- AutoPlay.cpp: the fight

    Ref<ZombieBase> curtargetzombie;  ///< may be none
    Ref<SceneObject> stone;           ///< a boss's, which it shoots first; may be none

    /// Its step in each frame of a battle.
    void UpdateAutoInBattle();
    /// In the rage, which does the aiming: shoots at the projectile, or else at the zombie; either may be none.
    static void AutoShotWhenRage(Row<ZombieSpawned> target, Ref<SceneObject> thrown);

private:
    static constexpr float DegreesOfGoodAim = 1;

    // AutoPlay_Missions.cpp
    void TakeNextStep();
    void StepOnMap();

    bool needchecknewaction = false;  ///< a step is planned
    double timenewaction = 0;         ///< for this real time

    // AutoPlay.cpp
    void DropTargets();
    void ReleaseTrigger();
    static Ref<ZombieBase> FindTargetZombie();
    static Ref<SceneObject> FindStone();
    void RotateTowardsTarget();

    /// Answers whether it aims as closely as that at the point; else it turns there, by so many radians a second.
    bool AimAt(const Vec3& point, float speed, float degreesOfGoodAim = DegreesOfGoodAim);

    bool isShot = false;       ///< it holds the fire button
    double timestartshot = 0;  ///< since this game time

    // AutoPlay_Clumsy.cpp
    void FightClumsily();
    void AimAnew();

    std::optional<Vec3> aim;  ///< where its target was in the last frame
    Vec2 mistake{0};         ///< how far it aims beside that: to the right and up, in metres for each metre of distance
    double isAwareFrom = 0;  ///< this game time: before that it has not noticed its target
    double aimsAnewAt = 0;   ///< this game time
};

}  // namespace game
