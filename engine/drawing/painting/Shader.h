#pragma once

#include "engine/base/Maths.h"

#include <GLES3/gl3.h>

#include <string_view>
#include <unordered_map>

namespace Engine {

// An OpenGL shader program. `settings` is prepended to both sources.
class Shader {
public:
    Shader(std::string_view vertexText, std::string_view fragmentText, std::string_view settings = "");
    ~Shader();
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    void Use() const { glUseProgram(m_program); }
    // Sets a uniform; the shader must be in use.
    void Set(const char* name, int value) const { glUniform1i(Place(name), value); }
    void Set(const char* name, float value) const { glUniform1f(Place(name), value); }
    void Set(const char* name, const Vector2& value) const { glUniform2f(Place(name), value.x, value.y); }
    void Set(const char* name, const Vector3& value) const { glUniform3fv(Place(name), 1, &value.x); }
    void Set(const char* name, const Vector4& value) const { glUniform4fv(Place(name), 1, &value.x); }
    void Set(const char* name, const Matrix4& value) const {
        glUniformMatrix4fv(Place(name), 1, GL_FALSE, &value[0][0]);
    }
    void Set(const char* name, const Vector4* values, int count) const {
        glUniform4fv(Place(name), count, &values->x);
    }

private:
    GLint Place(const char* name) const;

    GLuint m_program = 0;
    mutable std::unordered_map<std::string_view, GLint> m_places;  // keys must be string literals
};

}  // namespace Engine
