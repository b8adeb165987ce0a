#include "game/tutorial/NPCGirl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Anchor.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/tutorial/INodeHelpVictim.hpp"
#include "game/tutorial/INodeNPCTalk.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"

namespace game {
namespace {

constexpr Vec3 NarrowScale{1.7f, 1.7f, 1}, NarrowBoxScale{0.8f, 0.8f, 1};
constexpr Vec2 NarrowBoxPlace{-20, -40};

}  // namespace

void NPCGirl::Describe(ClassList<NPCGirl>& it) {
    FIELDS(content, tweenTextMatrix, npcBG, mesgBox, btnSkip);
    METHODS(OnClick, SkipTutorial);
}

void NPCGirl::OnClick() {
    const Ref<INode> speaking = TutorialManager::instance()->GetCurNodeActive();
    if (const Ref<INodeNPCTalk> talk = speaking.As<INodeNPCTalk>()) talk->OnClickNPC();
}

void NPCGirl::OnStart() {
    wideScale = npcBG->LocalScale();
    wideBoxPlace = mesgBox->LocalPosition();
    GuiManager::instance()->manualScale->isScaleChanged.Add(this, &NPCGirl::AutoScale43);
    AutoScale43();
}

/// Her picture is anchored to the screen's edge, so that only its size changes.
void NPCGirl::AutoScale43() {
    const bool isNarrow = GuiManager::instance()->manualScale->isScale;
    npcBG->SetLocalScale(isNarrow ? NarrowScale : wideScale);
    mesgBox->SetLocalScale(isNarrow ? NarrowBoxScale : Vec3(1));
    mesgBox->SetLocalPosition(isNarrow ? Vec3(NarrowBoxPlace, wideBoxPlace.z) : wideBoxPlace);
}

void NPCGirl::ChoosePlace() {
    constexpr float AtEdge = 6, BesideButtons = 170;
    npcBG->Get<Anchor>()->left.offset = Gameplay::instance() ? BesideButtons : AtEdge;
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
