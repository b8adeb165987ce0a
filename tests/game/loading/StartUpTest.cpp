#include "engine/assets/Preferences.hpp"
#include "engine/input/Device.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/net/Net.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/services/Settings.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/AutoDetectCountry.hpp"
#include "game/hub/PermissionTexts.hpp"
#include "game/loading/DisableSystemUI.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using enum GameState;
using enum Country_Use_Lang;
using enum DNAStatusSaveLoadWhenEntered;

void Press(std::string_view path) { Tap(Scenes::Find(path)); }

TEST(StartUp, GoesThroughItsStatesInOrderFromTheLogoToTheMap) {
    std::vector<GameState> states;
    // Samples the hub's state ahead of each check of the condition and stores it when it differs
    // from the last one, so a state that lasts many frames is listed once. The wait must go
    // through this wrapper, because a state passed during a plain RunUntil would be missing from
    // the list.
    const auto runUntil = [&](const std::function<bool()>& condition) {
        return RunUntil([&] {
            // Fetched anew at each check, since early in the start there may be no hub yet.
            const Ref<ZSystem> hub = ZSystem::instance();
            if (hub && (states.empty() || states.back() != hub->gameCurState())) states.push_back(hub->gameCurState());
            return condition();
        });
    };
    StartGame();
    ASSERT_TRUE(runUntil([] { return IsOnScreen("Logo/Emblem"); }));
    ASSERT_TRUE(runUntil([] { return FindPressPlace("Menu/Play").units.has_value(); }));
    EXPECT_FALSE(IsOnScreen("Logo/Emblem"));
    EXPECT_FALSE(IsOnScreen("CloudLoad"));
    const Ref<ZSystem> hub = ZSystem::instance();
    EXPECT_TRUE(hub->IsNewRegisterUser);

    // The hub has just reported a new user, so the tutorial is put out of the way before the game
    // is entered.
    TutorialManager::instance()->SkipTutorial();
    hub->SuperMenuPlay();
    ASSERT_TRUE(runUntil([&] { return hub->gameCurState() == GAME_STATE_MAP; }));
    // ElementsAre wants the exact sequence: a skipped, repeated or additional state fails here,
    // including those passed before the menu appeared.
    EXPECT_THAT(states, ElementsAre(GAME_STATE_SPLASH, GAME_STATE_CHECK_REQUIREMENT, GAME_STATE_CHECK_SAVEGAME,
                                    GAME_STATE_LOADING_MAP, GAME_STATE_MAP));
    // Leaves time for a late second boot to show itself. The same hub pointer afterwards proves
    // that the hub was not replaced.
    RunSeconds(2);
    EXPECT_EQ(Scenes::CurrentName(), "Map") << "scene 0 must not boot a second time";
    EXPECT_EQ(ZSystem::instance(), hub);
    EXPECT_FALSE(IsOnScreen("Transition"));
}

TEST(StartUp, TheEnterGameWorkRunsOnceForEachArming) {
    // The boot itself has used up one arming, which is why the session count already stands at 1.
    const Ref<ZSystem> hub = BootToMap();
    EXPECT_EQ(hub->trk_totalSessionPerDay, 1);
    // The worn armor serves as a trace of the work: when the work runs, curArmor goes from 5 to 1.
    // The first call comes without an arming and leaves 5 in place; after EnterGameTrigger the
    // same call changes it and counts session 2.
    hub->userData->armor[1] = {};
    hub->userData->armor[5] = {};
    hub->userData->curArmor = 5;
    hub->CallEnterGameTrigger();
    EXPECT_EQ(hub->userData->curArmor, 5);

    hub->EnterGameTrigger();
    hub->CallEnterGameTrigger();
    EXPECT_EQ(hub->userData->curArmor, 1);
    EXPECT_EQ(hub->trk_totalSessionPerDay, 2);
}

