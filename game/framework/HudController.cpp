#include "game/framework/HudController.hpp"

#include "engine/view/DeveloperPanel.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr const char* Title = "Purchases";

void CheckBox(DeveloperPanel& panel, const std::string& caption, bool& isSet) {
    if (panel.Button(caption + (isSet ? " [X]" : " [ ]"))) isSet = !isSet;
}

}  // namespace

void HudController::Describe(ClassList<HudController>& it) { FIELDS(render); }

void HudController::OnFrame() {
    const Ref<ZSystem> hub = ZSystem::instance();
    SetShown(render && hub && hub->isUseCheat);
}

void HudController::SetShown(bool shown) {
    if (shown == isShown) return;
    isShown = shown;
    if (shown)
        DeveloperPanel::Show(Title, On(this, &HudController::FillPanel));
    else
        DeveloperPanel::Hide(Title);
}

void HudController::FillPanel(DeveloperPanel& panel) {
    CheckBox(panel, "Payload", isFailedRequestPayload);
    CheckBox(panel, "Verify", isFailedVerify);
}

}  // namespace game
