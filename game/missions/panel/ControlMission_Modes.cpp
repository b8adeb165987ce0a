#include <cmath>

#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/ChallengeType.hpp"
#include "game/battle/TextIds.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigEndlessReward.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/battle/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/panel/ControlMission.hpp"
#include "game/missions/panel/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlWeaponStarLevel.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {
namespace {

constexpr int EndlessPosition = 25;
constexpr int WavesPerReward = 5;
constexpr Colour OnlineColour = Colour::FromBytes(124, 196, 78);
constexpr Colour OfflineColour = Colour::FromBytes(224, 80, 60);

void ShowWaveReward(const SceneObject& row, const ConfigEndlessRewardRecord& reward, bool isClaimed) {
    const auto write = [&](std::string_view path, const std::string& text) {
        row.Child(path)->Get<Label>()->SetText(text);
    };
    write("Label", ZUtil::GetString("WAVE") + " " + ToText(reward.Wave));
    for (const char* path : {"Gold/Number", "Gold&Cash/GNumber"})
        write(path, ZUtil::GetStringFormatNum(reward.FirstRewardGold));
    for (const char* path : {"Cash/Number", "Gold&Cash/CNumber"})
        write(path, ZUtil::GetStringFormatNum(reward.RewardCash));

    const bool paysGold = !isClaimed && reward.FirstRewardGold > 0;
    const bool paysCash = !isClaimed && reward.RewardCash > 0;
    row.Child("Gold")->SetOn(paysGold && !paysCash);
    row.Child("Cash")->SetOn(paysCash && !paysGold);
    row.Child("Gold&Cash")->SetOn(paysGold && paysCash);
    row.Child("Box")->SetOn(isClaimed);
}

/// Empty for a place in another scene.
std::string_view SniperSceneAt(int idPosition) {
    const Row<PositionConfig> place = ConfigManager::instance()->configPosition()->GetConfigByID(idPosition);
    if (!place) return {};
    if (SceneID{place->idScene} == SceneID::ChinaTown) return "EVR_ChinaTown";
    return SceneID{place->idScene} == SceneID::ChinaTownView_2 ? "EVR_ChinaTown_Cam02" : "";
}

}  // namespace

void ControlMission::ShowUnlockRank(int rank) {
    lockEndLessTxt1->SetText(ZUtil::ParseString(TextId::ModeUnlocksAtRank, rank));
    lockEndLessTxt2->SetText(ZUtil::GetString(TextId::HowToRankUp));
}

// ---- The gun trial

void ControlMission::ShowGunTrialMissionInfo() {
    ShowMe();
    HideModeWidgets();
    const Ref<ZSystem> hub = ZSystem::instance();
    curMissionSelect = hub->userData->MissionTrialId;
    const Row<BattleConfig> battle = hub->GetConfigByID(curMissionSelect, MissionType::Trial);
    if (!battle) return;

    descript->SetText(ZUtil::GetString(TextId::GunTrialBriefing));
    GunTrialTitle->SetText("GUN TRIAL");
    txtMissionDiff->Object().SetOn(false);
    ShowRewards(*battle);
    ShowScene(battle->idPosition);
    title->SetText("");
    ShowZombieWarning(*battle);

    for (const Ref<SceneObject> star : arrStarA) star->Parent()->SetOn(false);
    btnBuy->SetOn(false);
    goEquiped->SetOn(false);
    const int skin = hub->userData->GunTrialSkin;
    lbRecommend->SetText(ZUtil::GetString(GunSkinManager::GetNameID(battle->suggestGun, skin)));
    ShowRecommendedGun(*battle, battle->suggestGun == *GunTrainManager::TrialGunIDOnStarterPack ? skin : 0);
    ReplayEffects();
}

// ---- The endless mode

void ControlMission::ShowEndlessMissionInfo() {
    ShowMe();
    for (const Ref<SceneObject> block : {goRecommend, goReward, dailyBonusOB, goWarning}) block->SetOn(false);
    txtMissionDiff->Object().SetOn(false);
    btnFreshTimeOfPlay->SetOn(ZSystem::instance()->isUseCheat);

    ShowUnlockRank(*ZDefine::MIN_LEVEL_UNLOCK_ENLESS_MISSION);
    descript->SetText(ZUtil::GetString(TextId::EndlessBriefing));
    GunTrialTitle->SetText("VUDOZO VEVAR");
    UpdateEndlessReward();
    UpdateEndlessHighScore();
    UpdateEndlessStatus();
    ShowScene(EndlessPosition);
    ReplayEffects();

    currentSceneNameOnDownloadFocus = "Railroad";
    if (!IsModeLocked()) BattleEndlessCDNMode(IsSceneCached(currentSceneNameOnDownloadFocus));
}

