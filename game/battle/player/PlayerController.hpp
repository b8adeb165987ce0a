#pragma once

#include <memory>
#include <string_view>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/battle/player/LastAction.hpp"
#include "game/battle/player/SmoothType.hpp"
#include "game/battle/player/ePlayerState.hpp"

namespace engine {
class Camera;
class NavAgent;
class Particles;
class Template;
class Tween;
}  // namespace engine

namespace game {

class ArmorController;
class BattlePlayer;
class CameraAnim;
class Drone;
class GunController;
class PointStandOnScene;
class SpAb;
class ZombieBase;
enum class ZombieModel;
struct ConfigPlayerPositionRecord;
struct PlayerMovingRecord;

/// The player in a battle, reached by `Player()`. Its object is the eye: it stands `EyeHeight` above the ground and
/// turns with the view. In the arena its health is that of `battlePlayer`.
///
/// Each section below is headed by the source file that holds its rules. Angles are degrees.
class PlayerController : public Component {
public:
    // ---- PlayerController.cpp: the rig, the start of a battle, the frame and rage -----------------------------------

    static constexpr float EyeHeight = 1.7f;

    static void Describe(ClassList<PlayerController>& it);

    /// The English wording that explains a boost; empty for one that has none.
    static std::string_view BoostHints(BoostItems boost);

    // Set by its template.
    Ref<GunController> gun;
    Ref<ArmorController> armor;
    Ref<CameraAnim> cameraAnim;
    Ref<Camera> mainCamera;
    Ref<SceneObject> hand;
    Ref<SceneObject> grenadesPos;  ///< thrown grenades start here, along its forward
    Ref<SceneObject> indicator;    ///< hidden while the AR mode looks for a floor; may be none
    Ref<Particles> lightningShow;
    float timeImmortal = 0;  ///< seconds

    /// Takes up position, health, gun, armour and drone for a battle.
    void Init();
    void UnLoad();

    /// No hit counts for `timeImmortal` seconds from the next frame on, unless the player is walking or dead.
    void Immortal();

    /// Rage begins and ends when the battle says so.
    void PlayerPow();
    void PlayerUnPow();
    bool IsPow() const { return pow; }

    ePlayerState currentPlayerState = ePlayerState::Nomal;
    LastAction lastAct = LastAction::None;
    Ref<BattlePlayer> battlePlayer;  ///< none outside the arena
    bool pow = false;
    bool powed = false;          ///< rage was used in this life, and cannot begin again
    int countMultiMegaKill = 0;  ///< Nothing reads it.
    bool isRotateLeft = true;    ///< the side to which the HUD's switch of directions turns next

    // ---- PlayerController_Health.cpp: health, mana, hits and death --------------------------------------------------

    /// Each setter raises its flag below.
    int maxHP() const;
    void SetMaxHP(int value);
    int curHP() const;
    void SetCurHP(int value);
    int regHP() const { return health.regained; }
    void SetRegHP(int value);
    int maxMP() const { return mana.most; }
    void SetMaxMP(int value);
    int curMP() const { return mana.now; }
    void SetCurMP(int value);
    int regMP() const { return mana.regained; }
    void SetRegMP(int value);

    // What the HUD has to redraw; it clears them.
    bool isChangeHP = false;
    bool isChangeMP = false;  ///< Nothing reads it.
    bool isChangeGrenadesCount = false;
    bool isChangeAidKitCount = false;

    void RefreshHpAndMp();
    void PlusHeath(int value);

    /// A hit of `dame` before armour. `myModel` is the kind that dealt it when there is no `attacker`; a thrown object
    /// gives itself as `obj`.
    void BeHit(int dame, ZombieModel myModel, Ref<ZombieBase> attacker = nullptr, Ref<Tracked> obj = nullptr);
    void PlayerDead();
    /// With `isUseGrenades` a blast clears the way ahead.
    void Revive(bool isUseGrenades);

