#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/shots/Gunfire.hpp"

namespace engine {
class Grid;
class Label;
class Particles;
class ScreenModel;
class Slider;
class Sprite;
class Tween;
class WidgetTween;
}  // namespace engine

namespace game {

class ChallengeChecker;
class EndlessProcessUI;
class GunController;
class ModItemInBattle;
class MyProgressBar;
class OverHeatUIControl;
class QuadRadianAnim;
class SpAb;
class TargetPanel;
class WaveBonusDialog;
class ZoomSlider;
enum class ModType;
struct ConfigPlayerPositionRecord;
struct SwitchDirectionConfig;
struct UpgradeWeaponRecord;

/// The battle's HUD: its buttons, bars and alerts. `Hud()` of "game/battle/hud/BattleScreens.hpp" reaches it.
/// It lives as long as the battle's scene, and keeps running while it is hidden.
///
/// Each section below is headed by the source file that holds its rules. Widgets are set by "Prefab/UI/MainUI".
class MainUIEvent : public Component {
public:
    // ---- MainUIEvent.cpp: its start, its frame, and showing and hiding it -------------------------------------------

    static void Describe(ClassList<MainUIEvent>& it);

    Ref<SceneObject> btnChangeGun, btnAidKit, btnGrenades;
    Ref<SceneObject> obSwitchDir;  ///< holds the button that turns the player round
    Ref<Label> ChallengeObjective;
    Ref<EndlessProcessUI> endlessProcess;
    Ref<SceneObject> ARScore;
    Ref<OverHeatUIControl> overHeat;  ///< may be none

    // The mods of a World Ops battle.
    Ref<Grid> HudModGrid;
    Ref<ModItemInBattle> modItemTemplate;
    OrderedMap<ModType, Ref<ModItemInBattle>> moditemdic;

    void Show();

    /// Scales the whole HUD to one or to nothing.
    void VisibleAll(bool visible);

    /// Switches all its parts off, for the rest of this try.
    void HideAll();

    /// For another try in the same scene: shows the HUD again, with no rage and no score.
    void ForgetEarlierTry();

    /// Flashes the icon of that mod, if there is one.
    void PlayModActiveEffect(ModType type);

    // ---- MainUIEvent_Layout.cpp: narrow and notched screens, and screenshots ----------------------------------------

    Ref<SceneObject> UIPanelStatic_BTRightPanel;  ///< the lower right corner, with the next three
    Ref<SceneObject> UIPanelStatic_BTRightPanel_BtnChangGun, UIPanelStatic_BTRightPanel_BtnReloadGun;
    Ref<SceneObject> UIPanelStatic_BTRightPanel_FireBtnPanel;
    Ref<SceneObject> _btnFire, _btnCapture;
    std::vector<Ref<SceneObject>> topLeftPanel, topLeftPanel2, topRightPanel, topRightPanel2;  ///< these avoid a notch
    std::vector<Ref<SceneObject>> _hideObjsWhenCaptureUI;

    /// Puts the corners of its first two children back at the screen's edges.
    void UpdateAnchor();
    void AutoScale34();
    void ComputeIphoneX();
    static void UpdatePos(const std::vector<Ref<SceneObject>>& objects, const Vec3& offset);
    void HideObjsToCaptureUI() { SetAllOn(_hideObjsWhenCaptureUI, false); }
    void ShowObjsWhenCompleteCaptureUI() { SetAllOn(_hideObjsWhenCaptureUI, true); }

    // ---- MainUIEvent_Trigger.cpp: the fire button -------------------------------------------------------------------

    enum class eCountFireRate { Counting, End };

    bool isFireBtnPressed = false;
    bool isFireBtnHovered = false;  ///< a finger lies on it, whether or not the gun has answered
    eCountFireRate countFireRateState = eCountFireRate::End;  ///< `Counting` between a shot and the next
    Ref<SceneObject> noticeEmpty;                             ///< says that the bullets are used up
    Ref<Label> noticeEmptyLb;

    void OnFireBtnPressEvent(bool isPressed);
    /// Asks for one shot. `isFirstTime` is false while a gun that fires in three steps goes on firing.
    void FireBtnOnClick(bool isFirstTime);
    void StopGunAnimation();
    void NoticeEmptyCall() {}

    // For the developers' bot.
    void SimulateFireButtonFressed(bool isPressed) { OnFireBtnPressEvent(isPressed); }
    void SimulateFireBtnOnClick();

    // ---- MainUIEvent_Buttons.cpp: all other buttons, and their glow -------------------------------------------------

