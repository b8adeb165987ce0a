#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/equip/EquippedBoostControl.hpp"
#include "game/missions/equip/InventoryBoostControl.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "tests/game/missions/Missions.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum BoostItems;

/// The player has two of a boost that is used up, two trial battles of a lasting one, and owns another for good.
class Boosts : public OnWorldMap {
protected:
    void SetUp() override {
        Boot();
        hub->AddBoostItems(IncreaseDamage50, 2, true);
        hub->AddBoostItemTrial(NeverReload, 2);
        hub->AddBoostItems(DoubleGold, 1, true);
        screen = OpenPreBattleScreen();
    }

    Ref<InventoryBoostControl> Stock(BoostItems boost) { return screen->arrIBoostCtrl.at(static_cast<size_t>(boost)); }
    Ref<EquippedBoostControl> Chosen(BoostItems boost) { return screen->arrEBoostCtrl.at(static_cast<size_t>(boost)); }

    /// The stock of the first, the trial battles of the second, and what is chosen.
    std::string State() {
        std::string state =
            fmt::format("{} {}", hub->GetRemainBoostItemValue(IncreaseDamage50), hub->GetTimeOfTrialBoost(NeverReload));
        for (std::size_t kind = 0; kind < hub->curBoostItemUsed.size(); ++kind) {
            if (hub->curBoostItemUsed[kind]) state += " " + ZSystem::GetBoostName(static_cast<BoostItems>(kind));
            if (!screen) continue;
            EXPECT_EQ(screen->arrEBoostCtrl[kind]->boostItem != None, hub->curBoostItemUsed[kind]) << kind;
        }
        return state;
    }

    static constexpr const char* AllChosen = "1 1 NeverReload IncreaseDamage50 DoubleGold";
    Ref<BattleEquip> screen;
};

TEST_F(Boosts, EachIsTakenOnceAndComesBackOnce) {
    EXPECT_EQ(State(), "2 1 NeverReload DoubleGold") << "the lasting ones choose themselves";
    EXPECT_EQ(TextsOf(Stock(NeverReload)->Object()), "x | 1");
    EXPECT_EQ(TextsOf(Stock(DoubleGold)->Object()), "");

    for (int tap = 0; tap < 2; ++tap) Stock(IncreaseDamage50)->InventoryClick();
    EXPECT_EQ(State(), AllChosen);
    EXPECT_THAT(TextsOf(screen->Object()), HasSubstr("ADD MORE DAMAGE IN 1 BATTLE"));

    // As when another screen has covered it, and when the glove panel opens it again.
    screen->Object().SetOn(false);
    screen->Object().SetOn(true);
    screen->ShowMe();
    EXPECT_EQ(State(), AllChosen);

    for (int tap = 0; tap < 2; ++tap) Chosen(IncreaseDamage50)->EquippedClick();
    EXPECT_EQ(State(), "2 1 NeverReload DoubleGold");

    Stock(IncreaseDamage50)->InventoryClick();
    screen->OnCloseClick();
    EXPECT_EQ(State(), "2 2");
    EXPECT_EQ(hub->GetRemainBoostItemValue(DoubleGold), 1);
    EXPECT_TRUE(gui->IsScreenActive(ScreenId::controlMission));
}

TEST_F(Boosts, ABattleUsesThemUp) {
    Stock(IncreaseDamage50)->InventoryClick();
    BattleEquip::EnterBattle();
    PlayLoadedBattle();
    EXPECT_EQ(State(), AllChosen);
    EXPECT_FALSE(gui->IsScreenActive(ScreenId::controlMission) || gui->IsScreenActive(ScreenId::battleEquip));

    hub->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_EQ(State(), "1 1");
    OpenPreBattleScreen();
    EXPECT_EQ(State(), "1 0 NeverReload DoubleGold");
}

TEST_F(Boosts, ABattleThatCannotBeLoadedGivesThemBack) {
    Stock(IncreaseDamage50)->InventoryClick();
    hub->userData->dicMission.Find(PatrolPoint)->idPosition = 200;
    BattleEquip::EnterBattle();
    RunFrames(3);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("no battle scene")));
    EXPECT_EQ(State(), "2 2");
    EXPECT_FALSE(gui->IsScreenActive(ScreenId::controlMission) || gui->IsScreenActive(ScreenId::battleEquip));
}

TEST_F(Boosts, LeavingTheProgramOnTheScreenLosesNone) {
    Stock(IncreaseDamage50)->InventoryClick();
    App::Pause(true);
    App::Pause(false);
    EXPECT_EQ(State(), AllChosen);

    App::Pause(true);
    StartProgramAgain();
    Boot();
    EXPECT_EQ(State(), "2 2");
}

