#include "game/tutorial/StoryNodes.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"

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
    LoadingManager::instance()->LoadingSceneEnd.AddSingle(this, &INodeEnterScene::SceneLoaded);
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
    case ACTION_TYPE::RELOADGUN: game.OnReloadGun.AddSingle(this, &INodeOnAction::OnActionReloadCompleted); break;
    case ACTION_TYPE::SHOW_BIGMAP: game.OnShowBigMap.AddSingle(this, &INodeOnAction::OnActionCompleted); break;
    case ACTION_TYPE::SHOW_REGION: game.OnShowRegion.AddSingle(this, &INodeOnAction::OnActionCompleted); break;
    case ACTION_TYPE::SHOW_WARNING_GROUP_RESTRICT_GUN:
        game.OnShowWarningGroupRestrictGun.AddSingle(this, &INodeOnAction::OnActionCompleted);
        break;
    case ACTION_TYPE::WIN_GAME: game.OnWinGame.AddSingle(this, &INodeOnAction::OnActionCompleted); break;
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
    timeEnd = Clock::RealTime() + timeWait;
    return INode::Active(story);
}

void INodeWaitTime::OnFrame() {
    if (isActive && Clock::RealTime() > timeEnd) End();
}

// ---- What is done at once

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

}  // namespace game
