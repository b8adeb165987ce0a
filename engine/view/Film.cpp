#include "engine/view/Film.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/view/Shaders.hpp"

namespace engine {

Film::Film(int samplesPerPixel)
    : samples(samplesPerPixel), filterProgram(Shaders::FilterVertex, Shaders::FilterPixel) {}

void Film::Begin(const glm::ivec2& pixels) {
    if (std::exchange(size, pixels) != pixels) Resize();
    glBindFramebuffer(GL_FRAMEBUFFER, sampled);
    glViewport(0, 0, size.x, size.y);
    Fill({0, 0, 0});
}

void Film::TakeEnlarged(const Film& smaller) {
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, smaller.sampled);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, sampled);
    glBlitFramebuffer(0, 0, smaller.size.x, smaller.size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    glViewport(0, 0, size.x, size.y);
}

void Film::Resize() {
    const auto attach = [this](GLuint buffer, GLenum format, GLenum attachment) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, size.x, size.y);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
    };
    glBindFramebuffer(GL_FRAMEBUFFER, sampled);
    attach(colours, GL_RGB8, GL_COLOR_ATTACHMENT0);
    attach(depths, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);

    glBindTexture(GL_TEXTURE_2D, flatPicture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGB8, size.x, size.y, 0, GL_RGB, GL_UNSIGNED_BYTE, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glBindFramebuffer(GL_FRAMEBUFFER, flat);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, flatPicture, 0);
}

void Film::Fill(const Colour& colour) {
    glDisable(GL_SCISSOR_TEST);
    FillClipped(colour);
}

void Film::FillClipped(const Colour& colour) {
    glClearColor(colour.r, colour.g, colour.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Film::Filter(const CameraFilters& filters) {
    if (filters == CameraFilters{}) return;
    Flatten();
    glBindFramebuffer(GL_FRAMEBUFFER, sampled);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    filterProgram.Use();
    filterProgram.Set("grey", Clamp01(filters.grey));
    filterProgram.Set("fishEye", filters.fishEye);
    filterProgram.Set("blur", Clamp01(filters.blur));
    glBindTexture(GL_TEXTURE_2D, flatPicture);
    glBindVertexArray(noVertices);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

void Film::CopyToWindow(const glm::ivec2& corner) {
    const bool isFlat = samples == 0;
    if (!isFlat) Flatten();
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    if (corner != glm::ivec2()) Fill({0, 0, 0});
    Copy(isFlat ? sampled : flat, 0, corner);
}

Held<Image> Film::ToImage() {
    Flatten();
    const auto image = Held<Image>::Make(size.x, size.y);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, image->BytesToChange().data());
    return image;
}

void Film::Flatten() {
    Copy(sampled, flat);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, flat);
}

void Film::Copy(GLuint from, GLuint to, const glm::ivec2& corner) const {
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    glBlitFramebuffer(0, 0, size.x, size.y, corner.x, corner.y, corner.x + size.x, corner.y + size.y,
                      GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace engine
