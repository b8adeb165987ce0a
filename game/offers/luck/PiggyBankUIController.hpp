#pragma once

#include "game/offers/luck/PiggyBankUI.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// Owns a piggy bank's view. The game itself reaches its one view as `GuiManager::piggyBankUI`.
class PiggyBankUIController : public GuiController {
public:
    Ref<PiggyBankUI> piggyBankUI;

    Ref<SceneObject> Init() override {
        piggyBankUI = MakeScreen<PiggyBankUI>();
        return GuiController::Init();
    }

    void Show(const Values& /*params*/) override { piggyBankUI->Show(); }
    void Hide(const Values& /*params*/) override { piggyBankUI->Hide(); }
};

}  // namespace game
