#include "tests/game/support/Battle.hpp"

#include "engine/core/Error.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/BattlePulse.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/Skill_Type.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/screens/preview/UiZombie3D.hpp"
#include "game/screens/preview/UiZombie3DController.hpp"
#include "game/ui/GuiManager.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {
namespace {

constexpr int FramesInSecond = 60;
constexpr int FramesOfStall = 60 * FramesInSecond;

std::string WhereZombiesStand() {
    std::string places;
    for (const Ref<ZombieBase> zombie : LivingZombies()) {
        const Vec3 at = zombie->Object().Position();
        places += fmt::format(" ({:.1f}, {:.1f}, {:.1f})", at.x, at.y, at.z);
    }
    return places;
}

}  // namespace

void PutBattle(const TestBattle& battle) {
    std::string waves =
        "Mission\tWave\tIDZombie\tNumber\tPosition\ttimeWaitingSpawn\ttimeDelay\tmaxZombies\tspawnImmediately\tAlert\t"
        "strAction";
    for (const WaveRow& row : battle.waves) {
        waves += fmt::format("\n{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{:d}\t{:d}\t{}", TestBattleId, row.wave, row.zombie,
                             row.number, row.point, row.wait, row.delay, row.mostAtOnce, row.isImmediate, row.isAlert,
                             row.action);
    }
    PutTable<ConfigMission>("Config/Regions/ConfigMissionRegion_5.13", waves);
    PutTable<ConfigBattle>(
        "Config/Regions/ConfigBattleRegion_5.13",
        fmt::format("battleInfoID\tmissionID\ttimeRelaxPerWave\tPlayerMoveId\tSpawnV2\tidPosition\tChallengeId\t"
                    "biasHealthZombie\tbiasReward\tgiftInWave\tnumberGiftInWave\tstrSetZombie\n"
                    "{0}\t{0}\t{1}\t{2}\t{3:d}\t1\t1\t1\t1\t1\t0\t{4}",
                    TestBattleId, battle.rest, battle.moves, battle.isTimed, battle.zombieSet));

    const TestObjective& objective = battle.objective;
    PutTable<ConfigChallengeMission>(
        "Config/Map/ConfigChallengeMission",
        fmt::format("ID\tchallengetype\tcount\tzombie\tfailedcondition\tfailedconditionparam\n1\t{}\t{}\t{}\t{:d}\t{}",
                    static_cast<int>(objective.type), objective.count, static_cast<int>(objective.kind),
                    objective.losingEscape > 0, objective.losingEscape));
}

Ref<Gameplay> BootToBattle(int battleId) {
    BootToMap();
    return EnterBattle(battleId);
}

Ref<Gameplay> BootToBattle(const TestBattle& battle) {
    PutBattle(battle);
    return BootToBattle(TestBattleId);
}

Ref<Gameplay> EnterBattle(int battleId) {
    EnterBattleById(battleId);
    return PlayLoadedBattle();
}

Ref<Gameplay> PlayLoadedBattle() {
    if (!RunUntil([] { return IsOnScreen("TouchToPlay"); })) Fail("The battle does not load");
    RunFrames(2);
    const Ref<UiZombie3D> preview = GuiManager::instance()->uiZombie3DController->uiZombie3D;
    Tap(preview ? Ref<SceneObject>(preview->lbTouchToReady->Object()) : LoadingManager::instance()->touchToPlay);
    if (!RunUntil([] { return ZSystem::instance()->isGameStarted; })) Fail("The battle does not start");
    return Gameplay::instance();
}

std::vector<Ref<ZombieBase>> LivingZombies() {
    std::vector<Ref<ZombieBase>> living = ZSystem::instance()->zombilePool->zombiesSpawned;
    std::erase_if(living, [](Ref<ZombieBase> zombie) { return !zombie || !zombie->IsActing() || zombie->isDead(); });
    return living;
}

Ref<ZombieBase> AwaitZombie() {
    FightUntil([] { return !LivingZombies().empty(); });
    return LivingZombies().front();
}

void Kill(Ref<ZombieBase> zombie) {
    constexpr int Overkill = 10'000'000;
    zombie->BeHitSkill({.amount = Overkill,
                        .point = zombie->Object().Position(),
                        .direction = Axis::Forward,
                        .type = Skill_Type::Fire});
}

void KillAllZombies() {
    for (const Ref<ZombieBase> zombie : LivingZombies()) Kill(zombie);
}

double FightUntil(const std::function<bool()>& isDone, const std::function<void()>& eachFrame) {
    BattlePulse last = BattlePulse::Take();
    int frames = 0;
    for (int stillFrames = 0; !isDone(); ++frames) {
        if (eachFrame) eachFrame();
        RunFrames();
        const BattlePulse now = BattlePulse::Take();
        stillFrames = now == std::exchange(last, now) ? stillFrames + 1 : 0;
        if (stillFrames > FramesOfStall)
            Fail("The battle stalls in wave {} with {} on the field:{}", now.wave + 1, now.onField,
                 WhereZombiesStand());
    }
    return static_cast<double>(frames) / FramesInSecond;
}

}  // namespace game