void ControlMission::UpdateEndlessReward() {
    const Ref<ZSystem> hub = ZSystem::instance();
    for (const Row<ConfigEndlessRewardRecord> reward : *ConfigManager::instance()->configEndlessReward()) {
        if (const Ref<SceneObject> row = goRewardEndlessGrid->Child(reward->Wave / WavesPerReward - 1))
            ShowWaveReward(*row, *reward, hub->userData->CurrentBonusEndlessWave >= reward->Wave);
    }
    const bool isOnline = hub->isNetworkAvailable();
    lbTimeResetReward->SetColour(isOnline ? OnlineColour : OfflineColour);
    lbTimeResetReward->SetText(
        ZUtil::GetString(isOnline ? TextId::EndlessRewardsRenew : TextId::EndlessRewardsNeedInternet));
}

void ControlMission::UpdateEndlessHighScore() {
    const UserData& profile = Profile();
    const bool hasPlayed = !profile.FirstTimeEndlessMission;
    lbWave->SetText(Fill("{0}: {1}", ZUtil::GetString("WAVE"), hasPlayed ? Add(profile.CurrentEndlessWave, 1) : 0));
    lbZombieKilled->SetText(
        Fill("{0}: {1}", ZUtil::GetString("ZOMBIES KILLED"), hasPlayed ? profile.CurrentEndlessZombieKilled : 0));

    const std::vector<int> guns = hasPlayed ? profile.EndlessGunUsed_v2.Keys() : std::vector<int>();
    std::size_t index = 0;
    for (const Ref<ControlWeaponStarLevel> widget : {gunUsed1, gunUsed2}) {
        widget->Object().SetOn(index < guns.size());
        if (index == guns.size()) continue;
        const int gunId = guns[index++];
        const auto [level, skin] = *profile.EndlessGunUsed_v2.Find(gunId);
        widget->SetWeapon(gunId, level, skin);
    }
}

void ControlMission::UpdateEndlessStatus() { lbRemainTimesOfPlay->Object().SetOn(false); }

void ControlMission::RefreshTimesOfPlay() {
    Profile().RemainTimeOfPlayEndless = 1;
    UpdateEndlessStatus();
}

bool ControlMission::ReCheckWithServerRefreshReward() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Date now = hub->PlayersNow();
    if (const std::int64_t due = hub->userData->TimeServerRefreshRewardEndless; due != 0) return now > Date{due};
    return std::abs((Clock::Local() - now).TotalDays()) < 1;
}

// ---- The sniper missions

void ControlMission::ShowMissionSniperInfo(int idMark) {
    curMissionSelect = 0;
    ShowMe();
    HideModeWidgets();
    goRecommend->SetOn(false);
    goReward->SetOn(false);
    ShowUnlockRank(ZDefine::MIN_LEVEL_UNLOCK_SNIPER_MISSION_DISABLE);

    const Row<BattleConfig> battle = ZSystem::instance()->GetConfigByID(idMark);
    if (!battle) return;
    missionSniperIdMark = idMark;
    missionSniperBattleDes = GetBattleChallengeDes(*battle);
    currentSceneNameOnDownloadFocus = SniperSceneAt(battle->idPosition);

    const bool isCached = IsSceneCached(currentSceneNameOnDownloadFocus);
    const bool isLocked = IsModeLocked();
    descript->SetText(isCached || isLocked ? MissionLine(idMark, missionSniperBattleDes)
                                           : ZUtil::GetString(TextId::SceneNeedsDownload));
    ShowBriefing(*battle, battle->idPosition);
    btnBuy->SetOn(false);
    if (!isLocked) BattleSniperCDNMode(isCached);
}

std::string ControlMission::GetBattleChallengeDes(const BattleConfig& battle) {
    const Row<ConfigChallengeMissionRecord> objective =
        ConfigManager::instance()->configChallengeMission()->GetConfigByID(battle.ChallengeId);
    if (!objective) return "";
    switch (ChallengeType{objective->challengetype}) {
    case ChallengeType::ClearTheMap:
        return ZSystem::instance()->missiontype == MissionType::Sniper ? objective->ToDesString() : "";
    case ChallengeType::Survive:
        return objective->WithLossTerms(ZUtil::ParseString(TextId::ChallengeSurvive, objective->count));
    case ChallengeType::KillZombieByType:
        return objective->WithLossTerms(ZUtil::ParseString(
            TextId::ChallengeKill, objective->count, ZUtil::GetString(ZombieBase::GetStringNameId(objective->zombie))));
    case ChallengeType::KillAnyZombie:
    case ChallengeType::FindAndKill:
    case ChallengeType::Protect: return objective->ToDesString();
    case ChallengeType::KillZombieAsMostAsPossible: break;  // the arena's
    }
    return "";
}

}  // namespace game
