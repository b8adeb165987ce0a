#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

/// Owns a dialog that is shown by its `ShowMe` and hidden by its `HideMe`. A kept one survives the loads of the map.
template <class Dialog, bool IsKept>
class OfferController : public GuiController {
public:
    Ref<Dialog> dialog;  ///< none until it is first shown

    Ref<SceneObject> Init() override {
        autoDeactiveOnLoadMap = !IsKept;
        dialog = MakeScreen<Dialog>();
        return GuiController::Init();
    }

    void Show(const Values& params) override { dialog->ShowMe(params); }
    void Hide(const Values& /*params*/) override { dialog->HideMe(); }
};

}  // namespace game
