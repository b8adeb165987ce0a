#include "engine/core/Clock.hpp"
#include "engine/input/Device.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/map/region/SpecOpsIntro.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"
#include "tests/game/support/PublishedBundles.hpp"

namespace game {
namespace {

using enum RegionMissionType;

class RegionPages : public OnRegionMap {};

TEST_F(RegionPages, OfferTheFirstKindThatTheGunMayEnter) {
    OpenWith({{1, false, 4, 1, 1}});
    EXPECT_EQ(map->GetCurMissionType(), Special) << "a pistol is refused everywhere";

    map->Hide();
    hub->InventoryUpdate(GunInfos::MP5, 1);
    hub->EquipedItems(DataPlayerDefault::Default_SlotEqui1, GunInfos::MP5);
    Open();
    EXPECT_EQ(Text("Content/Number"), "Mission 4/30");
    EXPECT_FALSE(map->CheckRequirementForStartBattle());

    map->Hide();
    EquipStrongRifle();
    Open();
    EXPECT_EQ(Text("Content/Number"), "Mission 1/5");
    EXPECT_TRUE(map->CheckRequirementForStartBattle());
}

TEST_F(RegionPages, OfferWhatIsLeftToWinBeforeAnyReplay) {
    Boot({{1, false, 31, 5, 1}});
    hub->InventoryUpdate(GunInfos::MP5, 1);
    hub->EquipedItems(DataPlayerDefault::Default_SlotEqui1, GunInfos::MP5);
    Open();
    EXPECT_EQ(Text("Content/Number"), "Mission 5/5") << "though the gun is too weak for it";

    map->Hide();
    EquipStrongRifle();
    profile().regionStoreDatas = {{1, false, 30, 6, 1}};
    Open();
    EXPECT_EQ(Text("Content/Number"), "Mission 30/30");
}

TEST_F(RegionPages, KeepWhatIsChosenUntilThePlayerLeaves) {
    Boot({{1, false, 12, 1, 1}});
    EquipStrongRifle();
    Open();
    EXPECT_EQ(Text("Content/Number"), "Mission 1/5");
    Press("Icons/Main");
    Press("PrevMission");
    for (const std::string_view cover : {"Content/Grenades", "Content/AidKits"}) {
        Press(cover);
        EXPECT_FALSE(map->IsActive());
        PressKey(Key::Back);
        EXPECT_EQ(Text("Content/Number"), "Mission 11/30");
    }
    ControlShop::ShowShop();
    ControlShop::instance()->HideShop();
    EXPECT_EQ(Text("Content/Number"), "Mission 11/30");

    map->Hide();
    Open();
    EXPECT_EQ(Text("Content/Number"), "Mission 1/5");
}

TEST_F(RegionPages, OpenFromTheTownsOfTheWorldMap) {
    Boot({{1, true, 31, 6, 1}, {2}});
    const auto signOf = [](std::string_view town) {
        return ControlMap2D::instance()->Object().Descendant(town)->Child("Sign")->Get<Sprite>()->SpriteName();
    };
    EXPECT_EQ(signOf("West"), "check");
    EXPECT_EQ(signOf("NorthWest"), "biohazard");
    EXPECT_EQ(signOf("NorthEast"), "lock");

    const std::pair<std::string_view, std::string_view> pages[] = {{"WorldMap/West", "MERCY HEIGHTS"},
                                                                   {"WorldMap/Campaign", "MERCY HEIGHTS"},
                                                                   {"WorldMap/NorthWest", "BLACKGATE"},
                                                                   {"WorldMap/NorthEast", "TIN TOWN"},
                                                                   {"WorldMap/Campaign", "BLACKGATE"}};
    for (const auto& [button, name] : pages) {
        Press(button);
        EXPECT_EQ(Text("RegionName"), name) << button;
        EXPECT_EQ(IsOnScreen("Locked"), name == "TIN TOWN");
        PressKey(Key::Back);
    }
}

TEST_F(RegionPages, KeepTheirPopupsWhileTheShopCoversThem) {
    OpenWith({{1, false, 2, 1, 1}});
    RunSeconds(1);
    ControlShop::ShowShop();
    bool isOpen = false;
    PopupController::Instance()->Push(Unowned([&isOpen] { isOpen = true; }), POPUP_NAME::LEVELUP, POPUP_TYPE::FUNCTION,
                                      DISPLAY_TYPE::REGIONMAP);
    RunSeconds(1);
    EXPECT_FALSE(isOpen);
    ControlShop::instance()->HideShop();
    RunSeconds(1);
    EXPECT_TRUE(isOpen);
}

TEST_F(RegionPages, StepBackToWonMissionsButNeverPastTheLatest) {
    OpenWith({{1, false, 2, 1, 7}});
    EXPECT_FALSE(CanPress("NextMission"));
    EXPECT_THAT(TextsOf(map->Object()), HasSubstr("100 XP | 300"));

    Press("PrevMission");
    EXPECT_EQ(Text("Content/Number"), "Mission 1/30");
    EXPECT_EQ(Text("Content/Completed"), "COMPLETED");
    EXPECT_THAT(TextsOf(map->Object()), HasSubstr("100 XP | 30 "));
    EXPECT_FALSE(CanPress("PrevMission"));

    Press("Icons/Farm");
    EXPECT_EQ(Text("Content/Number"), "Supply Run 7");
    Press("Icons/Main");
    EXPECT_EQ(map->GetCurMissionId(), 1);

    map->ResetCurMisionIndex(1, Main);
    map->Hide();
    Open();
    EXPECT_EQ(map->GetCurMissionId(), 2);
}

TEST_F(RegionPages, TurnThroughLockedRegionsToComingSoon) {
    OpenWith({{1, false, 2, 1, 1}});
    Drag(map->Object().Descendant("Picture"), {-150, 0});
    map->NextRegion();
    RunSeconds(0.3);
    EXPECT_EQ(RegionMap::GetCurRegionId(), 2) << "the second turn came during the first";
    EXPECT_TRUE(IsOnScreen("LockIcon"));
    EXPECT_FALSE(IsOnScreen("Mission/Start"));
    EXPECT_EQ(std::pair(map->GetCurMissionType(), map->GetCurMissionId()), std::pair(Main, 1));

    map->ChangeRegion(RegionMap::GetMaxRegionId(), false);
    EXPECT_EQ(Text("RegionName"), "COMING SOON");
    EXPECT_FALSE(CanPress("NextRegion"));

    map->ChangeRegion(1, false);
    EXPECT_EQ(map->GetCurMissionId(), 2);
}

TEST_F(RegionPages, SurviveBeingHiddenInASlideOrShownTwice) {
    OpenWith();
    map->NextRegion();
    RunFrames(2);
    map->Hide();
    Open();
    Open();
    map->NextRegion();
    RunSeconds(0.3);
    EXPECT_EQ(RegionMap::GetCurRegionId(), 2);

    PressKey(Key::Back);
    EXPECT_FALSE(map->IsActive());
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);

