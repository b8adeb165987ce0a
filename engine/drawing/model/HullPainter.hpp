#pragma once

#include <initializer_list>
#include <vector>

#include "engine/core/Random.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/model/Hull.hpp"

namespace engine {

/// A colour of a model, with its name looked up and its choice made.
struct ModelPaint {
    Colour colour;
    bool shines = false;
};

/// Adds the faces of one hull to a mesh: flat, each in a shade of its own, with the picture laid on along its main
/// axis.
struct HullPainter {
    Mesh& mesh;
    std::size_t subMesh = 0;
    std::uint8_t bone = 0;
    const std::vector<ModelPaint>& bands;  ///< not empty
    Colour blood;
    float stain = 0;
    float mottle = 0;
    float wear = 1;
    Random& chance;

    void Paint(const Hull& hull);

private:
    void PaintBand(const Hull& hull, std::size_t band);
    ModelPaint Shaded(ModelPaint paint, float brightness);
    ModelPaint MaybeStained(ModelPaint paint);
    /// Three corners, or four that lie in one plane.
    void AddFace(std::initializer_list<Vec3> corners, const ModelPaint& paint);
};

}  // namespace engine
