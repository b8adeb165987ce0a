#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

/// Owns the dialog of the live event's login reward.
class DialogLoginRewardController : public GuiController {
public:
    static void RebuildSkinPacks() { PENDING("lists the dialog's skin packs anew"); }
};

}  // namespace game
