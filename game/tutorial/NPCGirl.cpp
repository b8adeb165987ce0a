#include "game/tutorial/NPCGirl.hpp"

#include "engine/core/ClassList.hpp"
#include "game/tutorial/INodeNPCTalk.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"

namespace game {
namespace {

void Fit(Ref<SceneObject> object, float scale, const Vec2& place) {
    object->SetLocalScale({scale, scale, 1});
    object->SetLocalPosition({place, object->LocalPosition().z});
}

}  // namespace

void NPCGirl::Describe(ClassList<NPCGirl>& it) {
    FIELDS(content, tweenTextMatrix, npcBG, mesgBox, btnSkip);
    METHODS(OnClick, SkipTutorial);
}

void NPCGirl::OnClick() {
    const Ref<INode> speaking = TutorialManager::instance()->GetCurNodeActive();
    if (const Ref<INodeNPCTalk> talk = speaking.As<INodeNPCTalk>()) talk->OnClickNPC();
}

void NPCGirl::AutoScale43() {
    if (!GuiManager::instance()->manualScale->isScale) return;
    Fit(npcBG, 1.7f, {-394, npcBG->LocalPosition().y});
    Fit(mesgBox, 0.8f, {-20, -40});
}

void NPCGirl::CheckShowBtnSkip() {
    PENDING("asks whether the first story greets the player");
    btnSkip->SetOn(false);
}

void NPCGirl::SkipTutorial() { PENDING("ends every story"); }

}  // namespace game
