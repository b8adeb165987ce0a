#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class SyncDataGui;

/// Owns the sync screen, which closes by itself.
class SyncDataController : public GuiController {
public:
    Ref<SyncDataGui> syncData;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
};

}  // namespace game
