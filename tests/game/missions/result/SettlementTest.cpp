/*
 * Tests what the end of a battle does to the hub and the profile, without going through the
 * screen. SettleBattle takes the running battle, the mission type and the win flag, and returns
 * what is shown and what is paid; booking a win and granting a reward are also called directly.
 * Settling changes the hub it reads, so a second settlement in one test must set the mission type
 * again. Without SetIsWin(true) the battle counts as lost.
 */
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/events/EventStatics.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/result/Granting.hpp"
#include "game/missions/result/MissionProgress.hpp"
#include "game/missions/result/Settlement.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/missions/result/Result.hpp"

namespace game {
namespace {

using Kind = eTypeLuckyGift;

class Settlement : public ::testing::Test {
protected:
    void BookWin(MissionType kind, const BattleConfig& row = {}) { BookMissionAsWon(kind, *battle, row); }

    // Members are set up in this order. The boot comes first, so that hub and profile belong to
    // the game it starts.
    Ref<Gameplay> battle = BootToFirstMission();
    Ref<ZSystem> hub = ZSystem::instance();
    UserData& profile = *hub->userData;
};

TEST_F(Settlement, ARegionsRewardsCountOnceBesideWhatDroppedInTheBattle) {
    // A drop is booked in both lists. Cash then adds up to 300 from the region, 70 dropped and 10
    // from the lucky gift, and 380 in both results shows that nothing was added twice.
    battle->AddItemDrop(RewardOf(Kind::GameMoney, 70));
    battle->AddTotalReward(RewardOf(Kind::GameMoney, 70));
    hub->SetIsWin(true);

    const BattleOutcome outcome = SettleBattle();

    EXPECT_EQ(Listed(outcome.drops), "100 EXP, 380 GameMoney") << "the lucky gift is shown too";
    EXPECT_EQ(Listed(outcome.paid), "100 EXP, 380 GameMoney");
}

TEST_F(Settlement, BoostsDoubleARegionsCashAndItsExperienceForOneDoubleXPAWin) {
    hub->curBoostItemUsed[static_cast<std::size_t>(BoostItems::DoubleGold)] = true;
    hub->AddBoostItems(BoostItems::DoubleXP, 2, true);
    SettleBattle();
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::DoubleXP), 2) << "a loss pays no experience";

    // The first settlement left its rewards behind and reset the type, so both are put right
    // before the win. Then 2 * 100 makes 200 experience and 2 * 300 + 10 makes 610 cash: the lucky
    // gift is not doubled.
    battle->totalReward.clear();
    hub->missiontype = MissionType::RegionMission;
    hub->SetIsWin(true);
    EXPECT_EQ(Listed(SettleBattle().paid), "200 EXP, 610 GameMoney");
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::DoubleXP), 1);
}

TEST_F(Settlement, ADropThatIsStillUnderWayIsPaid) {
    // The gift has not been collected yet. Its 990 and the lucky 10 make 1000, of which a loss
    // keeps 30 percent.
    Gifts()->CreateGiftReward({.value = 990}, {});

    EXPECT_EQ(Listed(SettleBattle().paid), "300 GameMoney");
}

TEST_F(Settlement, AMapMissionPaysItsRowAndLeavesTheMapWhateverTheRegionPlayedLast) {
    // With the mission type Normal, this state of the region must have no effect.
    hub->regionManager().curRegion->curMissionType = RegionMissionType::WorldOps;
    hub->regionManager().curRegion->curMissionId = 181;
    hub->missiontype = MissionType::Normal;
    hub->curMissionSelect = 3;
    // Entry 3 of the map holds the mission of row 1, hence the name Mission 1. The win removes
    // entry 3.
    profile.dicMission.Set(3, MisssionInfo(1));
    // The shared row is edited in place, so settling reads these values: 2 * 500 + 10 = 1010 cash,
    // with the 2 gold not doubled.
    const Row<BattleConfig> row = hub->GetConfigByID(1);
    row->gamemoney = 500;
    row->paymoney = 2;
    row->suggestGun = 9;
    hub->curBoostItemUsed[static_cast<std::size_t>(BoostItems::DoubleGold)] = true;
    hub->SetIsWin(true);

    const BattleOutcome outcome = SettleBattle();
    EXPECT_EQ(outcome.missionName, "Mission 1");
    EXPECT_FALSE(outcome.regionMission);
    EXPECT_EQ(Listed(outcome.paid), "2 PayMoney, 1010 GameMoney");
    EXPECT_EQ(Listed(outcome.drops), Listed(outcome.paid)) << "the rows add up to the total";
    EXPECT_FALSE(profile.dicMission.Has(3));
    EXPECT_EQ(hub->idGunRecommand, 9);
}

TEST_F(Settlement, AWoundEndsTheRowOfUnhurtWins) {
    hub->consWin = hub->consWinFullHP = 4;
    hub->player->SetCurHP(hub->player->maxHP() - 1);
    hub->SetIsWin(true);

    SettleBattle();

    EXPECT_EQ(hub->consWin, 5);
    EXPECT_EQ(hub->consWinFullHP, 0);
}

TEST_F(Settlement, ALossEndsBothRowsOfWinsAndIsCountedForTheOffers) {
    hub->consWin = hub->consWinFullHP = 4;

    SettleBattle();

    EXPECT_THAT((std::array{hub->consWin, hub->consWinFullHP}), ElementsAre(0, 0));
    EXPECT_THAT((std::array{hub->countLose, hub->countLoseToSale, hub->countLoseToAd}), ElementsAre(1, 1, 1));
    EXPECT_EQ(RegionManager::GetCurProgress(1, RegionMissionType::Main), 1);
}

