#pragma once

#include "game/ui/GuiController.hpp"

namespace game {

class RegionMap;

/// Owns the region map.
class RegionMapController : public GuiController {
public:
    Ref<RegionMap> regionMap;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;
};

}  // namespace game
