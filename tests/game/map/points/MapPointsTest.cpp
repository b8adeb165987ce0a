/*
 * Checks what lies on the map: the battle points and their texts, the badges on the buttons,
 * zooming and dragging, the scanner, the map's pictures and the reminder to sync. The fixture
 * boots to the map and lets it settle for a second before each test. Tests then change the
 * profile, feed touches or skip the clock, run frames so that the map can react, and read labels,
 * positions or the lists in the profile.
 */
#include "engine/assets/Image.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/points/BoTextureDu.hpp"
#include "game/map/points/ControlMap2DScanner.hpp"
#include "game/map/points/ControlPointMap2D.hpp"
#include "game/map/points/PinchZoom.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "tests/game/online/cloud/CloudPlayer.hpp"
#include "tests/game/support/BattlesInAreas.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

class MapPoints : public ::testing::Test {
protected:
    // The members below are initialised before this body runs, so the map already exists during
    // this second.
    MapPoints() { RunSeconds(1); }

    Ref<ControlPointMap2D> Point() { return map->obListPos->Below<ControlPointMap2D>(Which::Any); }
    std::string BadgeOf(std::string_view button) {
        return map->Object().Descendant(button)->Child("Notice")->Get<Label>()->Text();
    }

    // A place's index in the list is the number of its finger, so the list starts with finger 0.
    // The fingers must have been pressed before, and the frames let the map take in the movement.
    static void MoveFingers(const std::vector<Vec2>& places) {
        for (int finger = 0; const Vec2& place : places) Input::Feed::Move(finger++, place);
        RunFrames(2);
    }

    // Must stay the first member: the map and the profile below are taken from the game that this
    // boots.
    Ref<ZSystem> hub = BootToMap();
    Ref<ControlMap2D> map = ControlMap2D::instance();
    UserData& profile = *hub->userData;
};

TEST_F(MapPoints, AMissionIsDroppedOnlyWhenItCannotBeShown) {
    hub->missiontype = MissionType::RegionMission;  // as after a battle of the campaign
    map->Refresh();
    EXPECT_THAT(BattlesOnMap(*hub), ElementsAre(1));
    EXPECT_EQ(map->obListPos->AllBelow<ControlPointMap2D>(Which::Any).size(), 1u);

    // No mission can be shown for the battle any more, so it leaves the profile as well as the
    // map.
    ConfigManager::instance()->configBattle()->GetConfigByID(1)->missionID = 999;
    map->InitIconMission();
    EXPECT_THAT(BattlesOnMap(*hub), IsEmpty());
    EXPECT_FALSE(Point());
}

TEST_F(MapPoints, LossesPutAnEasyBattleInPlaceOfAHardOne) {
    PutBattlesInAreas(*hub, {1, 2, 3});
    map->InitNewMissionV2(3);
    hub->countLose = 1;
    // One loss changes nothing through this check; the three battles stay as they are.
    map->CheckFixToEasyMission();
    EXPECT_THAT(BattlesOnMap(*hub), ElementsAre(1, 2, 3));

    map->CheckFixToEasyMissionV2();
    map->InitNewMissionV2(1);
    EXPECT_THAT(BattlesOnMap(*hub), testing::UnorderedElementsAre(1, 3, 4));
    // The hard battle 2 is not lost but waits here, while battle 4 has taken its place.
    EXPECT_THAT(profile.listBattleWaitInit, ElementsAre(2));
    EXPECT_EQ(map->CountEasyMission(), 2);
}

TEST_F(MapPoints, TheMapIsPinchedAndDraggedWithinItsLimitsAndNotInATutorial) {
    const Ref<PinchZoom> zoom = map->Get<PinchZoom>();
    EXPECT_NEAR(zoom->zoomFactor, 1.219f, 0.001f);

    Input::Feed::Press(0, {200, 340});
    Input::Feed::Press(1, {300, 340});
    RunFrames(2);
    MoveFingers({{200, 340}, {344, 340}});
    // The fingers went from 100 to 144 apart. Each unit takes 0.01 off the factor, so 1.219
    // becomes 0.779.
    EXPECT_NEAR(zoom->zoomFactor, 0.779f, 0.001f);
    MoveFingers({{200, 340}, {400, 340}});
    // The factor is already below its lower limit of 0.8, so spreading further has no effect. Once
    // the fingers are lifted it returns to 0.8, and the camera's scale is its inverse, 1.25.
    EXPECT_NEAR(zoom->zoomFactor, 0.779f, 0.001f);
    Input::Feed::Release(0, {200, 340});
    Input::Feed::Release(1, {400, 340});
    RunSeconds(0.5);
    EXPECT_FLOAT_EQ(map->viewPortCamera->LocalScale().x, 1 / 0.8f);

    Input::Feed::Press(0, {200, 340});
    RunFrames(2);
    MoveFingers({{260, 340}});
    EXPECT_NEAR(map->viewPortCamera->LocalPosition().x, 50, 0.1f);
    MoveFingers({{1200, 340}});
    const float atEdge = map->viewPortCamera->LocalPosition().x;
    // The camera may go as far as half of what the map exceeds the view by: 1445 / 0.8 is 1806.25,
    // less 1066.7 is about 739.6, and half of that is about 369.8.
    EXPECT_NEAR(atEdge, (1445 / 0.8f - 1066.7f) / 2, 0.1f);

    *ZTutorialManager::isActiveTutorial3 = true;
    // The finger is still down from the drag before, so the tutorial flag alone keeps the camera
    // where it is.
    MoveFingers({{200, 340}});
    EXPECT_EQ(map->viewPortCamera->LocalPosition().x, atEdge);
}

