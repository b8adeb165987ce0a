/*
 * Fits the battle screen to the device. One method refreshes the anchors in two groups of corners,
 * and two others apply fixed shifts when the manual scale flags ask for them. UpdatePos adds its
 * offset to the present position, so calling either of those two again moves its objects further.
 */
#include "engine/ui/Anchor.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {

void MainUIEvent::UpdateAnchor() {
    for (const int group : {0, 1}) {
        for (const Ref<SceneObject> corner : Object().Child(group)->Children())
            if (const Ref<Anchor> anchor = corner->Get<Anchor>()) anchor->Refresh();
    }
}

void MainUIEvent::AutoScale34() {
    if (!GuiManager::instance()->manualScale->isScale) return;
    UIPanelStatic_BTRightPanel->SetLocalScale({0.9f, 0.9f, 1});
    UpdatePos({UIPanelStatic_BTRightPanel_BtnChangGun, UIPanelStatic_BTRightPanel_BtnReloadGun,
               UIPanelStatic_BTRightPanel_FireBtnPanel},
              {40, -10, 0});
    // Here x becomes exactly -40 whatever it was, so a repeated call changes nothing; y and z are
    // kept.
    const Vec3 capture = _btnCapture->LocalPosition();
    _btnCapture->SetLocalPosition({-40, capture.y, capture.z});
}

void MainUIEvent::ComputeIphoneX() {
    if (!GuiManager::instance()->manualScale->isIphoneX) return;
    UpdatePos(topLeftPanel, {30, -10, 0});
    UpdatePos(topLeftPanel2, {20, -10, 0});
    UpdatePos(topRightPanel, {-20, -10, 0});
    UpdatePos(topRightPanel2, {-20, -10, 0});
}

void MainUIEvent::UpdatePos(const std::vector<Ref<SceneObject>>& objects, const Vec3& offset) {
    for (const Ref<SceneObject> object : objects) object->SetLocalPosition(object->LocalPosition() + offset);
}

}  // namespace game
