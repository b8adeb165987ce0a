#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The glove that a rank's reward shows. A tap on its picture opens the glove's page.
class EventGloveInfo : public Component {
public:
    int handId = 0;

    void OnTap();

    static void Describe(ClassList<EventGloveInfo>& it);
};

}  // namespace game
