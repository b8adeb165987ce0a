/*
 * Plays through the World Ops screen against a test server that records each command and answers
 * as told. The fixture points the game at the server, boots, equips a rifle, fills in season and
 * login by hand and opens the screen. Each test then presses play and checks what comes between
 * that and a battle: energy, chest slots, the class of the gun and its damage. A battle costs one
 * request to spend energy, so counting these requests tells whether the player has paid.
 */
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/hub/ActionPoint.hpp"
#include "game/payments/bank/SellingAPBox.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonServerController.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr int AskEnergy = 203, SpendEnergy = 204;

/// A player who is logged in to the first season, with a rifle that its first difficulty allows.
class WorldOpsScreen : public ::testing::Test {
protected:
    WorldOpsScreen() {
        // The setting takes the address without its scheme, and it is in place before the game
        // boots.
        Settings::Set(Settings::SeasonServer, Replace(server.Address(), "http://", ""));
        hub = BootToMap();
        hub->InventoryUpdate(GunInfos::MP5, 1);
        hub->EquipedItems(0, GunInfos::MP5);
        Season::Of(RegionMissionType::WorldOps).GetInfoFromServer("w_1", 3'600'000);
        // Marks the login as done, so that the tests need no login exchange with the server.
        SeasonServerController::Of(RegionMissionType::WorldOps).IsLogin = true;
        hub->worldOpsAp = ActionPoint(ActionPoint::WorldOpsType, 2, 5, 600);
        screen = GuiManager::instance()->worldOps();
        Open(WorldOpsUI::RankingType::Total);
    }
    void Open(WorldOpsUI::RankingType tab) const {
        screen->Show(tab);
        RunSeconds(0.3);
    }
    void Play() const {
        screen->OnPlay();
        RunFrames(3);
    }
    /// How often it was asked for since the last time.
    int Asked(int command) {
        // Counting starts where the last call stopped. Every call moves the mark past all
        // commands, not just the one asked for, so a second question about the same stretch would
        // get 0.
        const std::vector<int> all = server.CommandIds();
        const int count = static_cast<int>(std::count(all.begin() + seen, all.end(), command));
        seen = std::ssize(all);
        return count;
    }

    // Declared first, so the server exists before anything uses it and outlives the screen and the
    // hub references.
    TestServer server;
    Ref<ZSystem> hub;
    Ref<WorldOpsUI> screen;
    std::ptrdiff_t seen = 0;
};

TEST_F(WorldOpsScreen, PaysAPointOfEnergyForABattle) {
    // With no energy, and a server that grants none either, play must not even try to spend.
    hub->worldOpsAp->curAP = 0;
    server.Answer(AskEnergy, WireRecord().Int(0, 1).Int(3, 0).Encoded());
    Play();
    EXPECT_EQ(Asked(SpendEnergy), 0);

    hub->worldOpsAp->curAP = 2;
    server.Spoil(SpendEnergy, TestServer::Fault::Error);
    Play();
    // The failed request is noticed only after some frames, so the message has to be waited for.
    ASSERT_TRUE(RunUntil([] { return !MessageBoxText().empty(); }));
    EXPECT_THAT(MessageBoxText(), HasSubstr("cannot be reached"));
    AnswerMessageBox("OK");
    EXPECT_EQ(Asked(SpendEnergy), 1);

    // The same command must work after a failure, so an error may not leave the screen stuck
    // waiting.
    server.Spoil(SpendEnergy, TestServer::Fault::None);
    server.Answer(SpendEnergy, WireRecord().Int(0, 1).Int(1, 1).Int(3, 1).Text(20, "battle").Encoded());
    Play();
    ASSERT_TRUE(RunUntil([this] { return hub->gameCurState() == GameState::GAME_STATE_LOADING_SENCE; }));
    Play();
    // The failed request was counted above, so this 1 covers the successful one and the second tap
    // together.
    EXPECT_EQ(Asked(SpendEnergy), 1) << "the screen stays for a moment, and a second tap must not pay again";
    EXPECT_EQ(hub->worldOpsAp->curAP, 1);
    EXPECT_EQ(hub->worldOpsManager().missionCounter, 1);
}

TEST_F(WorldOpsScreen, AsksFirstWhenNoSlotIsFreeForAChest) {
    // Three boxes fill the chest slots, so the battle could bring no further one.
    for (int slot = 0; slot < 3; ++slot) LootBoxManager::RandomBox(KLootBox::Mode::WinBig);
    Play();
    EXPECT_THAT(MessageBoxText(), HasSubstr("no chest"));
    // Cancelling must come free of charge, and it must not be remembered as consent: the next play
    // asks again.
    AnswerMessageBox("CANCEL");
    EXPECT_EQ(Asked(SpendEnergy), 0);
    Play();
    AnswerMessageBox("START");
    RunFrames(3);
    EXPECT_EQ(Asked(SpendEnergy), 1);
}

TEST_F(WorldOpsScreen, ClosesWithTheSeason) {
    // Opens the sale of energy over the screen. It has to go as well when the season ends, or it
    // would be left standing alone.
    screen->NotEnoughEnergyRequestBuyPopup(false);
    ASSERT_TRUE(SellingAPBox::instance()->Object().IsOn());
    Season::Of(RegionMissionType::WorldOps).lRemainingTime = 0;
    RunFrames(2);
    EXPECT_FALSE(screen->IsActive());
    EXPECT_FALSE(SellingAPBox::instance()->Object().IsOn());
    EXPECT_NE(hub->subMapState(), SubMapState::MAP_STATE_WORLDOPS);
}

TEST_F(WorldOpsScreen, LeadsFromAGunThatFallsShortToOneThatFits) {
    constexpr int Doorman = 9;
    hub->InventoryUpdate(Doorman, 1);
    const Ref<SceneObject> root = screen->Object();
    // Two steps lead from the first difficulty, which the rifle fits, to one that wants a shotgun.
    screen->DiffNext();
    screen->DiffNext();
    Play();
    EXPECT_THAT(TextsOf(root->Child("GunList")), HasSubstr("Shotgun"));
    DrawPicture("WorldOpsGunClass");
    TapButton(root->Child("GunList"), "EQUIP\nDoorman");
    EXPECT_EQ(hub->userData->equipedItems.At(0), Doorman);
    // The class fits now, so the list stays shut and the next check, that of the damage, stops the
    // player.
    Play();
    EXPECT_FALSE(root->Child("GunList")->IsActive());
    ASSERT_TRUE(root->Child("WeakGun")->IsActive()) << "it does 30 of 140";
    TapButton(root->Child("WeakGun"), "UPGRADE");
    RunFrames(2);
    EXPECT_TRUE(ControlShop::instance()->IsActive());
    // Leaving the shop has to lead back to this screen, since the player came from here and not
    // from the map.
    ControlShop::instance()->OnExitClick();
    RunSeconds(0.3);
    ASSERT_TRUE(screen->IsActive());

    // One difficulty further, the shotgun no longer fits and the list names the guns that would.
    screen->DiffNext();
    Play();
    EXPECT_THAT(TextsOf(root->Child("GunList")), ::testing::AllOf(HasSubstr("Hydra"), HasSubstr("Max Damage 960")));
    DrawPicture("WorldOpsGunList");
    TapButton(root->Child("GunList"), "ARMOURY");
    // The armoury must be told which gun the list was about, so that it can point the player to
    // it.
    EXPECT_EQ(ControlShop::instance()->recommendGunId, 39);
}

}  // namespace
}  // namespace game
