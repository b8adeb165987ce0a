#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct ItemConfig;

/// The shop's viewer of one gun's skins. It builds its list when its object is switched on.
class ControlItemSkin : public Component {
public:
    void SetItemConfig(Row<ItemConfig> /*gun*/) { PENDING("takes the gun whose skins it lists"); }

    static void Describe(ClassList<ControlItemSkin>&) {}
};

}  // namespace game
