#include "engine/view/Gl.hpp"

#include <algorithm>
#include <array>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

using Message = std::array<char, 1024>;

void AttachShader(GLuint program, GLenum stage, const char* source) {
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint isCompiled = 0;
    Message message{};
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    glGetShaderInfoLog(shader, message.size(), nullptr, message.data());
    glAttachShader(program, shader);
    glDeleteShader(shader);
    if (!isCompiled) Fail("a shader does not compile: {}", message.data());
}

}  // namespace

GlObject::GlObject(Kind objectKind) : kind(objectKind) {
    switch (kind) {
    case Kind::Buffer: glGenBuffers(1, &name); break;
    case Kind::VertexArray: glGenVertexArrays(1, &name); break;
    case Kind::Texture: glGenTextures(1, &name); break;
    case Kind::Renderbuffer: glGenRenderbuffers(1, &name); break;
    case Kind::Framebuffer: glGenFramebuffers(1, &name); break;
    case Kind::Program: name = glCreateProgram(); break;
    }
}

GlObject::~GlObject() {
    switch (kind) {
    case Kind::Buffer: glDeleteBuffers(1, &name); break;
    case Kind::VertexArray: glDeleteVertexArrays(1, &name); break;
    case Kind::Texture: glDeleteTextures(1, &name); break;
    case Kind::Renderbuffer: glDeleteRenderbuffers(1, &name); break;
    case Kind::Framebuffer: glDeleteFramebuffers(1, &name); break;
    case Kind::Program: glDeleteProgram(name); break;
    }
}

GlProgram::GlProgram(const char* vertexSource, const char* pixelSource) {
    AttachShader(program, GL_VERTEX_SHADER, vertexSource);
    AttachShader(program, GL_FRAGMENT_SHADER, pixelSource);
    glLinkProgram(program);
    GLint isLinked = 0;
    Message message{};
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    glGetProgramInfoLog(program, message.size(), nullptr, message.data());
    if (!isLinked) Fail("shaders do not link: {}", message.data());
}

void GlProgram::Set(const char* uniform, const std::vector<Vec4>& values) {
    if (!values.empty()) glUniform4fv(Find(uniform), static_cast<GLsizei>(values.size()), &values.front().x);
}

GLint GlProgram::Find(const char* uniform) {
    const auto known = std::ranges::find(locations, uniform, &std::pair<const char*, GLint>::first);
    if (known != locations.end()) return known->second;
    return locations.emplace_back(uniform, glGetUniformLocation(program, uniform)).second;
}

bool IsDrawnBySoftware() {
    const std::string_view card = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return Contains(card, "llvmpipe") || Contains(card, "softpipe");
}

void GlSwitch(GLenum capability, bool on) { on ? glEnable(capability) : glDisable(capability); }

}  // namespace engine
