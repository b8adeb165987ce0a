#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class CompareDataEvent;

/// Owns the compare screen.
class CompareDataController : public GuiController {
public:
    Ref<CompareDataEvent> compareDataEvent;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;

    /// May come before the first showing.
    void SetData(bool isLoad, const Value& data);
};

}  // namespace game
