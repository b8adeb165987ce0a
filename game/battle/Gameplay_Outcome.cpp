#include <algorithm>

#include "game/battle/BattleProgress.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/WaveRules.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/guns/ConfigRecommendGun.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/OfferPause.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/seasons/fight/PVPResultUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr float ShortestReplayedShot = 15;

// The mission after which the map asks for a rating.
constexpr int RatingRegion = 1;
constexpr int RatingSpecialMission = 2;

void CountWinAchievements(bool neverMissed) {
    const Ref<ZAchievementManager> achievements = ZSystem::instance()->achievementManager;
    achievements->ReportAchievementFinishMission();
    achievements->_Counter(AchievementType::FinishMission);
    if (!neverMissed) return;
    achievements->_Counter(AchievementType::Accuracy);
    achievements->ReportAchievementAccuracy();
}

void LogChallengeGun() {
    const Row<ConfigChallengeModeRecord> challenge = ZSystem::instance()->GetCurChallenge();
    if (!challenge) return;
    if (const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(challenge->gunid))
        Gameplay::UpdateForChallengeLogs(gun->picName);
}

/// Leaves the map the offer of a gun that the tables tie to this mission, unless the player has that gun.
void OfferGunAfter(const Region& region) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const auto missionType = static_cast<int>(region.curMissionType);
    std::optional<RecommendGunInfo>& offer = hub->userData->recommendGunInfo;
    offer.reset();

    for (const Row<ConfigRecommendGunRecord> row : *tables->configRecommendGun()) {
        if (row->regionId != region.RegionId() || row->missionType != missionType) continue;
        if (row->missionId != region.curMissionId || row->gunImage.empty()) continue;
        const Row<ItemConfig> gun = tables->configItem()->GetConfigByName(row->gunImage);
        if (!gun || hub->userData->guns().Has(gun->idItem)) continue;
        offer = RecommendGunInfo{.id = GunOfferId(row->regionId, row->missionType, row->missionId),
                                 .gunId = gun->idItem,
                                 .priceType = static_cast<PriceType>(row->priceType),
                                 .offerRate1 = row->offerRate1,
                                 .offerRate2 = row->offerRate2};
    }
    if (offer) hub->SaveChange();
}

bool AsksForRating(const Region& region) {
    return region.RegionId() == RatingRegion && region.curMissionType == RegionMissionType::Special &&
           region.curMissionId == RatingSpecialMission;
}

}  // namespace

void Gameplay::Win(std::string_view reason) {
    if (IsOver()) return;
    if (progress->winReason.empty()) progress->winReason = reason;
    if (isPlayCutScene || IsFinishing()) return;
    showwingame = true;
    if (const Ref<TutorialManager> tutorial = TutorialManager::instance()) tutorial->OnWinGame.Raise();
    StopAllSpawnZombieCoroutine();
    ShowResult();
    // The arena's fight ends like this for whoever comes last, too.
    CountWinAchievements(HasHitWithEveryShot() && !isPvP());
    RecordOutcome(true, progress->winReason);
    ++*ZSystem::countWinMissionCurSection;

    const Ref<ZSystem> hub = ZSystem::instance();
    const Region* region = hub->regionManager().curRegion.get();
    if (!region || hub->missiontype != MissionType::RegionMission) return;
    OfferGunAfter(*region);
    if (AsksForRating(*region)) hub->isShowRate = !hub->userData->isRate5OK;
}

void Gameplay::Lose(std::string_view reason) {
    if (!CanBeLost()) return;
    showlosegame = true;
    if (Player().isDead()) Player().CameraLose();
    StopAllSpawnZombieCoroutine();
    ShowResult();
    RecordOutcome(false, reason);
}

void Gameplay::WinAtOnce(std::string_view reason) {
    if (IsOver()) return;
    StopAllSpawnZombieCoroutine();
    PauseAllZombie();
    ZSystem::instance()->SetIsWin(true);
    Win(reason);
}

bool Gameplay::GoesOn() {
    const Ref<Gameplay> battle = instance();
    const Ref<ZSystem> hub = ZSystem::instance();
    return battle && hub->isGameStarted && !hub->IsWin() && !battle->IsOver();
}

bool Gameplay::IsBossDead() {
    const Ref<ZombieBase> boss = ZSystem::instance()->boss;
    return boss && boss->isStartedAction && boss->isDead();
}

void Gameplay::WinWithoutFinish() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (IsOver() || (!hub->IsWin() && !IsBossDead())) return;
    hub->SetIsWin(true);
    isPlayCutScene = false;
    AbandonFinish();
    Win();
}

void Gameplay::WinDelay(float seconds) {
    Run(SendLivingAway());
    Run(WinWithDelay(seconds));
}

/// Zombies that still live would walk into the win's cut-scene. They leave a frame later, as the hit that has won may
/// still be on its way through them.
Routine Gameplay::SendLivingAway() {
    co_await NextFrame();
    // A copy: who leaves also leaves the pool's list.
    const std::vector<Ref<ZombieBase>> zombies = ZSystem::instance()->zombilePool->zombiesSpawned;
    for (const Ref<ZombieBase> zombie : zombies)
        if (zombie && zombie->IsLiving()) zombie->Despawn(true);
}

Routine Gameplay::WinWithDelay(float seconds) {
    co_await Seconds(seconds);
    isPlayCutScene = false;
    Win();
}

void Gameplay::ShowResult() {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (isPvP()) return gui->pvpResultUI()->Show();
    gui->Open(ScreenId::uiResultControl);
}

void Gameplay::RecordOutcome(bool isWon, std::string_view reason) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->missiontype == MissionType::Normal) hub->crtPassedMissionId = currBattle->battleInfoID;
    if (hub->missiontype == MissionType::Challenge) LogChallengeGun();
    TrackingManager::LogEndMission(isWon, reason, TrackingManager::LogDashboard::ALL);
    hub->previousBattleStatus = isWon ? PreviousBattleStatus::WIN : PreviousBattleStatus::LOSE;
    OfferPause::CountBattle();
}

bool Gameplay::ShouldActionLastShotSniper(int kills, std::span<const Ref<ZombieBase>> killed, Vec3 hitPoint) const {
    const PlayerController& player = Player();
    if (player.gun->gunID != GunInfos::Sniper_AWM) return false;
    if (glm::distance(hitPoint, player.Object().Position()) < ShortestReplayedShot) return false;
    if (!checker || checker->challengeType != ChallengeType::KillZombieByType)
        return !ZSystem::instance()->boss && currentZombieDestroyed + kills >= totalZombie;

    ChallengeChecker afterShot = *checker;
    for (const Ref<ZombieBase> zombie : killed)
        if (zombie) afterShot.CountKill(zombie->GetZombieType());
    return afterShot.HasEnoughKills();
}

}  // namespace game
