#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/GunAnimIdx.hpp"
#include "game/battle/player/GunType.hpp"
#include "game/battle/player/TwoHandStatus.hpp"

namespace engine {
class ClipPlayer;
class Light;
class ObjectPool;
class Particles;
class Renderer;
class SoundSource;
class Template;
}  // namespace engine

namespace game {

class CameraAnim;
class EF_GunRing_01;
class GunAnimEvent;
class GunLoader;
class TestFishEye;
class ZombieBase;
class ZombiePartDetectOnHit;
enum class ZombiePart;
struct GunConfigRecord;
struct UpgradeWeaponRecord;

/// A request to the hands. Its clips start at once; the status itself, and then `callback`, wait for the delay.
struct SetStatusEvent {
    TwoHandStatus stt = TwoHandStatus::None;
    float delayTime = 0;   ///< seconds
    Handler<> callback{};  ///< runs only after a delay
};

/// The gun in the player's hands: one for a whole battle, whichever model it holds.
///
/// `Fire` only spends a bullet; the next frame hands the shot to `Gunfire`, which resolves it and asks `GetDamage` for
/// each part that it hits. What the gun may do depends on `handStatus`, which the ends of the hands' clips move on.
/// Each section below is headed by the source file that holds its rules.
class GunController : public Component {
public:
    // ---- GunController.cpp: the rig, its start and its frame --------------------------------------------------------

    static void Describe(ClassList<GunController>& it);

    // Set by the player's template.
    Ref<SceneObject> handModel;  ///< "Hand": its clips move all that it holds
    Ref<Renderer> handMesh;
    Ref<SceneObject> gunModel, gunModelL;  ///< where the right hand, and the left, holds a gun
    Ref<SceneObject> grenadeModel;
    Ref<SceneObject> obFire;                   ///< the muzzle: every flash, trail and projectile starts here
    Ref<SceneObject> obFire2;                  ///< the second muzzle of a gun that has two
    std::array<Ref<Particles>, 4> effectFire;  ///< the flashes "ef1" to "ef4"; each may be none
    Ref<Light> lightEffect;
    Ref<TestFishEye> EffSoundGun;
    Ref<ClipPlayer> CameraAnimationShake;  ///< plays the camera's kicks; may be none
    Ref<SceneObject> directionLineForCrossbow;
    Ref<Template> smokeTrail;  ///< of a shotgun's pellet

    // ---- GunController_Stats.cpp: the numbers of the gun in hand, which stay as they are until the next `Init` ------

    /// Percent of the auto-aim gun's shots that go for the head.
    static constexpr float AUTO_AIMHITHEAD_RATE = 15;

    /// The folder of a gun's skin effects; empty for a gun that has none.
    static std::string_view PicNameToFolderName(std::string_view picName);

    /// Takes up the gun of an equip slot. Only with `first` is an empty clip filled at once.
    void Init(int indexEquip, bool first);

    int GetCurGunIdx() const { return curGunIndex; }
    GunType Kind() const;
    bool IsSniperGun() const;

    Row<UpgradeWeaponRecord> gunConfig;  ///< none only when the tables hold no gun at all
    int curGunIndex = -1;                ///< the equip slot; -1 before the first `Init`
    int gunID = 0;
    int level = 0;
    int damage = 0;
    int fireRate = 0;  ///< milliseconds between shots
    int clipSize = 0;
    float fatalPercent = 0;      ///< chance of a critical hit
    float iceBulletPercent = 0;  ///< chance to freeze, 0 to 1
    float percentOverHeat = 1;   ///< the share of its damage that its heat leaves; only shown
    bool canHoldFire = false;
    float fireAnimSpeed = 1;
    float reloadAnimSpeed = 1;

    // ---- GunController_Firing.cpp: shots, clips, reloading and changing guns ----------------------------------------

    /// Bullets in the clip. Each gun keeps its own through the battle.
    int curBullet() const;
    void SetCurBullet(int bullets);

    /// `isFirstTime` is false while a gun that fires in three steps goes on firing.
    void Fire(bool isFirstTime);
    bool GunCanFire() const;
    bool isShooting() const { return IsShooting(handStatus); }
    void StopShotting();
    /// Flash and shake without a shot.
    void SimulateFire();
    void DescreaseBullet();

    /// Rolls one hit's damage.
    int GetDamage(bool& isCrit);
    /// Rolls whether a hit on this part kills at once.
    bool IsForcedDead(ZombiePart part) const;

