#include "engine/drawing/painting/TextureStore.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr int MostPixelsWide = 1024;

// Rounds up in steps, so that a growing picture is not rendered again in every frame.
int WidthInSteps(float seen, int drawn) {
    const float step = std::ceil(std::log2(std::max(seen, 1.0f) / static_cast<float>(drawn)) * 2.0f) / 2.0f;
    const float width = static_cast<float>(drawn) * std::exp2(std::clamp(step, -2.0f, 6.0f));
    return std::min(static_cast<int>(std::lround(width)), std::max(MostPixelsWide, drawn));
}

void Upload(Picture picture) {
    for (Colour8& pixel : picture.pixels) {
        const auto shade = [&](std::uint8_t value) {
            return static_cast<std::uint8_t>((value * pixel.a + 127) / 255);
        };
        pixel = {shade(pixel.r), shade(pixel.g), shade(pixel.b), pixel.a};
    }
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, picture.width, picture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 picture.pixels.data());
}

void Choose(const Texture& texture, bool hasSmaller) {
    const GLint wrap = texture.Wrap() == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, texture.IsSmooth() ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    !texture.IsSmooth() ? GL_NEAREST
                    : hasSmaller        ? GL_LINEAR_MIPMAP_LINEAR
                                        : GL_LINEAR);
}

}  // namespace

TextureStore::TextureStore() {
    glBindTexture(GL_TEXTURE_2D, m_white);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    Upload(Picture(1, 1, Colour8(255, 255, 255)));
}

TextureStore::Entry& TextureStore::Of(const Texture& texture) {
    Entry& entry = m_entries[texture.InstanceId()];
    if (!entry.texture)
        entry.texture = BackRef<Texture>(const_cast<Texture*>(&texture));
    return entry;
}

void TextureStore::Bind(int unit, const Texture* texture, float pixelsWide) {
    glActiveTexture(GL_TEXTURE0 + unit);
    if (!texture || texture->Width() <= 0 || texture->Height() <= 0) {
        glBindTexture(GL_TEXTURE_2D, m_white);
        return;
    }
    if (const auto* target = dynamic_cast<const RenderTexture*>(texture)) {
        glBindTexture(GL_TEXTURE_2D, Find(*target));
        return;
    }
    Entry& entry = Of(*texture);
    glBindTexture(GL_TEXTURE_2D, entry.name);
    const int width = texture->IsDrawing() ? WidthInSteps(pixelsWide, texture->Width()) : texture->Width();
    if (entry.version != texture->Version() || width > entry.width)
        Fill(entry, *texture, width);
}

void TextureStore::Fill(Entry& entry, const Texture& texture, int width) {
    Upload(texture.DrawnAt(width));
    glGenerateMipmap(GL_TEXTURE_2D);
    Choose(texture, true);
    entry.version = texture.Version();
    entry.width = width;
}

GLuint TextureStore::Find(const RenderTexture& target) {
    Entry& entry = Of(target);
    if (entry.version == target.Version())
        return entry.name;
    glBindTexture(GL_TEXTURE_2D, entry.name);
    Upload(Picture(target.Width(), target.Height()));
    Choose(target, false);
    entry.version = target.Version();
    return entry.name;
}

void TextureStore::Sweep() {
    std::erase_if(m_entries, [](const auto& entry) { return !entry.second.texture.GetIdentity()->Reach(); });
}

}  // namespace Engine
