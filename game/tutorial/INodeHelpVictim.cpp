#include "game/tutorial/INodeHelpVictim.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

void ShowControls(bool show) {
    Hud()->Object().SetOn(show);
    Player().gun->Object().SetOn(show);
}

void LookAtVictim() {
    const Ref<Victim> victim = Gameplay::instance()->FindVictim("");
    if (!victim) return;
    SceneObject& eye = Player().Object();
    const Quat view = Facing(victim->Object().Position() + Axis::Up - eye.Position());
    eye.SetRotation(view);
    Player().SetPlayerRotation(view);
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
    float& view = Player().mainCamera->fieldOfView;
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
