#include "game/tutorial/INodeNPCTalk.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/tutorial/NPCGirl.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"

namespace game {

void INodeNPCTalk::Describe(ClassList<INodeNPCTalk>& it) {
    FIELDS(npcGirl);
    METHODS(OnClickNPC);
}

bool INodeNPCTalk::Active(const ConfigStoryLine& story) {
    const Row<StoryLineConfig> step = story.GetConfigByIdControl(controlId);
    if (!npcGirl) npcGirl = TutorialManager::instance()->npcGirl;
    npcGirl->ChoosePlace();
    npcGirl->content->SetOn(true);
    npcGirl->tweenTextMatrix->OnComplete = On(this, [this] { isTextComplete = true; });
    npcGirl->tweenTextMatrix->PlayEffText(ZUtil::GetString(step->stringTipId));
    npcGirl->CheckShowBtnSkip();
    PauseAllZombie();
    return INode::Active(story);
}

void INodeNPCTalk::Withdraw() {
    npcGirl->content->SetOn(false);
    ResumeAllZombie();
}

Ref<TouchArea> INodeNPCTalk::AskedControl() const { return npcGirl->content->Child("Touch")->Get<TouchArea>(); }

void INodeNPCTalk::OnClickNPC() {
    if (!isActive) return;
    if (isTextComplete) {
        if (!IsSameTypeNPCGirl()) Withdraw();
        return End();
    }
    isTextComplete = true;
    npcGirl->npcBG->SetOn(false);
    npcGirl->npcBG->SetOn(true);
    npcGirl->tweenTextMatrix->CompleteEff();
}

}  // namespace game
