#include "game/tutorial/TutorialManager.hpp"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/framework/ConfigLoader.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/AppsflyerEventTracking.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/tutorial/INodeUIInteractive.hpp"
#include "game/tutorial/NPCGirl.hpp"
#include "game/tutorial/TutorialDarkNode.hpp"
#include "game/tutorial/UnlockManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using enum TutorialManager::STORIES;

/// The stories run one at a time, in this order.
constexpr std::array RunningOrder{FIRSTSTORY, FARM_MISSION, SPPECIAL_MISSION, DAILY_MISSION};

constexpr int FirstStepOf(TutorialManager::STORIES story) { return 100 * static_cast<int>(story) + 1; }

/// A profile can hold a step amid those that are not saved: `CheckHold` lets a player be saved who has left the way.
/// The battle or dialog that such a step needs is gone after a restart, so the story goes back to where they begin.
int StepToResumeAt(const ConfigStoryLine& story, int savedStep) {
    const Rows<StoryLineConfig>& steps = story.GetAllConfig();
    auto step = std::ranges::find(steps, savedStep, &StoryLineConfig::step);
    if (step == steps.end()) return savedStep;
    const auto isSaved = [](const auto& one) { return (*one)->isSaveGame != 0; };
    while (step != steps.begin() && !isSaved(step) && !isSaved(std::prev(step))) --step;
    // A profile from before the way through the armoury was left out of saves may have come to its end.
    const bool isWayDone = (*step)->idControl == "ONCLICK_WEAPONS" && ZSystem::instance()->CheckHaveGun(GunInfos::MP5);
    while (isWayDone && !isSaved(step) && std::next(step) != steps.end()) ++step;
    return (*step)->step;
}

/// Whether the player is on the map, and no battle is about to be loaded.
bool IsOnMap() {
    const ZSystem& hub = *ZSystem::instance();
    return hub.gameCurState() == GameState::GAME_STATE_MAP && hub.gameNextState == hub.gameCurState();
}

std::vector<int>& SavedSteps() { return Profile().curStepStories; }

}  // namespace

void TutorialManager::Describe(ClassList<TutorialManager>& it) {
    FIELDS(storyFiles, tutorialDarkNode, npcGirl, stepCover);
}

void TutorialManager::OnCreate() {
    ManualSingletonMono::OnCreate();
    CheckUnlockUI();
}

// ---- From story to story

void TutorialManager::Init() {
    if (!ZSystem::instance()->isShowFirstPlay) return SkipTutorial();
    ReleasePlayer();  // A cloud copy may have replaced the profile amid a step.
    isInit = true;
    for (std::size_t index = 0; index < storyFiles.size(); ++index) {
        const STORIES story = GetStoriesID(static_cast<int>(index));
        LineOf(story).story = ConfigLoader::LoadDataConfig<ConfigStoryLine>({"Config/Tutorial/" + storyFiles[index]});
    }
    CheckActiveStory();
    CheckUnlockUI();
}

void TutorialManager::LoadDataTutorial() {
    std::vector<int>& steps = SavedSteps();
    if (steps.size() < StoryCount) steps.resize(StoryCount);
}

void TutorialManager::SetCurStepStories(STORIES story, int step) {
    LoadDataTutorial();
    SavedSteps()[static_cast<std::size_t>(story)] = step;
}

void TutorialManager::CheckActiveStory() {
    const auto next = std::ranges::find_if_not(RunningOrder, &TutorialManager::IsTutorialEndByStory);
    if (next != RunningOrder.end()) ActiveStory(*next);
}

void TutorialManager::ActiveStory(STORIES story) {
    LoadDataTutorial();
    const int savedStep = SavedSteps()[static_cast<std::size_t>(story)];
    if (savedStep > 1) {
        const Row<ConfigStoryLine> steps = LineOf(story).story;
        const int step = steps ? StepToResumeAt(*steps, savedStep) : savedStep;
        if (MoveTo(story, step)) SetCurStepStories(story, step);
        return;
    }
    if (!MoveTo(story, FirstStepOf(story))) return;
    SetCurStepStories(story, FirstStepOf(story));
    isTutorialCanSave = true;
    ZSystem::instance()->SaveChange();
}

/// A step opens what it asks for. One that the story does not have, as from another build's profile, ends it.
bool TutorialManager::MoveTo(STORIES story, int step) {
    StoryLine& line = LineOf(story);
    if (line.story && line.setStep(step)) {
        if (const Ref<UnlockManager> locks = UnlockManager::instance()) locks->CheckUnlockObj(line.curConfig->unlockID);
        return true;
    }
    Log::Warning("{} has no step {}, and ends", NameOf(story), step);
    SetCurStepStories(story, StoryLine::Ended);
    LeaveStory(story);
    return false;
}

void TutorialManager::LeaveStory(STORIES story) {
    isTutorialCanSave = true;
    LineOf(story).endStep();
    CheckActiveStory();
    ReportEndedStories();
}

