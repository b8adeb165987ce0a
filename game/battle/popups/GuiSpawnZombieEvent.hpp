#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/ZombieQuality.hpp"
#include "game/ui/GuiController.hpp"

namespace engine {
class Toggle;
}

namespace game {

/// For developers, in a paused battle: chooses the zombies' level of detail. A change ends the battle.
class GuiSpawnZombieEvent : public Component {
public:
    Ref<Toggle> cbHighPoly, cbMidPoly, cbLowPoly;

    void SetQualityHigh() { Choose(ZombieQuality::High); }
    void SetQualityMid() { Choose(ZombieQuality::Mid); }
    void SetQualityLow() { Choose(ZombieQuality::Low); }
    /// Acts on the name of what was clicked.
    void OnClick(Ref<SceneObject> clicked);

    static void Describe(ClassList<GuiSpawnZombieEvent>& it);

private:
    void OnCreate() override;
    void Choose(ZombieQuality quality);
    void Confirm();

    ZombieQuality nextQuality = ZombieQuality::None;
};

class GuiSpawnZombieController : public GuiController {
public:
    Ref<GuiSpawnZombieEvent> guiEvent;

    Ref<SceneObject> Init() override {
        guiEvent = MakeScreen<GuiSpawnZombieEvent>();
        return GuiController::Init();
    }
    // Hidden but active, it would still take the back key.
    void Show(const Values& /*params*/) override { guiObject->SetOn(true); }
    void Hide(const Values& /*params*/) override { guiObject->SetOn(false); }
};

}  // namespace game
