/*
 * Checks the world map screen: its labels and energy bars, its buttons and popups, and what it
 * keeps across a battle, a restart or a new launch. The fixture boots to the map and holds the hub
 * and the map; tests change the profile through the hub and read the screen back as text.
 * StartAgain replaces both references, so a value needed from the earlier run must be copied out
 * before it. Screens opened by a button are noticed and closed through TakeOpenedScreen, which
 * lets many presses follow each other in one test.
 */
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/progress/ConfigNotification.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/offers/luck/TimingGiftController.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr ActionPointType Main = ActionPointType::MAIN;

class WorldMap : public ::testing::Test {
protected:
    WorldMap() { Boot(); }

    void Boot() {
        hub = BootToMap();
        map = ControlMap2D::instance();
        // After a load the map lets ten frames pass before it reacts to taps, so these are run off
        // before a test begins.
        RunFrames(10);
    }

    /// Lets the frame end, kills the program and plays on from what had been saved.
    void StartAgain() {
        RunFrames();
        StartProgramAgain();
        // The old hub and map belong to the program that has ended, so both are fetched again
        // here.
        Boot();
    }

    UserData& profile() { return *hub->userData; }
    // The amount counts from the start of the given level, not from the first one: half of it
    // fills the bar to 0.5, and whatever is left after a level gain counts towards the next.
    static int XpToLeave(int level) { return ConfigManager::instance()->configLevelUp()->GetConfigByLevel(level)->exp; }

    /// Whether a screen has opened; it is closed again.
    static bool TakeOpenedScreen() {
        // Looks at the screens one after another and closes the first that is open, so one call
        // accounts for one screen. A new kind of screen has to be added here, or its button will
        // look as if it did nothing.
        if (const Ref<RegionMap> regionMap = RegionMap::instance(); regionMap && regionMap->IsActive()) {
            regionMap->Hide();
            return true;
        }
        // The bank, like the shop and the spin below, may not exist yet, so the reference is
        // tested before the screen is asked whether it is active.
        if (const Ref<GuiPayment> bank = GuiPayment::IfMade(); bank && bank->IsActive()) {
            bank->OnCloseClick();
            return true;
        }
        if (GuiManager::instance()->IsScreenActive(ScreenId::sellingAPBox)) {
            SellingAPBox::instance()->Hide();
            return true;
        }
        if (const Ref<ControlShop> shop = ControlShop::IfMade(); shop && shop->IsActive()) {
            shop->HideShop();
            return true;
        }
        const Ref<ControlTimingGift> spin = GuiManager::instance()->timingGiftController->controlTimingGift;
        if (spin && spin->IsActive()) {
            spin->HideTimingGift();
            return true;
        }
        return false;
    }

    // Turns empty when its hub is destroyed, which the restart test waits for.
    Ref<ZSystem> hub;
    Ref<ControlMap2D> map;
};

TEST_F(WorldMap, ShowsTheProfileAndFollowsItsChanges) {
    EXPECT_EQ(map->lbgold->Text(), "2,500");
    EXPECT_EQ(map->lblevel->Text(), "Rank 1");

    // No frame is run between these calls and the checks, so the labels must have followed by the
    // time each call returns. A new profile holds 2,500, which makes 1,002,500 here.
    hub->AddGameMoneyInvi(1'000'000);
    hub->SetPayMoney(1234);
    hub->AddPvPMedalInvi(7);
    hub->SetLevel_pvp(2);
    hub->SetXP(XpToLeave(1) / 2);
    EXPECT_EQ(map->lbgold->Text(), "1,002,500");
    EXPECT_EQ(map->lbcash->Text(), "1,234");
    EXPECT_EQ(map->lbmedal->Text(), "7");
    EXPECT_EQ(map->lbPvPlevel->Text(), "Rank 2");
    EXPECT_FLOAT_EQ(map->levelProgressBar_FG->Fill(), 0.5f);
}

