/*
 * Keeps a battle's objective up to date and ends the battle when it is met or failed. Kills and
 * escapes are counted as zombies report them, while survival time is run down frame by frame; each
 * change goes to the HUD, and the checker then decides on a win or a loss.
 */
#include "engine/core/Clock.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigChallengeMission.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

void Gameplay::SetupChallengeChecker(int challengeId) {
    const Ref<ZSystem> hub = ZSystem::instance();
    checker = std::make_unique<ChallengeChecker>();
    if (challengeId == 0) {
        const Row<ConfigChallengeModeRecord> chosen = hub->GetCurChallenge();
        // Returning here or below leaves a checker that exists but was never given a row.
        if (!chosen) return;
        challengeId = chosen->challengeid;
    }
    const Row<ConfigChallengeMissionRecord> row =
        ConfigManager::instance()->configChallengeMission()->GetConfigByID(challengeId);
    if (!row) return;

    checker->Init(row, isPvP());
    // Only after `Init`, since the type and the victim's id are read from the checker.
    if (checker->challengeType == ChallengeType::Protect) InitVictimData(checker->npcid);
}

void Gameplay::UpdateChallengeObjective() {
    if (!GoesOn()) return;

    const bool isSurviving =
        checker->challengeType == ChallengeType::Survive && !Player().isDead() && checker->SurviveTime() > 0;
    // The arena's clock runs whatever the objective's type, and also while the player is dead;
    // elsewhere death stops it. With 0.01 s left, a frame of 0.02 s takes it below zero and wins.
    if (isPvP() || isSurviving) {
        checker->SetSurviveTime(checker->SurviveTime() - Clock::FrameTime());
        Hud()->UpdateChallengeStatus(challengeChecker());
        if (checker->SurviveTime() <= 0) WinAtOnce("Survive");
    }
    if (checker->HasTooManyEscapes()) Lose("ZombieEscape");
}

void Gameplay::CountChallengeKill(ZombieModel kind) {
    if (!checker || !checker->CountKill(kind)) return;
    Hud()->UpdateChallengeStatus(challengeChecker());
    if (checker->HasEnoughKills()) WinAtOnce();
}

void Gameplay::ZombieEscape() {
    if (!checker) return;
    checker->CountEscape();
    Hud()->UpdateChallengeStatus(challengeChecker());
    // Not left to the next frame: the last zombie's leaving would close the last wave, and win, before that.
    if (checker->HasTooManyEscapes()) Lose("ZombieEscape");
}

void Gameplay::UpdateForChallengeLogs(std::string_view gunName) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->missiontype != MissionType::Challenge) return;
    UserData& profile = *hub->userData;
    // Compared before the name is overwritten below. Battles with guns A, A and B, after some
    // other gun, count 1, 2 and 1.
    const bool isSameGun = profile.challengeMode_curGunName == gunName;
    profile.challengeMode_curbattleCounter = isSameGun ? Add(profile.challengeMode_curbattleCounter, 1) : 1;
    profile.challengeMode_curGunName = gunName;
}

}  // namespace game
