#pragma once

#include "engine/objects/AssetObject.h"

#include <memory>
#include <string>

namespace Engine {

class FontFace;

// The faces of one typeface. Each is a font file below /usr/share/fonts, installed by a Debian package:
//
//     {"type": "Font", "regular": "truetype/dejavu/DejaVuSans.ttf",
//      "bold": "truetype/dejavu/DejaVuSans-Bold.ttf"}
//
// A missing bold or italic face is derived from the regular one.
class Font : public AssetObject {
public:
    static Ref<Font> Default();  // for labels without a font

    const std::shared_ptr<const FontFace>& Face(bool bold, bool italic) const;
    // Fallback for characters that are missing in the other faces.
    const std::shared_ptr<const FontFace>& SpareFace() const;
    // The size for which the typeface is drawn, where there are several of one look. It is clear at any size.
    float NativeSize() const { return m_nativeSize; }

private:
    FIELDS(AssetObject, m_regular, m_bold, m_italic, m_boldItalic, m_spare, m_nativeSize)

    std::string m_regular = "truetype/quicksand/Quicksand-Medium.ttf";
    std::string m_bold = "truetype/quicksand/Quicksand-Bold.ttf";
    std::string m_italic, m_boldItalic;
    std::string m_spare = "truetype/dejavu/DejaVuSans.ttf";
    float m_nativeSize = 36.0f;
    mutable std::shared_ptr<const FontFace> m_faces[5];  // opened on first use
};

}  // namespace Engine