    /// Reloads if the clip is empty.
    void CheckAndReload();
    void DoReload();
    void ReloadWithoutAnim();
    void OnReloadEnd();
    /// Adds what is left in each gun's clip to its stock.
    void ReAddBullet();
    /// Opens the dialog that sells arrows after `delay` seconds, unless there are some in stock.
    Routine ShowBuyMoreArrow(float delay);

    void ChangeGun();
    /// Starts the hands' throw. `grenadeCountEffect`, which may be none, is shown and its tweens are played.
    void ThrowGrenades(Ref<SceneObject> grenadeCountEffect);

    OrderedMap<int, int> dicCurBullet;  ///< by gun
    /// The arrows that a crossbow trial lends. They stand in for the profile's stock, so no save can keep them.
    std::optional<int> lentStock;
    bool isChangeBulletNum = false;  ///< the HUD has the clip to redraw, and clears this
    bool fireEventStarted = false;   ///< a shot waits for the next frame
    bool activePiercing = false;     ///< the piercing mod acts on the present shot
    bool isEndBattle = false;        ///< the result stands, or the battle was left. Nothing reads it.
    bool isThrowingGrenades = false;
    bool firstChangeGun = true;        ///< no gun change was completed yet
    int inBattleChangeGunCounter = 0;  ///< Nothing reads it.

    // ---- GunController_Spread.cpp -----------------------------------------------------------------------------------

    static constexpr int minAccuracy = 0;
    static constexpr int maxAccuracy = 100;
    static constexpr int maxChangeAccuracy = 3;  ///< shots from the tightest spread to the widest

    /// Widen the spread: by one shot, or by an amount.
    void DescreaseAccuracy();
    void DescreaseAccuracyMoving(float deltaDist);
    /// Lets it shrink back.
    void IncreaseAccuracy();
    void UpdateAccuracy();

    float curAccuracy = 0;  ///< the spread in percent of the widest
    float curRadius = 0;
    float maxRadius = 0;
    float alphaUpRadius = 0;    ///< how fast it widens
    float alphaDownRadius = 0;  ///< percent that it shrinks each second

    // ---- GunController_Sniper.cpp: the scope ------------------------------------------------------------------------

    enum class STATESNIPER {
        none,
        shoot,
        endShoot,
        idle,
        endIdle,
        load,
        endLoad,
        reLoad,
        endReLoad,
        zoomIn,
        endZoomIn,
        zoomOut,
        endZoomOut,
    };

    static constexpr float ZOOMSHOOT_WAIT_TIME = 0.6f;  ///< seconds that the scope stays up after a shot
    static constexpr float FIELDOFVIEW_D = 10;          ///< degrees that the view narrows in a frame
    static constexpr float minFieldOfView = 3;

    /// The zoom button.
    void SniperZoom();
    void SetZoom(float share);
    void SniperZoomIn();
    void SniperZoomOut();
    /// Writes the magnification beside the slider.
    void UpdateZoomSideValue();
    void UpdateSniper(STATESNIPER state);
    void ZoomCamera();
    void UpdateSensitivity();
    /// The shot that ends the battle was fired: the scope does not come up again.
    void SetLastHit() { isLastHit = true; }

    float zoom = 0;          ///< what the player asks of the scope, from 0 to 1; the HUD's slider shows and changes it
    bool isZoomIn = false;   ///< the player looks through the scope, or will again after loading
    bool isZoomCam = false;  ///< the view follows the slider
    bool isLastHit = false;
    float fieldOfView = 0;     ///< without the scope
    float curFieldOfView = 0;  ///< the last one reached through it
    float sensitivity = 1;     ///< Nothing reads it.

    // ---- GunController_Loading.cpp: mounting models and clips -------------------------------------------------------

    /// Prepares the gun of the first slot, and the effects of its kind.
    void LoadAllGun(bool isFireSpeedBoosted);
    /// Puts a prepared gun into the hands.
    void LoadGun(int gunId);
    /// Takes it out again; the next frames bring the next gun.
    void UnLoadGun();
    /// Lets go of every gun.
    void UnLoad();
    void ShowHandandGun(bool visible);

    /// How the gun in hand is held and heard; none between two guns.
    Row<GunConfigRecord> configAnim() const;

    OrderedMap<int, std::shared_ptr<GunLoader>> gunLoaderdic;  ///< by gun
    std::shared_ptr<GunLoader> gunLoader;                      ///< none between two guns
    Ref<SceneObject> gunModelChild;                            ///< the model in the hands; may be none
    Ref<ClipPlayer> handAnimation, gunAnimation, grenadeAnimation;
    bool isShoot3Steps = false;  ///< its fire has a start, a loop and an end
    bool needLoadGun = false;

    // ---- GunController_Hands.cpp: the status machine ----------------------------------------------------------------