    bool isDead() const { return curHP() < 1; }
    bool AlreadyDead() const { return currentPlayerState == ePlayerState::Dead; }

    // ---- PlayerController_View.cpp: where the player looks ----------------------------------------------------------

    void SetPlayerRotation(const Quat& rotation) { destinationRot = rotation; }
    Vec3 getPlayerDirection() const { return Object().Forward(); }

    /// Hold a yaw, and a pitch (down is above 0), to the limits of the position. The arena leaves the yaw free.
    float ClampRotate(float yaw) const;
    float ClampPitch(float pitch) const;
    float RandomValidAngle() const;

    /// Turns the view by a drag of so many pixels.
    void UpdateCamera(const Vec2& delta, SmoothType smoothType);

    void CameraBossDead();
    void CameraGrenadesExplose();
    /// The view turns to the zombie that dealt the last hit, and falls.
    void CameraLose();

    Quat destinationRot;  ///< what the view eases toward
    bool canBeRotated = false;
    float minimumX = -360, maximumX = 360;  ///< of the yaw; a range through 0 goes above 360
    float minimumY = -80, maximumY = 80;    ///< of the pitch, counted upward
    float PlayerRotationDefaltY = 0;        ///< the yaw at which the battle begins

    // ---- PlayerController_Moves.cpp: where the player stands --------------------------------------------------------

    /// The point on the ground below the eye.
    Vec3 getStandingPosition() const;
    void setStandingPosition(const Vec3& point);

    /// Walks there over the navigation mesh. The arrival starts the next wave.
    void MoveToNewPosition(Row<PlayerMovingRecord> move);
    void MoveToNewPosition(Row<ConfigPlayerPositionRecord> position, float speed);

    /// One step on the scene's grid of stand points, if it has one.
    void StepFoward() { Step(-1, 0); }
    void StepBack() { Step(1, 0); }
    void StepLeft() { Step(0, -1); }
    void StepRight() { Step(0, 1); }
    void SetDefaultStandPos(int line, int colum);
    /// Begins the battle anew, on the grid's default point.
    void Replay();

    Row<ConfigPlayerPositionRecord> newpos;  ///< the position that is held or walked to; none in the arena at first
    Ref<NavAgent> navAgent;                  ///< none before the first walk
    bool isMoving = false;
    bool zombierandominradius = false;  ///< walkers spread out around the player
    float speedPlayerMove = 3;          ///< of a step on the grid, in units a second
    int lineStand = 0, columStand = 0;

    // ---- PlayerController_Actions.cpp: firing, grenades, aid kits and the drone -------------------------------------

    static constexpr std::string_view grenadesPrefab = "Prefab/Consumable/Grenade";
    static constexpr std::string_view strExplosionMiniGrenades = "Effects/FX Explosion MiniGrenades";

    /// The profile's counts. Each setter raises its flag.
    int grenadesCount() const;
    void SetGrenadesCount(int value);
    int aidKitCount() const;
    void SetAidKitCount(int value);

    void Fire(bool isFirstTime);
    void SimulateFire();

    /// Starts a throw; `OnThrowingGrenades` is its moment of letting go. The effect may be none.
    void ThrowGrenades(Ref<SceneObject> grenadeCountEffect);
    void OnThrowingGrenades();
    void ThrowsGrenadePvP(const Vec3& dir, const Vec3& pos, Ref<BattlePlayer> who);

    /// Explosions without a throw: that of a grenade, and that of the launcher's shot.
    void UseGrenades(const Vec3& point);
    /// Answers whether the blast reached a zombie.
    bool UseMiniGrenades(const Vec3& point, bool freezeBySkin);

    /// Heals in full and plays the tweens of both HUD effects, which may be none.
    void UseAidKid(Ref<SceneObject> aidCountEffect, Ref<SceneObject> tweealphRestoreHPOB);

