#pragma once

#include "engine/drawing/Picture.h"

#include <string>
#include <string_view>

namespace Engine {

// The contents of a picture file: pixels, or a vector drawing that can be rendered at any size. The file may
// come from a server, so only the usual formats are read, up to a sensible size.
class PictureFile {
public:
    // Reads PNG, JPEG and SVG. Throws an Error with the reason when it cannot.
    explicit PictureFile(std::string bytes);
    static PictureFile Read(const std::string& path);

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    bool IsDrawing() const { return m_isDrawing; }
    std::string Attribute(std::string_view name) const;  // of an SVG's first element; empty when missing

    Picture Draw(int width, int height) const;  // renders an SVG at this size; bitmaps keep their own

private:
    std::string m_bytes;
    bool m_isDrawing = false;
    int m_width = 0, m_height = 0;
};

}  // namespace Engine
