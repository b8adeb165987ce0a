#pragma once

#include <array>

#include "engine/view/Gl.hpp"

namespace engine {

struct Eye;

/// How far the light of the sun gets, for the ground before a viewer.
class ShadowMap {
public:
    static constexpr int TextureUnit = 1;

    ShadowMap();

    /// Makes the map the target of painting until `End`. Answers the sun's view.
    Mat4 Begin(const Eye& viewer);
    void End();

private:
    GlObject depths{GlObject::Kind::Texture};
    GlObject target{GlObject::Kind::Framebuffer};
    GLint earlierTarget = 0;
    std::array<GLint, 4> earlierViewport{};
};

}  // namespace engine