    void SetStatusAndPlayAni(const SetStatusEvent& request);
    void SetStatusAndPlayAni(TwoHandStatus status) { SetStatusAndPlayAni(SetStatusEvent{.stt = status}); }
    /// What follows the end of a hand clip: now, or after a wait.
    void EndHandAnimationEvt(GunAnimIdx clip);
    void StartHandAnimationEvt(GunAnimIdx clip, float seconds) { Run(WaitForEndAnimation(clip, seconds)); }
    /// True once after each change of `handStatus`.
    bool IsChangeHandStatus();

    TwoHandStatus handStatus = TwoHandStatus::Idle;
    bool isStartShooting = false;   ///< a burst of a three-step gun is under way
    bool isShootStartDone = false;  ///< and its loop has yet to begin

    // ---- GunController_Clips.cpp: a clip that the gun does not have plays nothing -----------------------------------

    void PlayHandAnimation(GunAnimIdx clip);
    void PlayGunAnimation(GunAnimIdx clip);
    void PlayCamAnimation(GunAnimIdx clip);
    void PlayGrenadeAnimation(GunAnimIdx clip);
    void PlayHandAnimationLoop(GunAnimIdx clip);
    void PlayGunAnimationLoop(GunAnimIdx clip);
    void PlayCamAnimationLoop(GunAnimIdx clip);
    /// These wait for the clips that are playing.
    void PlayHandSetLastHit(GunAnimIdx clip);
    void PlayGunSetLastHit(GunAnimIdx clip);
    void PlayCamSetLastHit(GunAnimIdx clip);

    // ---- GunController_Effects.cpp: flashes, trails, projectiles and sounds -----------------------------------------

    static inline Static<int> flameCounter;  ///< flames in the air; they keep the muzzle's light on

    /// `flash` is "ef1" to "ef4", or "none".
    void PlayFireEffect(std::string_view flash);
    /// Tints the flashes: "red:green:blue:alpha" from 0 to 255; any other text is white.
    void SetEFShootColor(std::string_view colour);
    /// Puts the light that shots throw on the scene where the player stands.
    void UpdateEnvLightToPlayer();

    /// Each sends its trail or projectile from the muzzle to `des`. `part` may be none.
    void AutoAimEffectMove(Ref<ZombiePartDetectOnHit> part, const Vec3& des, bool freezeBySkin);
    void SmokeTrailEffectMove(const Vec3& des);
    void ShockWaveEffectMove(const Vec3& des, bool freezeBySkin);
    void FlameEffectMove(const Vec3& des, bool freezeBySkin);
    void ArrowEffectMove(const Vec3& des, bool freezeBySkin);
    /// The burst that some skins of events add to each shot.
    void BulletBurstEffect(const Vec3& des);
    /// Takes a finished trail back.
    void Despawn(Ref<SceneObject> trail);

    /// Whether the model has several barrels, and one of them by chance.
    bool GetGunMulBarrel() const;
    Ref<SceneObject> GetPosGunBarrel() const;

    void PlaySoundShoot() const;
    void PlaySoundShootStart() const;
    void PlaySoundShootEnd() const;
    void PlayReloadSound();
    void PlayLoadSound();

    // Paths in the effect pool.
    static constexpr std::string_view strEffectShockWave = "Effects/EF_ShockWave";
    static constexpr std::string_view strEffectFlame = "Effects/EF_Flame";
    static constexpr std::string_view strEffectArrow = "Effects/EF_Arrow";
    static constexpr std::string_view strEffectArrowInEnv = "Effects/Arrow";  ///< the bolt that sticks
    std::string strEffectLighting;

    std::vector<Ref<Template>> myTrail;  ///< the auto-aim trails of the gun or its skin; each shot takes one by chance
    Ref<EF_GunRing_01> rings;            ///< of the shock-wave gun's model; may be none
    float lightDuration = 0;             ///< seconds that the muzzle's light stays on

    // ---- GunController_Replay.cpp: the sniper's last shot, seen from the bullet -------------------------------------

    /// Starts the replay; the bullet runs it and puts camera, HUD and time back.
    void SpawnSniperBullet(const Vec3& des, Ref<ZombieBase> zombie);
    /// Answers the effect, which may be none.
    Ref<SceneObject> SpawnBloodSniper(const Vec3& position);
    void PlayEffectHeadShotSniper(const Vec3& position);
    /// After `delay` seconds a pool spreads below `lastHitZombiePart`, or without one below `position`.
    Routine PlayEffectBloodPool(Vec3 position, float delay);

