/*
 * Leads the battle from wave to wave. `ShowGuiCooldown` moves the index on, then a walk or a rest
 * comes before `StartWaveNormal` brings the zombies on; their reports lower the count on the field
 * until `CloseWaveIfOver` calls `ShowGuiCooldown` again. After the last wave the battle loads
 * another block, is won, or, in the arena, simply goes on. The routines wait for seconds while
 * `currWaveBattle` can change, so those tied to one wave remember its index and compare it
 * afterwards.
 */
#include <algorithm>

#include "engine/core/Text.hpp"
#include "game/battle/Alerts.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/WaveRules.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/EndlessProcessUI.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/TargetPanel.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/popups/GuiWaveCompletedController.hpp"
#include "game/battle/scene/DynamicObjectManager.hpp"
#include "game/battle/scene/Elevator.hpp"
#include "game/battle/scene/ZEnvironment.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigPlayerMoving.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/config/progress/AchievementRecord.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/services/social/SocialCaptureManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int WaveBannerSize = 32;
constexpr float RageForEndlessWave = 0.2f;
constexpr int FuelDamageForEndlessWave = 100;
constexpr float SecondsBeforeARBlock = 1;
constexpr int BossCaptureId = 40;

bool IsEndless() { return ZSystem::instance()->missiontype == MissionType::Endless; }

/// None unless the player stands in it.
Ref<Elevator> PlayersElevator() {
    const Ref<DynamicObjectManager> objects = DynamicObjectManager::instance();
    return objects->isPlayerInElevator() ? objects->elevator : nullptr;
}

// Runs for endless waves after the first. The damage is raised in the hub's own skill data, so it
// adds up: three such calls make 300 more. Scene objects are created anew only when none is left.
void ResupplyForEndlessWave() {
    Hud()->GiveBonusRage(RageForEndlessWave);
    int& fuelDamage = ZSystem::instance()->GetTotalFireEnvirSkill()->totalDam;
    fuelDamage = Add(fuelDamage, FuelDamageForEndlessWave);
    if (!ZEnvironment::instance()->StillHaveObjectOnMap()) ZEnvironment::instance()->CreateEnvironment();
}

}  // namespace

// ---- Starting a wave

void Gameplay::ShowGuiCooldown() {
    // A second close while a block loads would raise the index past `numberWaveBattle`: from 5 to
    // 6, so the new block's first wave would be skipped.
    if (!GoesOn() || IsTargetTrial() || isLoadingEndlessWave || isLoadingARWave) return;
    // The index starts at -1, so the first call gives wave 0; with 5 waves, closing index 4 gives
    // 5 and leads on.
    if (++currWaveBattle == numberWaveBattle) return LeadOnAfterLastWave();

    if (const int step = GetPlayerMovingStep(); step >= 0) {
        Player().MoveToNewPosition(playerMovingRecords[step]);
    } else {
        EndGuiCooldown(RestBetweenWaves(currBattle->timeRelaxPerWave));
    }
}

int Gameplay::GetPlayerMovingStep() const {
    // `Wave` counts from 1 and the index from 0, so index 2 finds the walk for wave 3. Of several
    // walks for one wave, the first is taken.
    for (int step = 0; step < std::ssize(playerMovingRecords); ++step)
        if (playerMovingRecords[step]->Wave == currWaveBattle + 1) return step;
    return -1;
}

void Gameplay::EndGuiCooldown(float restSeconds) {
    if (!CurrentWave()) return;
    // Given before the banner and the rest, so the player has them while waiting.
    if (IsEndless() && currWaveBattle > 0) ResupplyForEndlessWave();
    Run(StartWaveNormal(restSeconds));
}

Routine Gameplay::StartWaveNormal(float restSeconds) {
    const int wave = currWaveBattle;
    while (!ZSystem::instance()->isGameStarted) co_await NextFrame();

    if (IsEndless()) {
        ShowAlert(ZUtil::GetString("Wave") + " " + ToText(wave + 1), WaveBannerSize);
        Hud()->endlessProcess->UpdateWave(wave + 1);
        co_await Seconds(AlertSeconds);
    } else if (Wave(wave).alert) {
        ShowAlert("Alert", WaveBannerSize);
        co_await Seconds(AlertSeconds);
    }
    // Comes on top of the banner's time: a rest of 0 still leaves `AlertSeconds` in endless
    // battles and before waves with an alert.
    co_await Seconds(restSeconds);

    // A first wave whose zombies all stood there from the start can be over before its rest is.
    if (wave != currWaveBattle || Wave(wave).hasBegun) co_return;
    if (const Ref<Elevator> elevator = PlayersElevator()) elevator->OpenDoor();
    CalculateSpawnZombie(wave, false);
    // A wave that brings no zombies would get no report to close it, so it is checked here once.
    CloseWaveIfOver();
}

// ---- What zombies report

