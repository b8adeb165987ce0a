// What one kill by a head shot costs in quests, achievements and events, long into the game: of 200 achievements half
// are claimed.

#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"

namespace game {
namespace {

// With the chain length below this makes 25 * 8 = 200 rows.
constexpr int Types = 25;
constexpr int LengthOfChain = 8;
constexpr int Drifter = 1;

void PutAchievements(UserData& profile) {
    std::string rows =
        "achievementId\tnameId\tdescId\tobjectiveType\t_counter\t_counterIOS\tIdObject\tIdObjectName\tIdGoogleAchi\t"
        "rewardGold\ticonName\tskull\tisFeedFB\tfeedFBPayMoney\tloop\n";
    profile.listAchievedId.clear();
    for (int type = 1; type <= Types; ++type) {
        for (int step = 1; step <= LengthOfChain; ++step) {
            // Types start at 1, so type 1 takes ids 9 to 16, type 2 takes 17 to 24 and type 25
            // ends at 208; no id occurs twice.
            const int id = type * LengthOfChain + step;
            rows += fmt::format("{}\t8001\t8002\t{}\t2000000000\t2000000000\t{}\t0\t\t1\t\t1\tFalse\t0\t0\n", id, type,
                                Drifter);
            // Steps 1 to 4 of each chain are claimed, for type 1 the ids 9 to 12, and steps 5 to 8
            // stay open.
            if (step <= LengthOfChain / 2) profile.listAchievedId.push_back(id);
        }
    }
    ConfigManager::instance()->configAchievement()->LoadFromString(rows);
    // Comes after both the table and the claimed ids are replaced, so that it starts from the new
    // ones.
    ZSystem::instance()->achievementManager->Init();
}

/// The calls of a bullet, a head hit and a death, in their order.
void CountKill(ZSystem& hub, int kills) {
    ZAchievementManager& achievements = *hub.achievementManager;
    achievements._Counter(AchievementType::ShotBullet);
    achievements.Counter(AchievementType::Headshot);
    achievements.CheckProperty(AchievementType::HeadshotContinuously, kills);
    QuestManager::Counter(QuestType::Headshot);
    DailyQuestManager::Counter(DailyQuestType::Headshot);
    // `kills` is the running total of the benchmark, so the checked value rises by one with each
    // call.
    hub.questManager->CheckProperty(QuestType::HeadshotPerBattle, kills);
    achievements.CheckProperty(AchievementType::HeadShotXXXIn1Battle, kills);

    // Nothing here needs the answer; `DoNotOptimize` keeps the compiler from dropping it.
    benchmark::DoNotOptimize(hub.lazyEventController->isValidEventTimeAndDownloadDone());
    QuestManager::Counter(QuestType::KillZombies);
    DailyQuestManager::Counter(DailyQuestType::KillZombies);
    achievements.Counter(AchievementType::KillZombie);
    const Row<AchievementRecord> series = achievements.GetCurrAchievementByType(AchievementType::KillZBSeriesZBType);
    // The row may be null, so it is tested first. The rows of `PutAchievements` all carry
    // `Drifter`, so for them the second test holds.
    if (series && series->IdObject == Drifter) achievements.Counter(AchievementType::KillZBSeriesZBType);
    hub.eventQuestManager->Counter(EventQuestType::KillEventZombies, 1, EventQuestManager::AnyObject);
    hub.eventQuestManager->Counter(EventQuestType::KillEventZombies, 1, Drifter);
}

void CountersOfOneKill(benchmark::State& state) {
    BootToMap();
    ZSystem& hub = *ZSystem::instance();
    PutAchievements(*hub.userData);
    int kills = 0;
    // One kill ahead of the measurement, so that work done only the first time is not counted.
    CountKill(hub, ++kills);
    {
        const AllocationCounter allocations(state);
        for (auto _ : state) CountKill(hub, ++kills);
    }
    // `kills` includes the one before the loop: after 1000 iterations it is 1001. More is
    // accepted, since the profile may have held some already.
    if (hub.userData->currAchievementData.At(AchievementType::KillZombie) < kills)
        state.SkipWithError("kills were not counted");
}
BENCHMARK(CountersOfOneKill);

}  // namespace
}  // namespace game
