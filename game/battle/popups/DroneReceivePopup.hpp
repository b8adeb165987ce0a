#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// Presents the drone that the player has traded points for.
class DroneReceivePopup : public Component {
public:
    Ref<Sprite> droneIcon;
    Ref<Label> txtContent;

    /// By the id of its mod; an unknown one has no picture.
    void Show(int droneid);
    void Hide() { Object().SetOn(false); }

    static void Describe(ClassList<DroneReceivePopup>& it);
};

}  // namespace game