void Gameplay::ReallyDead(Ref<ZombieBase> zombie) {
    if (zombie->Kind().boss == BossRank::Trophy) CountBossKill();
    // Stands before the boss branch, which returns early, so kills count towards an objective in
    // boss battles too.
    CountChallengeKill(zombie->GetZombieType());

    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->boss) {
        // Once the boss acts, further kills are left out. These battles are not marked as won by
        // count; the boss's leaving wins them in `ZombieDestroyed`.
        if (!hub->boss->isStartedAction) ++currentZombieDestroyed;
        return;
    }
    const bool hasLastWave = !IsEndless() && hub->missiontype != MissionType::AR;
    // The increment stands first in the condition, so it happens in endless and AR battles too,
    // which have no final total to reach.
    if (++currentZombieDestroyed >= totalZombie && hasLastWave) hub->SetIsWin(true);

    const Row<GPWave> wave = CurrentWave();
    if (!wave || wave->remainZombie() > 0 || hub->zombilePool->NumOfActiveZombie() > 0) return;
    if (const Ref<Elevator> elevator = PlayersElevator()) elevator->CloseDoor();
}

void Gameplay::CountBossKill() {
    // Achievements are counted for the first boss only, while the capture below is taken for each.
    if (!std::exchange(isKilledBoss, true)) {
        const Ref<ZAchievementManager> achievements = ZSystem::instance()->achievementManager;
        const Row<AchievementRecord> withGun = achievements->GetCurrAchievementByType(AchievementType::KillBossWithGun);
        // One gun fired, and it is the achievement's: the first counter rises. None fired: the
        // second does. Two different guns: neither.
        if (withGun && listGunFireInBattle.size() == 1 && listGunFireInBattle.front() == withGun->IdObject)
            achievements->_Counter(AchievementType::KillBossWithGun);
        if (listGunFireInBattle.empty()) achievements->_Counter(AchievementType::KillBossWithoutGun);
        achievements->ReportAchievementKillBosses();
    }
    SocialCaptureManager::TakeScreenCapture(BossCaptureId, "KillBoss", 0, false);
}

void Gameplay::ZombieDestroyed(Ref<ZombieBase> zombie) {
    std::vector<Row<ZombieSpawned>>& field = progress->onField;
    const auto place = std::find_if(field.begin(), field.end(),
                                    [zombie](Row<ZombieSpawned> entry) { return entry->zombieBase == zombie; });
    if (place != field.end()) {
        // The pool hands the zombie out again, so its entry must let go of it.
        (*place)->zombieBase = nullptr;
        (*place)->zombieTrans = nullptr;
        field.erase(place);
        // `EndWaveNormal` sets the count to 0 while zombies may still be there; their later
        // reports must not take it below that.
        currZombieActive = std::max(currZombieActive - 1, 0);
    }

    if (ZSystem::instance()->boss && zombie->IsBoss()) {
        WinAtOnce();
    } else {
        CloseWaveIfOver();
    }
}

// ---- Closing a wave

void Gameplay::CloseWaveIfOver() {
    const Row<GPWave> wave = CurrentWave();
    if (!wave || currZombieActive > 0 || wave->remainZombie() > 0) return;
    // Once the boss acts, an empty field leads to no further wave; the battle goes on until he
    // leaves it.
    if (const Ref<ZombieBase> boss = ZSystem::instance()->boss; boss && boss->isStartedAction) return;
    ShowGuiCooldown();
}

void Gameplay::LeadOnAfterLastWave() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (IsEndless()) {
        isLoadingEndlessWave = true;
        // The index equals the number of waves closed here, so after the fifth wave the bonus is
        // worked out for 5.
        const float wait = SecondsOfWaveBonus(currWaveBattle, hub->userData->CurrentBonusEndlessWave);
        Hud()->ShowWaveBonus(currWaveBattle);
        Hud()->targetPanel->Object().SetOn(false);
        Run(LoadNextBlock(wait));
        return;
    }
    if (hub->missiontype == MissionType::AR) {
        isLoadingARWave = true;
        Run(LoadNextBlock(SecondsBeforeARBlock));
        return;
    }
    // In the arena, running out of waves decides nothing.
    if (hub->GetCurRegionMissionType() == RegionMissionType::PvP) return;
    // The last kill has not marked the battle as won if an allowed escape left the count of kills short.
    WinAtOnce();
}

void Gameplay::EndWaveNormal() {
    // Skips the checks of `CloseWaveIfOver`, so zombies still to come do not hold the wave open.
    currZombieActive = 0;
    ShowGuiCooldown();
}

Routine Gameplay::EndWaveNormalByTime(float seconds) {
    const int wave = currWaveBattle;
    co_await Seconds(seconds);
    // If wave 3 closed by itself during the wait, the index is 4 by now, and closing again would
    // cut wave 4 short.
    if (wave == currWaveBattle) EndWaveNormal();
}

// It closes whatever wave is current after the wait, so it must be started only once for each
// wave.
Routine Gameplay::EndGuiWaveCompleted(float seconds) {
    co_await Seconds(seconds);
    GuiManager::instance()->Hide(GuiManager::instance()->guiWaveCompleted);
    ShowGuiCooldown();
}

// `text` is taken by value because the routine outlives the call; a reference could dangle after
// the wait.
Routine Gameplay::ActiveAlertDelay(float delay, int secondsShown, std::string text, int textSize) {
    co_await Seconds(delay);
    ShowAlert(text, textSize, secondsShown);
}

}  // namespace game
