/*
 * Drives the result screen frame by frame through ended battles and checks what a player sees and
 * what the hub is paid. A test boots the first mission, sets counters or rewards, ends the battle
 * and runs on through panel, counters, reward rows and prompt. listBonusItem shows what the battle
 * brought, listLuckyItem what is paid out. The panel is chosen when the battle ends, while
 * settling comes later and looks at the mission type again.
 */
#include "engine/scene/ObjectPool.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/ShotPopup.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/result/EndBattleItemAlignment.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/ui/ZMessageBox.hpp"
#include "tests/game/missions/result/Result.hpp"
#include "tests/game/services/analytics/Recorded.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

using Kind = eTypeLuckyGift;

// Each call measures from its own start, so consecutive waits add up: 2, 1 and 0.5 after a win's
// body put the prompt 3.5 seconds in. EXPECT is used because a function that returns a value
// cannot hold an ASSERT.
double SecondsUntil(const std::function<bool()>& isThere) {
    const double start = Clock::RealTime();
    EXPECT_TRUE(RunUntil(isThere, 1200));
    return Clock::RealTime() - start;
}

/// A loss of a region mission pays nothing of its own, so the rows hold just what the test adds.
Ref<ControlResult> LoseWith(const RewardList& collected) {
    const Ref<Gameplay> battle = BootToFirstMission();
    // A reward goes into both lists: the drops feed the first row, and the total is what a loss is
    // cut from.
    for (const Reward& reward : collected) {
        battle->AddItemDrop(reward);
        battle->AddTotalReward(reward);
    }
    return EndBattle(false);
}

TEST(ResultScreen, AWinShowsItsPanelThenCountersThenRewardsThenThePrompt) {
    const Ref<Gameplay> battle = BootToFirstMission();
    battle->zombieKilled = 1234;
    battle->headShots = 30;
    const Ref<ControlResult> screen = EndBattle(true);
    EXPECT_TRUE(screen->goWin->IsOn());
    EXPECT_FALSE(screen->goLos->IsOn());
    EXPECT_FALSE(Player().gun->GunCanFire());

    RunUntilBody();
    EXPECT_EQ(screen->lbtitle->Text(), "MISSION COMPLETE");
    EXPECT_EQ(screen->lbMission->Text(), "Mission 1");
    EXPECT_EQ(screen->lbKill->Text(), "0");

    EXPECT_NEAR(SecondsUntil([&] { return screen->listBonusItem->ChildCount() > 0; }), 2, 0.05);
    EXPECT_EQ(screen->lbKill->Text(), "1,234");
    EXPECT_EQ(screen->lbHeadShot->Text(), "30");
    EXPECT_NEAR(SecondsUntil([&] { return screen->listLuckyItem->ChildCount() > 0; }), 1, 0.05);
    EXPECT_NEAR(SecondsUntil([&] { return screen->IsPromptShown(); }), 0.5, 0.05);
    RunSeconds(0.1);
    // The mission's 300 cash and the lucky 10 are shown as one entry of 310, next to 100
    // experience.
    EXPECT_THAT(AmountsIn(screen->listBonusItem), ElementsAre("100", "310"));
    EXPECT_THAT(AmountsIn(screen->listLuckyItem), ElementsAre("100", "310"));
    EXPECT_FALSE(screen->goPartNote->IsOn());
}

TEST(ResultScreen, NoReloadGoesOnAndNoBadgeIsLeftBehindIt) {
    BootToFirstMission();
    const Ref<PlayerController> player = ZSystem::instance()->player;
    // The magazine is empty and a reload is under way, so a count above 0 at the end would mean
    // that the reload went through.
    player->gun->SetCurBullet(0);
    player->gun->DoReload();
    ShotPopups()->CreateShotEffect2(ePopup::HeadKill, {}, 10);
    // A cut-scene hides the player before the result opens.
    player->Object().SetOn(false);
    EndBattle(false);
    EXPECT_THAT(ShotPopups()->ShotBonus->Out(), IsEmpty());
    EXPECT_EQ(player->gun->curBullet(), 0);
}

TEST(ResultScreen, ALossWaitsLongerAndShowsWhatIsLeftOfTheMoney) {
    // The lucky 10 joins the 990, and 30 percent of 1000 is 300. For gold, 30 percent of 7 is 2.1,
    // cut to 2. Gold is listed before cash although it was added after it.
    const Ref<ControlResult> screen = LoseWith({RewardOf(Kind::GameMoney, 990), RewardOf(Kind::PayMoney, 7)});
    EXPECT_TRUE(screen->goLos->IsOn());
    EXPECT_EQ(ZSystem::instance()->playingFailed, 1);

    EXPECT_NEAR(SecondsUntil([&] { return screen->goMain->IsOn(); }), 5, 0.05);
    EXPECT_EQ(screen->lbtitle->Text(), "MISSION FAILED");
    EXPECT_NEAR(SecondsUntil([&] { return screen->IsPromptShown(); }), 2.5, 0.05);
    RunSeconds(1.1);
    EXPECT_THAT(AmountsIn(screen->listLuckyItem), ElementsAre("2", "300"));
}

