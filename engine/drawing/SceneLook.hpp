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

    Colour ambient = PlainAmbient;  ///< the light that reaches every surface
    bool hasFog = false;
    Colour fogColour{0.5f, 0.5f, 0.5f};
    float fogDensity = 0.01f;            ///< e to the power of -(density × distance) of a surface shows
    std::vector<Held<Image>> lightMaps;  ///< kept for the scene's rules; the view does not draw them

    /// The one switched on last; made when the scene has none. None only while the scene is closing.
    static Ref<SceneLook> Current();
    /// The same, but never made.
    static Ref<SceneLook> Existing();

    static void Describe(ClassList<SceneLook>& it);

private:
    void OnEnable() override;
};

}  // namespace engine