    /// The button of a special ability.
    struct AbilityButton {
        Ref<SceneObject> button;  ///< shown only when the ability deals damage
        Ref<Label> countdown;     ///< shown while it cools down
        int cooldown = 0;         ///< seconds from one use to the next

        static void Describe(ClassList<AbilityButton>& it);
    };

    AbilityButton fireAbility, iceAbility, lightningAbility;
    Ref<Particles> btnGrenadeEffect, btnAidEffect, btnReloadEffect;
    Ref<SceneObject> aidCountEffect, grenadeCountEffect;  ///< their tweens play when one is used
    Ref<SceneObject> tweealphRestoreHPOB;                 ///< its tweens play when the player is healed

    /// Every button of the HUD reports here, and is known by the name of its object.
    void OnClick(Ref<SceneObject> button);

    void ReloadBtnOnClick();
    void BtnChangeGunOnClick();
    void BtnGrenadesOnClick();
    void BtnAidKitOnClick();
    void UseFireSpAb();
    void UseNovaSpAb();
    void UseLightningSpAb();
    /// Pauses the battle.
    void IGMBtnOnClick();
    void BtnCaptureOnClick();
    void PvPMoveLeft();
    void PvPMoveRight();
    void BtnBulletOnClick() {}
    void ResetBtnOnClick() {}

    void SetActiveBtnReloadEffect(bool on);
    /// Does nothing without an aid kit.
    void SetActiveBtnAidEffect(bool on);
    void SetActiveBtnGrenadeEffect(bool on);
    /// Lights the item that helps a player in need most.
    void CheckActiveGrenadeAndAidEffect();
    void DisableGrenadeAndAidEffect();
    void PlayEffectGrenade();

    // ---- MainUIEvent_Developer.cpp: the panel that shows in developer mode ------------------------------------------

    Ref<SceneObject> cheatPanel;
    bool lightOff = false;       ///< the muzzle throws no light
    bool showHitEffects = true;  ///< hits on zombies bleed

    /// Each steps the player. Up also clears the local save, left loses the battle and right wins it.
    void UpBtnOnClick();
    void DownBtnOnClick();
    void LeftBtnOnClick();
    void RightBtnOnClick();
    void BtnAutoOnClick(Ref<SceneObject> button);
    void UpdateCheatImmortalLabel();
    void UpdateCheatBoostRewardEndlessLabel();

    // ---- MainUIEvent_Rage.cpp: the gauge, its button and its clock --------------------------------------------------

    Ref<QuadRadianAnim> powBar;
    Ref<SceneObject> thumbBarEffect;  ///< the gauge's tip, which turns about its middle
    Ref<SceneObject> goPow;           ///< on while the rage is ready; the rage's button lies below it
    Ref<SceneObject> powPanel;        ///< the clock
    Ref<Label> minuteTimePow, secondTimePow, milisecondTimePow;
    Ref<Particles> powEffect, thumbEffect, powFireEffect;  ///< while it is ready; at the tip; while it runs

    float bonusRage = 0;      ///< what the gauge shows; the rage is ready at 1
    float bonusRageTemp = 0;  ///< what was earned

    /// Nothing counts while a rage runs.
    void GiveBonusRage(float amount);
    bool ReadyForRage() const { return goPow && goPow->IsActive(); }
    void BtnPowOnClick();
    /// The rage has ended.
    void BeginDisableFireEffect();
    void DisableFireEffect();
    /// Put out the glow of the rage's button and of all others; the second also that of the gauge's tip.
    void DisablePowEffect();
    void DisableEffect();

    // ---- MainUIEvent_Counters.cpp: the player's health, armour, clip and items --------------------------------------

    Ref<MyProgressBar> HP_Bar, armorBar;
    Ref<Label> healthNum, bulletNum, txtAidKitCount, txtGrenadesCount;
    Ref<Sprite> clipRounds, clipRoundsSpent;  ///< a row of cartridges, lit for those in the clip
    Ref<SceneObject> tweealphLowHPOB;         ///< holds the tweens that redden the screen's edges
    Ref<WidgetTween> tweenLowHPTip;

    /// Warns of low health; `share` is 0..1.
    void ShowHpLowEffect(float share);
    /// Shows what is left of the worn armour. The arena has its own gear, and no bar for it.
    void UpdateArmorBar();

    // ---- MainUIEvent_Progress.cpp: kills, the objective, a boss's bars and the scores of modes ----------------------

