#include "game/tutorial/Classes.hpp"

#include "game/tutorial/HighlightNode.hpp"
#include "game/tutorial/NPCGirl.hpp"
#include "game/tutorial/TutorialDarkNode.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockItemControl.hpp"

namespace game {

void ListTutorialClasses() {
    Class::List<TutorialManager, UnlockItemControl>();
    Class::List<HighlightNode, NPCGirl, TutorialDarkNode>();
}

}  // namespace game