TEST_F(WorldMap, ALevelGainedWhileHiddenRefillsTheEnergyAndIsSaved) {
    // Leaves the pool short of full, so that the refill through the level gain can be seen.
    hub->DecreaseAP(5, Main);
    map->Hide();
    // Ten more than level 1 costs. Spending takes that cost away and leaves 10, which is the part
    // of level 2 that the bar must show after the new launch.
    hub->SetXP(XpToLeave(1) + 10);
    hub->SpendXPOnLevels();
    EXPECT_TRUE(hub->IsAPFull(Main));

    StartAgain();
    EXPECT_EQ(map->lblevel->Text(), "Rank 2");
    EXPECT_FLOAT_EQ(map->levelProgressBar_FG->Fill(), 10.f / float(XpToLeave(2)));
}

TEST_F(WorldMap, AnEmptyPoolCountsDownToItsNextPoint) {
    // One point returns every 3 seconds, short enough to wait for.
    hub->GetObjAP(Main)->rechargeTime = 3;
    // The pool starts with 20, so one point is left and no countdown is shown. The next point
    // taken empties it, and only then does the time appear.
    hub->DecreaseAP(19, Main);
    RunFrames();
    EXPECT_EQ(TextsOf(map->offlineAP), "1/20");
    hub->DecreaseAP(1, Main);
    RunSeconds(1.5);
    // About 1.5 of the 3 seconds are left, and a started second is shown as a whole one. Two
    // seconds later the point has come.
    EXPECT_EQ(TextsOf(map->offlineAP), "00 : 02 | 0/20");
    RunSeconds(2);
    EXPECT_EQ(TextsOf(map->offlineAP), "1/20");
}

TEST_F(WorldMap, ASeasonsBarTakesThePlaceOfTheMainOne) {
    // An empty pool of 5 that gains a point every 90 seconds. The server's time and the last
    // refill are both set to 1'000'000, so the full 01 : 30 is still to go.
    hub->pvpAp = ActionPoint(ActionPoint::PvPType, 0, 5, 90);
    hub->pvpAp->SetRemoteTimer(1'000'000, Clock::RealTime());
    hub->pvpAp->SetLastCheckPointRefillAP(1'000'000);
    // Turned on beforehand, so the check below proves that showing the bar turns it off.
    map->ActivePVPRequestPopupWaiting(true);

    map->ActiveAPBar(SellingAPType::PVP);
    RunFrames();
    EXPECT_EQ(TextsOf(map->PvPAP), "01 : 30 | 0/5");
    EXPECT_FALSE(map->PvPApWaitingIcon->IsOn());
    EXPECT_EQ(TextsOf(map->offlineAP) + TextsOf(map->worldOpsAP), "");

    // The server's time is in milliseconds: 90'000 more are exactly the 90 seconds of one point.
    hub->pvpAp->SetRemoteTimer(1'090'000, Clock::RealTime());
    hub->pvpAp->UpdateRechargeFromRemoteServer();
    EXPECT_EQ(TextsOf(map->PvPAP), "1/5");

    // World Ops has no pool until its server has answered.
    map->ActiveAPBar(SellingAPType::WORLDOPS);
    RunFrames();
    EXPECT_EQ(TextsOf(map->worldOpsAP), "");
}

TEST_F(WorldMap, GoesForABattleAndComesBackAsItWas) {
    // The offer's remaining time runs on during the trip, so it is cut out before the texts are
    // compared.
    const auto lastingTexts = [&] { return Replace(TextsOf(map->Object()), map->recommendPackTime->Text(), ""); };
    const std::string texts = lastingTexts();
    // The map asks which scene is loaded when the loading ends. With another scene set, raising
    // the two events by hand is enough to make it leave.
    hub->curSceneID = SceneID::Hospital;
    LoadingManager::instance()->LoadingSceneStart.Raise();
    LoadingManager::instance()->LoadingSceneEnd.Raise();
    EXPECT_FALSE(map->IsActive());

    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_EQ(lastingTexts(), texts);
}

TEST_F(WorldMap, TapsAndPopupsWaitForTenFramesAfterALoad) {
    bool isPopupOpen = false;
    // Starts the ten-frame wait again without a real load.
    LoadingManager::instance()->LoadingSceneEnd.Raise();
    // The entry just sets a flag, so the test can tell when the queue lets a popup through.
    PopupController::Instance()->Push(Unowned([&] { isPopupOpen = true; }), POPUP_NAME::UPLOADFAIL,
                                      POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::WORLDMAP);
    RunFrames(10);
    map->QuickPlay();
    EXPECT_FALSE(TakeOpenedScreen());
    EXPECT_FALSE(isPopupOpen);

    // The eleventh frame ends the wait. The button works at once, while the popup may need some
    // more frames, hence the RunUntil below.
    RunFrames();
    map->QuickPlay();
    EXPECT_TRUE(TakeOpenedScreen());
    EXPECT_TRUE(RunUntil([&] { return isPopupOpen; }));
}

