#include "engine/view/ShadowMap.hpp"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/view/Eye.hpp"

namespace engine {
namespace {

constexpr int ShadowPixels = 2048;
// In world units.
constexpr float ShadowAhead = 18;   ///< from the viewer to the middle of the map
constexpr float ShadowRadius = 26;  ///< from there to its edges
constexpr float ShadowDepth = 90;   ///< from there toward the sun, and away from it

Mat4 SunViewFor(const Eye& viewer) {
    const Quat toSunSpace = glm::conjugate(Facing(-Vec3(viewer.lamps.front().place)));
    // The map moves by whole pixels, or the edges of shadows would crawl when the viewer turns.
    constexpr float Pixel = 2 * ShadowRadius / ShadowPixels;
    const Vec3 ahead = viewer.position + viewer.rotation * Axis::Forward * ShadowAhead;
    const Vec3 middle = glm::round(toSunSpace * ahead / Pixel) * Pixel;
    const Mat4 lens = glm::ortho(-ShadowRadius, ShadowRadius, -ShadowRadius, ShadowRadius, -ShadowDepth, ShadowDepth);
    return glm::translate(lens, -middle) * glm::mat4_cast(toSunSpace);
}

}  // namespace

ShadowMap::ShadowMap() {
    glActiveTexture(GL_TEXTURE0 + TextureUnit);
    glBindTexture(GL_TEXTURE_2D, depths);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT16, ShadowPixels, ShadowPixels, 0, GL_DEPTH_COMPONENT, GL_FLOAT,
                 nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glActiveTexture(GL_TEXTURE0);
}

Mat4 ShadowMap::Begin(const Eye& viewer) {
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &earlierTarget);
    glGetIntegerv(GL_VIEWPORT, earlierViewport.data());
    glBindFramebuffer(GL_FRAMEBUFFER, target);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, depths, 0);
    glDrawBuffer(GL_NONE);
    glReadBuffer(GL_NONE);
    glViewport(0, 0, ShadowPixels, ShadowPixels);
    return SunViewFor(viewer);
}

void ShadowMap::End() {
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(earlierTarget));
    glViewport(earlierViewport[0], earlierViewport[1], earlierViewport[2], earlierViewport[3]);
}

}  // namespace engine