TEST_F(MapPoints, APointCountsDownASaleAndTheDaysTrial) {
    const Ref<ControlPointMap2D> point = Point();
    hub->SetIdGunSale(4);
    profile.timeSaleEnd = ZUtil::GetNumberOfSecondsFromMilestone() + 90;
    point->funcName = "Shop";
    // Has to follow the change of funcName, as the point takes up its role here.
    point->RegisterListener();
    RunFrames();
    EXPECT_EQ(point->numR->Text(), "Sale");
    // One second past the end of the sale. The point itself ends the sale in the hub and shows its
    // usual name again.
    Clock::Skip(91);
    RunFrames();
    EXPECT_EQ(hub->idGunSale(), 0);
    EXPECT_EQ(TextsOf(point->Object()), "Gunsmith");

    point->funcName = "Battle";
    point->missiontype = MissionType::Trial;
    profile.MissionTrialId = 4;
    // Goes to 61.5 seconds before midnight, where the day's trial ends. The fraction is dropped,
    // so one minute and one second are shown.
    Clock::Skip(Duration::FromDays(1).TotalSeconds() - Clock::Local().TimeOfDay().TotalSeconds() - 61.5);
    RunFrames();
    EXPECT_EQ(point->text->Text(), "0 : 1 : 1");
    // Less than half a second is left, which is zero whole seconds, so the trial is over and the
    // point disappears.
    Clock::Skip(61);
    RunFrames();
    EXPECT_EQ(profile.MissionTrialId, 0);
    EXPECT_FALSE(point->IsActive());
}

TEST_F(MapPoints, BadgesFollowSalesQuestsAndTrials) {
    EXPECT_EQ(BadgeOf("D_Weapon"), "");
    hub->SetIdGunSale(4);
    EXPECT_EQ(BadgeOf("D_Weapon"), "Sale");
    hub->SetIdGunSale(2);  // the player's own pistol
    EXPECT_EQ(BadgeOf("D_Weapon"), "");

    profile.SetCurPromo(0);
    profile.timeSaleBoostEnd = ZUtil::GetNumberOfSecondsFromMilestone() + 10;
    hub->SetIdBoostSale(1);
    EXPECT_EQ(BadgeOf("C_Store"), "Sale");
    // When the boost sale runs out, the badge falls back to the mark it would have without one.
    Clock::Skip(10);
    RunFrames();
    EXPECT_EQ(BadgeOf("C_Store"), "!");

    // The counter has reached its objective of 5, so one quest can be claimed and the badge counts
    // it. Newly unlocked daily quests then take precedence over that number.
    profile.questMissionData.emplace().Set(1, {.counterObjective = 5, .currCounter = 5, .oldCounter = 2});
    hub->CallQuestComplete();
    EXPECT_EQ(BadgeOf("Quest"), "1");
    hub->SetLevel(4);
    hub->CallUnlockDailyQuest();
    EXPECT_EQ(BadgeOf("Quest"), "New");

    const Ref<SceneObject> trials = map->Object().Descendant("TrialBoosts");
    EXPECT_EQ(TextsOf(trials), "");
    hub->AddBoostItemTrial(BoostItems::DoubleGold, 3);
    hub->CallInventoryBoostItemChange();
    RunFrames();
    EXPECT_EQ(TextsOf(trials), "3");
    // This is the child that the DoubleGold boost is looked for in; with no other trial running it
    // takes the first place.
    EXPECT_EQ(trials->Child("DoubleCash")->LocalPosition(), Vec3(0));
}

TEST_F(MapPoints, TheScannerSweepsTwiceLightsThePointAndRests) {
    EXPECT_FALSE(map->scanner->IsActive());
    *ZSystem::useMapEffect_Scanner = true;
    map->Show();
    const Ref<Sprite> highlight = Point()->Object().Descendant("Hightlight2")->Get<Sprite>();
    int fills = 0;
    // Twelve seconds at sixty frames each, long enough for both sweeps and the rest that follows.
    for (int frame = 0; frame < 12 * 60; ++frame) {
        const float before = highlight->Fill();
        RunFrames();
        // Counts the step from partly filled to full, so a highlight that stays full for many
        // frames counts once.
        if (before < 1 && highlight->Fill() == 1) ++fills;
    }
    EXPECT_EQ(fills, 2);
    EXPECT_FALSE(map->scanner_line->IsActive());
    EXPECT_EQ(highlight->Alpha(), 0);
}

TEST_F(MapPoints, TheMapsPicturesAreFreedAndComeBack) {
    const Held<Image> sea = Resources::Get<Image>("Prefab/UI/WorldMap/Sea");
    const Colour middle = sea->Pixel(700, 400);
    map->botexture->boTexture1();
    // The pictures are let go about a second after the call. Reading a pixel afterwards loads the
    // image again, and the colour must be the same.
    RunSeconds(1.1);
    EXPECT_FALSE(sea->IsLoaded());
    EXPECT_EQ(sea->Pixel(700, 400), middle);
}

TEST_F(MapPoints, TheReminderSignsInAndAsksBeforeItUploads) {
    PlatformWithAnn();
    ControlMap2D::OpenPopupToRemindSyncData();
    ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
    EXPECT_THAT(MessageBoxText(), HasSubstr("in the cloud?"));
    AnswerMessageBox("YES");
    // The first YES leads to the sign-in, and a second question follows before any upload. After
    // NO the reminder is finished and no further box comes.
    ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
    EXPECT_TRUE(hub->gPGSManager().isSignedIn());
    EXPECT_THAT(MessageBoxText(), HasSubstr("Save your game"));
    AnswerMessageBox("NO");
    RunSeconds(2);
    EXPECT_EQ(MessageBoxText(), "");
}

}  // namespace
}  // namespace game
