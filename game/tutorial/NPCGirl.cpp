#include "game/tutorial/NPCGirl.hpp"

#include "engine/core/ClassList.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/player/GunInfos.hpp"
#include "game/tutorial/INodeHelpVictim.hpp"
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
    const bool isGreeting = TutorialManager::IsTutorialPlay(TutorialManager::STORIES::FIRSTSTORY,
                                                            TutorialManager::SPECSTEP::NPCTALK_SKIP_TUTORIAL);
    btnSkip->SetOn(isGreeting && ZSystem::instance()->isUseCheat);
}

void NPCGirl::SkipTutorial() {
    const Ref<TutorialManager> stories = TutorialManager::instance();
    stories->isSkipTutorial = true;
    INodeHelpVictim::GiveControlsBack();
    content->SetOn(false);
    if (const Ref<INode> node = stories->GetCurNodeActive()) stories->EndStep(*node, true);

    ZSystem& hub = *ZSystem::instance();
    hub.EquipedItems(DataPlayerDefault::Default_SlotEqui1, GunInfos::MP5);
    constexpr int NoSkin = 0;
    hub.UnlockGunByEvent(GunInfos::MP5, NoSkin);
    hub.UnlockGunByEvent(GunInfos::M3S90, NoSkin);
    stories->SkipTutorial();
}

}  // namespace game