    // A gun in the arena's armoury leads to World Ops over the map.
    Open();
    GuiManager::instance()->ShowShow(Scenes::Make("Arena"));
    hub->SetSubMapState(SubMapState::MAP_STATE_PVP);
    Open();
    map->Hide();
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
}

class MapIcons : public OnRegionMap {};

TEST_F(MapIcons, TheTrialCountsDownToMidnightOnceItIsWon) {
    OpenWith();
    ASSERT_NE(profile().MissionTrialId, 0) << "the icon makes the day's trial";
    profile().MissionTrialId = 0;
    map->ChangeRegion(1, true);
    map->GetIcon(Trial)->Object().SetOn(true);
    Press("Icons/Trial");
    EXPECT_EQ(Text("TrialDone/Title"), "DAILY MISSION");
    EXPECT_THAT(Text("Trial/Time"), HasSubstr(" : "));
    map->StartMission();
    EXPECT_FALSE(IsBattleAskedFor());

    Clock::SetUtc(Clock::Utc() + Duration::FromDays(1));
    RunFrames(2);
    EXPECT_FALSE(IsOnScreen("Trial/Time"));
    EXPECT_TRUE(CanPress("Mission/Start"));
    EXPECT_GT(map->GetCurMissionId(), 0);
}

TEST_F(MapIcons, ASeasonThatIsNotLiveSaysSoAndLetsNobodyIn) {
    OpenWith({{1, false, 11, 1, 1}});
    EXPECT_FALSE(IsOnScreen("Icons/PvP"));
    const std::tuple<SeasonStatus, std::string, std::string> cases[] = {
        {SeasonStatus::Offline, "No Connection", "WORLD OPS cannot be reached"},
        {SeasonStatus::Comingsoon, "Coming Soon", "has not begun"},
        {SeasonStatus::Active, "00 : 01 : 30", "server cannot be reached"},
        // The tap asks again, and without a network that is answered at once.
        {SeasonStatus::CheckingStatus, "No Connection", "WORLD OPS cannot be reached"},
        {SeasonStatus::End, "Init New Season", ""}};
    for (const auto& [status, label, refusal] : cases) {
        Season& season = WorldOpsManager::season();
        season.status = status;
        season.lRemainingTime = 90;
        season.timeGetInfoFromServer = Clock::RealTime();
        Press("Icons/WorldOps");
        EXPECT_EQ(Text("WorldOps/Time"), label);
        EXPECT_EQ(MessageBoxText().empty(), refusal.empty()) << label;
        EXPECT_THAT(MessageBoxText(), HasSubstr(refusal));
        if (!refusal.empty()) AnswerMessageBox("OK");
    }

    map->waitingPopup->SetOn(true);
    MapIcon::LoginGooglePlaySuccess(WorldOps);
    EXPECT_FALSE(map->waitingPopup->IsOn()) << "no login was sent, so no reply would end the wait";
}

TEST_F(MapIcons, TakeNoTouchesFromEachOtherAndStandClearOfThePreviousRegionInEveryWindow) {
    constexpr int Regions = 6;
    std::deque<RegionStoreData> progress;
    for (int region = 1; region <= Regions; ++region) progress.push_back({region, true, 30, 5, 1});
    OpenWith(progress);
    const Ref<Widget> previous = map->Object().Descendant("Previous")->Get<Widget>();
    const auto bounds = [](const auto& part) { return BoundsOnScreen(part->Object(), part->Area()); };
    const auto meet = [&](const auto& one, const auto& other) { return !bounds(one).CutTo(bounds(other)).IsEmpty(); };
    for (const int width : {1600, 1280, 960}) {
        Device::SetScreenSize(width, 720);
        for (int region = 1; region <= Regions; ++region) {
            map->ChangeRegion(region, true);
            map->Object().Child("Playable")->SetOn(true);  // as when its scene has been downloaded
            RunFrames();
            const std::vector<Ref<MapIcon>> icons = map->Object().AllBelow<MapIcon>(Which::Active);
            EXPECT_EQ(icons.size(), 6);
            for (const Ref<MapIcon> icon : icons) {
                SCOPED_TRACE(Fill("{0} of region {1}, {2} pixels wide", icon->Object().name, region, width));
                for (const Ref<MapIcon> other : icons)
                    EXPECT_FALSE(icon != other && meet(icon->Get<TouchArea>(), other->Get<TouchArea>()));
                for (const Ref<Label> text : icon->Object().AllBelow<Label>(Which::Active))
                    EXPECT_FALSE(region > 1 && meet(text, previous)) << text->Text();
            }
        }
    }
}

class SpecOps : public OnRegionMap {
protected:
    /// Plays the intro, books the mission as won without a battle, and comes back to the map.
    void WinNext() {
        const int mission = hub->regionManager().curRegion->GetCurActiveMission(Special);
        const Ref<SpecOpsIntro> intro = GuiManager::instance()->specOpsIntro();
        intro->ShowIntroSpecOps(RegionMap::GetCurRegionId(), mission);
        AwaitButton();
        GuiManager::instance()->HideAll();
        hub->SetSubMapState(SubMapState::MAP_STATE_NONE);

        Region& region = *hub->regionManager().curRegion;
        region.curMissionType = Special;
        region.curMissionId = mission;
        region.FinishCurMission();
        Open();
        AwaitButton();
    }
    static void AwaitButton() {
        ASSERT_TRUE(RunUntil([] { return CanPress("SpecOpsIntro/Next"); }));
    }
};

TEST_F(SpecOps, OnlyTheNextOneHasAnIntro) {
    Boot({{1, false, 1, 3, 1}});
    EquipStrongRifle();
    Open();
    Press("Mission/Start");
    AwaitButton();
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_SPECOPS_INTRO);
    EXPECT_FLOAT_EQ(Scenes::Find("Stage/Strip")->LocalPosition().x, -545);
    EXPECT_EQ(Energy(), 20);
    Press("SpecOpsIntro/Next");
    EXPECT_EQ(hub->curRegionBattleId, 153);
    EXPECT_EQ(Energy(), 19);
}

