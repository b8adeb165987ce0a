#pragma once

#include "engine/assets/Asset.hpp"
#include "engine/view/Gl.hpp"

namespace engine {

class Image;
struct CameraFilters;

/// The pixels that a picture is painted into, with smoothed edges; from there it goes to the window or to an `Image`.
class Film {
public:
    /// With 0 samples a pixel, edges are not smoothed.
    explicit Film(int samplesPerPixel);

    /// Makes the film black, of so many pixels, and the one that is painted into.
    void Begin(const glm::ivec2& pixels);
    /// Makes it the one that is painted into again, filled with a smaller film. Neither may have smoothed edges.
    void TakeEnlarged(const Film& smaller);
    static void Fill(const Colour& colour);
    /// The same within the painter's clip.
    static void FillClipped(const Colour& colour);
    Vec2 Pixels() const { return size; }
    /// Changes all that was painted so far.
    void Filter(const CameraFilters& filters);

    /// `corner` is where its lower left goes; the rest of the window is black.
    void CopyToWindow(const glm::ivec2& corner);
    Held<Image> ToImage();

private:
    void Resize();
    /// Blends the samples of each pixel into `flatPicture`, and leaves that bound for reading.
    void Flatten();
    void Copy(GLuint from, GLuint to, const glm::ivec2& corner = {}) const;

    int samples;
    glm::ivec2 size;
    GlObject sampled{GlObject::Kind::Framebuffer};
    GlObject colours{GlObject::Kind::Renderbuffer};
    GlObject depths{GlObject::Kind::Renderbuffer};
    GlObject flat{GlObject::Kind::Framebuffer};
    GlObject flatPicture{GlObject::Kind::Texture};
    GlObject noVertices{GlObject::Kind::VertexArray};
    GlProgram filterProgram;
};

}  // namespace engine
