#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/battle/ReplayStep.hpp"
#include "game/battle/RewardList.hpp"
#include "game/battle/Tally.hpp"
#include "game/battle/zombies/AppearanceType.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/map/MisssionInfo.hpp"

namespace engine {
class Mesh;
class Tween;
}  // namespace engine

namespace game {

class BattleObstacle;
class BattlePlayer;
class ChallengeChecker;
class GrenadesController;
class TargetObject;
class Victim;
class ZombieBase;
struct BattleConfig;
struct ConfigMissionRecord;
struct GPWave;
struct PlayerMovingRecord;
struct ZombieIndexTime;
struct ZombieSpawned;

/// The rage's slow motion. It runs `None`, `BeginSlow`, `SlowMotion`, `Nomal` and `None` again, a frame or more each.
enum class eZombiesState { None, Nomal, BeginSlow, SlowMotion };

/// The battle controller: it turns a battle's rows into waves, brings them on, and ends the battle won or lost, once.
/// One stands in every battle scene; `instance()` is none elsewhere.
///
/// The loader calls `InitBattleData`, `InitZombieWaves` and `StartInitBattle`; `CutSceneManager::SkipCutScence` then
/// starts the first wave. Each section below is headed by the source file that holds its rules; what the battle counts
/// stands in `Tally`.
class Gameplay : public SingletonMono<Gameplay>, public Tally {
public:
    // ---- Gameplay.cpp: the object and its set-up --------------------------------------------------------------------

    static constexpr bool IsMadeOnDemand = false;
    static constexpr Vec3 ZOMBIE_HIDDEN_PLACE{1000, 1000, 1000};  ///< where pooled zombies wait

    Gameplay();
    ~Gameplay() override;
    static void Describe(ClassList<Gameplay>& it);

    // Set by its scene.
    std::vector<Ref<SceneObject>> zombieSpawnPoints;  ///< each carries a `ZombiePlacement`
    std::vector<Held<Mesh>> residents;                ///< whom plain walkers were here; else their template says
    std::vector<std::string> missingComponent;        ///< paths of templates that it copies into the scene
    Ref<SceneObject> Smoke1, Smoke2, Smoke3;          ///< AR only; the third announces regular zombies

    MisssionInfo currMission;
    Row<BattleConfig> currBattle;   ///< none before `InitBattleData`, and when the tables lack the battle
    int missionID = 0;              ///< the battle's block in its wave table
    bool UseSpawnZombieV2 = false;  ///< each zombie comes at its own time, not at a gap after the one before
    bool UsePhysicObjects = false;  ///< loose objects of the scene take part in physics
    Ref<SceneObject> cutScene;      ///< plays at the win; may be none

    /// The first loading step: forgets an earlier try in this scene, and reads the battle's row and objective.
    void InitBattleData();

    /// The third: readies the zombies, the HUD and the scene's explosive objects.
    void StartInitBattle();

    /// After the second and the third: whether the rows gave something to fight or to shoot at.
    bool IsPlayable() const;

    void InitMissingComponent();

    /// Places the running event's decorations for a `SceneID`.
    void LoadDecor(int mapId);
    void SetLightmap(int /*index*/) {}
    Row<BattleConfig> GetBattleConfig() const { return currBattle; }

    // Columns of the battle's row; 0 without one.
    int GetPowDamageReceived() const;
    int GetHealthStone() const;
    int GetBiasReward() const;
    float GetMovingTimeZombie() const;

    // ---- Gameplay_Waves.cpp: from rows to waves, and the zombies that are made ahead --------------------------------

    std::vector<GPWave> gamePlayWaves;  ///< waves that are over stay in it
    int numberWaveBattle = 0;
    int totalZombie = 0;              ///< of all waves
    float CurrEndlessBiasHealth = 0;  ///< factor of the zombies' health in the current block of five waves
    float CurrARBiasHealth = 0;

    /// The second loading step: builds the waves, or places a crossbow trial's targets.
    void InitZombieWaves();

    /// How many of a kind are made ahead; 0 for a kind that no wave holds.
    int MaxZombieSpawnInBattle(ZombieModel kind) const;

    /// The factor of the zombies' health in this kind of battle.
    float HealthBias() const;

    /// Takes a zombie from the pool to the hidden place; none when its kind has no template.
    Ref<ZombieBase> SpawnInitZombieType(int zombieId, ZombieModel kind);

    // ---- Gameplay_Cycle.cpp: one wave after the other ---------------------------------------------------------------

    int currWaveBattle = -1;         ///< index of the wave that runs or is rested for; -1 before the first
    int currZombieActive = 0;        ///< zombies on the field, the dying ones too
    int currentZombieDestroyed = 0;  ///< kills, until a boss has come on
    bool isKilledBoss = false;

