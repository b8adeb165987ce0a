#include "game/tutorial/TutorialScripting.hpp"

#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/tutorial/INodeNPCTalk.hpp"
#include "game/tutorial/INodeUIInteractive.hpp"
#include "game/tutorial/NPCGirl.hpp"

namespace game {
namespace {

Ref<TouchArea> AskedControl() {
    const Ref<TutorialManager> manager = TutorialManager::instance();
    const Ref<INode> node = manager ? manager->GetCurNodeActive() : nullptr;
    if (node.As<INodeNPCTalk>()) return manager->npcGirl->content->Child("Touch")->Get<TouchArea>();
    const Ref<INodeUIInteractive> control = node.As<INodeUIInteractive>();
    return control ? control->box : nullptr;
}

/// Empty while the player is free to choose, and while something covers the control.
std::string PathOfAskedControl() {
    const Ref<TouchArea> control = AskedControl();
    return control && control->CanBePressed() ? control->Object().Path() : "";
}

std::string NameOfRunningStory() {
    for (int index = 0; index < static_cast<int>(TutorialManager::StoryCount); ++index) {
        const TutorialManager::STORIES story = TutorialManager::GetStoriesID(index);
        if (TutorialManager::IsTutorialPlay(story, TutorialManager::SPECSTEP::NONE)) return std::string(NameOf(story));
    }
    return "";
}

}  // namespace

void NameTutorialForScripts() {
    NamedActions::Add("skipTutorial", [](const std::string&) { TutorialManager::instance()->SkipTutorial(); });
    NamedValues::Add("guide", [] { return Value(PathOfAskedControl()); });
    NamedValues::Add("story", [] { return Value(NameOfRunningStory()); });
}

}  // namespace game