TEST(StartUp, ADamagedSaveIsToldOfAndNeverWrittenOver) {
    // The work of a regular quit is done first, so that nothing it writes can replace the damaged
    // text put in below.
    BootToMap()->DoPreApplicationQuit();
    Preferences::Set("FirstStartTime", "damaged");
    Preferences::Flush();
    StartProgramAgain();

    EXPECT_FALSE(BootToTitleMenu()->isDataLoadOK);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Load error")));
    // The answer to the message leads to a request to quit. The stored text is read after that, so
    // a save made on the way out would be noticed too.
    AnswerMessageBox("OK");
    EXPECT_TRUE(Device::WantsToQuit());
    EXPECT_EQ(Preferences::Get("FirstStartTime", ""), "damaged");
}

TEST(StartUp, ThePermissionIsAskedForInTheDevicesLanguage) {
    using enum PermissionLanguage;
    // The country matters for some languages: zh gives TChinese with TW, SChinese with CN, and
    // English when the country is empty. A language without texts of its own, such as sv, also
    // ends at English.
    const std::tuple<const char*, const char*, PermissionLanguage> cases[] = {
        {"de", "AT", German},   {"pt", "PT", Brazil}, {"zh", "TW", TChinese},
        {"zh", "CN", SChinese}, {"zh", "", English},  {"sv", "SE", English}};
    for (const auto& [language, country, expected] : cases) {
        Device::Info().language = language;
        Device::Info().country = country;
        EXPECT_EQ(ZSystem::getCrtSystemLanguage(), expected) << language << "-" << country;
    }
    EXPECT_THAT(StoragePermissionTexts(German),
                ElementsAre("Liebe Überlebende,", HasSubstr("Vexhollow-Team"), testing::_));
}

TEST(StartUp, SystemBarsAreHiddenOnlyWhereTheyStayHidden) {
    // The decision rests on the platform and on the API number inside the system's text: 28 hides
    // the bars, 18 does not, and neither does a text without a number. The desktop case carries a
    // high number to show that the platform counts as well.
    const std::tuple<Platform, const char*, bool> cases[] = {{Platform::Android, "Android OS 9 / API-28 (x)", true},
                                                             {Platform::Android, "Android OS 4.3 / API-18", false},
                                                             {Platform::Android, "Android", false},
                                                             {Platform::Desktop, "API-28", false}};
    for (const auto& [platform, system, hides] : cases) {
        // Replacing the whole record gives showsSystemBars its default again, so the hiding in one
        // case does not carry over to the next.
        Device::Info() = {.platform = platform, .operatingSystem = system, .installedPackages = {}};
        DisableSystemUI::HideNavUI();
        EXPECT_EQ(Device::Info().showsSystemBars, !hides) << system;
    }
}

TEST(Language, TheChosenOneIsShownAtOnceAndFoundAtTheNextStart) {
    Ref<ZSystem> hub = BootToTitleMenu();
    Press("Menu/Language");
    Press("Chooser/BRA_POR");
    // Gives the goOver mark time to travel to the chosen entry. The confirm button is already in
    // the new language before it is pressed, so the choice is previewed first.
    RunSeconds(0.2);
    EXPECT_THAT(hub->goOver->Position(), IsNear(Scenes::Find("Chooser/BRA_POR")->Position(), 1e-4f));
    EXPECT_EQ(TextOnScreen("Chooser/Confirm"), "ACEITAR");
    Press("Chooser/Confirm");
    EXPECT_FALSE(IsOnScreen("Chooser"));
    EXPECT_EQ(TextOnScreen("Menu/Play"), "JOGAR");
    EXPECT_EQ(hub->GetCurrentLangFromUserInfo(), BRA_POR);

    hub->DoPreApplicationQuit();
    RunFrames();
    StartProgramAgain();
    hub = BootToTitleMenu();
    EXPECT_EQ(TextOnScreen("Menu/Play"), "JOGAR");
    EXPECT_EQ(TextOnScreen("Menu/Language"), "Portuguese");
    EXPECT_EQ(hub->langFlag->SpriteName(), "Portugal_Brazil");
}