    int GetCurrentWave() const { return currWaveBattle; }

    /// A zombie reports twice in its life: when it has died, and when it has left the field, dead or not.
    /// Only the second closes a wave.
    void ReallyDead(Ref<ZombieBase> zombie);
    void ZombieDestroyed(Ref<ZombieBase> zombie);

    /// Closes the current wave and leads on: to a rest, a walk, the next block of waves or the win.
    void ShowGuiCooldown();

    /// Starts the current wave after this rest. The player calls it with 0 on arriving at a new stand point.
    void EndGuiCooldown(float restSeconds);

    /// Close the wave whatever is left of it.
    void EndWaveNormal();
    Routine EndWaveNormalByTime(float seconds);
    Routine EndGuiWaveCompleted(float seconds);
    Routine ActiveAlertDelay(float delay, int secondsShown, std::string text, int textSize);

    /// The place in `getMovingList` of the walk before the current wave; -1 when there is none.
    int GetPlayerMovingStep() const;
    std::span<const Row<PlayerMovingRecord>> getMovingList() const { return playerMovingRecords; }

    // ---- Gameplay_Spawning.cpp: bringing a wave on, spawn point by spawn point --------------------------------------

    /// Where and how a zombie comes on.
    struct Entrance {
        Vec3 position{};
        AppearanceType appearance = AppearanceType::Normal;
        float rotation = 0;         ///< degrees about the vertical
        Ref<SceneObject> wayPoint;  ///< where it heads first; may be none
        bool isLongRange = false;   ///< it attacks from where it appears
    };

    /// Starts a routine for each spawn point of a wave, in place of those that run.
    void CalculateSpawnZombie(int wave, bool excludeBoss);

    /// Starts the entry's zombie in the way of its kind; `plane` is for a bonus zombie, and may be none.
    void StartZombieType(ZombieSpawned& entry, Ref<SceneObject> plane);

    /// Brings on those of the first wave that stand there from the start.
    void SpawnZombieImmediately();
    void StopAllSpawnZombieCoroutine();

    /// After a revive: takes the loss back, and brings on what the current wave still holds.
    void ResumeSpawning();

    /// A point past the scene's last counts as the first. A bonus zombie comes on at its `plane`, if it has one.
    Entrance getPositionComing(int point, Ref<SceneObject> plane, bool randomOffset);

    /// For developers: takes the pool's first zombie off the field.
    void RemoveZombie();

    // ---- Gameplay_Rage.cpp: the rage, and freezing the zombies ------------------------------------------------------

    eZombiesState zombiesState = eZombiesState::None;
    float timePow = 5;         ///< seconds that a rage lasts
    float currentTimePow = 0;  ///< seconds of it that have passed

    /// Asks for the rage, which begins in the next frame; nothing while one runs.
    void SlowMotionZombies();

    /// Freeze those whose death has not begun, or only those with health left.
    void PauseAllZombie();
    void PauseAllZombieAlive();
    void ResumeAllZombie();

    // ---- Gameplay_Outcome.cpp: winning and losing -------------------------------------------------------------------

    bool showwingame = false;     ///< the battle was won
    bool showlosegame = false;    ///< it was lost
    bool isPlayCutScene = false;  ///< the win's cut-scene plays

    /// End the battle and open the result screen. The first call stands; `reason` goes to analytics.
    /// While the win's cut-scene or slow finish plays, `Win` waits for its end.
    void Win(std::string_view reason = {});
    void Lose(std::string_view reason);
    bool IsOver() const { return showwingame || showlosegame; }

    /// Whether a fight goes on: from its first frame until it is decided or left, so no longer in the slow finish. What
    /// acts late asks this first.
    static bool GoesOn();
    /// No longer once the boss is dead, though his servants may go on fighting for some seconds.
    bool CanBeLost() const { return GoesOn() && !IsBossDead(); }

    /// For an objective that is reached while zombies are left: they freeze, and the battle is played out as won.
    void WinAtOnce(std::string_view reason = {});

    /// For a player who leaves: a certain win comes in this frame, whatever still plays before it.
    void WinWithoutFinish();

    /// Wins when the cut-scene has played for this long.
    void WinDelay(float seconds);

    ReplayStep playingLastShotSniperStep = ReplayStep::None;

    /// Whether a shot with these kills ends the battle from far enough to be replayed by the bullet's camera.
    bool ShouldActionLastShotSniper(int kills, std::span<const Ref<ZombieBase>> killed, Vec3 hitPoint) const;

    // ---- Gameplay_Finish.cpp: the slow seconds between the last hit and the result ----------------------------------

