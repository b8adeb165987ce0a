#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/ChallengeType.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/battle/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int NoChallenge = -1;

Row<ConfigChallengeMode> Challenges() { return ConfigManager::instance()->configChallengeMode(); }

/// A gun with nothing to draw from keeps what it has.
void DrawChallenge(UserData& profile, int gunid, int excludedId) {
    if (const Row<ConfigChallengeModeRecord> drawn = Challenges()->RandomChallengeMission(gunid, excludedId))
        profile.challengeMode_missions.Set(gunid, drawn->ID);
}

int ByDifficulty(ChallengeDif difficulty, int easy, int normal, int hard, int nightmare) {
    switch (difficulty) {
    case ChallengeDif::Easy: return easy;
    case ChallengeDif::Normal: return normal;
    case ChallengeDif::Hard: return hard;
    case ChallengeDif::NightMare: return nightmare;
    }
    return 0;
}

std::string ObjectiveText(const ConfigChallengeMissionRecord& objective) {
    switch (static_cast<ChallengeType>(objective.challengetype)) {
    case ChallengeType::ClearTheMap: return ZUtil::GetString(TextId::ClearTheMap);
    case ChallengeType::Survive: return Fill(ZUtil::GetString(TextId::ChallengeSurvive), objective.count);
    case ChallengeType::KillZombieByType:
        return Fill(ZUtil::GetString(TextId::ChallengeKill), objective.count,
                    ZUtil::GetString(ZombieBase::GetStringNameId(objective.zombie)));
    case ChallengeType::KillAnyZombie:
    case ChallengeType::FindAndKill:
    case ChallengeType::Protect:
    case ChallengeType::KillZombieAsMostAsPossible: break;  // not asked for in this mode
    }
    return "";
}

}  // namespace

void ZSystem::CreateChallengeMission() {
    for (const int gunid : ZDefine::GunChallengModeUnlocked) DrawChallenge(*userData, gunid, NoChallenge);
}

void ZSystem::CreateChallengeMission(int gunid) {
    DrawChallenge(*userData, gunid, GetCurrentChallengeMissionId(gunid));
}

void ZSystem::CreateMissingChallengeMission() {
    for (const int gunid : ZDefine::GunChallengModeUnlocked) {
        const Row<ConfigChallengeModeRecord> current = Challenges()->GetConfigByID(GetCurrentChallengeMissionId(gunid));
        if (!current || current->gunid != gunid) DrawChallenge(*userData, gunid, NoChallenge);
    }
}

int ZSystem::GetCurrentChallengeMissionId(int gunid) const {
    const int* id = userData->challengeMode_missions.Find(gunid);
    return id ? *id : NoChallenge;
}

std::string ZSystem::GetChallengeMissionDes(int gunid) const {
    const Row<ConfigChallengeModeRecord> challenge = Challenges()->GetConfigByID(GetCurrentChallengeMissionId(gunid));
    if (!challenge) return "";
    const Row<ConfigChallengeMissionRecord> objective =
        ConfigManager::instance()->configChallengeMission()->GetConfigByID(challenge->challengeid);
    return objective ? ObjectiveText(*objective) : "";
}

Row<ConfigChallengeModeRecord> ZSystem::GetCurChallenge() const {
    return Challenges()->GetConfigByID(curChallengeSelect);
}

int ZSystem::GetCurPieceNum(ChallengeDif difficulty) const {
    const Row<ConfigChallengeModeRecord> chosen = GetCurChallenge();
    if (!chosen) return 0;
    return ByDifficulty(difficulty, chosen->reward_easy, chosen->reward_normal, chosen->reward_hard,
                        chosen->reward_nightmare);
}

int ZSystem::GetDiffStar(ChallengeDif difficulty) const {
    const Row<ConfigChallengeModeRecord> chosen = GetCurChallenge();
    if (!chosen) return 0;
    return ByDifficulty(difficulty, chosen->star_easy, chosen->star_normal, chosen->star_hard, chosen->star_nightmare);
}

int ZSystem::GetCurChallengeBiasHealth() const {
    const Row<ConfigChallengeModeRecord> chosen = GetCurChallenge();
    if (!chosen) return 0;
    return ByDifficulty(curChallengeDiffSelect, chosen->healthbias_easy, chosen->healthbias_normal,
                        chosen->healthbias_hard, chosen->healthbias_nightmare);
}

void ZSystem::ChallengeModeActiveHandler() {
    const bool wereGranted = userData->challengeMode_playableCounter != -1;
    if (wereGranted || level() != *ZDefine::LEVEL_UNLOCK_CHALLENGE_MODE) return;
    userData->challengeMode_playableCounter = DataPlayerDefault::CHALLENGEMODE_FREEPLAY_TOTAL;
    userData->challengeMode_timeRechargeMarker = Clock::Local().steps;
    MarkChanged();
}

void ZSystem::ResetTimeChallengeForLogger() { playedChallengeModeCounterPerday = boughtChallengeTurnCounterPerday = 0; }

void ZSystem::CheatNextChallengeMission(int gunid) {
    curChallengeSelect = Challenges()->GetNextChallengeMission(gunid, GetCurrentChallengeMissionId(gunid));
    userData->challengeMode_missions.Set(gunid, curChallengeSelect);
}

void ZSystem::CheatPreChallengeMission(int gunid) {
    curChallengeSelect = Challenges()->GetPreChallengeMission(gunid, GetCurrentChallengeMissionId(gunid));
    userData->challengeMode_missions.Set(gunid, curChallengeSelect);
}

}  // namespace game