void AnswerCountryWith(std::string answer) {
    Settings::Set(AutoDetectCountry::getCountryCodeURL, "https://country.test/");
    Net::SetStandIn([answer](const HttpRequest&) { return Net::Reply{.status = 200, .body = answer}; });
}

TEST(Language, OnlyTwoCapitalLettersAreTakenAsTheCountry) {
    // BR leads to a language of its own, while MX is a valid code that falls back to US. A longer
    // text, small letters, null and a body that is not JSON leave the code empty and also give US.
    const std::tuple<const char*, const char*, Country_Use_Lang> cases[] = {
        {R"({"countryCode":"BR"})", "BR", BRA_POR}, {R"({"countryCode":"MX"})", "MX", US},
        {R"({"countryCode":"DE;x"})", "", US},      {R"({"countryCode":"de"})", "", US},
        {R"({"countryCode":null})", "", US},        {"<html>", "", US}};
    for (const auto& [answer, code, language] : cases) {
        StartProgramAgain();
        // A country or language kept from the case before would hide the effect of this answer,
        // and the answer has to be in place before the boot asks for it.
        Preferences::Clear();
        AnswerCountryWith(answer);
        const Ref<ZSystem> hub = BootToTitleMenu();
        EXPECT_EQ(hub->userData->countryCode, code) << answer;
        EXPECT_EQ(hub->langUseByCountry(), language) << answer;
        // Set for unusable answers too, so whoever waits for the country does not wait forever.
        EXPECT_TRUE(AutoDetectCountry::instance()->completedGetCountryCode);
    }
}

TEST(Language, TheCountryNeverReplacesAChoiceAndIsNotAskedForInTheClear) {
    const Ref<ZSystem> hub = BootToTitleMenu();
    AnswerCountryWith(R"({"countryCode":"FR"})");
    hub->ForceSetLang(JP);
    AutoDetectCountry::instance()->StartGetCountryCode();
    RunFrames(3);
    // The detected country is still recorded; it just does not replace the forced language.
    EXPECT_EQ(hub->countryAutoDetect, "FR");
    EXPECT_EQ(hub->langUseByCountry(), JP);

    Settings::Set(AutoDetectCountry::getCountryCodeURL, "http://country.test/");
    AutoDetectCountry::instance()->StartGetCountryCode();
    // No frame is run in between, so the refusal is logged within the call itself.
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no https address")));
}

TEST(TitleMenu, AFailedCloudActionEndsItsWaitingBoxAndStillEntersTheGame) {
    const Ref<ZSystem> hub = BootToTitleMenu();
    hub->SaveToCloud();
    AnswerMessageBox("YES");
    RunFrames(5);
    // Moves the hub's check on by hand while the cloud save is under way, so that the failure is
    // met in this state.
    hub->checkingLoadDataState = SubCheckLoadDataState::CHECKLOADDATA_STATE_LOADDATA;
    RunFrames(5);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Failed to save data to cloud."));
    AnswerMessageBox("OK");
    RunUntilSettledIn(GAME_STATE_MAP);
    EXPECT_EQ(hub->enterGameStatus, SAVE_FAIL);
    // An empty text shows that the waiting box is gone as well as the error message.
    EXPECT_EQ(MessageBoxText(), "");
}

TEST(TitleMenu, AFailedCheckOfTheSaveIsRecordedAsAFailure) {
    const Ref<ZSystem> hub = BootToTitleMenu();
    hub->OnCheckSaveGameComplete(CheckSaveLoadResult::CANCEL);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Load data was canceled."));
    // After a cancel the hub is still bound for the check, whereas a failure is noted as LOAD_FAIL
    // and the way leads on to the map.
    EXPECT_EQ(hub->gameNextState, GAME_STATE_CHECK_SAVEGAME);

    hub->OnCheckSaveGameComplete(CheckSaveLoadResult::FAILED);
    EXPECT_EQ(hub->enterGameStatus, LOAD_FAIL);
    EXPECT_EQ(hub->gameNextState, GAME_STATE_LOADING_MAP);
}

}  // namespace
}  // namespace game