    /// Starts the finish, unless it is running; its end calls `Win`. The arena has none.
    void SetLastHit();
    /// True until a finish has ended, so also before one begins.
    bool IsRunLastHit() const;

    // ---- What the result screen grants; the rules are in RewardList.cpp ---------------------------------------------

    RewardList totalReward;  ///< all that the battle grants
    RewardList waveRewards;  ///< of that, the bonuses of endless waves
    RewardList itemDrops;    ///< of that, what dropped in the scene

    /// Each adds a copy, or its amount to the entry of the same reward.
    void AddTotalReward(const ConfigLuckyMissionGiftRecord& reward) { AddReward(totalReward, reward); }
    void AddWaveReward(const ConfigLuckyMissionGiftRecord& reward) { AddReward(waveRewards, reward); }
    void AddItemDrop(const ConfigLuckyMissionGiftRecord& reward) { AddReward(itemDrops, reward); }
    void DoubleTotalReward() { DoubleRewards(totalReward); }

    /// How much of a boost the endless waves have granted.
    int GetWaveRewardPermanentBoost(eTypeBoost boost) const { return AmountOfBoost(waveRewards, boost); }

    // ---- Gameplay_Challenge.cpp: the objective ----------------------------------------------------------------------

    bool UseChallenge = false;    ///< the battle's row names its objective
    int ChallengeBiasHealth = 0;  ///< what the challenge mode adds to the factor of the zombies' health

    /// None in endless and AR battles and in target trials.
    Row<ChallengeChecker> challengeChecker() const { return checker.get(); }
    Row<ChallengeChecker> GetCurChallenge() const { return challengeChecker(); }

    /// By a row of the objectives' table; 0 is that of the chosen challenge. Without a row the waves must be cleared.
    void SetupChallengeChecker(int challengeId);

    /// A zombie got away; it reports this before it leaves the field.
    void ZombieEscape();

    /// Counts the challenge battles in a row with the gun of this picture name.
    static void UpdateForChallengeLogs(std::string_view gunName);

    // ---- Gameplay_WorldOps.cpp: a World Ops battle is won by its score, and when its time is over -------------------

    int worldOpsScore = 0;
    int worldOpsMaxScore = 0;         ///< wins the battle
    float worldOpsTimeRemaining = 0;  ///< seconds

    void AddWorldOpsScore(int points);

    // ---- Gameplay_Targeting.cpp: what the rage and the drone aim at -------------------------------------------------

    Row<ZombieSpawned> target;      ///< whom the rage aims at; may be none
    Ref<SceneObject> stone;         ///< a boss's projectile that it aims at first; may be none
    float timeChangeTarget = 0.2f;  ///< seconds of a turn to a new target

    /// Turns the player to the nearest head in sight, or to a boss; false when nothing is left to shoot.
    bool AutoFindTarget();
    void ResetTarget() { target = nullptr; }

    /// The nearest living zombie within range that `eye` can see; may be none.
    Ref<ZombieBase> findZombieNearPosition(Vec3 point, float range, Ref<SceneObject> eye) const;

    // ---- Gameplay_Servants.cpp: a boss's servants, corpses and the victim -------------------------------------------

    enum class ZombieServant { None, KillAllZombieServant, WaitingForZombieServantDead, SpawnZombieServant };

    ZombieServant currentZombieServantState = ZombieServant::None;
    Ref<Victim> victims;  ///< whom the player protects; may be none

    /// A boss howls: the zombies of the current wave die, and those of the next come on 2 s later.
    void TrollCallServant() { currentZombieServantState = ZombieServant::KillAllZombieServant; }

    /// Whether this body can stay in the scene, which has room for six.
    bool HasRoomForCorpse(const ZombieBase& zombie) const;
    /// Answers the same, and a yes takes one of the six places.
    bool KeepCorpse(Ref<ZombieBase> zombie);

    /// Places the victim of a row of `ConfigVictimOnMap`.
    void InitVictimData(int placementId);
    Ref<Victim> FindVictim(std::string_view /*name*/) const { return victims; }

    // ---- Gameplay_Chains.cpp: endless and AR battles, five waves at a time ------------------------------------------

    bool isLoadingEndlessWave = false;  ///< between two blocks; the player cannot turn then
    bool isLoadingARWave = false;

    /// A plane was found; 3 s later it can take one bonus zombie, and the next search begins.
    void AddARPlane(Ref<SceneObject> plane);
    bool isTakingPlane = false;  ///< in these 3 s

    // For developers, in an endless battle.
    void CheatEndCurrentWaveEndless();
    void CheatNextRewardEndless();
    void CheatEndlessBoostRewardRating();

    // ---- Gameplay_TargetTrials.cpp: crossbow trials, which have targets in place of waves ---------------------------

    std::vector<Ref<TargetObject>> targetObjects;

