/*
 * Opens the settings screen over a signed-in player's profile and checks that a change takes
 * effect at once, is undone by CANCEL and is stored by OK. Further tests cover the notification
 * panel, the slider's click, the rows shown on the map and in a battle, and signing in and cloud
 * synchronisation. The fixture puts the hub into the map's state by hand, and Open must run before
 * a test uses screen. Tests compare the picture on the screen with the fields of the profile, so a
 * switch that shows the wrong state is noticed.
 */
#include "engine/audio/SoundSource.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/screens/options/NoticeControl.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using enum SubMapState;

class SettingsScreen : public CloudPlayer {
protected:
    // Sets scene, state and the loaded flag directly, so the screen opens as it would on the map
    // without a map being started.
    SettingsScreen() {
        hub->curSceneID = SceneID::Map;
        hub->SetGameCurState(GameState::GAME_STATE_MAP);
        hub->isDataLoadOK = true;
    }

    void Open() {
        gui->Open(ScreenId::optionControllerController);
        // Taken after opening, from the controller that holds the screen. The two frames then let
        // it build and lay out its rows before anything is tapped.
        screen = gui->optionControllerController->optionController;
        RunFrames(2);
    }

    Ref<SceneObject> Part(std::string_view row, std::string_view name) const {
        return screen->Object().Descendant(row)->Descendant(name);
    }
    void Throw(std::string_view row) const { Tap(Part(row, "Switch")); }
    // Reads the switch's sprite and not the profile, so a test can tell whether the display
    // follows the data.
    bool IsChecked(std::string_view row) const {
        return Part(row, "Switch")->Get<Sprite>()->SpriteName() == "icon-check3";
    }

    /// Whether the profile was saved since the last call.
    static bool TakeSave() {
        // The stored sensitivity key serves as the trace of a save. Deleting it after the look
        // means the next call reports later saves alone.
        const bool wasSaved = Preferences::Has("sensitivity");
        Preferences::Delete("sensitivity");
        return wasSaved;
    }

    Ref<OptionController> screen;
};

TEST_F(SettingsScreen, EachChangeIsTakenBackByClosingAndSavedByAccepting) {
    const struct {
        std::string_view name;
        std::function<void()> change;
        std::function<bool()> isChanged;
    } cases[] = {
        {"music", [&] { Throw("Music"); }, [&] { return !profile.isEnableSoundBG; }},
        {"sound", [&] { Throw("Sound"); }, [&] { return !profile.isEnableSoundEffect; }},
        {"ammo", [&] { screen->AutoBuyAmmoClick(); }, [&] { return !profile.isAutoBuyAmmo; }},
        {"notices", [&] { screen->NotificationOnOffClick(); }, [&] { return !profile.isUseNotification; }},
        {"damage", [&] { screen->OnShowDamageClick2(); }, [&] { return profile.showDamageType == 1; }},
        {"aim",
         [&] {
             Drag(Part("Sensitivity", "Slider"), {200, 0});
         },
         [&] { return profile.sensitivity > 2.99f; }},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        // Cancelling has to come first. It puts the setting back, so the second pass starts from
        // the same value; after a kept change, a second flip of a switch would return it to the
        // start and isChanged would fail.
        for (const bool isKept : {false, true}) {
            Open();
            each.change();
            // The change is in the profile before any button is tapped, so CANCEL has to restore
            // the old value and not merely skip a write.
            EXPECT_TRUE(each.isChanged());
            TapButton(&screen->Object(), isKept ? "OK" : "CANCEL");
            EXPECT_EQ(each.isChanged(), isKept);
            EXPECT_EQ(TakeSave(), isKept);
        }
    }
    // Accepting without a change must not cause a save.
    Open();
    TapButton(&screen->Object(), "OK");
    EXPECT_FALSE(TakeSave());
}