    Ref<MyProgressBar> missionProgress;
    Ref<Label> missionProgressNum;
    Ref<SceneObject> boss;  ///< holds the next two
    Ref<MyProgressBar> bossHP, bossAP;
    Ref<SceneObject> goSpecialWeaponChallengeScore;  ///< holds the next two
    Ref<Label> lbSpecialWeaponChallengeScore;
    Ref<Sprite> SpecialWeaponChallengeScoreIcon;
    Ref<Label> lbWorldOpsTime;

    int specialWeaponChallengeScore = 0;

    /// Shows the battle's progress or, with false, the boss's bars. Some modes and objectives have neither.
    void SetProgressVisible(bool visible);
    void RelaxGame();
    /// Makes room for a clip with more digits.
    void UpdateMissionProgressPos(Row<UpgradeWeaponRecord> gun);
    void UpdateChallengeStatus(Row<ChallengeChecker> checker);
    /// Of a battle that is lost though the player lives: too many zombies got away, or the victim died.
    static std::string MissedObjective(const ChallengeChecker& checker);
    static void AddWorldOpsScore(int points);
    void AddSpecialWeaponTrialScore(int points);

    // ---- MainUIEvent_Alerts.cpp: alerts, the wave's bonus and splashes on the screen --------------------------------

    Ref<Label> alert;
    Ref<WaveBonusDialog> waveBonusDialog;

    // Paths in the effect pool; the last two may be empty.
    std::string effectBehitVenomOrgange = "Effects/AcidOrange";
    std::string effectBehitVenom, effectBehitToad;

    // The HUD only keeps these for the lucky gift.
    bool CountingTimeGift = false;  ///< Nothing reads it.
    float currentTimeGift = 0;      ///< seconds. Nothing reads it.

    /// Each pulse takes a second. `colour` is hexadecimal; `height` is above the screen's middle.
    void ActiveAlert(int pulses, std::string_view text, int fontSize, std::string_view colour, float height);
    void ShowWaveBonus(int wave);
    void HideWaveBonus();

    /// A splash of 5 seconds is left to end by itself.
    void BehitVenom(float seconds) { ShowSplash(effectBehitVenom, seconds); }
    void BehitVenomOrange(float seconds) { ShowSplash(effectBehitVenomOrgange, seconds); }
    void BehitToad() { ShowSplash(effectBehitToad, WholeSplashSeconds); }
    void PlusTimeGift(float seconds);

    // ---- MainUIEvent_Sights.cpp: the crosshair, the scope and the picture of the gun in hand ------------------------

    Ref<TargetPanel> targetPanel;
    Ref<SceneObject> TargetAutoAim;  ///< takes the crosshair's place for a gun that aims by itself
    Ref<ScreenModel> gunPicIngame;
    Ref<SceneObject> sniperZoom;  ///< the view through the scope
    std::vector<Ref<SceneObject>> lsHideForSniperZoom;
    Ref<SceneObject> btnZoom;
    Ref<Sprite> btnFireBG;
    Ref<ZoomSlider> zoomSlider;
    Ref<Slider> sendSlider;  ///< the scope's zoom, 0..1

    /// Takes up the record of the gun in hand, and its sights.
    void UpdateGunType();
    /// Spreads the crosshair as far as the gun's shots spread.
    void UpdateTaget();
    void UpdatePicGun(int gunId);

    Routine SetVisibleTargetPanel(float delay, bool visible);
    void ShowTargetPanel(float delay) { Run(SetVisibleTargetPanel(delay, true)); }
    void HideTargetPanel(float delay) { Run(SetVisibleTargetPanel(delay, false)); }

    void BtnZoom();
    void ShowZoomSniperUI(bool isShown);
    void SetZoomValue(float value);
    void UpdateZoomValue();

    // ---- MainUIEvent_Turning.cpp: the button that turns the player round. Headings are degrees ----------------------

    /// Where the turns stop on the rail road. The first is 0 for a turn to the left, and 360 for one to the right.
    std::vector<int> config360Angle{0, 106, 180, 235};

    void SwitchBtnOnClick();
    static void SwitchBtnFor2Dir(const ConfigPlayerPositionRecord& stand);
    static void SwitchBtnFor2Dir(const SwitchDirectionConfig& ways);
    void SwitchBtnFor3Dir(const SwitchDirectionConfig& ways);
    static void SwitchBtnFor360Map();
    void SwitchBtnFor360MapV2();
    /// The next stop of `config360Angle`.
    int GetIndexForLeftRotate(float heading);
    int GetIndexForRightRotate(float heading);

    // ---- MainUIEvent_Scanning.cpp: the search for planes in an AR battle --------------------------------------------

    static constexpr float DETECT_PLANE_TIME = 60;  ///< seconds

