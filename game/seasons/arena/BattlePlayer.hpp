#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/hits/PlayerPart.hpp"
#include "game/battle/hud/ePopup.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/battle/zombies/StateMachine.hpp"
#include "game/seasons/arena/PlayerGearInfo.hpp"

namespace engine {
class Animator;
class NavAgent;
class ObjectPool;
class Particles;
class SkinnedRenderer;
class Template;
}  // namespace engine

namespace game {

class BattleObstacle;
class Eff_BulletTrail;
class FastCollider;
class PlayerController;
class RadaObjectController;
struct BulletHit;
struct DamageLimitByGearRecord;
struct ItemConfig;
struct PvPBot;

/// One fighter of the arena: the local player's, or a bot. It stands behind a cover, comes out to shoot, and runs from
/// there to a linked cover only. All fight against all.
///
/// Each section below is headed by the source file that holds its rules.
class BattlePlayer : public Component {
public:
    // ---- BattlePlayer.cpp: set-up and frame ------------------------------------------------------------------------

    enum State {
        STATE_NONE,
        STATE_APPEAR,
        STATE_IDLE,
        STATE_HIDE,
        STATE_SHOOT,
        STATE_RUN,
        STATE_DEAD,
        STATE_RELOAD,
        STATE_GRENADE,
        STATE_HEAL,
        NUM_OF_STATES,
    };

    std::string aliasName;  ///< as shown
    std::string country;    ///< its code, which is also the name of its flag
    int level = 0;          ///< in PvP

    // Set by the template.
    Ref<Animator> anim;                ///< layers 1 and 2 aim up and down
    Ref<SceneObject> gunDirection;     ///< the muzzle
    Ref<SceneObject> grenadePos;       ///< where a grenade leaves the hand
    Ref<SceneObject> allGunContainer;  ///< has "Riffle" and "ShotGun", each with a mount for every gun by `animName`
    Ref<SkinnedRenderer> skin;         ///< the body, whose materials show the gear
    Ref<SceneObject> shield;           ///< seen while it is protected; may be none

    // Where the camera stands beside the local player's head, hidden and shooting. A rig that looks along z has to
    // set the first.
    Vec3 zoomOut{0.5f, 0, 3}, zoomIn{0.5f, 0, 0};

    int placeId = 0;                   ///< of a bot, from 1. Nothing reads it.
    Ref<PlayerController> controller;  ///< none for a bot
    std::unique_ptr<StateMachine> sm;  ///< null before its first frame
    Ref<SceneObject> view;             ///< the visible figure

    /// Set it up as the local player's, whose `controller` is set, or as a bot at a place counted from 1.
    void init();
    void initWithAI(int place, const PvPBot& bot);

    bool IsIn(State state) const { return sm && sm->IsCurrentState(state); }

    // ---- BattlePlayer_Gear.cpp: health, gear and guns --------------------------------------------------------------

    /// One of its two guns.
    struct Weapon {
        UpgradeWeaponRecord rec;   ///< the gun's stats in the arena
        int bullets = 0;           ///< in the clip
        float reloadTime = 1;      ///< seconds
        Ref<SceneObject> gunView;  ///< its model; none until it is first in hand
    };

    int Hp = 0;
    int MaxHP = 0;  ///< the points of its gear
    std::vector<PlayerGearInfo> playerGears;
    Row<DamageLimitByGearRecord> damageLimited;  ///< what one bullet does to it, at least and at most; may be none

    std::array<Weapon, 2> weapons;
    Row<Weapon> currentWeapon;  ///< the one in hand; none before the set-up

    void ChooseWeapon(int index);
    /// Takes up the other gun, unless it is shooting.
    void SwitchGun();
    void Reload();

    // ---- BattlePlayer_Items.cpp: aid kits and grenades -------------------------------------------------------------

    float grenadeDamage = 0.6f;  ///< the share of a victim's full health that its grenade takes
    float grenadeRadius = 7;

    /// Its own ones: those of the profile for the local player.
    int grenadesCount() const;
    void SetGrenadesCount(int count);
    int aidKitCount() const;
    void SetAidKitCount(int count);
    /// Those found in this fight, which are spent first.
    int aidKitBattleBonus() const { return _aidKitBattleBonusCount; }
    void SetAidKitBattleBonus(int count);
    int grenadeBattleBonus() const { return _grenadeBattleBonusCount; }
    void SetGrenadeBattleBonus(int count);

