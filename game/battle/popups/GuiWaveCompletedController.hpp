#pragma once

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// The banner after a wave.
class GuiWaveCompletedEvent : public Component {
public:
    Ref<Label> txtWaveCompleted;

    void Show(int /*waveNumber*/) { txtWaveCompleted->SetText("WAVE COMPLETED !"); }

    static void Describe(ClassList<GuiWaveCompletedEvent>& it) { FIELDS(txtWaveCompleted); }
};

/// Its one parameter is the wave's number; without it the banner stays as it is.
class GuiWaveCompletedController : public GuiController {
public:
    Ref<GuiWaveCompletedEvent> guiEvent;

    Ref<SceneObject> Init() override {
        guiEvent = MakeScreen<GuiWaveCompletedEvent>();
        return GuiController::Init();
    }
    void Show(const Values& params) override {
        if (!params.empty()) guiEvent->Show(params.front().As<int>());
    }
};

}  // namespace game
