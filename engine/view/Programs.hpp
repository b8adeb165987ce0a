#pragma once

#include <map>

#include "engine/view/Gl.hpp"

namespace engine {

struct Eye;
struct Quality;

/// The programs that paint surfaces. Each holds only the features that are asked of it, because a software renderer
/// pays for every line in every pixel; it is compiled at first use.
class Programs {
public:
    /// Bits, each with a #define in `Shaders.hpp`. With none, a program multiplies a picture by colours.
    enum Feature : unsigned {
        Lit = 1 << 0,
        Shadowed = 1 << 1,
        InAir = 1 << 2,  ///< fog, vignette and glow
        Dot = 1 << 3,
        Dissolving = 1 << 4,
        Skinned = 1 << 5,
        OneColour = 1 << 6,
        Spread = 1 << 7,  ///< each instance is shifted across the screen in another direction
        Sky = 1 << 8,
    };

    explicit Programs(const Quality& quality);

    GlProgram& Use(unsigned features);

    // These hold for all programs.
    void SetEye(const Eye& eye, const Mat4& worldToShadow);
    void SetBones(const std::vector<Mat4>& bones);

private:
    GlProgram& Compile(unsigned features);

    int lightCount;
    bool lightsVertices;
    std::map<unsigned, GlProgram> compiled;
    GlObject boneBuffer{GlObject::Kind::Buffer};
    GlObject eyeBuffer{GlObject::Kind::Buffer};
};

}  // namespace engine
