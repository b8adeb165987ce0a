/*
 * Copies three slider values into a gun's material each time the developer panel is filled. The
 * fields are the source: they overwrite what the material held, even when no slider was moved.
 */
#include "game/hub/dev/TestGun.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/view/DeveloperPanel.hpp"

namespace game {

void TestGun::Describe(ClassList<TestGun>& it) { FIELDS(material, rotation); }

void TestGun::OnCreate() { DeveloperPanel::Show("Gun", On(this, &TestGun::FillPanel)); }

void TestGun::FillPanel(DeveloperPanel& panel) {
    if (panel.Button("Turn off rotation")) rotation->SetOn(!rotation->IsOn());
    panel.Slider("Main color", mainGrey);
    panel.Slider("Shininess", shininess);
    panel.Slider("Reflect color", reflectGrey);

    // One value serves red, green and blue, so 0.3 gives {0.3, 0.3, 0.3, 1}.
    material->colour = {mainGrey, mainGrey, mainGrey, 1};
    material->values.SetNumber("_Shininess", shininess);
    material->values.SetColour("_ReflectColor", {reflectGrey, reflectGrey, reflectGrey, 1});
}

}  // namespace game