TEST_F(WorldMap, TellsOfARecallGiftAndThenFreesTheQueue) {
    // Four days away exceed the 3 in the time column, so this row applies. The 200 under
    // rewardCash is what lbgold gains, from 2,500 to 2,700.
    PutTable<ConfigNotification>("Config/Notification/RecallNotification",
                                 "title\ttime\trewardGold\trewardCash\nMissed you\t3\t4\t200");
    profile().lastLocalTimePlaying = (Clock::Local() - Duration::FromDays(4)).steps;
    hub->CheckNotificatioRecallReward();
    const Ref<SceneObject> dialog = &hub->sr_GuiFreeGoldFB->Object();
    ASSERT_TRUE(RunUntil([=] { return dialog->IsActive(); }));
    RunFrames(2);
    EXPECT_EQ(TextsOf(dialog), "MISSED YOU | Welcome back! This is for you: | 200 | 4 | OK");
    TapButton(dialog, "OK");
    // The queue holds one current popup at a time; if this one stayed in CurPopup after closing,
    // those behind it would not get their turn.
    EXPECT_TRUE(RunUntil([] { return !PopupController::Instance()->CurPopup; }));
    EXPECT_EQ(map->lbgold->Text(), "2,700");
}

TEST_F(WorldMap, TutorialsHoldBackTheButtonsThatTheyDoNotLeadTo) {
    const struct {
        // Held as member pointers, so that one loop can press every button. Steps matter as well
        // as buttons: the shop is held back at step 11 but opens at 12 and 35.
        void (ControlMap2D::*press)();
        int firstTutorialStep;  ///< 0: the second tutorial runs instead
        bool opens;
    } cases[] = {
        {&ControlMap2D::QuickPlay, 12, false},      {&ControlMap2D::QuickPlay, 0, false},
        {&ControlMap2D::OpenShop, 11, false},       {&ControlMap2D::OpenShop, 12, true},
        {&ControlMap2D::OpenShop, 35, true},        {&ControlMap2D::OpenCasino, 12, false},
        {&ControlMap2D::OpenCasino, 29, true},      {&ControlMap2D::OpenStore, 12, false},
        {&ControlMap2D::OpenStore, 0, false},       {&ControlMap2D::AddMoreClickGold, 0, false},
        {&ControlMap2D::PaymentGoldOpen, 12, true}, {&ControlMap2D::OptionBtnClick, 0, false},
    };
    // Exactly one of the two tutorials is switched on in each case, depending on whether the step
    // is 0.
    for (const auto& one : cases) {
        *ZTutorialManager::isTutorialPlay = one.firstTutorialStep != 0;
        *ZTutorialManager::isActiveTutorial2 = one.firstTutorialStep == 0;
        profile().tutorialStep = one.firstTutorialStep;
        (*map.*one.press)();
        // Asking also closes the screen, so what one case opened is not counted for the next.
        EXPECT_EQ(TakeOpenedScreen(), one.opens) << "case " << &one - cases;
    }
}

TEST_F(WorldMap, OfflineTheChallengesOpenAfterAWarning) {
    map->OpenChallenge();
    EXPECT_THAT(MessageBoxText(), HasSubstr("internet connection"));
    // The warning comes first, and the state changes once it has been answered.
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
    AnswerMessageBox("OK");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_CHALLENGE);
}

TEST_F(WorldMap, TheFreeGoldButtonFitsItsText) {
    map->lbFreeGold->SetText("");
    map->UpdateBgBtnFreeGold();
    // Without text just the fixed margin of 65 is left; a longer text widens the touch area by its
    // own width on top of that.
    EXPECT_EQ(map->bgFreeGold->Width(), 65);
    EXPECT_EQ(map->bcFreeGold->centre.x, 2.5f);

    map->lbFreeGold->SetText("A MUCH LONGER TEXT");
    map->UpdateBgBtnFreeGold();
    EXPECT_NEAR(map->bcFreeGold->size.x, map->lbFreeGold->Width() + 65, 1);
}

