#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include <epoxy/gl.h>

#include "engine/core/Math.hpp"

namespace engine {

/// Owns one OpenGL object. It must go before the context does.
class GlObject {
public:
    enum class Kind { Buffer, VertexArray, Texture, Renderbuffer, Framebuffer, Program };

    explicit GlObject(Kind objectKind);
    GlObject(const GlObject&) = delete;
    ~GlObject();

    operator GLuint() const { return name; }

private:
    Kind kind;
    GLuint name = 0;
};

/// A vertex shader and a pixel shader, linked.
class GlProgram {
public:
    /// Throws with the driver's message when the sources do not compile.
    GlProgram(const char* vertexSource, const char* pixelSource);

    void Use() const { glUseProgram(program); }
    GLuint Name() const { return program; }

    // For the program in use. Names must be literals.
    void Set(const char* uniform, int value) { glUniform1i(Find(uniform), value); }
    void Set(const char* uniform, float value) { glUniform1f(Find(uniform), value); }
    void Set(const char* uniform, const Vec2& value) { glUniform2fv(Find(uniform), 1, &value.x); }
    void Set(const char* uniform, const Vec3& value) { glUniform3fv(Find(uniform), 1, &value.x); }
    void Set(const char* uniform, const Vec4& value) { glUniform4fv(Find(uniform), 1, &value.x); }
    void Set(const char* uniform, const Colour& value) { glUniform4fv(Find(uniform), 1, &value.r); }
    void Set(const char* uniform, const Mat4& value) { glUniformMatrix4fv(Find(uniform), 1, GL_FALSE, &value[0].x); }
    void Set(const char* uniform, const std::vector<Vec4>& values);

private:
    GLint Find(const char* uniform);

    GlObject program{GlObject::Kind::Program};
    std::vector<std::pair<const char*, GLint>> locations;
};

/// Whether the present context has no graphics card behind it.
bool IsDrawnBySoftware();

void GlSwitch(GLenum capability, bool on);

/// A place in the bound buffer, in the form that OpenGL asks for.
inline const void* GlOffset(std::size_t bytes) { return reinterpret_cast<const void*>(bytes); }

}  // namespace engine