TEST_F(SettingsScreen, EachKindOfNotificationIsSwitchedInAPanelOfItsOwn) {
    // Pairs a row's name with a pointer to its flag in UserData, so one loop can read the right
    // flag as profile.*isOn.
    const std::pair<const char*, bool UserData::*> kinds[] = {{"Daily", &UserData::isNotifyDaily},
                                                              {"Trial", &UserData::isNotifyDailyQuest},
                                                              {"Energy", &UserData::isNotifyEvent},
                                                              {"GunRepaired", &UserData::isNotifyGunRepaired}};
    Open();
    const Ref<SceneObject> panel = screen->Object().Descendant("NotificationPanel");
    for (const auto& [row, isOn] : kinds) {
        // As the flag starts ON, the cancelled pass must come first: a kept OFF would break the
        // expectation of ON in the next pass.
        for (const bool isKept : {false, true}) {
            // Opened in each pass, because OK and CANCEL both close the panel.
            Tap(Part("Notifications", "Open"));
            const Ref<SceneObject> mark = panel->Descendant(row)->Descendant("Switch");
            const Colour before = mark->Get<Sprite>()->GetColour();
            EXPECT_EQ(TextsOf(mark), "ON");
            Tap(mark);
            EXPECT_EQ(TextsOf(mark), "OFF");
            EXPECT_NE(mark->Get<Sprite>()->GetColour(), before);
            EXPECT_FALSE(profile.*isOn);
            TapButton(panel, isKept ? "OK" : "CANCEL");
            // Kept means the flag stays false, and cancelled means it is true again, hence the
            // negation.
            EXPECT_EQ(profile.*isOn, !isKept);
            EXPECT_FALSE(panel->IsOn());
        }
    }
}

TEST_F(SettingsScreen, TheSliderClicksOnceForChangesInQuickSuccession) {
    const auto sounding = [] {
        // Includes inactive sources, and counts those that are playing at this moment.
        return std::ranges::count_if(Scenes::All<SoundSource>(Which::Any),
                                     [](Ref<SoundSource> source) { return source->IsPlaying(); });
    };
    Open();
    RunSeconds(0.5);
    EXPECT_EQ(sounding(), 0);
    // The second change comes 0.1 s after the first, and both checks find silence. By 0.22 s after
    // the second change exactly one click sounds, so the two changes share it.
    for (const float share : {0.5f, 0.6f}) {
        Part("Sensitivity", "Slider")->Get<Slider>()->SetValue(share);
        RunSeconds(0.1);
        EXPECT_EQ(sounding(), 0);
    }
    RunSeconds(0.12);
    EXPECT_EQ(sounding(), 1);
    RunSeconds(1);
    // The click has ended and no second one follows for the earlier change.
    EXPECT_EQ(sounding(), 0);
}

TEST_F(SettingsScreen, ANoticeIsMadeOnceAndClosedByItsButton) {
    for (int time = 0; time < 2; ++time) {
        gui->ShowNotice();
        RunFrames(2);
        DrawPicture("Notice");
        // Counts hidden notices too, so a second one made in the next pass beside the closed first
        // would be found.
        const std::vector<Ref<NoticeControl>> notices = gui->Object().AllBelow<NoticeControl>(Which::Any);
        ASSERT_EQ(notices.size(), 1u);
        TapButton(&notices.front()->Object(), "OK");
        EXPECT_FALSE(notices.front()->IsActive());
    }
}

TEST_F(SettingsScreen, HoldsTheMapsStateOnlyWhenNoOtherScreenDoes) {
    for (const SubMapState before : {MAP_STATE_NONE, MAP_STATE_REGION}) {
        hub->SetSubMapState(before);
        Open();
        // The screen claims the map's sub-state when it is free, and leaves MAP_STATE_REGION with
        // its holder. Closing must bring back whichever was there.
        EXPECT_EQ(hub->subMapState(), before == MAP_STATE_NONE ? MAP_STATE_OPTION : before);
        EXPECT_TRUE(gui->optionControllerController->isShowing);
        PressKey(Key::Back);
        EXPECT_EQ(hub->subMapState(), before);
        EXPECT_FALSE(gui->optionControllerController->isShowing);
    }
}