TEST_F(WorldMap, TheStarterPromotionBeginsOnceAndIsSaved) {
    // A copy, because the profile it came from is replaced by StartAgain. Equal times afterwards
    // show that the promotion was saved and not begun anew.
    const std::int64_t begun = profile().lastTimeOpenPromoPack;
    EXPECT_LT((Clock::Local() - Date{begun}).TotalSeconds(), 5);
    ASSERT_TRUE(map->promosCof());

    StartAgain();
    EXPECT_EQ(profile().lastTimeOpenPromoPack, begun);
    EXPECT_EQ(map->promosCof()->id, profile().curPromo());
}

TEST_F(WorldMap, StartsWithin24HoursOfEachOtherCountAsOneDay) {
    // Puts the last recorded start the given hours back and marks the next showing as the first of
    // a run, since that is the showing which counts.
    const auto arriveAfter = [this](double hours) {
        hub->timeToPlayingGameRecordOnceAtBeginning = (Clock::Local() - Duration::FromHours(hours)).steps;
        hub->isFirstTimeWorldMap = true;
        map->Show();
        return hub->sessionPlayingGamePerDay;
    };
    EXPECT_EQ(arriveAfter(23.9), 1);
    // The mark is used up by now, so this showing adds nothing and the next arrival gives 2, not
    // 3. At exactly 24 hours the count starts over at 0.
    map->Show();
    EXPECT_EQ(arriveAfter(1), 2);
    EXPECT_EQ(arriveAfter(24), 0);
}

TEST_F(WorldMap, ItsMusicPlaysAlsoAfterTheGamesRestart) {
    // Full volume is part of the condition, so music that is still fading in does not pass yet.
    const auto isHeard = [] {
        const Ref<SoundSource> music = SoundManager::instance()->Music();
        return music && music->IsPlaying() && music->volume == 1;
    };
    EXPECT_TRUE(RunUntil(isHeard));

    hub->RestartGame(0);
    // The old hub has to be gone before the new one is looked for. The member stays empty from
    // here on, so the test goes through instance().
    ASSERT_TRUE(RunUntil([this] { return !hub; }));
    RunUntilSettledIn(GameState::GAME_STATE_CHECK_SAVEGAME);
    ZSystem::instance()->SuperMenuPlay();
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_TRUE(RunUntil(isHeard));
}

TEST_F(WorldMap, TheDevelopersShortcutsReachIt) {
    hub->isUseCheat = true;
    const Ref<FastPlay> cheats = Scenes::Make("Cheats")->Add<FastPlay>();
    DrawPicture("cheats");

    const float englishWidth = map->bgFreeGold->Width();
    cheats->ChangeLanguage();
    EXPECT_NE(map->bgFreeGold->Width(), englishWidth);

    // A single row takes the place of the game's own table, so the result does not hang on its
    // contents.
    PutTable<ConfigBattle>("Config/Map/ConfigBattleSniper", "battleInfoID\tidPosition\n1\t1");
    cheats->SniperMap2();
    EXPECT_EQ(cheats->missionID(), 7);
    EXPECT_EQ(hub->missiontype, MissionType::Sniper);
    EXPECT_TRUE(GuiManager::instance()->IsScreenActive(ScreenId::controlMission));
}

// With nothing to claim or with main quests waiting the main tab opens; otherwise event quests go
// before daily ones. TabFor is static, so no boot is needed.
TEST(WorldMapQuests, OpenOnTheTabThatHasSomethingToClaim) {
    EXPECT_EQ(ControlMap2D::TabFor({}), QuestSubTab::Main);
    EXPECT_EQ(ControlMap2D::TabFor({.mainQuests = 1, .dailyQuests = 1, .eventQuests = 1}), QuestSubTab::Main);
    EXPECT_EQ(ControlMap2D::TabFor({.dailyQuests = 1, .eventQuests = 1}), QuestSubTab::Event);
    EXPECT_EQ(ControlMap2D::TabFor({.dailyQuests = 1}), QuestSubTab::Daily);
}

}  // namespace
}  // namespace game
