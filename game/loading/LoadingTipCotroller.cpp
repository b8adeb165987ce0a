#include "game/loading/LoadingTipCotroller.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Panel.hpp"
#include "game/config/text/ConfigLoadingTip.hpp"
#include "game/loading/TransitionManager.hpp"

namespace game {

void LoadingTipCotroller::Describe(ClassList<LoadingTipCotroller>& it) { FIELDS(tip, panel); }

void LoadingTipCotroller::MyEnable(Row<ConfigLoadingTipRecord> record) {
    Object().SetOn(true);
    ShowOnly(record->ID);
    FadedPanel().alpha = 0;
}

void LoadingTipCotroller::MyDisable() {
    Object().SetOn(false);
    ShowOnly(0);
}

void LoadingTipCotroller::OnFrame() {
    float& alpha = FadedPanel().alpha;
    if (alpha < 1) alpha = Clamp01(alpha + TransitionManager::Instance()->FadeStep());
}

Panel& LoadingTipCotroller::FadedPanel() {
    if (!panel) panel = Get<Panel>();
    return *panel;
}

void LoadingTipCotroller::ShowOnly(int id) {
    int tipId = 0;
    for (const Ref<SceneObject> object : tip) object->SetOn(++tipId == id);
}

}  // namespace game
