#include "engine/drawing/painting/Shader.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

namespace Engine {
namespace {

GLuint Compile(GLenum kind, std::string_view settings, std::string_view text) {
    constexpr std::string_view Head =
        "#version 300 es\nprecision highp float;\nprecision highp int;\n"
        "precision highp sampler2D;\nprecision highp sampler2DShadow;\n";
    const GLuint shader = glCreateShader(kind);
    const char* const texts[] = {Head.data(), settings.data(), text.data()};
    const GLint lengths[] = {static_cast<GLint>(Head.size()), static_cast<GLint>(settings.size()),
                             static_cast<GLint>(text.size())};
    glShaderSource(shader, 3, texts, lengths);
    glCompileShader(shader);
    GLint done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (done)
        return shader;
    char answer[1024] = "";
    glGetShaderInfoLog(shader, sizeof answer, nullptr, answer);
    throw Error(fmt::format("The graphics driver refuses a shader: {}", answer));
}

}  // namespace

Shader::Shader(std::string_view vertexText, std::string_view fragmentText, std::string_view settings)
    : m_program(glCreateProgram()) {
    const GLuint vertex = Compile(GL_VERTEX_SHADER, settings, vertexText);
    const GLuint fragment = Compile(GL_FRAGMENT_SHADER, settings, fragmentText);
    glAttachShader(m_program, vertex);
    glAttachShader(m_program, fragment);
    glLinkProgram(m_program);
    glDeleteShader(vertex);  // they are freed with the program
    glDeleteShader(fragment);
    GLint done = 0;
    glGetProgramiv(m_program, GL_LINK_STATUS, &done);
    if (done)
        return;
    char answer[1024] = "";
    glGetProgramInfoLog(m_program, sizeof answer, nullptr, answer);
    throw Error(fmt::format("The graphics driver refuses a shader: {}", answer));
}

Shader::~Shader() {
    glDeleteProgram(m_program);
}

GLint Shader::Place(const char* name) const {
    const auto [entry, isNew] = m_places.try_emplace(name, 0);
    if (isNew)
        entry->second = glGetUniformLocation(m_program, name);
    return entry->second;
}

}  // namespace Engine
