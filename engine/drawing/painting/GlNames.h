/*
 * Wraps GL object names in a move-only owner, so that structs and vectors can hold GL objects by
 * value; constructing one already needs a current context.
 */
#pragma once

#include <GLES3/gl3.h>

#include <utility>

namespace Engine {

// An OpenGL object, deleted with its owner while the context is current.
template <auto Make, auto Free>
class GlName {
public:
    GlName() { Make(1, &m_name); }
    ~GlName() {
        if (m_name)
            Free(1, &m_name);
    }
    GlName(GlName&& other) noexcept : m_name(std::exchange(other.m_name, 0)) {}
    // The old name moves into `other` and is deleted by that object's destructor, not here.
    GlName& operator=(GlName&& other) noexcept {
        std::swap(m_name, other.m_name);
        return *this;
    }
    operator GLuint() const { return m_name; }

private:
    GLuint m_name = 0;
};

using GlBuffer = GlName<glGenBuffers, glDeleteBuffers>;
using GlTexture = GlName<glGenTextures, glDeleteTextures>;
using GlFramebuffer = GlName<glGenFramebuffers, glDeleteFramebuffers>;
using GlRenderbuffer = GlName<glGenRenderbuffers, glDeleteRenderbuffers>;
using GlVertexArray = GlName<glGenVertexArrays, glDeleteVertexArrays>;

}  // namespace Engine
