#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/player/GunType.hpp"

namespace engine {
class Slider;
}  // namespace engine

namespace game {

class ChallengeChecker;
class EndlessProcessUI;
class FastCollider;
class OverHeatUIControl;
class TargetPanel;
class ZoomSlider;
enum class ModType;
struct UpgradeWeaponRecord;

/// The battle's HUD: its buttons, bars and alerts, and the resolution of the shots that its fire button starts.
/// `Hud()` of "game/battle/hud/BattleScreens.hpp" reaches it.
class MainUIEvent : public Component {
public:
    static void Describe(ClassList<MainUIEvent>& it);

    // ---- Showing and hiding

    void Show();

    /// Scales the whole HUD to one or to nothing; it keeps running.
    void VisibleAll(bool visible);

    /// Switches all its parts off, for the rest of the battle.
    void HideAll();

    /// Starts the slow finish after the last hit, once a battle; its end calls `Gameplay::Win`.
    void SetLastHit();
    bool IsRunLastHit() const;

    // ---- Shots

    static inline Static<Ref<SceneObject>> source;  ///< another shooter, while its shot is being resolved
    static inline Static<int> other_damage;         ///< the damage of that shot

    Row<UpgradeWeaponRecord> gunConfigCur;  ///< the gun that is firing; may be none before the first shot
    float lenghtTest = 0;                   ///< how far a shot reaches
    int percentAutoAimHitHead = 0;          ///< the chance that a missile goes to the head, in percent
    float percentFlameHitHead = 0;          ///< the same for a flame, 0..1
    std::int64_t countFrameCheckSkill = 0;  ///< the frame in which an ability's kills are counted
    bool isFireBtnPressed = false;

    /// Resolves the shot that the player's gun has fired.
    void FireDoneEvent();
    void SimulateFireDoneEvent() {}
    void FireDoneEventByOther(Ref<SceneObject> shooter, Vec3 point, int damage, GunType gunType);
    void CheckMultiKill(int kills);
    void StopNormalBulletTrail();
    void StopGunAnimation();

    // ---- The crosshair and the scope

    Ref<TargetPanel> targetPanel;
    Ref<Slider> sendSlider;  ///< the scope's zoom, 0..1
    Ref<ZoomSlider> zoomSlider;

    Routine SetVisibleTargetPanel(float delay, bool visible);
    void ShowTargetPanel(float delay) { Run(SetVisibleTargetPanel(delay, true)); }
    void HideTargetPanel(float delay) { Run(SetVisibleTargetPanel(delay, false)); }

    /// Gives the zombie of this `uuid` a crosshair of its own on a capsule.
    void AddTargetCrosshair(int uuid, Ref<FastCollider> capsule);
    void ShowZoomSniperUI(bool isShown);
    void SetZoomValue(float value);

    // ---- The gun in hand

    Ref<OverHeatUIControl> overHeat;  ///< may be none

    void UpdateGunType();
    void UpdateTaget();
    void UpdatePicGun(int gunId);
    void UpdateMissionProgressPos(Row<UpgradeWeaponRecord> gun);

    // ---- Bars, alerts and effects

    Ref<SceneObject> waveBonusDialog;
    Ref<EndlessProcessUI> endlessProcess;

    /// Shows the battle's progress or, with false, the boss's health.
    void SetProgressVisible(bool visible);
    void UpdateChallengeStatus(Row<ChallengeChecker> checker);

    /// `colour` is hexadecimal; `height` is above the screen's middle.
    void ActiveAlert(int pulses, std::string_view text, int fontSize, std::string_view colour, float height);
    void ShowWaveBonus(int wave);
    void HideWaveBonus();

    /// Fills the rage gauge by this share.
    void GiveBonusRage(float amount);
    void AddWorldOpsScore(int points);
    void AddSpecialWeaponTrialScore(int points);
    void PlayModActiveEffect(ModType type);

    // Splashes on the screen.
    void BehitVenom(float seconds);
    void BehitVenomOrange(float seconds);
    void BehitToad();

    // The glow of its buttons.
    void SetActiveBtnReloadEffect(bool on);
    void DisableEffect();
    void DisableGrenadeAndAidEffect();
    void BeginDisableFireEffect();
    void UpdateCheatBoostRewardEndlessLabel();

    // ---- The search for planes in an AR battle

    bool detectPlane_Overtime = false;  ///< the search ran out of time; the battle clears it

    void HighlightScanningProgressBar();
    void ResetScanningProgressBar();
    void StopDetectPlane();
};

}  // namespace game
