#pragma once

#include "engine/objects/AssetObject.h"

#include <memory>
#include <string>

namespace Engine {

class FontFace;

// The faces of one typeface. In content each is a file that a Debian package installs below /usr/share/fonts:
//
//     {"type": "Font", "regular": "truetype/dejavu/DejaVuSans.ttf",
//      "bold": "truetype/dejavu/DejaVuSans-Bold.ttf"}
//
// A face that is not named is made from the regular one; for a slanted one that looks right.
class Font : public AssetObject {
public:
    static Ref<Font> Default();  // of labels that name none

    const std::shared_ptr<const FontFace>& Face(bool bold, bool italic) const;
    // For characters that the other faces do not have.
    const std::shared_ptr<const FontFace>& SpareFace() const;

private:
    FIELDS(AssetObject, m_regular, m_bold, m_italic, m_boldItalic, m_spare)

    std::string m_regular = "truetype/quicksand/Quicksand-Medium.ttf";
    std::string m_bold = "truetype/quicksand/Quicksand-Bold.ttf";
    std::string m_italic, m_boldItalic;
    std::string m_spare = "truetype/dejavu/DejaVuSans.ttf";
    mutable std::shared_ptr<const FontFace> m_faces[5];  // opened when they are first used
};

}  // namespace Engine
