#pragma once

#include "engine/core/Date.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The dialog that sells one pack at a discount between two fixed dates.
class SaleoffEventController : public Component {
public:
    /// By the device's clock.
    static inline Static<Date> m_dEndEventTime{[] { return Date::Of(2016, 8, 20); }};

    bool isShowed = false;

    void Show() { PENDING("shows the sale's pack"); }

    static void Describe(ClassList<SaleoffEventController>&) {}
};

}  // namespace game
