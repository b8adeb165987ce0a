#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class DialogNotEnough;

/// Shown with a `DialogNotEnough::eTypeMoney`, the price and, for cash, the place that asked for it.
class DialogNotEnoughController : public GuiController {
public:
    Ref<DialogNotEnough> dialog;
    bool isShowing = false;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;

    static void Describe(ClassList<DialogNotEnoughController>&) {}
};

}  // namespace game
