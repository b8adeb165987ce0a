#include "tests/game/battle/zombies/Kinds.hpp"

// A boss's death wins the battle some seconds later. Until then his servants go on fighting.

namespace game {
namespace {

struct Boss {
    const char* name;
    int row;                          ///< of the region's zombie table
    int point = SpawnPoint::Manhole;  ///< or his route
    int battle = 0;                   ///< the shipped battle that downloads him; 0 for a built-in one
    bool endsBattle = true;
};

void PrintTo(const Boss& boss, std::ostream* out) { *out << boss.name; }

class BossDeath : public ::testing::TestWithParam<Boss> {};

TEST_P(BossDeath, IsACertainWin) {
    const Boss tested = GetParam();
    if (tested.battle != 0) {
        BootToHeldBattle(tested.battle);
    } else {
        BootToEmptyBattle({tested.row});
    }
    const Ref<ZombieBase> boss = BringOnRow(tested.row, tested.point);
    const Ref<Gameplay> battle = Gameplay::instance();
    EXPECT_TRUE(battle->CanBeLost());

    ASSERT_TRUE(RunUntil([&] { return !boss->isImmune(); }, FramesOfLongFight));
    while (!boss->isDead()) Kill(boss);
    ASSERT_FALSE(ZSystem::instance()->IsWin());
    EXPECT_EQ(battle->CanBeLost(), !tested.endsBattle);
    if (!tested.endsBattle) return;

    PlayerController& player = Player();
    player.BeHit(2 * player.maxHP(), ZombieModel::Homeless, nullptr, nullptr);
    battle->Lose("VictimDead");
    EXPECT_EQ(player.curHP(), 1);
    EXPECT_TRUE(RunUntil([&] { return battle->IsOver(); }, FramesOfLongFight));
    EXPECT_TRUE(battle->showwingame);
}

INSTANTIATE_TEST_SUITE_P(Bosses, BossDeath,
                         ::testing::Values(Boss{"Chief", 52, SpawnPoint::Manhole, 153}, Boss{"Troll", 53, 0, 255},
                                           Boss{"Butcher", 51, 0, 355}, Boss{"Rocky", 50, 0, 455}, Boss{"Queen", 42},
                                           Boss{"Snake", 60, 14, 555}, Boss{"Sailor", 62, 14, 655},
                                           Boss{"Singer", 61, 15, 654, false}),
                         ::testing::PrintToStringParamName());

}  // namespace
}  // namespace game