TEST(ResultScreen, ARunThatCannotBeWonLooksWonInAllItsPartsAndStillPaysOnlyAPart) {
    BootToFirstMission()->AddTotalReward(RewardOf(Kind::GameMoney, 990));
    // The type changes before the battle ends, so the panel already treats the run as one that
    // cannot be won and looks like a win. The payout still follows the loss: 30 percent of 990 +
    // 10 is 300.
    ZSystem::instance()->missiontype = MissionType::Endless;
    const Ref<ControlResult> screen = EndBattle(false);
    EXPECT_TRUE(screen->goWin->IsOn());

    RunUntilPrompt();
    EXPECT_EQ(screen->lbtitle->Text(), "Fight over");
    EXPECT_TRUE(screen->goWinEmblem->IsOn());
    EXPECT_FALSE(screen->goLoseEmblem->IsOn());
    EXPECT_TRUE(screen->goPartNote->IsOn());
    RunSeconds(1);
    EXPECT_THAT(AmountsIn(screen->listLuckyItem), ElementsAre("300"));
}

TEST(ResultScreen, TheGoldOfAnEndlessRunIsReportedAsThat) {
    BootToFirstMission()->AddTotalReward(RewardOf(Kind::PayMoney, 10));
    ZSystem::instance()->missiontype = MissionType::Endless;
    // Settle is called at once, without waiting for the body. It also puts the mission type back
    // to Normal, so the source of the gold has to come from the type the run was played under.
    EndBattle(false)->Settle();

    EXPECT_EQ(LastOf(SocialEvents(), "VH_ReceiveGolds").At("ReceiveSource").ToText(), "ENDLESS_MISSION");
    EXPECT_EQ(ZSystem::instance()->missiontype, MissionType::Normal);
}

