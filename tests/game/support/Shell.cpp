#include "tests/game/support/Shell.hpp"

#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/UiRoot.hpp"
#include "game/loading/LoadingManager.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/Touch.hpp"

namespace game {

Ref<GuiManager> PutUpShell() {
    if (!ZSystem::instance()) BareHub();
    Start();
    Scenes::Keep(LoadingManager::instance()->Object());
    if (!GuiManager::instance()) Scenes::Copy(Resources::Get<Template>("Prefab/UI/GuiManager"));
    return GuiManager::instance();
}

std::string TextsOf(Ref<SceneObject> screen) {
    std::vector<Ref<Label>> labels = screen->AllBelow<Label>(Which::Active);
    std::ranges::stable_sort(labels, {}, [](Ref<Label> label) {
        const Vec2 place = glm::round(UiRoot::WorldToUnits(label->Object().Position()));
        return std::pair(-place.y, place.x);
    });
    std::string texts;
    for (const Ref<Label> label : labels) {
        if (label->Text().empty() || !label->IsVisible()) continue;
        texts += (texts.empty() ? "" : " | ") + label->Text();
    }
    return texts;
}

void TapButton(Ref<SceneObject> screen, std::string_view text) {
    // Touches go by the layout last shown.
    RunFrames();
    for (const Ref<Label> label : screen->AllBelow<Label>(Which::Active)) {
        const Ref<Button> button = label->Object().InParents<Button>();
        if (button && label->IsVisible() && label->Text() == text) return Tap(button->Object());
    }
    ADD_FAILURE() << "no button \"" << text << "\" among: " << TextsOf(screen);
}

std::string MessageBoxText() { return TextsOf(ZMessageBox::instance()->Object()); }

void AnswerMessageBox(std::string_view buttonText) { TapButton(ZMessageBox::instance()->Object(), buttonText); }

}  // namespace game
