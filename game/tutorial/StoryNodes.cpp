#include "game/tutorial/StoryNodes.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/loading/LoadingManager.hpp"
#include "game/player/GunController.hpp"
#include "game/player/PlayerController.hpp"
#include "game/tutorial/INodeHelpVictim.hpp"
#include "game/tutorial/INodeNPCTalk.hpp"
#include "game/tutorial/INodeUIInteractive.hpp"
#include "game/tutorial/NPCGirl.hpp"
#include "game/ui/SwitchButton.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"

namespace game {

// ---- Messages

void INodeCallMessage::Describe(ClassList<INodeCallMessage>& it) { FIELDS(Message, timeWait); }

bool INodeCallMessage::Active(const ConfigStoryLine& story) {
    isSent = false;
    return INode::Active(story);
}

void INodeCallMessage::OnFrame() {
    if (!isActive || std::exchange(isSent, true)) return;
    Send(Message);
    End((Message == "CheckPassRequireWarningRestrictGun" && IsUnlockRegionByGun()) ||
        (Message == "CheckGunTrial" && CheckGunTrial()));
}

// ---- Waiting

void INodeEnterScene::Describe(ClassList<INodeEnterScene>& it) { FIELDS(sceneID); }

bool INodeEnterScene::Active(const ConfigStoryLine& story) {
    LoadingManager::instance()->LoadingSceneEnd.AddOnce(this, &INodeEnterScene::SceneLoaded);
    return INode::Active(story);
}

void INodeEnterScene::SceneLoaded() {
    // Another scene may come first, as when the player goes a way of his own.
    if (isActive && ZSystem::instance()->curSceneID == sceneID) End();
}

void INodeOnAction::Describe(ClassList<INodeOnAction>& it) { FIELDS(_actionType); }

bool INodeOnAction::Active(const ConfigStoryLine& story) {
    TutorialManager& game = *TutorialManager::instance();
    switch (_actionType) {
    case ACTION_TYPE::RELOADGUN: game.OnReloadGun.AddOnce(this, &INodeOnAction::OnActionReloadCompleted); break;
    case ACTION_TYPE::SHOW_BIGMAP: game.OnShowBigMap.AddOnce(this, &INodeOnAction::OnActionCompleted); break;
    case ACTION_TYPE::SHOW_REGION: game.OnShowRegion.AddOnce(this, &INodeOnAction::OnActionCompleted); break;
    case ACTION_TYPE::SHOW_WARNING_GROUP_RESTRICT_GUN:
        game.OnShowWarningGroupRestrictGun.AddOnce(this, &INodeOnAction::OnActionCompleted);
        break;
    case ACTION_TYPE::WIN_GAME: game.OnWinGame.AddOnce(this, &INodeOnAction::OnActionCompleted); break;
    case ACTION_TYPE::NONE:
    case ACTION_TYPE::CLAIM_DAILY_REWARD: break;
    }
    return INode::Active(story);
}

void INodeOnAction::OnActionCompleted() {
    if (isActive) End();
}

void INodeOnAction::OnActionReloadCompleted() {
    if (!isActive) return;
    TutorialManager::instance()->isStopShooting = true;
    End();
}

void INodeWaitEnterGame::Describe(ClassList<INodeWaitEnterGame>& it) { METHODS(IsEnterGameTrigger); }

void INodeWaitEnterGame::IsEnterGameTrigger() {
    if (isActive) End();
}

void INodeWaitTime::Describe(ClassList<INodeWaitTime>& it) { FIELDS(timeWait); }

bool INodeWaitTime::Active(const ConfigStoryLine& story) {
    timeEnd = ZUtil::GetNumberOfSecondsFromMilestone() + timeWait;
    return INode::Active(story);
}

void INodeWaitTime::OnFrame() {
    if (isActive && ZUtil::GetNumberOfSecondsFromMilestone() > timeEnd) End();
}

// ---- Controls

void INodeShowHideObj::Describe(ClassList<INodeShowHideObj>& it) { FIELDS(lsObjShow, lsObjHide, lsColShow, lsColHide); }

bool INodeShowHideObj::Active(const ConfigStoryLine& story) {
    INode::Active(story);
    for (const Ref<SceneObject> hidden : lsObjHide) hidden->SetOn(false);
    for (const Ref<SceneObject> shown : lsObjShow) shown->SetOn(true);
    for (const Ref<TouchArea> area : lsColHide) area->SetOn(false);
    for (const Ref<TouchArea> area : lsColShow) area->SetOn(true);
    End();
    return true;
}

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

// ---- The guide

void INodeNPCTalk::Describe(ClassList<INodeNPCTalk>& it) {
    FIELDS(npcGirl);
    METHODS(OnClickNPC);
}

bool INodeNPCTalk::Active(const ConfigStoryLine& story) {
    const Row<StoryLineConfig> step = story.GetConfigByIdControl(controlId);
    if (!npcGirl) npcGirl = TutorialManager::instance()->npcGirl;
    npcGirl->content->SetOn(true);
    npcGirl->tweenTextMatrix->OnComplete = On(this, [this] { isTextComplete = true; });
    npcGirl->tweenTextMatrix->PlayEffText(ZUtil::GetString(step->stringTipId));
    npcGirl->CheckShowBtnSkip();
    return INode::Active(story);
}

void INodeNPCTalk::Withdraw() { npcGirl->content->SetOn(false); }

void INodeNPCTalk::OnClickNPC() {
    if (!isActive) return;
    if (isTextComplete) {
        if (!IsSameTypeNPCGirl()) npcGirl->content->SetOn(false);
        return End();
    }
    isTextComplete = true;
    npcGirl->npcBG->SetOn(false);
    npcGirl->npcBG->SetOn(true);
    npcGirl->tweenTextMatrix->CompleteEff();
}

// ---- The person to protect

namespace {

void ShowControls(bool show) {
    Hud()->Object().SetOn(show);
    ZSystem::instance()->player->gun->Object().SetOn(show);
}

void LookAtVictim() {
    const Ref<Victim> victim = Gameplay::instance()->FindVictim("");
    if (!victim) return;
    SceneObject& eye = ZSystem::instance()->player->Object();
    const Quat view = Facing(victim->Object().Position() + Axis::Up - eye.Position());
    eye.SetRotation(view);
    ZSystem::instance()->player->SetPlayerRotation(view);
}

}  // namespace

void INodeHelpVictim::Describe(ClassList<INodeHelpVictim>& it) { FIELDS(_state); }

bool INodeHelpVictim::Active(const ConfigStoryLine& story) {
    TutorialManager::instance()->isLockAllControlGamePlay = true;
    return INode::Active(story);
}

void INodeHelpVictim::GiveControlsBack() {
    const Ref<PlayerController> player = ZSystem::instance()->player;
    if (!player) return;
    ShowControls(true);
    player->mainCamera->fieldOfView = defaultFOV;
    TutorialManager::instance()->isLockAllControlGamePlay = false;
}

void INodeHelpVictim::OnFrame() {
    if (!isActive) return;
    float& view = ZSystem::instance()->player->mainCamera->fieldOfView;
    const float change = timeZoom * Clock::FrameTime();
    switch (_state) {
    case STATE::HIDE_ALL_CONTROL:
        ShowControls(false);
        _state = STATE::WAIT_TIME;
        break;
    case STATE::WAIT_TIME:
        waitSeconds -= Clock::FrameTime();
        if (waitSeconds <= 0) _state = STATE::ZOOM_TO_VICTIM;
        break;
    case STATE::FIND_VICTIM: LookAtVictim(); break;
    case STATE::ZOOM_TO_VICTIM:
        LookAtVictim();
        view = std::max(view - change, maxZoom);
        if (view == maxZoom) _state = STATE::END_ZOOM;
        break;
    case STATE::END_ZOOM: End(); break;
    case STATE::ZOOM_OUT_VICTIM:
        LookAtVictim();
        view = std::min(view + change, defaultFOV);
        if (view == defaultFOV) _state = STATE::SHOW_ALL_CONTROL;
        break;
    case STATE::SHOW_ALL_CONTROL:
        ShowControls(true);
        _state = STATE::END_STEP;
        break;
    case STATE::END_STEP:
        TutorialManager::instance()->isLockAllControlGamePlay = false;
        End();
        break;
    }
}

}  // namespace game
