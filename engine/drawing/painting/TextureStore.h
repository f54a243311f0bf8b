#pragma once

#include "engine/drawing/Texture.h"
#include "engine/drawing/painting/GlNames.h"

#include <cstdint>
#include <unordered_map>

namespace Engine {

// The textures in GPU memory, with premultiplied alpha.
class TextureStore {
public:
    TextureStore();

    // Binds the texture; null binds plain white. A vector drawing is rendered again when it is displayed
    // larger than before.
    void Bind(int unit, const Texture* texture, float pixelsWide = 0.0f);
    GLuint Find(const RenderTexture& target);

    void Sweep();  // frees textures that are no longer referenced

private:
    struct Entry {
        GlTexture name;
        BackRef<Texture> texture;
        std::uint32_t version = 0;
        int width = 0;  // in GPU memory
    };
    Entry& Of(const Texture& texture);
    void Fill(Entry& entry, const Texture& texture, int width);

    std::unordered_map<std::uint32_t, Entry> m_entries;
    GlTexture m_white;
};

}  // namespace Engine
