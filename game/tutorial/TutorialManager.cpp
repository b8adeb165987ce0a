#include "game/tutorial/TutorialManager.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

void TutorialManager::LoadDataTutorial() {
    std::vector<int>& steps = ZSystem::instance()->userData->curStepStories;
    if (steps.size() < StoryCount) steps.resize(StoryCount);
}

}  // namespace game
