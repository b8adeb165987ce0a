/*
 * Drives the arena screen of a booted game by taps and reads it back as text. The fixture boots to
 * the map, the login reply opens the screen, and each test then taps parts found by name and
 * checks the labels, the message box or the state of the hub. Guns come straight into the
 * inventory, so what a player owns when the screen or its loadout is initialised decides what the
 * slots and lists can show. The last test takes the region map's loadout instead, which needs no
 * login.
 */
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/pvp/PVPInfo.hpp"
#include "game/seasons/pvp/PvPLoadout.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using ::testing::HasSubstr;
using ::testing::Not;

// These are item ids as the inventory takes them. Doorman is the only shotgun here and the other
// three are rifles, which the list tests rely on.
constexpr int Hornet = 1, Tempest = 4, Doorman = 9, Jackal = 10;

class PvPScreen : public ::testing::Test {
protected:
    PvPScreen() {
        standins::Install();
        hub = BootToMap();
    }

    // The 0 is the value stored for the gun, not a count: a gun entered with 0 is owned and can be
    // equipped.
    void Own(std::initializer_list<int> guns) const {
        for (const int gun : guns) hub->InventoryUpdate(gun, 0);
    }

    /// The reply opens the screen.
    void LogIn() {
        // The request returns before its reply, so the helper must wait for the screen. A failed
        // assertion leaves only this helper; screen is then still unset and the calling test goes
        // on.
        PvPServerController::PVPRequest_Login();
        ASSERT_TRUE(RunUntil([] { return GuiManager::instance()->IsScreenActive(ScreenId::pvpUI); }));
        RunSeconds(0.3f);
        screen = GuiManager::instance()->pvpUI();
    }

    // The part is looked up anew on each call, so a test may hold on to a name while cards and
    // lists are rebuilt.
    Ref<SceneObject> Part(std::string_view name) const { return screen->Object().Descendant(name); }
    void TapPart(std::string_view name) const {
        Tap(Part(name));
        RunFrames(2);
    }
    std::string Texts(std::string_view part) const { return TextsOf(Part(part)); }
    bool IsOpen() const { return screen->IsActive(); }

    Ref<ZSystem> hub;
    Ref<PvPUI> screen;
};

TEST_F(PvPScreen, AnEmptySlotIsShownAndKeepsThePlayerOut) {
    // With a rifle alone, the rifle slot is filled on opening and the shotgun slot stays empty.
    Own({Hornet});
    LogIn();
    EXPECT_THAT(Texts("Rifle"), HasSubstr("Hornet"));
    EXPECT_THAT(Texts("Shotgun"), HasSubstr("-/-"));
    TapPart("Start");
    EXPECT_THAT(MessageBoxText(), HasSubstr("needs a shotgun and a rifle"));
    AnswerMessageBox("OK");

    // A slot can hold "no gun", too.
    Own({Doorman});
    // Owning a shotgun is not enough. The slot is emptied on purpose after the purchase, and Init
    // must show it as empty instead of filling it again.
    hub->EquipedPVPItems(ShotgunSlot, EmptySlot);
    screen->contentPVPInfo->Init();
    EXPECT_THAT(Texts("Shotgun"), HasSubstr("-/-"));
    TapPart("Start");
    EXPECT_THAT(MessageBoxText(), HasSubstr("needs a shotgun and a rifle"));
    // Neither of the two refused starts may cost energy, so it still stands at its maximum.
    EXPECT_EQ(hub->pvpAp->curAP, hub->pvpAp->maxAP);
}

TEST_F(PvPScreen, AGunIsChosenFromTheListOfItsKind) {
    Own({Hornet, Doorman, Tempest, Jackal});
    LogIn();
    TapPart("Rifle");
    for (const char* rifle : {"Hornet", "Tempest", "Jackal"}) EXPECT_THAT(Texts("Guns"), HasSubstr(rifle));
    EXPECT_THAT(Texts("Guns"), Not(HasSubstr("Doorman")));
    // The way to the armoury is offered when there is no gun of the kind to choose from; here
    // three rifles are.
    EXPECT_THAT(Texts("Choice"), Not(HasSubstr("Open the armoury")));
    TapButton(Part("Guns"), "Tempest");
    EXPECT_EQ(GunInPvPSlot(RifleSlot), Tempest);
    // The whole text is compared, including the bracketed colour marks around the second number.
    EXPECT_EQ(Texts("Rifle"), "Tempest | Damage | 10[808080]/70[-]") << "the damage that it has in the arena";
    EXPECT_EQ(Texts("Guns"), "") << "the list is closed";

    // The same cards serve both lists, however often these are opened.
    TapPart("Shotgun");
    // An exact match, because the rifle list had used three cards before: the two that are left
    // over must not show up in the shotgun list.
    EXPECT_EQ(Texts("Guns"), "Doorman | Equipped");
    TapPart("Close");
    TapPart("Rifle");
    // Three rifles, one shotgun and three rifles again still leave three cards, so none was added
    // on reopening. Their order stays the same, with the chosen Tempest second and not moved to
    // the front.
    EXPECT_EQ(Part("Guns")->ChildCount(), 3);
    EXPECT_EQ(TextsOf(Part("Guns")->Child(0)), "Hornet");
    EXPECT_EQ(TextsOf(Part("Guns")->Child(1)), "Tempest | Equipped");
}

