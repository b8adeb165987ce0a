#include "game/missions/result/Settlement.hpp"

#include "engine/core/Log.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/TextIds.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ARScoreUI.hpp"
#include "game/battle/scene/Gift.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigLuckyMissionGift.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/missions/result/BattleTally.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/Granting.hpp"
#include "game/missions/result/MissionProgress.hpp"
#include "game/missions/result/TextIds.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {
namespace {

/// The region remembers its last mission while battles of other kinds are fought, and one that was entered by its id
/// alone is no mission.
std::optional<RegionMission> RegionMissionInPlay(ZSystem& hub) {
    if (hub.missiontype != MissionType::RegionMission) return std::nullopt;
    const Region& region = *hub.regionManager().curRegion;
    if (region.curMissionId == 0 && region.curMissionType != RegionMissionType::Trial) return std::nullopt;
    return RegionMission{region.curMissionType, region.curMissionId};
}

std::string NameByNumber(ZSystem& hub, const std::optional<RegionMission>& mission) {
    if (mission && mission->type == RegionMissionType::Trial) return "DAILY MISSION";
    const auto number = [&] {
        if (!mission) return hub.GetCurMissionSelect().battleInfoID;
        const bool isFarm = mission->type == RegionMissionType::Farm;
        return isFarm ? hub.regionManager().curRegion->GetCurPassedMission(mission->type) : mission->id;
    };
    return Fill(ZUtil::GetString("Mission {0}"), number());
}

std::string NameOfMission(ZSystem& hub, Row<BattleConfig> row, const BattleOutcome& outcome) {
    switch (row ? outcome.kind : MissionType::None) {
    case MissionType::Trial: return "GUN TRIAL";
    case MissionType::Sniper: return ZUtil::ParseString(TextId::SniperMissionNumber, row->battleInfoID);
    case MissionType::Endless:
        return Fill("{0} {1}", ZUtil::GetString("WAVE"), Gameplay::instance()->GetCurrentWave() + 1);
    case MissionType::AR:
        return Fill("{0} {1}", ZUtil::GetString(TextId::YourScore), (*ARScoreUI::Instance)->GetCurrentScore());
    case MissionType::Frankenstein: return Upper(ZUtil::GetString(TextId::BossChallengeTitle));
    case MissionType::CrossbowEventTrialTarget:
    case MissionType::CrossbowEventTrialBullseye: return ZUtil::GetString(TextId::CrossbowTrial);
    case MissionType::CrossbowEventTrialZombie: return ZUtil::GetString(TextId::CrossbowZombieHunt);
    default: return NameByNumber(hub, outcome.regionMission);
    }
}

/// What the battle's own row pays. A region mission has its own rewards in place of these.
Money MoneyOfRow(const ZSystem& hub, const Gameplay& battle, const BattleConfig& row, bool isComplete) {
    const Money ofWin = MoneyOfBattle(row, hub.curBoostItemUsed[static_cast<std::size_t>(BoostItems::DoubleGold)]);
    if (isComplete) return hub.missiontype == MissionType::RegionMission ? Money() : ofWin;
    return MoneyOfLoss(ofWin, battle.zombieKilled, battle.totalZombie, DataPlayerDefault::Default_PercentGetMoneyLose);
}

/// Adds to what is paid and to what is shown, so that the rows of the result add up to its total.
void Earn(Gameplay& battle, const Reward& reward) {
    battle.AddTotalReward(reward);
    if (reward.number > 0) battle.AddItemDrop(reward);
}

void SettleMission(ZSystem& hub, Gameplay& battle, BattleOutcome& outcome) {
    const Row<BattleConfig> row = hub.GetConfigByID(hub.GetCurMissionSelect().battleInfoID);
    outcome.missionName = NameOfMission(hub, row, outcome);
    if (!row) {
        Log::Warning("The battle that has ended has no row, so it pays nothing");
        return;
    }
    outcome.hasRow = true;
    const bool isComplete = outcome.isWin || outcome.kind == MissionType::CrossbowEventTrialZombie;
    outcome.counters = {battle.zombieKilled, battle.headShots, battle.comboKillBonus};
    hub.idGunRecommand = row->suggestGun;

    const Money money = MoneyOfRow(hub, battle, *row, isComplete);
    if (outcome.kind == MissionType::Endless) BookEndlessRun(battle);
    if (isComplete) {
        BookMissionAsWon(outcome.kind, battle, *row);
    } else {
        BookMissionAsLost(outcome.kind);
    }
    TallyMission(battle, *row, outcome.isWin, CanBeWon(outcome.kind));

    // An entry of 0 is added too: a lucky gift needs one of its kind to add to.
    Earn(battle, RewardOf(eTypeLuckyGift::GameMoney, money.cash));
    Earn(battle, RewardOf(eTypeLuckyGift::PayMoney, money.gold));
    for (const Reward& bonus : battle.waveRewards) battle.AddItemDrop(bonus);
}

void ScoreWorldOps(ZSystem& hub, Gameplay& battle, BattleOutcome& outcome) {
    const WorldOpsManager& season = hub.worldOpsManager();
    outcome.counters = {ScoreOf(battle.zombieKilled, season.GetCurKillZombieScore(), battle.bonusZombieKilledByMod),
                        ScoreOf(battle.headShots, season.GetCurHeadKillScore(), battle.bonusHeadShotsByMod),
                        ScoreOf(battle.comboKillBonus, season.GetCurMultiKillScore(), 0)};
    int score = 0;
    for (const int points : outcome.counters) score = Add(score, points);
    const float percentOfMod = ModManager::Instance().GetActiveModStat(ModType::MoreTotalDNA, false);
    battle.AddTotalReward(RewardOf(eTypeLuckyGift::DNA, RaisedByPercent(score, percentOfMod)));
}

void SettleWorldOps(ZSystem& hub, Gameplay& battle, BattleOutcome& outcome) {
    outcome.hasRow = true;
    outcome.missionName = "WORLD OPS";
    if (outcome.isWin) hub.regionManager().curRegion->FinishCurMission();
    TallyWorldOps(battle, outcome.isWin);

    const bool isScoreCheated = hub.isUseCheat && FindReward(battle.totalReward, eTypeLuckyGift::DNA);
    if (!isScoreCheated) ScoreWorldOps(hub, battle, outcome);

    const int score = FindReward(battle.totalReward, eTypeLuckyGift::DNA)->number;
    outcome.curResultMode = RankOf(outcome.isWin, score, hub.worldOpsManager().GetCurMaxScore());
    if (const Row<LootBoxData> box = LootBoxManager::RandomBox(outcome.curResultMode)) outcome.chest = box->GetConfig();
}

void DrawLuckyGifts(Gameplay& battle) {
    const Rows<Reward> drawn = ConfigManager::instance()->configLuckyMissionGift()->GetRandomListLuckyMissionGift();
    for (const Reward& gift : GiftsThatCount(battle.totalReward, drawn)) Earn(battle, gift);
}

RewardList PayRewards(const Gameplay& battle, const BattleOutcome& outcome) {
    *ControlResult::gunpiece = 0;
    RewardList paid = AmountsToPay(battle.totalReward, outcome.isWin, ZSystem::percentLoseReward, battle.waveRewards);
    // Experience comes last: a new rank saves the game, and that save must hold all of the battle.
    for (const bool isExperience : {false, true})
        for (const Reward& reward : paid)
            if ((reward.typeGift == eTypeLuckyGift::EXP) == isExperience) GrantReward(reward, outcome.kind);
    return paid;
}

void CountKillsForCrossbowEvent(ZSystem& hub, int kills) {
    const bool isRunning =
        ServerConfigManager::instance()->isMonkeyEventValid && hub.lazyEventController->isValidMonkeyEventTime();
    if (isRunning && !TutorialManager::IsBreakBackKey()) hub.AddMonkeyEventZombieKillFromBattle(kills);
}

void PackUp(ZSystem& hub, const Gameplay& battle) {
    hub.player->gun->ReAddBullet();
    if (ZEnvironment::IsInstanceValid()) ZEnvironment::instance()->DespawnAll();
    hub.IncreaseOverheat(battle.dicBulShtCo);
}

}  // namespace

BattleOutcome SettleBattle() {
    ZSystem& hub = *ZSystem::instance();
    Gameplay& battle = *Gameplay::instance();
    Gifts()->BookWaitingDrops();

    BattleOutcome outcome;
    outcome.kind = hub.missiontype;
    outcome.isWin = hub.IsWin();
    outcome.isWorldOps = ModManager::IsWorldOpsBattle();
    outcome.regionMission = RegionMissionInPlay(hub);
    if (outcome.isWorldOps) {
        SettleWorldOps(hub, battle, outcome);
    } else {
        SettleMission(hub, battle, outcome);
    }
    hub.userData->playBatleTime = Add(hub.userData->playBatleTime, 1);
    CountKillsForCrossbowEvent(hub, battle.zombieKilled);
    PackUp(hub, battle);
    if (!outcome.hasRow) return outcome;

    DrawLuckyGifts(battle);
    for (RewardList* list : {&battle.totalReward, &battle.itemDrops}) SortByKind(*list);
    outcome.drops = battle.itemDrops;
    outcome.paid = PayRewards(battle, outcome);
    return outcome;
}

}  // namespace game