    static constexpr std::string_view strBloodSniper = "Effects/EF_Blood_Sniper";
    static constexpr std::string_view strHeadshotSniper = "Effects/EF_Blood_Sniper_Headshot";
    static constexpr std::string_view strBloodPool = "Effects/EF_Blood_Pool";
    std::string strBulletSniper;
    Ref<SceneObject> lastHitZombiePart;  ///< what the replay's bullet hit

private:
    // GunController.cpp
    void OnStart() override;
    void OnFrame() override;
    void OnLateFrame() override;
    static void PutAtOrigin(SceneObject& object, Ref<SceneObject> parent);
    Ref<CameraAnim> camIsPlaying;

    // GunController_Stats.cpp
    void ReadStats();
    void FillFirstClip(bool first);
    void LendArrows(int stock);

    // GunController_Firing.cpp
    void Shoot();
    void MoveHandsToFire(bool isFirstTime);
    void StartShooting();
    void StartReload();
    Routine AutoReloadStart(float delay);
    bool HasReserve() const;
    void Refill();
    void BringNextGun();
    RoutineHandle autoReload;

    // GunController_Spread.cpp
    /// The spread's even way to a new value.
    struct SpreadChange {
        float target;
        float perSecond;
    };
    void WidenSpread(float amount);
    void RecoverSpread();
    void StepSpread();
    std::optional<SpreadChange> accuracyTweener;
    bool needUpdateAccuracy = false;
    double timeUpdateAccuracy = 0;  ///< real time of the last widening

    // GunController_Sniper.cpp
    void UpdateZoomSlider();
    void UpdateZoom();
    Routine WaitShootSniper(float wait);
    void LookThroughScope();
    void LeaveScope();
    void EndZoomOut();
    bool isZoomShot = false;       ///< a shot through the scope waits for its zoom-out
    bool isZoomReload = false;     ///< so does a reload
    bool isZoomInSlider = false;   ///< the zoom-in was asked for already
    bool isZoomOutSlider = false;  ///< the zoom-out was

    // GunController_Loading.cpp
    /// Does nothing for a gun that is ready.
    void PrepareGun(const UpgradeWeaponRecord& record, bool isFireSpeedBoosted);
    void PrepareEffects(GunType kind);
    void Dismount();
    void ShowGunHolders(bool shown);
    Ref<GunAnimEvent> Model() const;

    // GunController_Hands.cpp
    void EnterStatus(TwoHandStatus status);
    Routine SetStatus(SetStatusEvent request);
    Routine WaitForEndAnimation(GunAnimIdx clip, float seconds);
    void PlaceHands(bool forGrenade);
    void EndReloadClip();
    void EndTakeDown();
    void EndThrow();
    bool IsCameraBusy() const;
    TwoHandStatus curHandStatus = TwoHandStatus::Idle;
    RoutineHandle delayedStatus;
    Handler<> reloadEnd = On(this, &GunController::OnReloadEnd);  ///< made once, since making it allocates

    // GunController_Clips.cpp
    struct ClipStart {
        float fade = 0;      ///< seconds
        bool loops = false;  ///< unless the clip has a wrap mode of its own
        bool waits = false;  ///< for the clips that are playing
    };
    void Start(Ref<ClipPlayer> player, GunAnimIdx clip, const ClipStart& how) const;
    void StartAfterOthers(Ref<ClipPlayer> player, GunAnimIdx clip) const;
    float SpeedOf(GunAnimIdx clip) const;

    // GunController_Effects.cpp
    void ChooseFlashColour();
    void ChooseTrails();
    void SetFlashColour(std::string_view colour);
    void PlayMuzzleLight();
    void StepMuzzleLight();
    void PlaySplash();
    Ref<SceneObject> SpawnTrail(Ref<Template> original, const Vec3& position);
    Ref<SceneObject> SpawnMyTrail(const Vec3& position);
    Ref<SceneObject> SpawnSmokeTrail(const Vec3& position);
    Ref<SceneObject> SpawnAtMuzzle(std::string_view effect) const;
    template <class Projectile>
    void Launch(std::string_view effect, const Vec3& des, bool freezeBySkin);
    Routine SetVisibleDirection(float delay, bool visible);
    Ref<ObjectPool> trailPool;
    Ref<SceneObject> enviromentFlashEF;
    Ref<Particles> EnviromentFlashEffect;
    std::vector<std::string> flashColours;  ///< of the worn skin
    std::string burstEffect;                ///< of the worn skin; may be empty
    bool hasOwnFlash = true;                ///< false when an event replaces the flash of all the gun's skins
    Ref<SoundSource> soundReload, soundLoad;

    // GunController_Replay.cpp
    Ref<SceneObject> effectBlood;
};

}  // namespace game