void TutorialManager::ReportEndedStories() {
    const bool first = IsEndTutorialFirstStory(), farm = IsEndTutorialFarm(), specOps = IsEndTutorialSpecOps();
    if (first && !farm) AppsflyerEventTracking::TrackEvent_FirstTutorial_Complete();
    if (first && farm && !specOps) AppsflyerEventTracking::TrackEvent_FarmTutorial_Complete();
    if (first && farm && specOps) AppsflyerEventTracking::TrackEvent_SpecOpsTutorial_Complete();
    if (IsTutorialEnd()) AppsflyerEventTracking::TrackEvent_DailyMissionTutorial_Complete();
}

void TutorialManager::CheckUnlockUI() {
    const Ref<UnlockManager> locks = UnlockManager::instance();
    if (!locks || !IsEndTutorialFirstStory()) return;
    if (!IsEndTutorialFarm()) return UnlockManager::UnlockFirstTutorial();
    if (!IsEndTutorialSpecOps()) return UnlockManager::UnlockFirstAndFarmTutorial();
    locks->UnlockAll();
}

// ---- Ending stories from outside

/// What the running step holds back would otherwise be held for good, the saving of paid goods included.
void TutorialManager::ReleasePlayer() {
    if (const Ref<INode> active = GetCurNodeActive()) {
        active->Withdraw();
        active->isActive = false;
    }
    for (StoryLine& line : stories) line.endStep();
    isTutorialActive = isStopShooting = isLockAllControlGamePlay = false;
    isTutorialCanSave = true;
}

void TutorialManager::SkipTutorial() {
    ReleasePlayer();
    // The map takes no touch until the first battle loads, which it never will now: a purchase may come in that second.
    const Ref<GuiManager> gui = GuiManager::instance();
    if (gui && IsOnMap() && IsFirstStoryPlaying()) gui->lockAllControl->SetTreeOn(false);
    LoadDataTutorial();
    std::ranges::fill(SavedSteps(), StoryLine::Ended);
    CheckUnlockUI();
    EquipFirstGun();  // The stories would have given one.
    ZSystem::instance()->SaveChange();
}

void TutorialManager::SetEndTutorial(STORIES story) {
    ReleasePlayer();
    SetCurStepStories(story, StoryLine::Ended);
    CheckUnlockUI();
    CheckActiveStory();
    ZSystem::instance()->SaveChange();
}

/// Whoever has won the next main mission without the shotgun needs no way to it.
void TutorialManager::EndStoryLeftBehind() {
    if (IsTutorialPlay(FARM_MISSION, SPECSTEP::BUY_SHOTGUN) && IsUnlockMissionByRegion(MissionThatOpensFarm + 1, 1))
        SetEndTutorial(FARM_MISSION);
}

void TutorialManager::PurchaseForEndTutorial() {
    if (const Ref<TutorialManager> manager = instance(); manager && !IsTutorialEnd()) manager->SkipTutorial();
}

// ---- Nodes

void TutorialManager::AddNode(Ref<INode> node) {
    if (!node->controlId.empty() && !IsTutorialEndByStory(node->storyId)) dictNodes.Set(node->controlId, node);
}

void TutorialManager::RemoveNode(const INode& node) { dictNodes.Remove(node.controlId); }

void TutorialManager::RemoveNode(STORIES story) {
    for (const std::string& name : dictNodes.Keys())
        if (const Ref<INode> node = dictNodes.At(name); !node || node->storyId == story) dictNodes.Remove(name);
}

bool TutorialManager::CheckActive(const INode& node) { return node.isActive; }

Ref<INode> TutorialManager::GetCurNodeActive() const {
    for (const auto& [name, node] : dictNodes)
        if (node && node->isActive) return node;
    return nullptr;
}

bool TutorialManager::IsSameTypeNPCGirl(const INode& node, std::string_view type) const {
    const StoryLine& line = LineOf(node.storyId);
    if (!line.curConfig || line.curConfig->nextStep <= 0) return false;
    const Row<StoryLineConfig> next = line.story->GetConfigByStep(line.curConfig->nextStep);
    return next && Contains(next->idControl, type);
}

void TutorialManager::CreateINodeComponent(Ref<SceneObject> object, INODES node, STORIES story,
                                           std::string_view controlId, bool isCreate, bool isEnableBoxCol,
                                           bool isSendMessage, std::string_view message) {
    const Ref<TutorialManager> manager = instance();
    if (!manager) return;
    manager->dictNodes.Remove(controlId);
    if (node != INODES::UI_INTERACTIVE) return;

    const Ref<INodeUIInteractive> control =
        isCreate ? object->Add<INodeUIInteractive>() : object->Get<INodeUIInteractive>();
    control->storyId = story;
    control->controlId = controlId;
    control->isActiveDarkNode = true;
    control->box = object->Get<TouchArea>();
    control->isEnableBoxCol = isEnableBoxCol;
    control->isSendMessage = isSendMessage;
    control->_message = message;
}

// ---- Steps

