#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Panel;
}  // namespace engine

namespace game {

/// Switches off, for the time of a battle, the panels that no battle needs.
class AutoEnableUIPanel : public Component {
public:
    /// Where it looks for panels. A panel that is off hides its screen for good, so no screen of a battle stands here.
    std::vector<Ref<SceneObject>> screens;

    void DisableAllUIPanel();
    /// Switches those on again that are still there.
    void Undo();

    static void Describe(ClassList<AutoEnableUIPanel>& it);

private:
    std::vector<Ref<Panel>> disable;  ///< those that it switched off last
};

}  // namespace game
