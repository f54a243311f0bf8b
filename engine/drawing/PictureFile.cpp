#include "engine/drawing/PictureFile.h"

#include "engine/base/Error.h"

#include <SDL2/SDL_image.h>
#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <cstdint>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <iterator>
#include <limits>
#include <memory>

namespace Engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

Surface Checked(SDL_Surface* surface) {
    if (!surface)
        throw Error(SDL_GetError());
    return {surface, SDL_FreeSurface};
}

using Stream = std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)>;

Stream Open(const std::string& bytes) {
    return {SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_RWclose};
}

constexpr int Largest = 8192;  // pixels per side

// Reads a big-endian number.
int NumberAt(std::string_view bytes, std::size_t place) {
    std::uint32_t number = 0;
    for (std::size_t index = place; index < place + 4 && index < bytes.size(); ++index)
        number = number << 8 | static_cast<unsigned char>(bytes[index]);
    return static_cast<int>(std::min<std::uint32_t>(number, std::numeric_limits<int>::max()));
}

}  // namespace

PictureFile::PictureFile(std::string bytes) : m_bytes(std::move(bytes)) {
    const Stream stream = Open(m_bytes);
    m_isDrawing = stream && IMG_isSVG(stream.get()) != 0;
    m_width = std::atoi(Attribute("width").c_str());
    m_height = std::atoi(Attribute("height").c_str());
    if (m_bytes.starts_with("\x89PNG")) {
        m_width = NumberAt(m_bytes, 16);
        m_height = NumberAt(m_bytes, 20);
    }
    // Protects against small files that would expand to gigabytes of pixels.
    if (m_width > Largest || m_height > Largest)
        throw Error(fmt::format("a picture of {} x {} is too large", m_width, m_height));
    if (m_width > 0 && m_height > 0)
        return;  // rendered when first needed
    const Surface surface = Checked(IMG_Load_RW(stream.get(), 0));
    m_width = surface->w;
    m_height = surface->h;
}

PictureFile PictureFile::Read(const std::string& path) {
    std::ifstream stream(path, std::ios::binary);
    if (!stream)
        throw Error("the file cannot be read");
    return PictureFile(std::string(std::istreambuf_iterator<char>(stream), {}));
}

std::string PictureFile::Attribute(std::string_view name) const {
    const std::size_t start = m_isDrawing ? m_bytes.find("<svg") : std::string::npos;
    if (start == std::string::npos)
        return "";
    const std::string_view element =
        std::string_view(m_bytes).substr(start, m_bytes.find('>', start) - start);
    const std::string beginning = fmt::format("{}=\"", name);
    std::size_t found = element.find(beginning);
    while (found != std::string_view::npos && !std::isspace(static_cast<unsigned char>(element[found - 1])))
        found = element.find(beginning, found + 1);
    if (found == std::string_view::npos)
        return "";
    const std::string_view value = element.substr(found + beginning.size());
    return std::string(value.substr(0, value.find('"')));
}

Picture PictureFile::Draw(int width, int height) const {
    const Stream stream = Open(m_bytes);
    const Surface read = Checked(m_isDrawing ? IMG_LoadSizedSVG_RW(stream.get(), width, height)
                                             : IMG_Load_RW(stream.get(), 0));
    const Surface surface = Checked(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
    Picture picture(surface->w, surface->h);
    for (int y = 0; y < surface->h; ++y) {
        const auto* row =
            static_cast<const char*>(surface->pixels) + static_cast<std::ptrdiff_t>(y) * surface->pitch;
        std::memcpy(&picture.At(0, surface->h - 1 - y), row, static_cast<std::size_t>(surface->w) * 4);
    }
    return picture;
}

}  // namespace Engine
