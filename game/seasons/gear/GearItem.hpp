#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/seasons/gear/GearRecord.hpp"

namespace game {

/// A cell of the gear screen.
class GearItem : public Component {
public:
    Row<GearRecord> gearrecord;

    GearType Type() const { return gearrecord->gearType; }

    static void Describe(ClassList<GearItem>&) {}
};

}  // namespace game