TEST_F(SettingsScreen, RowsThatABattleHidesComeBackOnTheMap) {
    const struct {
        SceneID scene;
        MissionType type;
        bool hasMapRows, hasSlider;
    } cases[] = {{SceneID::RailRoad, MissionType::Normal, false, true},
                 {SceneID::RailRoad, MissionType::AR, false, false},
                 {SceneID::Map, MissionType::AR, true, true}};
    // The order matters: the map case comes after two battle cases, so it shows that rows hidden
    // earlier return. It also keeps the AR type, which takes the slider away in a battle but not
    // on the map.
    for (const auto& each : cases) {
        hub->curSceneID = each.scene;
        hub->missiontype = each.type;
        Open();
        for (const std::string row : {"Sync", "Redeem", "Notifications", "Support", "GameServices", "DeleteAccount"})
            EXPECT_EQ(IsOnScreen("Option/" + row), each.hasMapRows) << row;
        // The damage row is the reverse of the map rows: it shows in a battle and is hidden on the
        // map.
        EXPECT_EQ(IsOnScreen("Option/Damage"), !each.hasMapRows);
        EXPECT_EQ(IsOnScreen("Option/Sensitivity"), each.hasSlider);
        // Closed so that the next case opens the screen anew and works out its rows for the new
        // scene.
        screen->HideMe();
    }
}

TEST_F(SettingsScreen, SigningInShowsTheAccountAndSigningOutEndsTheSynchronisation) {
    Open();
    Throw("GameServices");
    // Signing in takes some frames. If it never succeeds the test ends here, since the rest signs
    // out again.
    ASSERT_TRUE(RunUntil([&] { return IsChecked("GameServices"); }));
    EXPECT_THAT(*TextOnScreen("Option/UserId"), HasSubstr("ann"));

    profile.isSynchonized = true;
    Throw("GameServices");
    // One check for three flags: it fails if signing out leaves even one of them set.
    EXPECT_FALSE(platform.isSignedIn || profile.isLoginGoogle || profile.isSynchonized);
    EXPECT_EQ(TextOnScreen("Option/GameServices/Note"), "Signed out");
    // Without an account the line falls back to the profile's own identifier.
    EXPECT_EQ(TextOnScreen("Option/UserId"), "ID: " + profile.udid);
}

TEST_F(SettingsScreen, AFailedSignInIsToldOnlyOnTheMap) {
    // Without an account id the platform's sign-in fails.
    platform.accountId.clear();
    // The battle scene comes first because nothing here closes the message box that the map case
    // raises.
    for (const SceneID scene : {SceneID::RailRoad, SceneID::Map}) {
        hub->curSceneID = scene;
        Open();
        screen->GameServcieClick();
        RunSeconds(1);
        EXPECT_EQ(Contains(MessageBoxText(), "Signing in failed"), scene == SceneID::Map);
        EXPECT_FALSE(IsChecked("GameServices"));
    }
}

TEST_F(SettingsScreen, TheCloudRowEndsASynchronisationAtOnceAndElseLeavesTheScreen) {
    SignIn();
    profile.isSynchonized = true;
    Open();
    EXPECT_TRUE(IsChecked("Sync"));
    // Switching off takes effect at once and the screen stays. The next tap, with synchronisation
    // off, starts it and closes the screen after a while.
    Throw("Sync");
    EXPECT_FALSE(profile.isSynchonized || IsChecked("Sync"));
    EXPECT_TRUE(screen->IsActive());

    Throw("Sync");
    EXPECT_TRUE(RunUntil([&] { return !screen->IsActive(); }));
}

TEST_F(SettingsScreen, ALateAnswerAboutTheNetworkLeavesAPauseMenuOpen) {
    Open();
    screen->OnSyncClick();
    // The scene changes between the question and its answer. When the answer arrives, the screen
    // belongs to a battle, so it must neither close nor raise a message.
    hub->curSceneID = SceneID::RailRoad;
    RunSeconds(20);
    EXPECT_TRUE(screen->IsActive());
    EXPECT_EQ(MessageBoxText(), "");
}

}  // namespace
}  // namespace game
