#pragma once

#include "engine/view/View.hpp"

namespace engine {

/// How much work goes into a picture.
struct Quality {
    int samplesPerPixel = 0;  ///< 0 leaves edges unsmoothed
    bool hasShadows = false;
    int mostLights = 4;           ///< with the sun
    bool lightsVertices = true;   ///< light and fog are worked out there, and not for each pixel
    bool blendsSizes = false;     ///< between a picture's smaller copies, so that no step shows on a floor
    int mostSceneRows = 1 << 16;  ///< a higher screen gets the cameras' picture enlarged; widgets stay sharp

    /// The one that the setting "graphics" names: "fine", "plain" or "fast". Without it a window gets "plain" under a
    /// software renderer, and all else "fine". Needs the OpenGL context.
    static Quality For(View::Mode mode);
};

}  // namespace engine
