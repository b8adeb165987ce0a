#pragma once

#include "game/events/StPatrickEvent.hpp"

namespace game {

/// The same relay under the name that older event screens use.
class HalloweenEventContent : public StPatrickEventContent {
public:
    static void Describe(ClassList<HalloweenEventContent>&) {}
};

}  // namespace game
