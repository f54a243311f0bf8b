#pragma once

#include "engine/drawing/Picture.h"

#include <string>
#include <string_view>

namespace Engine {

// A picture as it lies in a file: pixels, or a drawing that can be made at any size.
class PictureFile {
public:
    // PNG, SVG and what else SDL2_image reads. An Error says what is wrong with it.
    explicit PictureFile(std::string bytes);
    static PictureFile Read(const std::string& path);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    bool IsDrawing() const { return m_isDrawing; }
    std::string Attribute(std::string_view name) const;  // of a drawing's first element; empty: there is none

    Picture Draw(int width, int height) const;  // a drawing at that size, pixels as they are

private:
    std::string m_bytes;
    bool m_isDrawing = false;
    int m_width = 0, m_height = 0;
};

}  // namespace Engine
