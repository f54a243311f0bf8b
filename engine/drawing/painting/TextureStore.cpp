/*
 * Keeps one GPU texture for each Texture, found by its instance id, and brings it up to date when
 * it is bound. Bind compares the stored version and width with the texture and calls Fill when
 * they are out of date; render textures go through Find, which only reserves blank storage. Pixels
 * are premultiplied and the smaller copies are made on the CPU before the upload. Upload and
 * Choose act on whichever texture is bound, so binding comes first.
 */
#include "engine/drawing/painting/TextureStore.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr int MostPixelsWide = 1024;
constexpr int SmallerCopies = 4;  // each half the size of the one before

// Rounds up in steps, so that a growing picture is not rendered again in every frame.
int WidthInSteps(float seen, int drawn) {
    // Widths grow by a factor of the square root of 2. For a drawing 100 wide and seen at 150,
    // log2(1.5) is about 0.58, which rounds up to 1 and gives 200; seen at 110 it rounds up to 0.5
    // and gives 141.
    const float step = std::ceil(std::log2(std::max(seen, 1.0f) / static_cast<float>(drawn)) * 2.0f) / 2.0f;
    // The steps stay between a quarter of the drawn width and 64 times it. The default of 0 pixels
    // seen therefore gives 25 for a drawing 100 wide.
    const float width = static_cast<float>(drawn) * std::exp2(std::clamp(step, -2.0f, 6.0f));
    return std::min(static_cast<int>(std::lround(width)), std::max(MostPixelsWide, drawn));
}

void Shade(Picture& picture) {
    for (Colour8& pixel : picture.pixels) {
        const auto shade = [&](std::uint8_t value) {
            // Adding 127 rounds to the nearest value; with an alpha of 255 the colour is
            // unchanged.
            return static_cast<std::uint8_t>((value * pixel.a + 127) / 255);
        };
        pixel = {shade(pixel.r), shade(pixel.g), shade(pixel.b), pixel.a};
    }
}

void Upload(const Picture& picture, int level = 0) {
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, picture.width, picture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 picture.pixels.data());
}

// Sizes are rounded down but stay at least 1, as OpenGL expects of each level. A picture 5 wide
// becomes 2 wide, and its last column is left out.
Picture Halved(const Picture& picture) {
    Picture half(std::max(picture.width / 2, 1), std::max(picture.height / 2, 1));
    // A picture only one pixel wide or high has no neighbour on that side, so the same pixel is
    // read twice.
    const int right = std::min(picture.width - 1, 1), up = std::min(picture.height - 1, 1);
    for (int y = 0; y < half.height; ++y) {
        for (int x = 0; x < half.width; ++x) {
            const Colour8 &a = picture.At(x * 2, y * 2), &b = picture.At(x * 2 + right, y * 2),
                          &c = picture.At(x * 2, y * 2 + up), &d = picture.At(x * 2 + right, y * 2 + up);
            const auto mean = [&](std::uint8_t Colour8::*part) {
                return static_cast<std::uint8_t>((a.*part + b.*part + c.*part + d.*part + 2) / 4);
            };
            half.At(x, y) = {mean(&Colour8::r), mean(&Colour8::g), mean(&Colour8::b), mean(&Colour8::a)};
        }
    }
    return half;
}

void Choose(const Texture& texture, bool hasSmaller) {
    const GLint wrap = texture.Wrap() == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, texture.IsSmooth() ? GL_LINEAR : GL_NEAREST);
    // A mipmap filter needs the smaller levels, so it is chosen only for textures that have them.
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
    // A drawing seen smaller keeps its larger picture until its version changes. A new entry has
    // width 0, so any positive width fills it.
    if (entry.version != texture->Version() || width > entry.width)
        Fill(entry, *texture, width);
}

void TextureStore::Fill(Entry& entry, const Texture& texture, int width) {
    constexpr int step = 1 << SmallerCopies;
    const Texture::Rows changed = texture.ChangedSince(entry.version);
    // Only the changed rows are sent if the size is the same and the height is a multiple of 16,
    // which keeps the rounded end inside the texture.
    const bool isPart = entry.width == width && texture.Height() % step == 0 &&
                        changed.end - changed.first < texture.Height();
    // Rows are widened to multiples of 16 so that they fall on whole rows in all levels. Changed
    // rows 20 to 35 become 16 to 48: 32 rows from row 16, then 16 from row 8, down to 2 from row
    // 1.
    const int first = isPart ? changed.first / step * step : 0;
    Picture picture;
    if (isPart) {
        picture = Picture(width, (changed.end + step - 1) / step * step - first);
        std::copy_n(&texture.GetPicture().At(0, first), picture.pixels.size(), picture.pixels.data());
    } else {
        picture = texture.DrawnAt(width);
    }
    // This comes before halving, so that the colour of transparent pixels does not bleed into the
    // smaller copies.
    Shade(picture);
    // The smaller copies are made here, because a software driver takes ten times as long to make them.
    for (int level = 0; level <= SmallerCopies; ++level) {
        if (level > 0)
            picture = Halved(picture);
        if (isPart)
            glTexSubImage2D(GL_TEXTURE_2D, level, 0, first >> level, picture.width, picture.height, GL_RGBA,
                            GL_UNSIGNED_BYTE, picture.pixels.data());
        else
            Upload(picture, level);
    }
    // Without this limit, OpenGL would expect levels down to a single pixel and treat larger
    // textures as incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, SmallerCopies);
    Choose(texture, true);
    entry.version = texture.Version();
    entry.width = width;
}

GLuint TextureStore::Find(const RenderTexture& target) {
    Entry& entry = Of(target);
    // The contents survive as long as width and version stay the same; otherwise new blank storage
    // replaces them.
    if (entry.width == target.Width() && entry.version == target.Version())
        return entry.name;
    glBindTexture(GL_TEXTURE_2D, entry.name);
    Upload(Picture(target.Width(), target.Height()));
    Choose(target, false);
    entry.width = target.Width();
    entry.version = target.Version();
    return entry.name;
}

void TextureStore::Sweep() {
    std::erase_if(m_entries, [](const auto& entry) { return !entry.second.texture.GetIdentity()->Reach(); });
}

}  // namespace Engine
