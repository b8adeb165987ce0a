#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class DialogLoginReward;

/// Owns the dialog of the live event's login reward.
class DialogLoginRewardController : public GuiController {
public:
    Ref<DialogLoginReward> dialog;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;

    /// Has the dialog list its skin packs anew, if it shows them.
    static void RebuildSkinPacks();
};

}  // namespace game