TEST(ResultScreen, OneTapSkipsTheWaitsAndALaterOneLeadsToTheMap) {
    BootToFirstMission();
    const Ref<ControlResult> screen = EndBattle(true);
    RunUntilBody();
    RunFrames(10);

    // The first tap jumps past the remaining counters and rows, which are then filled at once:
    // experience and cash make 2 items.
    Tap(screen->goBtnQuit);
    RunFrames();
    EXPECT_TRUE(screen->IsPromptShown());
    EXPECT_EQ(screen->listLuckyItem->ChildCount(), 2);

    // This tap comes too soon after the first and is ignored. Half a second later the same tap
    // closes the screen.
    Tap(screen->goBtnQuit);
    EXPECT_EQ(screen->lbBtnQuit->Text(), "TOUCH TO CONTINUE") << "a double tap must not close it";

    RunSeconds(0.5);
    Tap(screen->goBtnQuit);
    RunUntilSettledIn(GameState::GAME_STATE_MAP);
    EXPECT_FALSE(ResultScreen());
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST(ResultScreen, EachBattleGetsAFreshScreenAndAReplayPaysATenthOfTheCash) {
    // These five kills must not turn up on the second battle's screen, which expects 0.
    BootToFirstMission()->zombieKilled = 5;
    EndBattle(true)->Close();
    RunUntilSettledIn(GameState::GAME_STATE_MAP);

    EnterBattle(101);
    const int cash = ZSystem::instance()->gameMoney();
    EndBattle(true);
    RunUntilPrompt();

    EXPECT_EQ(ResultScreen()->lbKill->Text(), "0");
    // A replay pays 300 / 10 = 30, while the lucky gift stays at its full 10.
    EXPECT_EQ(ZSystem::instance()->gameMoney(), cash + 30 + 10);
    EXPECT_EQ(RegionManager::GetCurProgress(1, RegionMissionType::Main), 2);
}

TEST(ResultScreen, AVideoDoublesTheCashAloneAndOnlyOnce) {
    BootToFirstMission()->AddTotalReward(RewardOf(Kind::PayMoney, 5));
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<ControlResult> screen = EndBattle(true);
    RunUntilPrompt();
    // Taken after the normal payout, so only what the video adds is measured: another 310, for a
    // shown total of 620.
    const int cash = hub->gameMoney(), gold = hub->payMoney();

    screen->DoubleReward();
    screen->DoubleReward();
    RunSeconds(1.1);
    screen->DoubleReward();
    RunSeconds(1.1);

    EXPECT_EQ(hub->gameMoney(), cash + 310);
    EXPECT_EQ(hub->payMoney(), gold);
    EXPECT_THAT(AmountsIn(screen->listLuckyItem), ElementsAre("100", "5", "620"));
}

TEST(ResultScreen, AskingForTheVideoOfflineSaysWhyThereIsNone) {
    BootToFirstMission();
    const Ref<ControlResult> screen = EndBattle(true);
    RunUntilPrompt();

    screen->DoubleRewardClick();

    EXPECT_TRUE(ZMessageBox::instance()->isMessageBoxShowing);
}

TEST(ResultScreen, ABattleWithoutARowPaysNothingButLetsThePlayerGo) {
    BootToFirstMission()->AddTotalReward(RewardOf(Kind::GameMoney, 50));
    const Ref<ZSystem> hub = ZSystem::instance();
    const int cash = hub->gameMoney();
    const Ref<ControlResult> screen = EndBattle(true);
    // The kind changes after the panel is up but before settling. The panel is thus already that
    // of a win, while the search for a reward row fails and nothing is paid, not even the 50
    // collected.
    hub->missiontype = MissionType::Frankenstein;

    RunUntilPrompt();

    EXPECT_THAT(TakeLog(), ::testing::Contains(HasSubstr("has no row")));
    EXPECT_EQ(screen->lbtitle->Text(), "MISSION COMPLETE") << "as the panel before it said";
    EXPECT_EQ(hub->gameMoney(), cash);
    EXPECT_EQ(hub->missiontype, MissionType::Normal);
}

TEST(ResultScreen, EveryKindOfRewardHasItsPictureAndALongRowSweepsFromEndToEnd) {
    // An amount of 20 leaves something after the cut, since 30 percent of it is 6. An amount that
    // fell to 0 would drop out of the second row and break the count below. The lucky cash joins
    // the cash entry and adds no item.
    RewardList all;
    for (int kind = 0; kind <= static_cast<int>(Kind::DNA); ++kind) all.push_back(RewardOf(Kind{kind}, 20));
    // The loop covers value 0 only, so the kinds that hold several goods get their other values
    // here.
    all.push_back({.value = ConsumableAidKit, .number = 1, .typeGift = Kind::Consumable});
    for (std::uint8_t boost = 1; boost <= 4; ++boost)
        all.push_back({.value = boost, .number = 1, .typeGift = Kind::Boost});
    const Ref<ControlResult> screen = LoseWith(all);
    RunUntilPrompt();
    RunSeconds(1);

    for (const Ref<SceneObject> row : {screen->listBonusItem, screen->listLuckyItem}) {
        ASSERT_EQ(row->ChildCount(), std::ssize(all));
        for (const Ref<SceneObject> item : row->Children()) {
            const Ref<Sprite> icon = item->Get<EndBattleItemAlignment>()->icon;
            EXPECT_TRUE(icon->Look()) << icon->SpriteName();
            EXPECT_NEAR(icon->Height() * icon->Object().LocalScale().y, 32, 8) << icon->SpriteName();
        }
    }
    const Ref<SceneObject> view = screen->listLuckyItem->Parent();
    float least = view->LocalPosition().x, most = least;
    // Over 360 frames the view has time to reach both ends. The distance between its extremes is
    // then compared with the row's size less 355.
    for (int frame = 0; frame < 6 * 60; ++frame) {
        RunFrames();
        least = std::min(least, view->LocalPosition().x);
        most = std::max(most, view->LocalPosition().x);
    }
    EXPECT_NEAR(most - least, screen->GetTotalResultSize() - 355, 40);
}

TEST(ResultScreen, WorldOpsHasItsOwnLinesAndARank) {
    const Ref<Gameplay> battle = BootToFirstMission();
    ZSystem::instance()->regionManager().curRegion->curMissionType = RegionMissionType::WorldOps;
    ZSystem::instance()->worldOpsManager().difficultys.emplace_back();
    // No kill is booked here, so the 200 shown comes from the mod bonus alone, and it appears in
    // lbWO_Kill in place of lbKill.
    battle->bonusZombieKilledByMod = 200;
    battle->bonusHeadShotsByMod = 100;
    const Ref<ControlResult> screen = EndBattle(false);
    RunUntilPrompt();
    RunSeconds(0.1);

    EXPECT_EQ(screen->lbMission->Text(), "WORLD OPS");
    EXPECT_FALSE(screen->lbKill->IsActive());
    EXPECT_TRUE(screen->lbWO_Kill->IsActive());
    EXPECT_EQ(screen->lbWO_Kill->Text(), "200");
    EXPECT_THAT(AmountsIn(screen->listLuckyItem), ElementsAre("300"));
    EXPECT_EQ(screen->battleRankIcon->SpriteName(), "rankC");
    EXPECT_FALSE(screen->battleChestLose->IsActive());
    EXPECT_TRUE(screen->battleChestWin->IsActive()) << "a lost battle draws a box too";
}

}  // namespace
}  // namespace game
