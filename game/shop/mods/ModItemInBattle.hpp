#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct ModRecord;

/// The icon of an equipped mod on the battle's HUD.
class ModItemInBattle : public Component {
public:
    void SetData(Row<ModRecord> /*mod*/) { PENDING("shows the mod's icon"); }
    void PlayEffect() { PENDING("flashes the icon"); }

    static void Describe(ClassList<ModItemInBattle>&) {}
};

}  // namespace game
