#include "game/tutorial/Classes.hpp"

#include "game/tutorial/HighlightNode.hpp"
#include "game/tutorial/NPCGirl.hpp"
#include "game/tutorial/TutorialDarkNode.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/UnlockItemControl.hpp"
#include "game/tutorial/UnlockItemUI.hpp"
#include "game/tutorial/UnlockItemUIInfo.hpp"

namespace game {

void ListTutorialClasses() {
    Class::List<TutorialManager, UnlockItemControl>();
    Class::List<HighlightNode, NPCGirl, TutorialDarkNode>();
    Class::List<UnlockItemUI, UnlockItemUIInfo>();
}

}  // namespace game
