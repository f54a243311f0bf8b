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
    const std::string* files[] = {&m_regular, &m_bold, &m_italic, &m_boldItalic};
    const int index = (bold ? 1 : 0) + (italic ? 2 : 0);
    const int used = files[index]->empty() ? 0 : index;
    if (!m_faces[used])
        m_faces[used] = std::make_shared<FontFace>(FontFolder + *files[used]);
    return m_faces[used];
}

}  // namespace Engine
