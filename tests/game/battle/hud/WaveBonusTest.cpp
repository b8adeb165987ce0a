/*
 * Follows the bonus of an endless battle from the dialog's call to the amounts that are booked and
 * paid. A first-time bonus pays fixed amounts, while a later one draws a prize and lets a strip of
 * items stop at it. The rewards are booked in the battle, so the tests read them there and use the
 * strip just to see which item is shown. The last test leaves the dialog aside and books finished
 * runs into the profile.
 */
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/WaveBonusDialog.hpp"
#include "game/battle/scene/eTypeGiftReward.hpp"
#include "game/config/battle/ConfigEndlessRewardRandom.hpp"
#include "game/missions/result/MissionProgress.hpp"
#include "game/missions/result/RewardRules.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Prize = WaveBonusDialog::Prize;

/// A battle in which no zombie comes.
class WaveBonus : public ::testing::Test {
protected:
    // Members are initialized in the order of their declaration, and this one must stay first:
    // booting the battle creates what the next two look up.
    const Ref<Gameplay> battle = BootToBattle({.rest = 60});
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<WaveBonusDialog> dialog = Hud()->waveBonusDialog;

    int Won(eTypeLuckyGift kind) {
        // A kind that was not won has no entry, which counts as 0 here.
        const Row<Reward> entry = FindReward(battle->waveRewards, kind);
        return entry ? entry->number : 0;
    }

    /// Waits for the strip, and gives the place of the item that it has stopped at.
    int StopsAt() {
        // Waits for the strip to start before it waits for the stop. Right after a draw it can
        // still be at rest, and the second wait alone would then end at once with the old item.
        EXPECT_TRUE(RunUntil([&] { return dialog->CurState != WaveBonusDialog::SlotState::Stop; }, 40));
        EXPECT_TRUE(RunUntil([&] { return dialog->CurState == WaveBonusDialog::SlotState::Stop; }, 200));
        const auto isShown = [](Ref<SceneObject> item) {
            return item->IsOn() && std::abs(item->LocalPosition().y) < 6;
        };
        // If no item is near the middle, this gives the size of the list, which matches no prize.
        return static_cast<int>(std::ranges::find_if(dialog->RewardRandomItems, isShown) -
                                dialog->RewardRandomItems.begin());
    }
};

TEST_F(WaveBonus, TheFirstTimePaysItsAmountsInFullAndDoublesOnlyCash) {
    hub->curBoostItemUsed[static_cast<std::size_t>(BoostItems::DoubleGold)] = true;
    dialog->ShowWaveBonus(5, true, 3, 70'000);
    RunSeconds(0.5);
    EXPECT_EQ(TextsOf(dialog->goRewardFirst), "3 | 70000");
    // The strip of texts keeps the plain 70,000, but the booked cash is 2 x 70,000. The boost
    // leaves the 3 of the other currency alone.
    EXPECT_EQ(Won(eTypeLuckyGift::GameMoney), 140'000);
    EXPECT_EQ(Won(eTypeLuckyGift::PayMoney), 3);

    battle->AddTotalReward(RewardOf(eTypeLuckyGift::GameMoney, 100));
    RewardList paid = AmountsToPay(battle->totalReward, false, 30, battle->waveRewards);
    // The payment is 30 above the wave's 140,000 and not 100 above it, so the wave's cash goes in
    // whole and the battle's own 100 does not.
    EXPECT_EQ(FindReward(paid, eTypeLuckyGift::GameMoney)->number, 140'030);
    EXPECT_EQ(FindReward(paid, eTypeLuckyGift::PayMoney)->number, 3);
}

TEST_F(WaveBonus, TheStripStopsAtEachOfItsPrizesBeforeTheDialogGoes) {
    dialog->ShowWaveBonus(50, false, 1, 1);
    EXPECT_EQ(hub->userData->CurrentBoxBonusEndlessWave, 50);
    // The prize is booked as soon as the call returns, before the strip has stopped.
    EXPECT_EQ(battle->waveRewards.size(), 1u);
    StopsAt();
    DrawPicture("WaveBonus");

    // Sized once and not grown later, because the list of prizes keeps pointers to these rows.
    std::vector<Prize> rows(dialog->RewardRandomItems.size());
    WaveBonusDialog::Prizes prizes;
    for (Prize& row : rows) {
        prizes.push_back(&row);
        // The size after the push makes the options count from 1, hence the - 1 where the strip's
        // place is compared.
        row.Option = static_cast<std::uint8_t>(prizes.size());
    }
    // One row at a time gets the full rate and loses it again afterwards, so the winner of each
    // draw is known beforehand.
    for (Prize& sure : rows) {
        sure.Rate = 100;
        dialog->RandomReward(prizes);
        EXPECT_EQ(StopsAt(), sure.Option - 1);
        sure.Rate = 0;
    }
}

TEST_F(WaveBonus, ATrialThatThePlayerHasEnoughOfGivesWayToTheSecondPrize) {
    Prize trial{.Option = 1, .Rate = 100, .IdItem = NumberOf(eTypeGiftReward::NoReloadLimited), .Number = 1};
    Prize cash{.Option = 2, .Number = 40};
    hub->AddBoostItemTrial(BoostItems::NeverReload, 1);
    // With one trial already held, the first two draws add two more. The third finds 3 held and
    // pays the 40 in cash instead, so the cash is won exactly once.
    for (int roll = 0; roll < 3; ++roll) dialog->RandomReward({&trial, &cash});
    EXPECT_EQ(battle->GetWaveRewardPermanentBoost(eTypeBoost::NoReloadLimited), 2);
    EXPECT_EQ(Won(eTypeLuckyGift::GameMoney), 40);
    EXPECT_EQ(StopsAt(), 1);

    // A list without a second prize keeps its winner, and an empty one gives nothing.
    dialog->RandomReward({&trial});
    dialog->RandomReward({});
    RunSeconds(4);
    // The lone trial was given although 3 were already held, so the wave's count goes from 2 to 3.
    // The two entries are the trial and the cash.
    EXPECT_EQ(battle->GetWaveRewardPermanentBoost(eTypeBoost::NoReloadLimited), 3);
    EXPECT_EQ(battle->waveRewards.size(), 2u);
}

TEST_F(WaveBonus, ARunUsesUpItsFirstTimeBonusesAndIsKeptWhenItIsTheBest) {
    struct Run {
        int wavesCleared, kills;
        int lastBonus, bestWave, bestKills;
    };
    const UserData& profile = *hub->userData;
    // The profile is not reset between the runs, so their order matters. The third run has more
    // kills than the second, 95 against 90, but only 7 waves against 12, and so both records stay.
    // Its lastBonus also stays at 10 instead of falling back.
    for (const Run run : {Run{4, 20, 0, 4, 20}, {12, 90, 10, 12, 90}, {7, 95, 10, 12, 90}, {61, 900, 45, 61, 900}}) {
        battle->currWaveBattle = run.wavesCleared;
        battle->zombieKilled = run.kills;
        BookEndlessRun(*battle);
        EXPECT_EQ(profile.CurrentBonusEndlessWave, run.lastBonus);
        EXPECT_EQ(profile.CurrentEndlessWave, run.bestWave);
        EXPECT_EQ(profile.CurrentEndlessZombieKilled, run.bestKills);
        EXPECT_FALSE(profile.FirstTimeEndlessMission);
    }
}

}  // namespace
}  // namespace game
