#include "game/missions/result/MissionProgress.hpp"

#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/BattleBoosts.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/result/RewardRules.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/GuiFeedBackSniper.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int LastSniperMission = 10;
constexpr int WavesPerEndlessBonus = 5;

void FollowDevelopersChoice(UserData& profile) {
    const Ref<FastPlay> panel = Scenes::Existing<FastPlay>();
    if (!panel || panel->missionID() == 0 || panel->isGunTrial) return;
    profile.curIndexMission = std::max(profile.curIndexMission, panel->missionID());
}

/// The map then offers the gun that was lent, or the starter pack that sells it with its skin.
void FinishGunTrial(ZSystem& hub, int gunId) {
    UserData& profile = *hub.userData;
    const bool isOfStarterPack = profile.GunTrialSkin > 0 && gunId == *GunTrainManager::TrialGunIDOnStarterPack;
    if (isOfStarterPack) hub.ShowStarterPackOffer = true;
    hub.SaleOffTrialGunId = isOfStarterPack ? 0 : gunId;
    profile.MissionTrialId = std::exchange(hub.BackupTrialMissionId, 0);
    profile.GunTrialSkin = 0;
}

void FinishSniperMission(UserData& profile) {
    const bool wasLast = profile.CurMissionSniper >= LastSniperMission;
    profile.CurMissionSniper = wasLast ? LastSniperMission : profile.CurMissionSniper + 1;
    const Ref<GuiFeedBackSniper> questionnaire = GuiManager::instance()->feedBackSniper;
    if (wasLast && questionnaire && questionnaire->IsShowFeedBackSniper()) questionnaire->Show();
}

void LeaveChallenge(ZSystem& hub) {
    if (std::exchange(hub.userData->FirstTimeChallengeMission, false)) hub.CallFirstChallengeMissionComplete();
    GuiChallengeEvent::RestoreIndexInShop();
}

void FinishChallenge(ZSystem& hub, Gameplay& battle) {
    LeaveChallenge(hub);
    const Reward pieces = RewardOf(eTypeLuckyGift::Piece, hub.GetCurPieceNum(hub.curChallengeDiffSelect));
    battle.AddItemDrop(pieces);
    battle.AddTotalReward(pieces);
    if (const Row<ConfigChallengeModeRecord> challenge = hub.GetCurChallenge())
        hub.CreateChallengeMission(challenge->gunid);
}

/// Double cash counts while it is in use. A Double XP waits in the stock, and is used up by the reward that it doubles.
bool UseDoublingBoost(ZSystem& hub, const Reward& reward) {
    switch (reward.typeGift) {
    case eTypeLuckyGift::GameMoney: return IsBoostInUse(BoostItems::DoubleGold);
    case eTypeLuckyGift::EXP: return reward.number > 0 && hub.SubBoostItems(BoostItems::DoubleXP, 1);
    default: return false;
    }
}

void FinishRegionMission(ZSystem& hub, Gameplay& battle) {
    Region& region = *hub.regionManager().curRegion;
    // A battle that was entered by its id alone belongs to no mission.
    const RegionMissionType type = region.curMissionType;
    if (region.curMissionId == 0 && type != RegionMissionType::Trial) return;

    // Before the progress moves, or the mission would count as replayed.
    for (const EventReward& row : region.GetRewards(region.curMissionId, type)) {
        Reward reward = RewardOfRegion(row);
        if (UseDoublingBoost(hub, reward)) reward.number = Add(reward.number, reward.number);
        battle.AddItemDrop(reward);
        battle.AddTotalReward(reward);
    }
    const Ref<RegionMap> map = RegionMap::instance();
    if (map && region.curMissionId == region.GetCurActiveMission(type))
        map->ResetCurMisionIndex(region.RegionId(), type);
    region.FinishCurMission();
}

}  // namespace

void BookMissionAsWon(MissionType kind, Gameplay& battle, const BattleConfig& row) {
    using enum MissionType;
    ZSystem& hub = *ZSystem::instance();
    FollowDevelopersChoice(*hub.userData);
    switch (kind) {
    case Trial: FinishGunTrial(hub, row.suggestGun); break;
    case Sniper: FinishSniperMission(*hub.userData); break;
    case Frankenstein: hub.userData->frankensteinBattelId = 0; break;
    case Challenge: FinishChallenge(hub, battle); break;
    case CrossbowEventTrialTarget:
    case CrossbowEventTrialZombie:
    case CrossbowEventTrialBullseye: GuiManager::instance()->autoShowMonkeyEvent = true; break;
    case RegionMission: FinishRegionMission(hub, battle); break;
    default: hub.RemoveMission(hub.curMissionSelect); break;
    }
}

void BookMissionAsLost(MissionType kind) {
    if (kind == MissionType::Challenge) LeaveChallenge(*ZSystem::instance());
}

void BookEndlessRun(const Gameplay& battle) {
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    const int wavesCleared = std::max(battle.GetCurrentWave(), 0);
    const int lastBonus = std::min(wavesCleared - wavesCleared % WavesPerEndlessBonus, ZDefine::NUM_OF_ENDLESS_WAVE);
    profile.CurrentBonusEndlessWave = std::max(profile.CurrentBonusEndlessWave, lastBonus);

    const bool isFirstRun = std::exchange(profile.FirstTimeEndlessMission, false);
    if (isFirstRun) hub.CallFirstEndlessMissionComplete();
    const std::pair best{profile.CurrentEndlessWave, profile.CurrentEndlessZombieKilled};
    if (!isFirstRun && std::pair(wavesCleared, battle.zombieKilled) <= best) return;

    profile.CurrentEndlessWave = wavesCleared;
    profile.CurrentEndlessZombieKilled = battle.zombieKilled;
    profile.EndlessGunUsed_v2.Clear();
    for (const int gunId : battle.listGunFireInBattle)
        profile.EndlessGunUsed_v2[gunId] = {ZUtil::GetLevelItem(gunId), GunSkinManager::WornSkinIndex(gunId)};
}

}  // namespace game
