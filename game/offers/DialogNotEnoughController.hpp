#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

/// Shown with a `DialogNotEnough::eTypeMoney`, the price and, for cash, the place that asked for it.
class DialogNotEnoughController : public GuiController {
public:
    bool isShowing = false;

    static void Describe(ClassList<DialogNotEnoughController>&) {}
};

}  // namespace game