    /// Brings the drone, after a download if its template needs one.
    void CallDrone(int droneId);
    void InitDrone(int droneId, Ref<Template> original);
    void ResetDronePos();

    Ref<Drone> drone;  ///< may be none
    int level = 1;     ///< of the drone's row

    // ---- PlayerController_Abilities.cpp -----------------------------------------------------------------------------

    std::shared_ptr<SpAb> spAbFire, spAbFireSpecal, spAbFireEnvir, spAbFireMiniGrenade, spAbIce, spAbLight;

    // The fire ability's bullet.
    float speedSkill = 10;     ///< units a second
    float rangeSkill = 10;     ///< how far it looks for a zombie
    float radius = 10;         ///< of the cone in which it looks
    float angle = 30;          ///< of that cone
    float radiusSkill = 0.1f;  ///< of the bullet itself

    bool IsFireSpAbReady() const;
    bool IsNovaSpAbReady() const;
    bool IsLightningSpAbReady() const;
    bool IsFireEnvirSpAbReady() const;

    /// The buttons' uses: each at most once a frame.
    void UseSpAb(SpAb& ability);
    void UseFireSpAb() { UseSpAb(*spAbFire); }
    void UseNovaSpAb() { UseSpAb(*spAbIce); }
    void UseLightningSpAb() { UseSpAb(*spAbLight); }
    void UseFireEnvirSpAb() { UseSpAb(*spAbFireEnvir); }

    /// The uses that explosions borrow: at a point, and at any time.
    void UseSpAb(SpAb& ability, const Vec3& point);
    void UseFireSpAb(const Vec3& point) { UseSpAb(*spAbFire, point); }
    void UseFireSpAbForGrenades(const Vec3& point);
    void UseFireSpAbForMiniGrenades(const Vec3& point) { UseSpAb(*spAbFireMiniGrenade, point); }
    void UseFireEnvirSpAb(const Vec3& point);  ///< a fuel tank
    void UseNovaSpAb(const Vec3& point);       ///< a tank of nitrogen
    void UseFireSpecial(const Vec3& point);    ///< a dying boss

    /// Tests one stretch of the fire bullet's flight, and answers whether it ends there.
    bool UseSpAbCallBack(SpAb& ability, const Vec3& from, const Vec3& to);
    void PlayLightingShow();

private:
    // PlayerController.cpp
    void OnCreate() override;
    void OnFrame() override;
    void EnterArena();
    void StepState();
    float currentTimeImmortal = 0;

    // PlayerController_Health.cpp
    struct Points {
        int now = 0;
        int most = 0;
        int regained = 0;  ///< each second
    };
    bool CanBeHit() const;
    void Regenerate();
    void ShowHit(ZombieModel myModel, Ref<ZombieBase> attacker, bool isThrown);
    Points health, mana;
    double regTimeCounter = 0;  ///< real time of the last regeneration

    // PlayerController_View.cpp
    void TakeViewLimits();
    bool IsViewHeld() const;
    void EaseView();
    void StepDeathView();
    void EndDeathView();
    Ref<ZombieBase> lastzombieattack;
    Vec3 lastzombieattackheadpos;
    bool updatecameradead = false;

    // PlayerController_Moves.cpp
    void TakeFirstPosition();
    void MakeWalker();
    void UpdatePlayerPos();
    bool HasArrived() const;
    Ref<PointStandOnScene> StandGrid();
    void Step(int lines, int columns);
    Ref<PointStandOnScene> pointStandOnScene;
    Ref<Tween> tweener;

    // PlayerController_Actions.cpp
    void ShowExplosion(const Vec3& point);
    void CallChosenDrone();

    // PlayerController_Abilities.cpp
    void MakeAbilities();
    void StepAbilities();
    void OnfinishedGrenade();
    void OnfinishedFireEnvir();
    void OnfinishedNova();
    Routine StopLightingShow();
};

/// The one of the running battle. Where there may be none, test the hub's `player`.
PlayerController& Player();

}  // namespace game
