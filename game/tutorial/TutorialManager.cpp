#include "game/tutorial/TutorialManager.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

void TutorialManager::LoadDataTutorial() {
    std::vector<int>& steps = ZSystem::instance()->userData->curStepStories;
    if (steps.size() < StoryCount) steps.resize(StoryCount);
}

void TutorialManager::CreateINodeComponent(Ref<SceneObject>, INODES, STORIES, std::string_view, bool, bool, bool,
                                           std::string_view) {
    PENDING("binds a story's node to the control");
}

void TutorialManager::PurchaseForEndTutorial() { PENDING("skips the stories that have not ended"); }

bool TutorialManager::IsTutorialPlay(STORIES /*story*/, SPECSTEP /*step*/) {
    PENDING("asks whether the story stands within these steps");
    return false;
}

bool TutorialManager::IsFirstStoryPlaying() { return IsTutorialPlay(STORIES::FIRSTSTORY, SPECSTEP::NONE); }

bool TutorialManager::IsImmortal(bool /*isPlayer*/) {
    PENDING("asks whether the first story or the farm story is still running");
    return false;
}

bool TutorialManager::IsTutorialActive() {
    PENDING("asks the stories and the tutorial of the tables whether one is running");
    return false;
}

bool TutorialManager::IsEndTutorialSpecOps() {
    constexpr int Ended = -1;
    const Ref<ZSystem> hub = ZSystem::instance();
    const std::vector<int>& steps = hub->userData->curStepStories;
    // A game without first-play tutorials skips every story.
    return !hub->isShowFirstPlay || steps.at(static_cast<std::size_t>(STORIES::SPPECIAL_MISSION)) == Ended;
}

bool TutorialManager::IsBreakBackKey() {
    PENDING("asks whether the current step locks the back key");
    return false;
}

}  // namespace game