    void Heal();
    void ThrowGrenade();
    /// The throw's moment of letting go.
    void GrenadeOut();

    // ---- BattlePlayer_Hits.cpp: its shots, the hits that it takes, and the score -----------------------------------

    static constexpr int PVP_SCORE_HEAD_SHOT = 2, PVP_SCORE_BODY_SHOT = 1;
    static constexpr int PVP_SCORE_KILL = 40, PVP_SCORE_HEAD_KILL = 60;

    int killCount = 0, DeadCount = 0, Score = 0;
    int rank = 0;                 ///< its place on the score board, from 1; written by the board
    Ref<SceneObject> lastKiller;  ///< until the view has turned to it
    double timeEndProtected = 0;  ///< game time
    Ref<Eff_BulletTrail> trail;   ///< none before its first frame, as the next two
    Ref<Particles> flash;         ///< at the muzzle
    std::vector<Ref<FastCollider>> colliders;
    Ref<FastCollider> targetCollider;  ///< what bots aim at
    Ref<RadaObjectController> radar;   ///< the arrow toward it, from when it hit the local player

    // The best hit of the shot that is being resolved.
    int curPVPScoreInShot = 0;
    ePopup curPopup{};
    Vec3 curPopupPos;

    bool InProtect() const;
    Ref<Eff_BulletTrail> GetTrailEffect() const { return trail; }
    Ref<Particles> GetFlashEffect() const { return flash; }
    Ref<SceneObject> GetObFire() const { return gunDirection; }

    /// The shooting clip's moment of a shot.
    void Fire();
    /// A grenade's blast, which no gear lessens.
    void TakeDamage(Ref<BattlePlayer> shooter, int damage);
    /// One shot counts as its best hit.
    void AddScoreInShot(int score, ePopup kind, const Vec3& point);
    void CheckPVPScoreAfterShot();
    void CheckPointAfterThrowGrenade() { CheckPVPScoreAfterShot(); }

    // ---- BattlePlayer_Covers.cpp: the cover that it holds, and the one that the local player looks at ---------------

    static constexpr float objWide = 2;  ///< a cover is aimed at as if it were so wide

    float MovingSpeed = 40;          ///< at most; a run is too short to reach it
    Ref<NavAgent> navAgent;          ///< finds its way; the local player has none before the first run
    Ref<BattleObstacle> lookingObs;  ///< a free linked cover; may be none

    /// The cover that it stands behind, or runs to. Taking one lets go of the last.
    Ref<BattleObstacle> hidingObs() const { return _hidingObs; }
    void SetHidingObs(Ref<BattleObstacle> cover);

    void CheckLookingObstacle();
    /// The same by a ray, for whoever wants only what the view's middle meets.
    void CheckLookingObstacleRay();
    /// Marks the free linked covers, or none.
    void ShowEffFocus(bool isShown);
    /// The local player runs to the cover looked at.
    void MoveDirection(int direction);

    // ---- BattlePlayer_States.cpp ------------------------------------------------------------------------------------

    static constexpr int PVP_RESPAWN_WATING_TIME = 10;  ///< seconds
    /// The degrees of pitch at which the figure aims up, or down, as far as it can.
    static constexpr float kLimitUp = 21, kLimitDown = 24;

    float blendUpAngle = 0, blendDownAngle = 0;
    float timer = 0;                  ///< seconds of the present state
    bool inShadow = false;            ///< bots do not see the local player before they come out of their first cover
    bool gotShootFromBehind = false;  ///< a bot was hit in its cover
    Ref<BattlePlayer> shootTarget;    ///< of a bot

    /// A dead one comes back in the next frame.
    void RespawnNow() { timer = PVP_RESPAWN_WATING_TIME + 1; }
    /// For the local player's controller: its walk begins, and ends.
    void StartRunning() { sm->SwitchState(STATE_RUN); }
    bool IsRunning() const { return IsIn(STATE_RUN); }
    void OnPlayerReached();
    void CalculateBlendingAngle(const Vec3& dir, const Vec3& dirR);

    // ---- BattlePlayer_Bot.cpp: what a bot does next -----------------------------------------------------------------

