#pragma once

#include "engine/objects/AssetObject.h"

#include <memory>
#include <string>

namespace Engine {

class FontFace;

// The faces of one typeface. In content each is a file that a Debian package installs below /usr/share/fonts:
//
//     {"type": "Font", "regular": "truetype/noto/NotoSans-Regular.ttf", "bold":
//     "truetype/noto/NotoSans-Bold.ttf"}
//
// A face that is missing there is replaced by the regular one.
class Font : public AssetObject {
public:
    static Ref<Font> Default();  // of labels that name none

    const std::shared_ptr<const FontFace>& Face(bool bold, bool italic) const;

private:
    FIELDS(AssetObject, m_regular, m_bold, m_italic, m_boldItalic)

    std::string m_regular = "truetype/noto/NotoSans-Regular.ttf";
    std::string m_bold = "truetype/noto/NotoSans-Bold.ttf";
    std::string m_italic = "truetype/noto/NotoSans-Italic.ttf";
    std::string m_boldItalic = "truetype/noto/NotoSans-BoldItalic.ttf";
    mutable std::shared_ptr<const FontFace> m_faces[4];  // opened when they are first used
};

}  // namespace Engine
