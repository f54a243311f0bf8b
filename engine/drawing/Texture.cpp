/*
 * Holds a texture's pixels, or the file that they are drawn from when first needed, and records
 * what changed. Each change raises the version; a user of the texture remembers the version it
 * last saw and asks ChangedSince for the rows to refresh.
 */
#include "engine/drawing/Texture.h"

#include "engine/base/Error.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/PictureFile.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

namespace Engine {

Texture::Texture() = default;
Texture::~Texture() = default;

void Texture::SetPicture(Picture picture) {
    m_width = picture.width;
    m_height = picture.height;
    m_picture = std::move(picture);
    m_file = nullptr;
    ChangeAll();
}

void Texture::SetFile(std::shared_ptr<const PictureFile> file) {
    // The size is read first, since the pointer is empty once it has been moved.
    m_width = file->Width();
    m_height = file->Height();
    m_picture = {};
    m_file = std::move(file);
    ChangeAll();
}

void Texture::Change(int x, int y, const Picture& part) {
    if (x < 0 || y < 0 || x + part.width > m_width || y + part.height > m_height)
        throw ArgumentError(fmt::format("\"{}\": the new pixels reach beyond the texture", ObjectName()));
    // Draws the file's pixels while it is still there. After that the file no longer matches them
    // and is dropped, so the texture stops being a drawing.
    GetPicture();
    if (std::exchange(m_file, nullptr))
        ChangeAll();
    for (int row = 0; row < part.height; ++row)
        std::copy_n(&part.At(0, row), part.width, &m_picture.At(x, y + row));
    // New entries are 0, which counts as unchanged for every version.
    m_rowVersions.resize(static_cast<std::size_t>(m_height));
    std::fill_n(m_rowVersions.begin() + y, part.height, ++m_version);
}

void Texture::ChangeAll() {
    m_lastWhole = ++m_version;
    m_rowVersions.clear();
}

// Returns one range from the first to the last newer row, including unchanged rows between them.
// If version 3 changed everything and version 4 changed rows 2 and 3, asking with 3 gives {2, 4},
// and with 2 the whole height. When nothing is newer, first equals end.
Texture::Rows Texture::ChangedSince(std::uint32_t version) const {
    if (version < m_lastWhole)
        return {0, m_height};
    const auto isNewer = [&](std::uint32_t row) { return row > version; };
    const auto first = std::ranges::find_if(m_rowVersions, isNewer);
    const auto last = std::find_if(m_rowVersions.rbegin(), std::make_reverse_iterator(first), isNewer);
    return {static_cast<int>(first - m_rowVersions.begin()),
            static_cast<int>(last.base() - m_rowVersions.begin())};
}

const Picture& Texture::GetPicture() const {
    if (m_picture.pixels.empty())
        m_picture = m_file ? m_file->Draw(m_width, m_height) : Picture(m_width, m_height);
    return m_picture;
}

bool Texture::IsDrawing() const {
    return m_file && m_file->IsDrawing();
}

Picture Texture::DrawnAt(int width) const {
    // Keeps the proportions, rounded down: a drawing of 100 x 50 at width 30 is 15 high.
    return IsDrawing() ? m_file->Draw(width, width * m_height / m_width) : GetPicture();
}

float Texture::AlphaAt(const Vector2& uv) const {
    const Picture& picture = GetPicture();
    if (picture.pixels.empty())
        return 0.0f;
    const auto place = [&](float share, int size) {
        // Pixel centres lie at halves: 0.5 across 4 pixels gives 1.5, midway between pixels 1 and
        // 2. The clamp holds at the edges, even for a repeating texture.
        const float pixel = share * static_cast<float>(size) - 0.5f;
        return std::clamp(pixel, 0.0f, static_cast<float>(size - 1));
    };
    const float x = place(uv.x, picture.width);
    const float y = place(uv.y, picture.height);
    const int left = static_cast<int>(x), low = static_cast<int>(y);
    const int right = std::min(left + 1, picture.width - 1), high = std::min(low + 1, picture.height - 1);
    const auto mix = [](float from, float to, float share) { return from + (to - from) * share; };
    const float below = mix(picture.At(left, low).a, picture.At(right, low).a, x - std::floor(x));
    const float above = mix(picture.At(left, high).a, picture.At(right, high).a, x - std::floor(x));
    return mix(below, above, y - std::floor(y)) / 255.0f;
}

void Texture::SetWrap(TextureWrap wrap) {
    m_wrap = wrap;
    ChangeAll();
}

void Texture::SetSmooth(bool smooth) {
    m_smooth = smooth;
    ChangeAll();
}

void RenderTexture::SetSize(int width, int height) {
    m_width = width;
    m_height = height;
    ChangeAll();
}

const Picture& RenderTexture::GetPicture() const {
    // Reads again on each call, which overwrites the picture returned before.
    m_picture = Current().GetDrawing().Read(*this);
    return m_picture;
}

}  // namespace Engine
