#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Joint.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/ZombiePace.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/ZombieProtector.hpp"
#include "tests/game/battle/zombies/Kinds.hpp"

// One object of each kind lives five lives from the pool, each with another end. The last must be like the first.

namespace game {
namespace {

struct Kind {
    const char* name;
    int row;                          ///< of the region's zombie table
    int point = SpawnPoint::Manhole;  ///< or its route
    int battle = 0;                   ///< the shipped battle that downloads it; 0 for a built-in kind
    bool needsCeiling = false;
};

constexpr Kind Kinds[] = {
    {"Sprinter", 6},
    {"Mechanic", 2},
    {"Officer", 4},
    {"Dog", 20},
    {"Venom", 21},
    {"Boomer", 22},
    {"Toad", 23},
    {"Scientist", 24},
    {"Bat", 40, 1},
    {"Crawler", 41, 1, 0, true},
    {"Chief", 52, SpawnPoint::Manhole, 153},
    {"Butcher", 51, 0, 355},
    {"Rocky", 50, 0, 455},
    {"Troll", 53, 0, 255},
    {"Queen", 42},
    {"Snake", 60, 14, 555},
    {"Singer", 61, 15, 654},
    {"Sailor", 62, 14, 655},
};

void PrintTo(const Kind& kind, std::ostream* out) { *out << kind.name; }

void ShootDead(Ref<ZombieBase> zombie) {
    while (!zombie->isDead()) ShootAt(zombie, ZombiePart::BodyUpper, zombie->curTotalHP);
}

void BlowAway(Ref<ZombieBase> zombie) {
    zombie->BeHitSkill({.amount = 1000 * zombie->totalHP,
                        .point = zombie->Object().Position(),
                        .direction = Axis::Forward,
                        .type = Skill_Type::Fire,
                        .isRagdoll = true});
}

void Shatter(Ref<ZombieBase> zombie) {
    zombie->FreezeZombie();
    ShootDead(zombie);
}

/// Its death timers are still running when it goes back, in a slow motion that nobody ends.
void TakeAwayWhileDying(Ref<ZombieBase> zombie) {
    ShootDead(zombie);
    RunFrames(10);
    zombie->SetSlowMotion(ZombiePace::Rage);
    if (zombie->IsBoss()) ZSystem::instance()->boss = nullptr;
    zombie->Despawn(true);
}

/// The servants that a boss howls for must neither strike in its place nor keep an explorer.
void DismissAllBut(Ref<ZombieBase> zombie) {
    for (const Ref<ZombieBase> other : LivingZombies())
        if (other != zombie) other->Despawn(true);
}

/// Heals the player, and gives the damage of the zombie's next blow; 0 when none lands.
int NextBlowOf(Ref<ZombieBase> zombie) {
    int blow = 0;
    for (int frame = 0; frame < FramesOfLongFight && blow == 0; ++frame) {
        DismissAllBut(zombie);
        blow = AwaitHurt(1);
    }
    return blow;
}

/// What must not differ from life to life.
struct Life {
    int health, damage;
    Vec3 scale, box;
    std::size_t hitShapes, shownMeshes, joints;
    int healthLostToShot = 0;
    int firstBlow = 0;

    std::string Text() const {
        return fmt::format(
            "health {}, damage {}, scale {}, box {} {} {}, {} shapes, {} meshes, {} joints, loses {}, deals {}", health,
            damage, scale.x, box.x, box.y, box.z, hitShapes, shownMeshes, joints, healthLostToShot, firstBlow);
    }
};

/// Lets it fight until it has hurt the player.
Life Watch(Ref<ZombieBase> zombie) {
    const SceneObject& body = zombie->Object();
    const Ref<Collider> box = body.Get<Collider>();
    Life life{.health = zombie->curTotalHP,
              .damage = zombie->damage,
              .scale = body.LocalScale(),
              .box = box ? box->Size() : Vec3(),
              .hitShapes = static_cast<std::size_t>(std::ranges::count_if(
                  body.AllBelow<FastCollider>(Which::Active), [](Ref<FastCollider> shape) { return shape->isActive; })),
              .shownMeshes = body.AllBelow<SkinnedRenderer>(Which::Active).size(),
              .joints = body.AllBelow<Joint>(Which::Any).size()};
    ShootAt(zombie, ZombiePart::BodyUpper, 5);
    life.healthLostToShot = life.health - zombie->curTotalHP;
    life.firstBlow = NextBlowOf(zombie);
    return life;
}

/// Waits until a boss can be hurt, and breaks its armour.
void LayOpen(Ref<ZombieBase> zombie) {
    ASSERT_TRUE(RunUntil([&] { return !zombie->isImmune(); }, FramesOfLongFight));
    while (zombie->protector && zombie->protector->IsProtected()) ShootAt(zombie, ZombiePart::BodyUpper, zombie->armor);
}

/// Waits until it has left the battle, and clears its corpse away. A boss is taken off before its death wins the
/// battle.
void SendBack(Ref<ZombieBase> zombie) {
    if (zombie->IsBoss()) {
        RunSeconds(0.5f);
        ZSystem::instance()->boss = nullptr;
        return zombie->Despawn(true);
    }
    ASSERT_TRUE(RunUntil([&] { return zombie->isDespawned(); }, FramesOfLongFight));
    zombie->Despawn(true);
}

class Lives : public ::testing::TestWithParam<Kind> {};

TEST_P(Lives, TheFifthIsLikeTheFirst) {
    const Kind kind = GetParam();
    if (kind.battle != 0) {
        BootToHeldBattle(kind.battle);
    } else {
        BootToEmptyBattle({kind.row});
    }
    if (kind.needsCeiling) Player().Object().SetPosition(EyeUnderBayRoof);
    const Ref<ZombieBase> zombie = BringOnRow(kind.row, kind.point);
    const Life first = Watch(zombie);
    EXPECT_GT(first.firstBlow, 0);

    for (const auto end : {ShootDead, BlowAway, Shatter, TakeAwayWhileDying}) {
        LayOpen(zombie);
        if (!zombie->isDeadAlready) end(zombie);
        ASSERT_TRUE(zombie->isDead());
        SendBack(zombie);
        ASSERT_EQ(BringOnRow(kind.row, kind.point), zombie);
        if (end != TakeAwayWhileDying) RunSeconds(3);
        ASSERT_FALSE(zombie->isDead());
    }

    EXPECT_EQ(Watch(zombie).Text(), first.Text());
    LayOpen(zombie);
    Kill(zombie);
    SendBack(zombie);
    DismissAllBut(zombie);
    EXPECT_THAT(ZSystem::instance()->explorerPool->Out(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Kinds, Lives, ::testing::ValuesIn(Kinds), ::testing::PrintToStringParamName());

}  // namespace
}  // namespace game
