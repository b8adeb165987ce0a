#pragma once

#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

class Image;

/// The light and air of a scene. It is a component, so a scene's file can set it, and it goes with the scene.
class SceneLook : public Component {
public:
    static constexpr Colour PlainAmbient{0.45f, 0.45f, 0.5f};

    Colour ambient = PlainAmbient;              ///< the light that reaches every surface from above
    Colour groundAmbient{0.13f, 0.09f, 0.09f};  ///< and that from below
    float floorHeight = 0;                      ///< walls and legs grow darker toward it, and fire and smoke fade
    bool hasFog = false;
    Colour fogColour{0.5f, 0.5f, 0.5f};
    Colour sunHaze{0, 0, 0, 0};  ///< the fog's colour toward the sun, as far as its alpha says
    float fogStart = 5;          ///< nothing nearer is in the fog
    float fogDensity = 0.01f;    ///< e to the power of -(density × the way through the fog) of a surface shows
    float vignette = 0.24f;      ///< how much darker the picture is at the middle of its edges
    /// Stands all round at no distance that can be reached: its lower edge a little below the horizon, its upper edge
    /// overhead, its middle toward z. May be none.
    Held<Image> sky;
    std::vector<Held<Image>> lightMaps;  ///< kept for the scene's rules; the view does not draw them

    /// Of those that are on, the one switched on last; made when there is none. None only while the scene is closing.
    static Ref<SceneLook> Current();
    /// The same, but never made.
    static Ref<SceneLook> Existing();

    static void Describe(ClassList<SceneLook>& it);

private:
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace engine
