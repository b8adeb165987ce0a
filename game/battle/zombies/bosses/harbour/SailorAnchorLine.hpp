#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Carries the Sailor's anchor from his hand to the player and back, wherever he stands, with its rope behind it.
/// It stands on the anchor, which shots find only while it flies.
class SailorAnchorLine : public Component {
public:
    Ref<SceneObject> cast;  ///< his clips move it along z, by the share of the way that the anchor has flown
    Ref<SceneObject> rope;  ///< a metre long, along z

    static void Describe(ClassList<SailorAnchorLine>& it);

private:
    void OnLateFrame() override;
    void OpenToShotsInFlight();
};

}  // namespace game
