#include "engine/drawing/Texture.h"

#include "engine/base/Error.h"

#include <algorithm>
#include <cmath>

namespace Engine {

Texture::Texture() = default;
Texture::~Texture() = default;

void Texture::SetPicture(Picture picture) {
    m_width = picture.width;
    m_height = picture.height;
    m_picture = std::move(picture);
    ++m_version;
}

void Texture::Change(int x, int y, const Picture& part) {
    if (x < 0 || y < 0 || x + part.width > m_picture.width || y + part.height > m_picture.height)
        throw ArgumentError("\"" + ObjectName() + "\": the new pixels reach beyond the texture");
    for (int row = 0; row < part.height; ++row)
        std::copy_n(&part.At(0, row), part.width, &m_picture.At(x, y + row));
    ++m_version;
}

const Picture& Texture::GetPicture() const {
    return m_picture;
}

float Texture::AlphaAt(const Vector2& uv) const {
    const Picture& picture = GetPicture();
    if (picture.pixels.empty())
        return 0.0f;
    const auto place = [&](float share, int size) {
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

void RenderTexture::SetSize(int width, int height) {
    SetPicture(Picture(width, height));
}

Picture RenderTexture::Read() const {
    return GetPicture();
}

}  // namespace Engine
