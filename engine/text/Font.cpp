/*
 * Opens the font files of a typeface on demand and keeps each opened face in a slot chosen by its
 * style.
 */
#include "engine/text/Font.h"

#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/text/FontFace.h"

namespace Engine {
namespace {

constexpr const char* FontFolder = "/usr/share/fonts/";

struct DefaultFont {
    Ref<Font> font = CreateAsset<Font>();
};

}  // namespace

Ref<Font> Font::Default() {
    return Current().Keep<DefaultFont>().font;
}

const std::shared_ptr<const FontFace>& Font::Face(bool bold, bool italic) const {
    // Bold without a file of its own uses the regular file unchanged, while italic without one
    // slants the upright file. With only a bold file, bold italic is thus the slanted bold.
    const std::string& upright = bold && !m_bold.empty() ? m_bold : m_regular;
    const std::string& own = bold ? m_boldItalic : m_italic;
    auto& face = m_faces[(bold ? 1 : 0) + (italic ? 2 : 0)];
    if (!face) {
        const bool isSlanted = italic && own.empty();
        face = std::make_shared<FontFace>(FontFolder + (italic && !isSlanted ? own : upright), isSlanted);
    }
    return face;
}

const std::shared_ptr<const FontFace>& Font::SpareFace() const {
    auto& face = m_faces[4];
    if (!face)
        face = std::make_shared<FontFace>(FontFolder + m_spare);
    return face;
}

}  // namespace Engine
