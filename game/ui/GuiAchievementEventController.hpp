#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class GuiAchievementEvent;

/// Owns the screen of the achievements.
class GuiAchievementEventController : public GuiController {
public:
    Ref<GuiAchievementEvent> guiAchievementEvent;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;
};

}  // namespace game
