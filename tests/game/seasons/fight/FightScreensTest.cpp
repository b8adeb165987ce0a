/*
 * Tests what the player sees during an arena fight of four: score board, kill log and respawn
 * panel. The tests boot to the arena with three bots, set scores, kills or deaths by hand and read
 * the labels back from the scene. The screens depend on one another: the board is reached through
 * the respawn panel, and its red mark goes to the killer last told to the kill log, so the log
 * comes first. The allocation count uses hooks of the sanitizer runtime, which the program must
 * therefore be linked with.
 */
#include <sanitizer/allocator_interface.h>

#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/seasons/fight/PVPBattleScore.hpp"
#include "game/seasons/fight/PVPKillerLog.hpp"
#include "game/seasons/fight/PVPKillerLogItem.hpp"
#include "game/seasons/fight/PVPRespawnUI.hpp"
#include "tests/game/seasons/arena/Arena.hpp"
#include "tests/game/support/Shell.hpp"

namespace game {
namespace {

Ref<BattlePlayer> You() { return Player().battlePlayer; }

/// Four fighters: the bots A, B and C, and the player.
Fighters BootToFour() {
    const Fighters fighters = BootToArena(3);
    // The player stands behind the bots, at index 3, and keeps the name You.
    for (std::size_t bot = 0; bot < 3; ++bot) fighters[bot]->aliasName = std::string(1, static_cast<char>('A' + bot));
    return fighters;
}

void Score(const Fighters& fighters, std::initializer_list<int> scores) {
    // Scores go to the fighters in order, bots first. There must be no more scores than fighters,
    // as the iterator is not checked.
    auto fighter = fighters.begin();
    for (const int score : scores) (*fighter++)->Score = score;
}

// ---- The score board

bool isCountingAllocations = false;
// At namespace scope, because the hook is a plain function pointer and its lambda can capture
// nothing.
int allocations = 0;

TEST(ScoreBoard, OrdersByScoreAndMarksThePlayerAndTheKiller) {
    const Fighters fighters = BootToFour();
    // B and C tie at 80 and keep their order; the player comes last with 20.
    Score(fighters, {50, 80, 80, 20});
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->pvpKillerLog()->ShowPVPKiller(*fighters[0], *You(), -1);
    gui->pvpRespawnUI()->Show();

    const Ref<PVPBattleScore> board = gui->pvpRespawnUI()->Object().Below<PVPBattleScore>(Which::Active);
    const auto rows = [board] {
        std::vector<std::string> texts;
        for (const Ref<SceneObject> row : board->Object().Child("Rows")->Children()) {
            const Ref<Sprite> mark = row->Child("Mark")->Get<Sprite>();
            const std::string colour = !mark->IsOn() ? "" : mark->GetColour().r > 0 ? " red" : " blue";
            texts.push_back(row->Child("Place")->Get<Label>()->Text() + row->Child("Name")->Get<Label>()->Text() +
                            colour);
        }
        return texts;
    };
    EXPECT_THAT(rows(), ElementsAre("1B", "2C", "3A red", "4You blue"));
    EXPECT_EQ(You()->rank, 4);

    // It follows the fight, but the place is that of the last showing.
    You()->Score = 60;
    // With 60 the player passes A's 50 and moves to the third row, while rank stays at 4.
    board->Refresh();
    EXPECT_THAT(rows(), ElementsAre("1B", "2C", "3You blue", "4A red"));
    EXPECT_EQ(You()->rank, 4);

    // Installed after the board has been filled twice, so that what it sets up once is not
    // counted. The hook stays in place afterwards and adds 0 while the flag is off.
    __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { allocations += isCountingAllocations; }, [](const volatile void*) {});
    isCountingAllocations = true;
    board->Refresh();
    isCountingAllocations = false;
    EXPECT_EQ(allocations, 0);
}

// ---- The kill log

TEST(KillLog, PushesLinesUpAndLetsThemFadeOrUsesTheOldestAgain) {
    const Fighters fighters = BootToFour();
    // Switched off, the fighters cannot add kills of their own to the log.
    for (const Ref<BattlePlayer> fighter : fighters) fighter->Object().SetOn(false);
    const Ref<PVPKillerLog> log = GuiManager::instance()->pvpKillerLog();
    const auto lines = [log] {
        // Lines at the same height would have their texts joined by the += below, so an overlap
        // shows up as a wrong text.
        std::map<int, std::string> texts;  // by height
        for (const Ref<PVPKillerLogItem> line : log->Object().AllBelow<PVPKillerLogItem>(Which::Active))
            texts[Nearest(line->Object().LocalPosition().y)] += TextsOf(line->Object());
        return texts;
    };
    const auto kill = [&](int killer, int victim, int gun) {
        log->ShowPVPKiller(*fighters[static_cast<std::size_t>(killer)], *fighters[static_cast<std::size_t>(victim)],
                           gun);
        RunSeconds(0.5);
    };
    using Lines = std::map<int, std::string>;
    kill(0, 1, 1);
    kill(1, 2, 1);
    // The killer's name is kept when the victim is the player, not for kills among bots.
    EXPECT_EQ(log->nameKiller, "");
    kill(2, 3, -1);
    EXPECT_EQ(log->nameKiller, "C");
    // The newest line is at 0 and pushes the older ones up by 42 each.
    EXPECT_EQ(lines(), (Lines{{84, "A | B"}, {42, "B | C"}, {0, "C | You"}}));

    // The gun -1 stands for none, and the line shows the grenade instead.
    const Ref<SceneObject> newest = log->Object().Descendant("Line3");
    EXPECT_TRUE(newest->Child("Grenade")->IsActive());
    EXPECT_FALSE(newest->Child("Gun")->IsActive());

    // Kills came half a second apart, so the lines are now about 6.5, 6 and 5.5 seconds old. One
    // is left: a line lasts somewhere between 5.5 and 6 seconds.
    RunSeconds(5);
    EXPECT_EQ(lines().size(), 1U);
    // Six kills within three seconds are too quick for fading, yet five lines show, so the oldest
    // was taken for the newest kill.
    for (int more = 0; more < 6; ++more) kill(0, 1, 1);
    EXPECT_EQ(lines().size(), 5U);
    EXPECT_EQ(lines().begin()->first, 0);
}

// ---- The respawn panel

TEST(RespawnPanel, ComesAfterTheDeathAndGoldShortensTheWait) {
    const Fighters fighters = BootToFour();
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<PVPRespawnUI> panel = GuiManager::instance()->pvpRespawnUI();
    // Returns nothing, as ASSERT_TRUE demands of the function it stands in.
    const auto die = [&] {
        You()->sm->SwitchState(BattlePlayer::STATE_DEAD);
        ASSERT_TRUE(RunUntil([] { return *PVPRespawnUI::isShow; }, 120));
        EXPECT_FALSE(Hud()->Object().IsActive());
    };

    // One short of the price, which the 10 further down pays exactly.
    hub->SetPayMoney(9);
    die();
    TapButton(panel->Object(), "Return now");
    EXPECT_THAT(MessageBoxText(), HasSubstr("cannot afford"));
    EXPECT_TRUE(*PVPRespawnUI::isShow);

    // The fighter comes back by itself, and the question is void.
    ASSERT_TRUE(RunUntil([] { return !*PVPRespawnUI::isShow; }, 620));
    EXPECT_EQ(MessageBoxText(), "");
    EXPECT_TRUE(Hud()->Object().IsActive());
    ASSERT_TRUE(RunUntil([] { return !You()->IsIn(BattlePlayer::STATE_DEAD); }, 90));

    hub->SetPayMoney(10);
    die();
    TapButton(panel->Object(), "Return now");
    RunFrames(3);
    EXPECT_EQ(hub->payMoney(), 0);
    EXPECT_FALSE(*PVPRespawnUI::isShow);
    EXPECT_FALSE(You()->IsIn(BattlePlayer::STATE_DEAD));
}

}  // namespace
}  // namespace game
