#include "game/tutorial/INodeUIInteractive.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {

void INodeUIInteractive::Describe(ClassList<INodeUIInteractive>& it) {
    FIELDS(interactive, valueDrag, isActiveDarkNode, box, isEnableBoxCol, isSendMessage, _message);
    METHODS(OnClick, OnDrag, OnPress);
}

bool INodeUIInteractive::Active(const ConfigStoryLine& story) {
    if (!box) box = Get<TouchArea>();
    if (isActiveDarkNode) ShowAnimTranferent(story, box);
    if (isEnableBoxCol) {
        if (box) box->SetOn(true);
        // A chosen icon's button is off, which lets touches through.
        if (const Ref<Button> button = Get<Button>()) SwitchButton(*button, true);
    }
    return INode::Active(story);
}

void INodeUIInteractive::Withdraw() {
    if (isActiveDarkNode) ResetAnimTranferent(box);
}

void INodeUIInteractive::OnClick() {
    if (isActive && interactive == INTERACTIVE::ONCLICK) Use(IsStoryDone());
}

void INodeUIInteractive::OnDrag(Vec2 delta) {
    if (isActive && interactive == INTERACTIVE::ONDRAG && delta.x >= valueDrag.x) Use(false);
}

void INodeUIInteractive::OnPress(bool isDown) {
    if (isActive && interactive == INTERACTIVE::ONPRESS && isDown) Use(false);
}

void INodeUIInteractive::Use(bool isEndStory) {
    if (isSendMessage) Send(_message);
    Withdraw();
    End(isEndStory);
}

bool INodeUIInteractive::IsStoryDone() {
    if (_message == "CheckHaveShotGun") return CheckHaveShotGun();
    if (_message == "CheckHaveRiffleGun") return CheckHaveRiffleGun();
    return _message == "CheckUpdateGun" && CheckUpdateGun();
}

}  // namespace game
