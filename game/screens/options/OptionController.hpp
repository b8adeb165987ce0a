#pragma once

#include <array>
#include <string>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class Slider;
class Sprite;
class TextInput;
}  // namespace engine

namespace game {

enum class ZMessageType;
class UserData;

/// The settings screen on the map, and the pause menu in any other scene.
class OptionController : public Component {
public:
    // ---- OptionController.cpp: opening, the settings, and closing on the map ----------------------------------------

    void ShowMe();
    void HideMe();

    // Each writes the profile at once, and saves nothing. The music follows only at accepting or resuming.
    void SoundClick();
    void MusicClick();
    void AutoBuyAmmoClick();
    void NotificationOnOffClick();
    void SenRelease();
    /// The choice of damage numbers before this one, and the one after it.
    void OnShowDamageClick() { StepShowDamage(-1); }
    void OnShowDamageClick2() { StepShowDamage(1); }

    /// Whether a setting differs from what it was at the opening.
    bool isOptionChanged() const;
    void OnAcceptClick();
    /// Takes the changes back.
    void OnCloseClick();

    static void Describe(ClassList<OptionController>& it);

    // ---- OptionController_Account.cpp: the rows about the account ---------------------------------------------------

    /// Signs out of the game services, or in.
    void GameServcieClick();
    /// Ends the synchronisation with the cloud, or leaves for the screen that begins it.
    void OnSyncClick();
    void OnOpenGiftCodeClick();
    void OnOpenCustomerSupportClick();
    void OnAliasSet();
    /// Asks, has the servers delete what they know of the player, and then deletes all that is stored here.
    void DeleteAccountClick();
    /// The last part of it, which ends the game: from then on this run stores nothing.
    static void DeleteAccountLocal(bool isDeleteCloudSuccess);
    /// Shows a box after so much real time, and again whenever another has taken its place. It suits only a box that
    /// ends the game.
    static Routine ShowPopupDelay(ZMessageType messageBoxType, std::string content, Handler<> yesAction,
                                  Handler<> noAction, float delay);
    void SignoutWorldOpsIfNeeded();

    // ---- OptionController_Battle.cpp: the ways out of a pause -------------------------------------------------------

    void OnResumeClick();
    /// Asks first. An endless or AR battle ends on its result; any other is left for the map, and pays nothing. One
    /// that is decided goes on to its result without a question.
    void OnExitClick();

private:
    /// A setting that is on or off, and the row that shows it.
    struct Switch {
        bool UserData::*setting;
        Ref<Label> OptionController::*state;
        Ref<SceneObject> OptionController::*mark;
    };
    static const std::array<Switch, 4> Switches;

    /// What closing takes back.
    struct Choices {
        std::array<bool, 4> switches{};
        int showDamageType = 0;
        float sendSliderValue = 0;

        bool operator==(const Choices&) const = default;
    };

    // OptionController.cpp
    void OnEnable() override;
    void OnStart() override;
    void OnPressThumb();
    static bool IsOnMap();
    static void SetCheck(Ref<SceneObject> mark, bool on);
    void ShowSwitches();
    void Flip(bool UserData::*setting);
    Choices CurrentChoices() const;
    void ShowSettings();
    void StepShowDamage(int step);
    void UpdateShowDamage();
    void LayOut(bool isOnMap);
    void AutoScale34();

    // OptionController_Account.cpp
    void ShowAccount();
    void ShowAlias();
    void RefuseAlias(int textId);
    void ShowSignedIn(bool isSignedIn);
    void OptionSignGGBehavior();
    void GoOnToSync(bool isOnline);

    // OptionController_Battle.cpp
    static void PauseSounds();
    void OnExitEndless();
    void EndOnResult();
    void LeaveForMap();

    Ref<Label> title, userId, buildVer;
    Ref<SceneObject> btns_WorldMap, btns_Battle;
    Ref<SceneObject> groupItem;  ///< holds the list, and shrinks on narrow screens
    Ref<Grid> grid;
    Ref<SceneObject> goSyn, goGiftcode, goShowDamage, goGameService, goNotification, goSensitive, goCustomerSupport;
    Ref<SceneObject> goAlias, goDeleteAccount;
    Ref<SceneObject> goControls;                        ///< names the mouse buttons and keys, where a battle hides rows
    Ref<SceneObject> goArenaControls, goOtherControls;  ///< those that only the arena has, or only the other battles

    Ref<Label> musicLb, soundLb, autoLb, notifyLb, playgameserviceLb;
    Ref<SceneObject> musicSP, soundSP, autoSP, notifySP, playgameserviceSP, syncSP;
    Ref<Sprite> playgameserviceIcon;
    Ref<Slider> sendSlider;
    Ref<Button> showDamBtnLeft, showDamBtnRight;
    Ref<Label> showDamageNextStt;  ///< names the current choice
    Ref<TextInput> inputAlias;

    bool isUseNotificationFull = false;  ///< the row opens the panel of all notifications, and has no switch
    Ref<SceneObject> btnOnOffNotify;
    Ref<SceneObject> btnOpenNotify, notiGuiEvent;  ///< that form's button and panel; may be none

    Choices atOpening;
    float posXInWorldMap = 0;      ///< of the list
    bool fistTimeSetValue = true;  ///< the slider has yet to report its opening value
    bool isSliderTaught = false;   ///< the first tutorial waits for the slider to be used
    int countPress = 0;            ///< the slider's presses and releases since then
};

}  // namespace game
