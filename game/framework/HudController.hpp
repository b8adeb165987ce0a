#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class DeveloperPanel;
}

namespace game {

/// A developer's window with two check boxes, shown only while the hub allows cheats. Nothing carries it.
class HudController : public Component {
public:
    bool render = false;  ///< whether it is shown at all
    bool isFailedRequestPayload = false;
    bool isFailedVerify = false;

    static void Describe(ClassList<HudController>& it);

private:
    void OnFrame() override;
    void OnDisable() override { SetShown(false); }
    void SetShown(bool shown);
    void FillPanel(DeveloperPanel& panel);

    bool isShown = false;
};

}  // namespace game