    static constexpr int SCORE_SHOOT = 150, SCORE_HEAL = 200, SCORE_RUN = 50, SCORE_RUN_SAFE = 5;
    static constexpr int SCORE_GRENADE = 100, SCORE_RELOAD = 200;

    float BotAccuracy = 1;                         ///< metres by which its first shots may miss
    float BotDelayTime = 1;                        ///< seconds in a cover before its first decision
    float BotTargetTime = 1;                       ///< seconds from one decision to the next
    int percent_avoid_continuous_run = 0;          ///< the chance that it does not run twice in a row
    float focusPoint = 0;                          ///< metres by which its shots may miss now
    std::vector<Ref<BattlePlayer>> shootable;      ///< whom it can hit, the greatest threat first
    std::array<int, NUM_OF_STATES> stateScores{};  ///< the weights of the states, each with those before it
    int scoreTotal = 0;
    int aiHistoryState = -1;  ///< what it chose last

    void EvaluateSitutation();
    int chooseStateAfterEvaluation();
    /// Mostly 0, the greatest threat; never above `max`.
    static int randomTargetIndex(int max);
    bool StillShootable() const;
    /// Whether the other one would fight it, and whether nothing stands between its eyes and a point.
    bool IsFoeOf(const BattlePlayer& other) const;
    bool IsLineClear(const Vec3& to) const;

    static void Describe(ClassList<BattlePlayer>& it);

private:
    using Phase = StateMachine::Phase;

    // BattlePlayer.cpp
    void OnStart() override;
    void OnFrame() override;
    void MakeStates();
    void FindColliders();
    void PutEffects();
    void FollowPlace();
    void StepLocalView();
    Quat quat;             ///< what the figure turns toward
    Vec3 position;         ///< and moves toward
    Vec3 camLocal;         ///< what the local player's camera moves toward
    float hpBlinking = 0;  ///< seconds since the warning of low health
    Ref<SceneObject> healEff;

    // BattlePlayer_Gear.cpp
    void initWeapons();
    void initBotWeapon(const PvPBot& bot);
    static Weapon initGun(int gunId, int gunLevel);
    void InitGears();
    void WearGears();
    void MakeGunView(Weapon& weapon, const ItemConfig& gun);

    // BattlePlayer_Items.cpp
    int _aidKitBattleBonusCount = 0, _grenadeBattleBonusCount = 0;
    int _grenadesCount = 0, _aidKitCount = 0;  ///< a bot's own

    // BattlePlayer_Hits.cpp
    void OnBehit(Ref<FastCollider> part);
    bool IsHarmless(const Vec3* point);
    void Lose(int damage);
    void MarkOnRadar(BattlePlayer& shooter);
    void CheckDead(BattlePlayer& shooter, PlayerPartEnum part, const Vec3& point, bool isGrenade);
    bool IsGunReady() const;
    void PlayShot(const ItemConfig& gun) const;
    double timeOfShot = 0;  ///< game time of the last one
    Routine Tally();
    bool isTallyDue = false;

    // BattlePlayer_Covers.cpp
    void OnDestroy() override;
    void MakeMarkers();
    Routine CreateMoveIcon();
    void PlaceMoveIcons();
    void ShowFocusOn(Ref<BattleObstacle> cover);
    Ref<BattleObstacle> _hidingObs;
    Ref<ObjectPool> poolRunSprite, poolEffUnFocus;  ///< of the local player
    Ref<Template> runSprite, effUnFocus;
    bool isShowEffUnFocus = false;

    // BattlePlayer_States.cpp
    void StateAppear(Phase phase);
    void StateHide(Phase phase);
    void StateShoot(Phase phase);
    void StateRun(Phase phase);
    void StateReload(Phase phase);
    void StateGrenade(Phase phase);
    void StateDead(Phase phase);
    void UpdateAnimToCamDir();
    void ShowState(State state);
    void SetFirePace();
    float timeshowrespawnui = 0;

    // BattlePlayer_Bot.cpp
    void StateHideAI(Phase phase);
    void StateShootAI(Phase phase);
    void StateRunAI(Phase phase);
    void Decide();
    void BeginRun();
    void OnStateEnter(std::string_view state);
    Vec3 Eye() const;
    Ref<BattlePlayer> DrawTarget(const std::vector<Ref<BattlePlayer>>& targets) const;
    std::vector<Ref<BattlePlayer>> grenadeTargets;
};

}  // namespace game
