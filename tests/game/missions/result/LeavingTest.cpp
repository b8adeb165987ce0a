// However and whenever the player leaves a battle's result, the next start finds it paid exactly once.

#include "engine/app/App.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/missions/result/Result.hpp"

namespace game {
namespace {

constexpr int CollectedCash = 90;
constexpr int LuckyCash = 10;
constexpr int CollectedGrenades = 2;
constexpr int RankThatNoWinRaises = 6;

struct Holdings {
    int cash = 0, grenades = 0, xp = 0, nextMission = 0, battles = 0;

    bool operator==(const Holdings&) const = default;
    friend std::ostream& operator<<(std::ostream& out, const Holdings& it) {
        return out << fmt::format("{} cash, {} grenades, {} XP, mission {}, {} battles", it.cash, it.grenades, it.xp,
                                  it.nextMission, it.battles);
    }
};

Holdings HoldingsNow() {
    ZSystem& hub = *ZSystem::instance();
    return {hub.gameMoney(), hub.grenadesCount(), hub.XP(),
            hub.regionManager().curRegion->GetCurPassedMission(RegionMissionType::Main), hub.userData->playBatleTime};
}

enum class Step { LastKill, Panel, Body, FirstRow, Prompt, VideoWatched, Closed };
enum class Way { ClosesWindow, IsKilledInBackground, ComesBackAndGoesOn, LoadsMap };

/// Plays up to a step, and answers whether a video was watched on the way.
bool PlayUpTo(Step step, bool isWon) {
    ZSystem::instance()->SetIsWin(isWon);
    if (step == Step::LastKill) return false;
    const Ref<ControlResult> screen = EndBattle(isWon);
    if (step >= Step::Body) RunUntilBody();
    if (step >= Step::FirstRow) RunSeconds(2.1);
    if (step >= Step::Prompt) RunUntilPrompt();
    if (step >= Step::VideoWatched) screen->DoubleReward();
    if (step >= Step::Closed) screen->Close();
    return step >= Step::VideoWatched;
}

void Leave(Way way) {
    switch (way) {
    case Way::ClosesWindow: return App::Close();
    case Way::IsKilledInBackground: return App::Pause(true);
    case Way::ComesBackAndGoesOn:
        App::Pause(true);
        App::Pause(false);
        if (ZSystem::instance()->gameNextState != GameState::GAME_STATE_LOADING_MAP) RunUntilPrompt();
        ResultScreen()->Close();
        return RunUntilSettledIn(GameState::GAME_STATE_MAP);
    case Way::LoadsMap:
        ZSystem::instance()->SwitchState(GameState::GAME_STATE_LOADING_MAP);
        return RunUntilSettledIn(GameState::GAME_STATE_MAP);
    }
}

using Case = std::tuple<bool, Step, Way>;

std::vector<Case> AllCases() {
    std::vector<Case> cases;
    for (const Way way : {Way::ClosesWindow, Way::IsKilledInBackground, Way::ComesBackAndGoesOn, Way::LoadsMap}) {
        // From the last kill on the pause button is held, so no map is loaded before the screen is up.
        if (way != Way::LoadsMap) cases.emplace_back(true, Step::LastKill, way);
        for (const Step step :
             {Step::Panel, Step::Body, Step::FirstRow, Step::Prompt, Step::VideoWatched, Step::Closed})
            cases.emplace_back(true, step, way);
        for (const Step step : {Step::Panel, Step::Closed}) cases.emplace_back(false, step, way);
    }
    return cases;
}

std::string NameOfCase(const ::testing::TestParamInfo<Case>& tested) {
    const auto [isWon, step, way] = tested.param;
    return fmt::format("{}At{}{}", isWon ? "Won" : "Lost", NameOf(step), NameOf(way));
}

class LeavingTheResult : public ::testing::TestWithParam<Case> {};

TEST_P(LeavingTheResult, PaysOnce) {
    const auto [isWon, step, way] = GetParam();
    const Ref<Gameplay> battle = BootToFirstMission();
    Profile().level = RankThatNoWinRaises;
    Holdings expected = HoldingsNow();
    int cash = CollectedCash + LuckyCash;
    for (const EventReward& reward :
         ZSystem::instance()->regionManager().curRegion->GetRewards(1, RegionMissionType::Main)) {
        if (isWon) (reward.type == LazyEventRewardEnum::EXP ? expected.xp : cash) += reward.number;
    }
    const Reward grenades = RewardOf(eTypeLuckyGift::Consumable, CollectedGrenades);
    battle->AddItemDrop(grenades);
    battle->AddTotalReward(grenades);
    battle->AddTotalReward(RewardOf(eTypeLuckyGift::GameMoney, CollectedCash));

    const bool hasWatchedVideo = PlayUpTo(step, isWon);
    Leave(way);
    StartProgramAgain();
    BootToTitleMenu();

    expected.cash += !isWon ? cash * 30 / 100 : hasWatchedVideo ? 2 * cash : cash;
    expected.grenades += CollectedGrenades;
    expected.nextMission += isWon ? 1 : 0;
    expected.battles += 1;
    EXPECT_EQ(HoldingsNow(), expected);
}

INSTANTIATE_TEST_SUITE_P(Result, LeavingTheResult, ::testing::ValuesIn(AllCases()), NameOfCase);

TEST(Result, LeavingInMidBattlePaysNothing) {
    BootToFirstMission()->AddTotalReward(RewardOf(eTypeLuckyGift::GameMoney, CollectedCash));
    const Holdings before = HoldingsNow();

    App::Close();
    StartProgramAgain();
    BootToTitleMenu();

    EXPECT_EQ(HoldingsNow(), before);
}

}  // namespace
}  // namespace game
