#include "game/tutorial/TutorialScripting.hpp"

#include <algorithm>
#include <vector>

#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/INode.hpp"

namespace game {
namespace {

/// Empty while the player is free to choose, and while something covers the control.
std::string PathOfAskedControl() {
    const Ref<TutorialManager> manager = TutorialManager::instance();
    const Ref<INode> node = manager ? manager->GetCurNodeActive() : nullptr;
    const Ref<TouchArea> control = node ? node->AskedControl() : nullptr;
    return control && control->CanBePressed() ? control->Object().Path() : "";
}

std::string NameOfRunningStory() {
    for (int index = 0; index < static_cast<int>(TutorialManager::StoryCount); ++index) {
        const TutorialManager::STORIES story = TutorialManager::GetStoriesID(index);
        if (TutorialManager::IsTutorialPlay(story, TutorialManager::SPECSTEP::NONE)) return std::string(NameOf(story));
    }
    return "";
}

/// By its number in the story's table; 0 while none runs.
int StepOfRunningStory() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return 0;
    const std::vector<int>& steps = hub->userData->curStepStories;
    const auto running = std::ranges::find_if(steps, [](int step) { return step > 0; });
    return running == steps.end() ? 0 : *running;
}

}  // namespace

void NameTutorialForScripts() {
    NamedActions::Add("skipTutorial", [](const std::string&) { TutorialManager::instance()->SkipTutorial(); });
    NamedValues::Add("guide", [] { return Value(PathOfAskedControl()); });
    NamedValues::Add("story", [] { return Value(NameOfRunningStory()); });
    NamedValues::Add("storyStep", [] { return Value(StepOfRunningStory()); });
}

}  // namespace game
