#include "game/missions/result/BattleTally.hpp"

#include "engine/core/Clock.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/result/RewardRules.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"

namespace game {
namespace {

constexpr std::pair<int, DailyQuestType> WinsByDifficulty[] = {
    {1, DailyQuestType::WinEasy}, {2, DailyQuestType::WinNormal}, {3, DailyQuestType::WinHard}};

void TallyWin(ZSystem& hub) {
    ++hub.consWin;
    const bool isUnhurt = hub.player->curHP() == hub.player->maxHP();
    hub.consWinFullHP = isUnhurt ? hub.consWinFullHP + 1 : 0;
    if (isUnhurt) hub.achievementManager->CheckProperty(AchievementType::WinSeriesFullHP, hub.consWinFullHP);
    if (IsNightHour(Clock::Local())) hub.achievementManager->_Counter(AchievementType::WinBattle0amTo1am);
}

void TallyLoss(ZSystem& hub, bool couldBeWon) {
    ++hub.countLose;
    ++hub.countLoseToSale;
    ++hub.countLoseToAd;
    if (couldBeWon) hub.consWin = hub.consWinFullHP = 0;
}

void TellMainQuestsOfWin(ZSystem& hub, const Gameplay& battle) {
    QuestManager::Counter(QuestType::WinBattle);
    hub.questManager->CheckProperty(QuestType::ConsWin, hub.consWin);
    if (!battle.isAttacked) QuestManager::Counter(QuestType::WinWithoutZombieAttacked);
    if (battle.headShots == 0) QuestManager::Counter(QuestType::WinWithoutHeadShot);
    if (battle.deadByShotBody == 0) QuestManager::Counter(QuestType::WinOnlyHeadShot);
    hub.questManager->CheckProperty2(QuestType::WinWithXXBullet, battle.numberOfShootedAmmo);
    if (battle.numberOfShootedAmmo == 0) QuestManager::Counter(QuestType::WinOnlyUseGrenades);
}

void TellDailyQuestsOfWin(const ZSystem& hub, const Gameplay& battle, const BattleConfig& row) {
    DailyQuestManager::Counter(DailyQuestType::WinBattle);
    for (const auto& [difficulty, quest] : WinsByDifficulty)
        if (row.difficultInfo == difficulty) DailyQuestManager::Counter(quest);
    if (row.bossID != 0) DailyQuestManager::Counter(DailyQuestType::KillBoss);
    if (battle.headShots == 0) DailyQuestManager::Counter(DailyQuestType::WinWithoutHeadshot);
    DailyQuestManager::Counter(DailyQuestType::ContinuousWin, hub.consWin);
    if (!*DailyQuestManager::BuyBullet) DailyQuestManager::Counter(DailyQuestType::NotBuyBullet);
    if (battle.CountPlayerBehit == 0) DailyQuestManager::Counter(DailyQuestType::NotLostHealth);
}

void TellAchievements(ZAchievementManager& achievements, Gameplay& battle, bool reportsKills) {
    if (const int kills = std::exchange(battle.CountZBDeadAtOneReload, 0); kills != 0)
        achievements.CheckProperty(AchievementType::KillZBSeriesNoReload, kills);
    if (const int hitsTaken = std::exchange(battle.CountPlayerBehit, 0); hitsTaken != 0)
        achievements.CheckProperty(AchievementType::BehitCount, hitsTaken);
    achievements.SubmitAchievement();
    achievements.ReportAchievementHeadShot(battle.CounterHeadShotPerBattle);
    if (reportsKills) achievements.ReportAchievementKillZombies(battle.totalZombie);
}

}  // namespace

void TallyMission(Gameplay& battle, const BattleConfig& row, bool isWon, bool couldBeWon) {
    ZSystem& hub = *ZSystem::instance();
    if (isWon) {
        TallyWin(hub);
        TellMainQuestsOfWin(hub, battle);
        TellDailyQuestsOfWin(hub, battle, row);
    } else {
        TallyLoss(hub, couldBeWon);
        QuestManager::Counter(QuestType::Rampage);
    }
    hub.questManager->CheckProperty(QuestType::Accuracy,
                                    AccuracyPercent(battle.numberOfShootedAmmoOnZombie, battle.numberOfShootedAmmo));
    TellAchievements(*hub.achievementManager, battle, row.bossID == 0);
}

void TallyWorldOps(Gameplay& battle, bool isWon) {
    ZSystem& hub = *ZSystem::instance();
    if (isWon) {
        TallyWin(hub);
    } else {
        TallyLoss(hub, true);
    }
    TellAchievements(*hub.achievementManager, battle, true);
}

}  // namespace game