    Ref<MyProgressBar> ScanningProgress;
    Ref<Label> ScanningText;
    Ref<SceneObject> DetectPlaneCountdown;
    Ref<Label> DetectPlaneCountdown_Minute, DetectPlaneCountdown_Second;
    std::vector<Ref<SceneObject>> ObjsToHideInARBattle;
    Ref<SceneObject> bulletIcon, bulletText;  ///< an AR battle lifts them; each may be none
    Ref<SceneObject> btnFireAR, btnResetAR;
    Ref<Sprite> spForeProgress;  ///< may be none

    bool canUpdateScanningProgressBar = true;  ///< false from a find to the next search
    float detectPlane_Timer = 0;               ///< seconds left; 0 while it does not count. Nothing starts it.
    bool detectPlane_Overtime = false;         ///< the search ran out of time; the battle clears it

    void UpdateScanningProgress(float share, bool isForced);
    void HighlightScanningProgressBar();
    void ResetScanningProgressBar();
    void StartDetectPlane();
    void StopDetectPlane() { detectPlane_Timer = 0; }
    void HideObjsForARBattle();

    /// Hides the front of a slider that stands at 0.
    static void AutoHideSlider(Ref<Slider> slider);
    void ProgressPowChange(Ref<Slider> slider);

private:
    static constexpr float HiddenScale = 0.0001f;

    // MainUIEvent.cpp
    static GunController& Gun();
    static void SetAllOn(const std::vector<Ref<SceneObject>>& objects, bool on);
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;
    void SetUpMode();
    void SetUpWorldOps();
    void SetUpCrossbowTrial();
    void ResetScores();
    void FollowBackKey();
    bool isWorldOpsBattle = false;
    std::vector<Ref<SceneObject>> hiddenParts;  ///< by `HideAll`

    // MainUIEvent_Trigger.cpp
    bool IsTriggerReady() const;
    void FireWhileHeld();
    void UpdateCountFireRate();
    void AnswerEmptyTrigger();
    void ShowNoticeEmpty();
    float countFireRate = 0;  ///< seconds since the last shot

    // MainUIEvent_Buttons.cpp
    static void UseAbility(SpAb& ability, const AbilityButton& button);
    static void ShowAbility(const SpAb& ability, const AbilityButton& button);
    static void SetGlow(Particles& glow, bool on, float size);
    void ShowAbilities();
    void SetUpButtonEffects();
    float lastStartSizeAidEffect = 0, lastStartSizeReloadEffect = 0;  ///< as in the template

    // MainUIEvent_Developer.cpp
    void OnDeveloperClick(Ref<SceneObject> button);
    void SetUpCheatPanel();
    void CheatPow();
    void ToggleLight(Ref<SceneObject> button);

    // MainUIEvent_Rage.cpp
    void SetUpRage();
    void ResetRage();
    void UpdatePowBar();
    void ShowRageClock();
    void ShowRageReady();
    void RefillGauge();
    bool startPow = false;  ///< the clock has to go once the rage is not running
    float lastStartSizePowEffect = 0, lastStartSizeThumbEffect = 0, lastStartSizePowFireEffect = 0;
    Ref<Tween> tweenerScale, tweenerScale1, tweenerScale2;  ///< of the clock, the gauge and `powEffect`
    Ref<Tween> tweenerScale3, tweenerScale4;                ///< of the size and the scale of `powFireEffect`

    // MainUIEvent_Counters.cpp
    void UpdateUserInterface();
    bool ShowHealth();
    void ShowClip();
    void WriteClip(int clip, int clipSize);
    void AnswerEmptyStock(int clipSize);
    void ShowItemCounts();
    void UpdateResetButton();
    int lastBulletNum = 0;
    float valueCurrentArmor = 0;  ///< on show

    // MainUIEvent_Progress.cpp
    void UpdateMissionProgress();
    void BlinkProgressTip();
    void UpdateBossArmorBar();
    void UpdateBossHeathBar();
    void ShowWorldOps();
    void WriteObjective(const std::string& text);
    static constexpr int deltaFrameToFlash = 10;  ///< frames of one blink
    float valueCurrentZombieDestroyed = 0;        ///< the kills on show
    float valueCurrentZombieDestroyed_bak = 0;    ///< when they last were the true ones
    float valueCurrentBossHeath = 0;              ///< on show
    int totalFrameToFlash = 0;                    ///< frames of blinking left
    int shownKills = -1, shownSurviveSeconds = -1;
    std::pair<int, int> shownWorldOpsScores{-1, -1};  ///< the score, and the one that wins

