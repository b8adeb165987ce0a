#include "game/tutorial/Classes.hpp"

#include "game/tutorial/HighlightNode.hpp"
#include "game/tutorial/INodeHelpVictim.hpp"
#include "game/tutorial/INodeNPCTalk.hpp"
#include "game/tutorial/INodeUIInteractive.hpp"
#include "game/tutorial/NPCGirl.hpp"
#include "game/tutorial/StoryNodes.hpp"
#include "game/tutorial/TutorialAssist.hpp"
#include "game/tutorial/TutorialAssistCanShow.hpp"
#include "game/tutorial/TutorialDarkNode.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/TutorialNode2.hpp"
#include "game/tutorial/TutorialNodeOB.hpp"
#include "game/tutorial/TutorialNodeSniper.hpp"
#include "game/tutorial/TutorialStepCanShow.hpp"
#include "game/tutorial/UnlockItemControl.hpp"
#include "game/tutorial/UnlockItemUI.hpp"
#include "game/tutorial/UnlockItemUIInfo.hpp"
#include "game/tutorial/UnlockManager.hpp"
#include "game/tutorial/UnlockObj.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {

void ListTutorialClasses() {
    Class::List<TutorialManager, UnlockManager, UnlockObj>();
    Class::List<INode, INodeCallMessage, INodeEnterScene, INodeHelpVictim, INodeNPCTalk, INodeOnAction,
                INodeShowHideObj, INodeUIInteractive, INodeWaitEnterGame, INodeWaitTime>();
    Class::List<HighlightNode, NPCGirl, TutorialDarkNode>();
    Class::List<UnlockItemUI, UnlockItemUIInfo>();
    Class::List<UnlockItemControl>();
    Class::List<ZTutorialManager, TutorialNode, TutorialNode2, TutorialNodeSniper, TutorialNodeOB,
                TutorialStepCanShow>();
    Class::List<TutorialAssist, TutorialAssistCanShow>();
}

}  // namespace game
