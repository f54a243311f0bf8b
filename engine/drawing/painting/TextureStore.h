#pragma once

#include "engine/drawing/Texture.h"
#include "engine/drawing/painting/GlNames.h"

#include <cstdint>
#include <unordered_map>

namespace Engine {

// The textures in the driver's memory, with colours multiplied by their alpha.
class TextureStore {
public:
    TextureStore();

    // Binds the texture; white for null. What comes from a drawing is made anew when it is seen wider than it
    // was ever before.
    void Bind(int unit, const Texture* texture, float pixelsWide = 0.0f);
    GLuint Find(const RenderTexture& target);

    void Sweep();  // frees those that nobody can show any more

private:
    struct Entry {
        GlTexture name;
        BackRef<Texture> texture;
        std::uint32_t version = 0;
        int width = 0;  // in the driver's memory
    };
    Entry& Of(const Texture& texture);
    void Fill(Entry& entry, const Texture& texture, int width);

    std::unordered_map<std::uint32_t, Entry> m_entries;
    GlTexture m_white;
};

}  // namespace Engine