TEST_F(Boosts, QuittingInTheShopThatCoversTheScreenLosesNone) {
    Stock(IncreaseDamage50)->InventoryClick();
    screen->OnChangeGunClick();
    ASSERT_FALSE(screen->IsActive());
    App::Pause(true);
    App::Pause(false);
    EXPECT_EQ(State(), AllChosen);

    App::Close();
    StartProgramAgain();
    Boot();
    EXPECT_EQ(State(), "2 2");
}

TEST_F(Boosts, OneThatIsMissingLeadsToTheBankAndIsChosenOnceBought) {
    Stock(IncreaseFireSpeed30)->InventoryClick();
    ASSERT_EQ(hub->subMapState(), SubMapState::MAP_STATE_BANK);
    hub->AddBoostItems(IncreaseFireSpeed30, 3, true);
    screen->AutoUseBoost(BattleEquip::GetIdItemByBoostID(DoubleFatalRate));
    EXPECT_EQ(State(), "2 1 NeverReload DoubleGold");
    GuiPayment::IfMade()->OnCloseClick();
    EXPECT_EQ(State(), "2 1 NeverReload IncreaseFireSpeed30 DoubleGold");

    screen->OnCloseClick();
    screen->AutoUseBoost(13);
    EXPECT_EQ(hub->GetRemainBoostItemValue(IncreaseFireSpeed30), 3);
}

TEST_F(Boosts, ATimedTrialCountsDownAndLeavesTheBattle) {
    screen->OnCloseClick();
    hub->AddBoostItemTrial(NeverRepair, 1, 2, 1, eBoostTrialReason::EndlessReward);
    screen->ShowMe();
    RunFrames(2);
    EXPECT_EQ(TextsOf(Stock(NeverRepair)->Object()), "1d:2:0:59");
    Clock::Skip(26 * 3600);
    RunFrames();
    EXPECT_EQ(TextsOf(Stock(NeverRepair)->Object()), "0:0:59");
    EXPECT_EQ(State(), "2 1 NeverReload DoubleGold NeverRepair");

    Clock::Skip(60);
    RunFrames();
    EXPECT_EQ(TextsOf(Stock(NeverRepair)->Object()), "x | 0");
    EXPECT_EQ(State(), "2 1 NeverReload DoubleGold");
}

/// What a player who owns every boost takes into a battle that has no pre-battle screen.
TEST_F(OnWorldMap, WhatIsOwnedForGoodCountsByTheKindOfBattle) {
    constexpr int Trial = 4;
    PutTable<ConfigGunTrainBattle>("Config/Map/ConfigBattleGunTrial",
                                   fmt::format("battleInfoID\tsuggestGun\tidPosition\tbiasReward\n{}\t4\t1\t1", Trial));
    Boot();
    hub->userData->MissionTrialId = Trial;
    for (std::size_t kind = 0; kind < hub->curBoostItemUsed.size(); ++kind)
        hub->AddBoostItems(static_cast<BoostItems>(kind), 1, true);
    const auto start = [this](RegionMissionType type, int mission) {
        return [=, this] { hub->regionManager().StartMission(mission, type); };
    };
    const auto play = [this](MissionType kind) {
        return [=, this] {
            hub->missiontype = kind;
            GunTrainManager::OnPlayClick();
        };
    };
    const struct {
        const char* battle;
        std::function<void()> enter;
        std::vector<BoostItems> inUse;
    } battles[] = {
        {"main mission", start(RegionMissionType::Main, 1), {NoLimitBullet, NeverReload, DoubleGold, NeverRepair}},
        {"special op", start(RegionMissionType::Special, 1), {NoLimitBullet, NeverReload, DoubleGold, NeverRepair}},
        {"World Ops", start(RegionMissionType::WorldOps, 105), {NeverRepair}},
        {"arena", start(RegionMissionType::PvP, 2002), {NeverRepair}},
        {"sniper mission", play(MissionType::Sniper), {NoLimitBullet, NeverReload, DoubleGold, NeverRepair}},
        {"gun trial", play(MissionType::Trial), {NeverRepair}},
    };
    for (const auto& [battle, enter, expected] : battles) {
        enter();
        std::vector<BoostItems> inUse;
        for (std::size_t kind = 0; kind < hub->curBoostItemUsed.size(); ++kind)
            if (hub->curBoostItemUsed[kind]) inUse.push_back(static_cast<BoostItems>(kind));
        EXPECT_EQ(inUse, expected) << battle;
    }
    for (const BoostItems boost : {IncreaseDamage50, IncreaseFireSpeed30, DoubleXP, DoubleFatalRate})
        EXPECT_EQ(hub->GetRemainBoostItemValue(boost), 1) << ZSystem::GetBoostName(boost);
}

}  // namespace
}  // namespace game