TEST_F(Settlement, ARunThatCannotBeWonLeavesTheRowOfWinsAndALostTrialEndsIt) {
    hub->consWin = 4;
    hub->curBattleCrossbowTrial2 = 1;
    // Endless goes first and must leave the 4, which the trial then needs as its starting point.
    // The type is set in each pass because settling resets it.
    for (const auto& [kind, winsInARow] :
         {std::pair{MissionType::Endless, 4}, {MissionType::CrossbowEventTrialZombie, 0}}) {
        hub->missiontype = kind;
        EXPECT_TRUE(SettleBattle().hasRow);
        EXPECT_EQ(hub->consWin, winsInARow) << NameOf(kind);
    }
}

TEST_F(Settlement, SniperMissionsMoveOnUpToTheTenthWhichBringsTheQuestionnaire) {
    // Mission 10 stays at 10. It comes last, so the earlier passes still find no questionnaire
    // waiting.
    for (const auto& [won, next] : {std::pair{1, 2}, {9, 10}, {10, 10}}) {
        profile.CurMissionSniper = won;
        BookWin(MissionType::Sniper);
        EXPECT_EQ(profile.CurMissionSniper, next);
        EXPECT_EQ(PopupController::Instance()->HavePopup(DISPLAY_TYPE::WORLDMAP, POPUP_NAME::FEEDBACKSNIPER),
                  won == 10);
    }
}

TEST_F(Settlement, AGunTrialLeadsToTheOfferOfItsGunOrOfTheStarterPack) {
    const auto packsGun = static_cast<std::uint8_t>(*GunTrainManager::TrialGunIDOnStarterPack);
    // The pack is offered when its gun is tried with a skin. The same gun with skin 0 is offered
    // by itself, and so is another gun even with a skin.
    const struct {
        std::uint8_t gun;
        int skin, offeredGun;
        bool offersPack;
    } cases[] = {{10, 6, 10, false}, {packsGun, 0, packsGun, false}, {packsGun, 6, 0, true}};
    for (const auto& [gun, skin, offeredGun, offersPack] : cases) {
        profile.GunTrialSkin = skin;
        // The win moves this id into MissionTrialId and clears it along with the skin, so both are
        // set afresh in each pass.
        hub->BackupTrialMissionId = 77;

        BookWin(MissionType::Trial, {.suggestGun = gun});

        EXPECT_EQ(hub->SaleOffTrialGunId, offeredGun);
        EXPECT_EQ(hub->ShowStarterPackOffer, offersPack);
        EXPECT_THAT((std::array{profile.MissionTrialId, hub->BackupTrialMissionId, profile.GunTrialSkin}),
                    ElementsAre(77, 0, 0));
    }
}

TEST_F(Settlement, AFirstChallengeIsNotedAndACrossbowTrialLeadsBackToItsEvent) {
    BookWin(MissionType::Challenge);
    EXPECT_FALSE(profile.FirstTimeChallengeMission);
    BookWin(MissionType::CrossbowEventTrialTarget);
    EXPECT_TRUE(GuiManager::instance()->autoShowMonkeyEvent);
}

TEST_F(Settlement, EachKindOfRewardReachesItsOwnStock) {
    *EventStatics::monkeyEventGunName = "MP5";
    *EventStatics::monkeyEventSkinId = 2;
    // The returned reader copies the boost, because the parameter is gone by the time the reader
    // runs.
    const auto stockOf = [this](BoostItems boost) {
        return [this, boost] { return hub->GetRemainBoostItemValue(boost); };
    };
    const auto trialsOf = [this](BoostItems boost) {
        return [this, boost] { return hub->GetTimeOfTrialBoost(boost); };
    };
    // The value picks the stock within a kind: consumable 0 is grenades and 1 aid kits, while
    // boosts 0 to 2 are counted as items and 3 and 4 as trials.
    const struct {
        Kind kind;
        std::uint8_t value;
        std::function<int()> held;
    } cases[] = {
        {Kind::GameMoney, 0, [this] { return hub->gameMoney(); }},
        {Kind::PayMoney, 0, [this] { return hub->payMoney(); }},
        {Kind::Consumable, 0, [this] { return hub->grenadesCount(); }},
        {Kind::Consumable, 1, [this] { return hub->aidKitCount(); }},
        {Kind::Boost, 0, stockOf(BoostItems::IncreaseDamage50)},
        {Kind::Boost, 1, stockOf(BoostItems::DoubleFatalRate)},
        {Kind::Boost, 2, stockOf(BoostItems::IncreaseFireSpeed30)},
        {Kind::Boost, 3, trialsOf(BoostItems::NeverReload)},
        {Kind::Boost, 4, trialsOf(BoostItems::NoLimitBullet)},
        {Kind::Event, 0, [this] { return hub->lazyEventTokens(); }},
        {Kind::FrankScore, 0, [this] { return profile.lazyEventFrankensteinScore; }},
        {Kind::CrossbowPiece, 0, [this] { return profile.gunSkinData["MP5"].GetPart(2); }},
        {Kind::EXP, 0, [this] { return hub->XP(); }},
    };
    for (const auto& [kind, value, held] : cases) {
        const int before = held();
        GrantReward({.value = value, .number = 3, .typeGift = kind}, MissionType::Normal);
        EXPECT_EQ(held(), before + 3) << NameOf(kind) << " " << int{value};
    }
}

}  // namespace
}  // namespace game
