#include <algorithm>

#include "engine/ui/TouchArea.hpp"
#include "game/battle/ZombiePace.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/Region.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionStoreData.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"
#include "game/tutorial/INode.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

using enum TutorialManager::STORIES;
using enum TutorialManager::SPECSTEP;

/// The steps at which the answer for a checkpoint is yes.
constexpr struct {
    TutorialManager::STORIES story;
    TutorialManager::SPECSTEP checkpoint;
    int firstStep, lastStep;
} Stretches[] = {
    {FIRSTSTORY, NPCTALK_SKIP_TUTORIAL, 6, 8},
    {FIRSTSTORY, PLAYGAME_FIRST_MISSION, 1, 14},
    {FIRSTSTORY, GO_GUN_SHOP, 1, 19},
    {FIRSTSTORY, PLAY_REGION1_MISSION2, 1, 29},
    {FIRSTSTORY, END_MISSION_2, 0, 32},
    {FIRSTSTORY, UPGRADE_FIRST_GUN, 33, 40},
    {FIRSTSTORY, END_FIRST_STORY, StoryLine::Ended, StoryLine::Ended},
    {SPPECIAL_MISSION, END_SPECOPS, StoryLine::Ended, StoryLine::Ended},
    {FARM_MISSION, FARM_WAIT_ACTION_REGION, 203, 203},
    {FARM_MISSION, BUY_SHOTGUN, 206, 212},
    {FARM_MISSION, ACTION_WAIT_FOR_WIN_GAME_FARM, 212, 222},
    {FARM_MISSION, END_FARM, StoryLine::Ended, StoryLine::Ended},
    {DAILY_MISSION, END_DAILY_MISSION, StoryLine::Ended, StoryLine::Ended},
};

bool IsStory(TutorialManager::STORIES story) { return story >= FIRSTSTORY && story < TOTALSTORIES; }

/// 0 before the story's beginning. In a game without first-play tutorials every story has ended.
int SavedStep(TutorialManager::STORIES story) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || !hub->isShowFirstPlay) return StoryLine::Ended;
    const std::vector<int>& steps = hub->userData->curStepStories;
    const auto index = static_cast<std::size_t>(story);
    return index < steps.size() ? steps[index] : 0;
}

bool IsRunning(TutorialManager::STORIES story) { return SavedStep(story) > 0; }

/// Until its story can begin, and in the run itself. In between the story may wait long for a gun that the player
/// can't afford.
bool IsSparedForSupplyRun() {
    if (TutorialManager::IsEndTutorialFarm()) return false;
    return !TutorialManager::IsUnlockMissionByRegion(TutorialManager::MissionThatOpensFarm, 1) ||
           ZSystem::instance()->GetCurRegionMissionType() == RegionMissionType::Farm;
}

}  // namespace

TutorialManager::STORIES TutorialManager::GetStoriesID(int index) {
    const STORIES story{index};
    return IsStory(story) ? story : FIRSTSTORY;
}

bool TutorialManager::IsTutorialPlay(STORIES story, SPECSTEP specStep) {
    if (!IsStory(story)) return false;
    if (specStep == NONE) return IsRunning(story);
    const int step = SavedStep(story);
    return std::ranges::any_of(Stretches, [&](const auto& stretch) {
        return stretch.story == story && stretch.checkpoint == specStep && step >= stretch.firstStep &&
               step <= stretch.lastStep;
    });
}

bool TutorialManager::IsTutorialPassed(STORIES story, SPECSTEP checkpoint) {
    if (!IsStory(story)) return false;
    const int step = SavedStep(story);
    return step < 0 || step >= static_cast<int>(checkpoint);
}

bool TutorialManager::IsTutorialEndByStory(STORIES story) {
    return IsStory(story) && SavedStep(story) == StoryLine::Ended;
}

bool TutorialManager::IsTutorialEnd() { return IsShowInterstitialAds() && IsEndTutorialDailyMission(); }

bool TutorialManager::IsShowInterstitialAds() {
    return IsEndTutorialFirstStory() && IsEndTutorialSpecOps() && IsEndTutorialFarm();
}

bool TutorialManager::IsLeading() {
    const Ref<TutorialManager> manager = instance();
    const Ref<INode> step = manager ? manager->GetCurNodeActive() : nullptr;
    const Ref<TouchArea> asked = step ? step->AskedControl() : nullptr;
    return asked && asked->IsActive();
}

void TutorialManager::HoldZombies(bool areHeld) {
    const Ref<ZombiePoolManager> pool = ZSystem::instance()->zombilePool;
    *ZTutorialManager::isSlowMotion = areHeld && pool;
    if (!pool) return;
    areHeld ? pool->SlowAll(ZombiePace::Tutorial) : pool->ResumeAll();
}

bool TutorialManager::AreZombiesHeld() { return *ZTutorialManager::isSlowMotion && IsLeading(); }

bool TutorialManager::IsShowPopup() {
    const Ref<TutorialManager> manager = instance();
    return manager && (IsRunning(FIRSTSTORY) || manager->isTutorialActive || IsLeading());
}

bool TutorialManager::IsBreakBackKey() {
    const Ref<TutorialManager> manager = instance();
    return manager && (manager->isTutorialActive || (IsFirstStoryPlaying() && !manager->HasLeftTheWay()));
}

bool TutorialManager::IsImmortal(bool isPlayer) {
    if (isPlayer) return !IsEndTutorialFirstStory() || IsSparedForSupplyRun();
    return IsTutorialPlay(FIRSTSTORY, PLAYGAME_FIRST_MISSION);
}

bool TutorialManager::IsUnlockMissionByRegion(int mission, int region) {
    const auto& progress = Profile().regionStoreDatas;
    const auto record = std::ranges::find(progress, region, &RegionStoreData::region);
    return record != progress.end() && record->curmainmisson >= mission;
}

bool TutorialManager::IsUnlockRegionByGunData(int mission, RegionMissionType type) {
    return ZSystem::instance()->regionManager().IsRequirementPassWarning(mission, type, Region::EquippedGun);
}

bool TutorialManager::CheckTutoOnMap() {
    return ZSystem::instance()->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE;
}

Row<UpgradeWeaponRecord> TutorialManager::GetTutorialGun() {
    constexpr int ClipSize = 15;
    if (!lentGun) {
        GunPowerCalculator calculator(GunInfos::M4A1_1, std::nullopt);
        calculator.Calculate();
        calculator.mag_size = ClipSize;
        lentGun = calculator.GetUpgradeRec();
    }
    return *lentGun;
}

}  // namespace game