    /// A target has gone: the next comes within 2 s, and after the last the battle is won.
    void CheckSpawnNextObject();
    bool HaveActiveObject() const;
    void DisableAllObject();

    // ---- Gameplay_PvP.cpp: the arena's combatants, covers and boxes -------------------------------------------------

    float deltaTimeRemainToRespawnBattleBox = -1;  ///< seconds; -1 while no boxes come

    static bool isPvP();
    void AddPvpPlayer(Ref<BattlePlayer> combatant) { playersInPvp.push_back(combatant); }
    std::vector<Ref<BattlePlayer>>& GetBattlePlayers() { return playersInPvp; }
    std::vector<Ref<BattleObstacle>>& GetBattleObstacles() { return obstaclesInPvp; }

    /// A random free cover among those linked to `from`, or among all without it; may be none.
    Ref<BattleObstacle> FindSafeObstacle(Ref<BattleObstacle> from);
    void UpdatePvPBattleBox();
    void ReSpawnPvPBattleBoxes();

    /// Hurts the combatants near a grenade, but for its thrower. Nothing outside PvP.
    void OnGrenadeExploPvP(Ref<GrenadesController> grenade);

private:
    /// What only the battle's own rules know; its members are in "game/battle/BattleProgress.hpp".
    struct Progress;
    std::unique_ptr<Progress> progress;

    std::unique_ptr<ChallengeChecker> checker;
    std::vector<Row<PlayerMovingRecord>> playerMovingRecords;
    std::vector<Ref<BattlePlayer>> playersInPvp;
    std::vector<Ref<BattleObstacle>> obstaclesInPvp;

    // Gameplay.cpp
    void OnCreate() override;
    void OnDestroy() override;
    void ForgetEarlierTry();
    void SetUpObjective();
    void CreateEnvironment();

    // Gameplay_Waves.cpp
    void CalculateAllZombieBattle(std::span<const ConfigMissionRecord> rows);
    void LoadWaveNormal();
    void MakeZombiesAhead(int firstWave);
    void GiveZombie(ZombieSpawned& entry);
    Row<GPWave> CurrentWave();
    GPWave& Wave(int index);

    // Gameplay_Cycle.cpp
    Routine StartWaveNormal(float restSeconds);
    void CloseWaveIfOver();
    void LeadOnAfterLastWave();
    void CountBossKill();

    // Gameplay_Spawning.cpp
    Routine SpawnZombieAtSpawnPoint(int point, std::vector<ZombieIndexTime> entries, int wave);
    Routine SpawnZombieAtSpawnPointV2(int point, std::vector<ZombieIndexTime> entries, int wave);
    Routine SpawnZombieDelay(float seconds, int index, int wave, Ref<SceneObject> plane);
    void SpawnZombie(int index, int wave, Ref<SceneObject> plane);
    void SpawnThroughPortal(int index, int wave);
    bool MustWaitToSpawn(int wave);
    float GapAfter(const ZombieSpawned& entry, int point) const;
    void CheckSmokeParticle(const GPWave& wave);

    // Gameplay_Frame.cpp
    void OnFrame() override;
    void SetUpFog();

    // Gameplay_Rage.cpp
    void StepRage();
    void BeginRage();
    void RunRage();
    void EndRage();
    void SlowMotionZombie();

    // Gameplay_Outcome.cpp
    static bool IsBossDead();
    Routine SendLivingAway();
    Routine WinWithDelay(float seconds);
    void ShowResult();
    void RecordOutcome(bool isWon, std::string_view reason);

    // Gameplay_Finish.cpp
    bool IsFinishing() const;
    void RunFinish();
    /// Time and sound are as before it, and nobody calls `Win`.
    void AbandonFinish();

    // Gameplay_Challenge.cpp
    void UpdateChallengeObjective();
    void CountChallengeKill(ZombieModel kind);

    // Gameplay_WorldOps.cpp
    void StartWorldOps();
    void RunWorldOpsClock();

    // Gameplay_Targeting.cpp
    void SearchTarget();
    void FollowTarget();

    // Gameplay_Servants.cpp
    void UpdateZombieServant();
    void KillAllZombieServant();
    void SpawnZombieServant();

    // Gameplay_Chains.cpp
    void InitNextBlock();
    Routine LoadNextBlock(float seconds);
    Routine AddARPlaneDelay(float seconds, Ref<SceneObject> plane);
    void UpdateARBonus();

    // Gameplay_TargetTrials.cpp
    static bool IsTargetTrial();
    void InitForSpecialWeaponTrial();
    void UpdateSpawnTargetObject();
    void CallActiveObjectImmediately();

    // Gameplay_PvP.cpp
    void InitBattlePlayers();
};

}  // namespace game