TEST_F(SpecOps, AReplayStartsAtOnce) {
    Boot({{1, false, 1, 3, 1}});
    EquipStrongRifle();
    Open();
    Press("PrevMission");
    Press("Mission/Start");
    EXPECT_EQ(hub->curRegionBattleId, 152);
    EXPECT_FALSE(*SpecOpsIntro::hasIntroSpecOps);
}

TEST_F(SpecOps, TheFinishPresentsTheNextOneAndAfterTheFifthTheNextRegion) {
    TestServer server;
    PublishBundles(server, {{"EVR_Prison_001"}, {"Zombie_boss_troll"}});
    OpenWith({{1, false, 1, 4, 1}});
    WinNext();
    EXPECT_TRUE(Scenes::Find("Strip/4/Won"));
    EXPECT_FALSE(Scenes::Find("Strip/5/Won"));
    EXPECT_THAT(Scenes::Find("Stage/Detail")->Position(), IsNear(Scenes::Find("Strip/5")->Position(), 0.001f));
    Press("SpecOpsIntro/Next");
    EXPECT_EQ(RegionMap::GetCurRegionId(), 1);

    WinNext();
    EXPECT_THAT(Text("Cleared/Text"), HasSubstr("further up the road"));
    Press("SpecOpsIntro/Next");
    AwaitButton();
    Press("SpecOpsIntro/Next");
    EXPECT_EQ(RegionMap::GetCurRegionId(), 2);
    EXPECT_TRUE(RunUntil([] { return CanPress("Mission/Start"); })) << "its scene is downloaded without a further tap";

    Press("Corner/Back");
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_NONE);
}

TEST_F(SpecOps, TheLastRegionEndsWithItsOwnWords) {
    OpenWith({{6, false, 1, 5, 1}});
    WinNext();
    EXPECT_THAT(Text("Cleared/Text"), HasSubstr("last ship"));
    Press("SpecOpsIntro/Next");
    EXPECT_EQ(RegionMap::GetCurRegionId(), 6);
    EXPECT_TRUE(map->IsActive());
}

}  // namespace
}  // namespace game