TEST_F(PvPScreen, TheShopLeadsBackToItWithTheNewGun) {
    Own({Hornet});
    LogIn();
    TapPart("Shotgun");
    EXPECT_THAT(Texts("Choice"), HasSubstr("Open the armoury"));
    TapPart("Shop");
    EXPECT_FALSE(IsOpen());
    // The gun arrives while the shop is open. The screen must pick it up by itself on return, as
    // nothing here calls Init.
    Own({Doorman});
    ControlShop::instance()->OnExitClick();
    EXPECT_TRUE(IsOpen());
    EXPECT_THAT(Texts("Shotgun"), HasSubstr("Doorman"));

    // The upgrade button is a second way into the shop, with a way back of its own. Both must end
    // on this screen, and the hub's state must say so too.
    Tap(Part("Rifle")->Child("Upgrade"));
    EXPECT_FALSE(IsOpen());
    ControlShop::instance()->CloseUpgradePart();
    EXPECT_TRUE(IsOpen());
    EXPECT_EQ(hub->subMapState(), SubMapState::MAP_STATE_PVP);
}

TEST_F(PvPScreen, StaysWhileAFightIsMatchedAndClosesWithTheSeason) {
    hub->DownloadPVPData();  // has the rules of the opponents
    ASSERT_TRUE(RunUntil(BundleUtil::IsLoadPVPBundle));
    Own({Hornet, Doorman});
    LogIn();
    // Read before the tap, since the point of energy is gone by the time the matching part
    // appears.
    const int energy = hub->pvpAp->curAP;
    TapPart("Start");
    ASSERT_TRUE(RunUntil([&] { return Part("Matching")->IsActive(); }));
    EXPECT_EQ(hub->pvpAp->curAP, energy - 1);

    // The season is over for more than a whole second, yet the screen has to stay because an
    // opponent is still being looked for.
    PvPManager::season().lRemainingTime = 0;
    RunSeconds(1.1f);
    EXPECT_TRUE(IsOpen());
    EXPECT_NE(Texts("Players"), "");

    // The failure is set by hand. The remaining time is still 0, so once the matching has ended
    // the screen closes as well as showing the message.
    screen->contentPVPInfo->matchingPlayer->stateMatching = PVPMatchingPlayer::state::ERROR;
    RunFrames(3);
    EXPECT_THAT(MessageBoxText(), HasSubstr("server cannot be reached"));
    EXPECT_FALSE(IsOpen());
}

TEST_F(PvPScreen, TheRegionMapHasALoadoutOfItsOwn) {
    Own({Hornet, Tempest});
    ControlMap2D::instance()->EnterRegion();
    const Ref<RegionMap> map = RegionMap::instance();
    map->ChangeMissionType(RegionMissionType::PvP, false, false);
    map->ShowPVPInfo();
    RunFrames(2);
    // This loadout has parts with the same names as the arena screen, so they are searched for
    // below it. Part() would not do, as screen is set by LogIn alone.
    const Ref<SceneObject> loadout = map->Object().Descendant("Arena");
    Tap(loadout->Descendant("Rifle"));
    RunFrames(2);
    DrawPicture("ArenaChoiceOnRegionMap");
    TapButton(loadout->Descendant("Guns"), "Tempest");
    EXPECT_THAT(TextsOf(loadout), HasSubstr("Tempest"));
    DrawPicture("ArenaOnRegionMap");

    map->StartMission();
    EXPECT_THAT(MessageBoxText(), HasSubstr("needs a shotgun and a rifle"));
    Own({Doorman});
    // Init makes the loadout take in the new shotgun. The mission then starts without the player
    // having tapped the shotgun slot.
    loadout->Get<PVPInfo>()->Init();
    map->StartMission();
    EXPECT_TRUE(loadout->Child("Matching")->IsActive());
}

}  // namespace
}  // namespace game
