#include "game/ui/BackHWMine.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/tutorial/INode.hpp"

namespace game {
namespace {

bool IsOnScreenWithGunView(Ref<SceneObject> button) { return button && button->HasTag("BackKeyGun3D"); }

/// Whether the guide keeps the player from leaving by this button, and does not ask for it itself.
bool IsBarredByGuide(const SceneObject& button) {
    if (!TutorialManager::IsBreakBackKey()) return false;
    const Ref<INode> step = TutorialManager::instance()->GetCurNodeActive();
    const Ref<TouchArea> asked = step ? step->AskedControl() : nullptr;
    return !asked || &asked->Object() != &button;
}

}  // namespace

void BackHWMine::Describe(ClassList<BackHWMine>& it) { FIELDS(isNeedBack); }

void BackHWMine::AddBack(Ref<SceneObject> button) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return;
    hub->listBtnBack.push_back(button);
    hub->SetActiveCameraGun3D(IsOnScreenWithGunView(button));
}

void BackHWMine::SubBack(Ref<SceneObject> button) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || std::erase(hub->listBtnBack, button) == 0) return;
    if (IsOnScreenWithGunView(lastBackActive())) hub->SetActiveCameraGun3D(true);
}

Ref<SceneObject> BackHWMine::lastBackActive() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && !hub->listBtnBack.empty() ? hub->listBtnBack.back() : nullptr;
}

void BackHWMine::OnFrame() {
    // Taking the key keeps it from also reaching the screen that this click uncovers.
    if (!Input::WentDown(Key::Back) || lastBackActive() != &Object() || !Input::Take(Key::Back)) return;
    if (IsBarredByGuide(Object())) return ZSystem::instance()->ShowNotify("In tutorial mode, can't exit.");
    if (!isNeedBack) return;
    const Input::Concerning concerning(Object());
    Tell(Object(), "OnClick");
}

}  // namespace game