    // MainUIEvent_Alerts.cpp
    static constexpr float WholeSplashSeconds = 5;
    void SetUpAlerts();
    void GrowAlert();
    void AlertFinishMove();
    void AlertFinishMove2() { SetAlertScale(Vec3(HiddenScale)); }
    void SetAlertScale(const Vec3& scale);
    void ShowSplash(std::string_view path, float seconds);
    int pulsesLeft = 0;
    Vec3 lastAlertLocalScale{1};  ///< as in the template
    Ref<Tween> tweenerAlert;

    // MainUIEvent_Sights.cpp
    void ShowZoomControls();
    void AskForZoom(float share);

    // MainUIEvent_Turning.cpp
    static Row<ConfigPlayerPositionRecord> PlayersStand();

    // MainUIEvent_Scanning.cpp
    void UpdateDetectPlaneCountdown();
    void ShowScanning(float share, int textId);

public:
    // ---- What `Gameplay` and `Gunfire` do, by its older names here --------------------------------------------------

    static void SetLastHit();
    static bool IsRunLastHit();

    using BulletTrail = Gunfire::BulletTrail;

    static Row<UpgradeWeaponRecord> gunConfigCur() { return Gunfire::instance()->gunConfigCur; }
    static float percentFlameHitHead() { return Gunfire::instance()->percentFlameHitHead; }
    static float lenghtTest() { return Gunfire::instance()->lenghtTest; }
    static void UpdateLenghtTest(int lenght) { Gunfire::instance()->UpdateLenghtTest(lenght); }
    static void FireDoneEvent() { Gunfire::instance()->FireDoneEvent(); }
    static void SimulateFireDoneEvent() { Gunfire::instance()->SimulateFireDoneEvent(); }
    static void FireDoneEventByOther(const Shot& shot) { Gunfire::instance()->FireDoneEventByOther(shot); }
    static Vec3 RandomPoint(const Vec3& from, const Vec3& to, float angle) {
        return Gunfire::RandomPoint(from, to, angle);
    }
    static bool FireDoneNormal(const Shot& shot) { return Gunfire::instance()->FireDoneNormal(shot); }
    static bool FireDoneShotgun(const Shot& shot) { return Gunfire::instance()->FireDoneShotgun(shot); }
    static bool FireDoneLighting(const Shot& shot) { return Gunfire::instance()->FireDoneLighting(shot); }
    static bool FireDoneMiniGrenades(const Shot& shot) { return Gunfire::instance()->FireDoneMiniGrenades(shot); }
    static bool FireDoneAutoAim(const Shot& shot) { return Gunfire::instance()->FireDoneAutoAim(shot); }
    static bool FireDoneArrow(const Shot& shot, Ref<SceneObject> arrow) {
        return Gunfire::instance()->FireDoneArrow(shot, arrow);
    }
    static bool BulletHitZombie(const Shot& shot, Ref<ZombiePartDetectOnHit> part, const Vec3& point,
                                std::vector<Ref<SceneObject>>* alreadyHit) {
        return Gunfire::instance()->BulletHitZombie(shot, part, point, alreadyHit);
    }
    static void BulletFreeHit(const Shot& shot, const BulletHit& hit) { Gunfire::instance()->BulletFreeHit(shot, hit); }
    static void BulletFreeHit(const Shot& shot) { Gunfire::instance()->BulletFreeHit(shot); }
    static void MiniGrenadesFreeHit(const Shot& shot) { Gunfire::instance()->MiniGrenadesFreeHit(shot); }
    static void SimulateBulletFreeHit(const Shot& shot) { Gunfire::instance()->SimulateBulletFreeHit(shot); }
    static void DrawBullet(const Vec3& point, float size, int order) {
        Gunfire::instance()->DrawBullet(point, size, order);
    }
    static void SimulateDrawBullet(const Vec3& point, float size) {
        Gunfire::instance()->SimulateDrawBullet(point, size);
    }
    static void DrawBullwtDelay(const BulletTrail& trail, float size) {
        Gunfire::instance()->DrawBullwtDelay(trail, size);
    }
    static void StopNormalBulletTrail() { Gunfire::instance()->StopNormalBulletTrail(); }
    static void VisibleAllTarget() { Gunfire::instance()->VisibleAllTarget(); }
    static void AddTargetCrosshair(int uuid, Ref<FastCollider> capsule) {
        Gunfire::instance()->AddTargetCrosshair(uuid, capsule);
    }
    static void CheckMultiKill(int kills) { Gunfire::instance()->CheckMultiKill(kills); }
};

}  // namespace game