void TutorialManager::OnFrame() {
    if (!isInit) return;
    if (!isTutorialCanSave || isTutorialActive) CheckHold();
    for (StoryLine& line : stories) {
        const Ref<INode>* node = line.curNode || !line.curConfig ? nullptr : dictNodes.Find(line.curConfig->idControl);
        if (node) line.curNode = *node;
        if (line.curNode) ActiveOrUpdate(line);
    }
    if (coveredFrames > 0 && --coveredFrames == 0) stepCover->SetOn(false);
}

/// In the frame in which one finger ends a step, another could start a battle past the guide.
void TutorialManager::CoverUntilNextStep(float secondsUntilDue) {
    constexpr int LongestTurn = 5;  // frames: a screen may have to open, or a step to check something first
    // A battle has none to start, and there the cover would take the trigger from whoever holds the mouse button.
    if (!stepCover || Gameplay::instance()) return;
    stepCover->SetOn(true);
    coveredFrames = Nearest(secondsUntilDue / Clock::FrameLength) + LongestTurn;
}

/// After the first battle a tap would lead elsewhere before the guide speaks, who then goes on below another screen.
void TutorialManager::ExpectBigMap(float seconds) {
    constexpr int Awaited = static_cast<int>(SPECSTEP::ACTION_WAIT_FOR_SHOW_BIGMAP);
    if (IsFirstStoryPlaying() && SavedSteps().front() == Awaited) CoverUntilNextStep(seconds);
}

/// A player who has left the way of a story waits for no step, or for a control that is out of sight. Then he must be
/// saved, and have popups and the back key.
void TutorialManager::CheckHold() {
    const Ref<INode> node = GetCurNodeActive();
    if (node && node->IsActive()) lastActiveStep = Clock::RealTime();
    if (!HasLeftTheWay()) return;
    isTutorialCanSave = true;
    isTutorialActive = false;
}

bool TutorialManager::HasLeftTheWay() const {
    constexpr double LongestGap = 5;  // seconds between two steps
    return Clock::RealTime() - lastActiveStep > LongestGap;
}

void TutorialManager::ActiveOrUpdate(StoryLine& line) {
    const INode& node = *line.curNode;
    // A control that does not show could not be used, and everything else would be dark.
    const bool isWaiting = !node.isActive && node.IsActive();
    if (isWaiting && IsTutorialPlay(node.storyId, SPECSTEP::NONE) && IsGateOpen(node.storyId)) Activate(line);
}

bool TutorialManager::IsGateOpen(STORIES story) {
    constexpr int MissionThatOpensTrials = 13;
    constexpr double SecondsBetweenGunChecks = 0.25;
    const ZSystem& hub = *ZSystem::instance();
    switch (story) {
    case FIRSTSTORY: return true;
    case SPPECIAL_MISSION:
        if (Clock::RealTime() < nextGunCheck) return false;
        nextGunCheck = Clock::RealTime() + SecondsBetweenGunChecks;
        return IsUnlockRegionByGunData(1, RegionMissionType::Special);
    case FARM_MISSION:
        return IsUnlockMissionByRegion(MissionThatOpensFarm, 1) && !hub.showingLevelUpUI && !hub.requestShowLevelUpUI;
    case DAILY_MISSION:  // The story before it ends with the press that loads a battle.
        return IsOnMap() && IsEndTutorialSpecOps() && IsUnlockMissionByRegion(MissionThatOpensTrials, 1);
    default: return false;
    }
}

void TutorialManager::Activate(StoryLine& line) {
    if (line.curConfig->isLockBackKey == 1) isTutorialActive = true;
    lastActiveStep = Clock::RealTime();
    line.curNode->Active(*line.story);
    // A node may end its step inside that call.
    if (!line.curNode) return;
    const bool couldSave = std::exchange(isTutorialCanSave, line.curConfig->isSaveGame != 0);
    // A step that a victory begins is saved with the battle's pay, which comes seconds later.
    if (isTutorialCanSave && !couldSave && !Gameplay::instance()) ZSystem::instance()->SaveChange();
}

void TutorialManager::EndStep(INode& node, bool isEndStory) {
    CoverUntilNextStep();
    StoryLine& line = LineOf(node.storyId);
    // A story that was ended meanwhile stays so.
    if (!IsTutorialEndByStory(node.storyId) && line.curConfig) {
        isTutorialActive = false;
        const StoryLineConfig& ended = *line.curConfig;
        if (!ended.loggerStep.empty())
            TrackingManager::LogTutorial(ended.loggerStep, TrackingManager::LogDashboard::ALL);
        node.isActive = false;

        const int next = isEndStory ? StoryLine::Ended : ended.nextStep;
        SetCurStepStories(node.storyId, next);
        if (isEndStory) CheckUnlockUI();
        if (next < 1)
            LeaveStory(node.storyId);
        else
            MoveTo(node.storyId, next);
        ZSystem::instance()->SaveChange();
    }
    RemoveNode(node);
    node.Destroy();
}

}  // namespace game
