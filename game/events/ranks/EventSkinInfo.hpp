#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The gun's skin that a rank's reward shows. A tap on its picture opens the skin's page.
class EventSkinInfo : public Component {
public:
    int GunID = 0;
    int SkinIndex = 0;

    void OnTap();

    static void Describe(ClassList<EventSkinInfo>& it);
};

}  // namespace game
