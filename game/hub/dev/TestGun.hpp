#pragma once

#include "engine/assets/Asset.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class DeveloperPanel;
}

namespace game {

/// A window of sliders to try the look of a gun's material. Nothing carries it.
class TestGun : public Component {
public:
    Held<Material> material;
    Ref<Component> rotation;  ///< what turns the gun

    static void Describe(ClassList<TestGun>& it);

private:
    void OnCreate() override;
    void FillPanel(DeveloperPanel& panel);

    // Each from 0 to 1.
    float mainGrey = 1;
    float shininess = 0.3f;
    float reflectGrey = 1;
};

}  // namespace game
