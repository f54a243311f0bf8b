/*
 * Keeps the bytes of a picture file and decodes them on request. The constructor finds out the
 * kind and size without decoding pixels, and throws when the kind is unknown or the size is
 * missing or too large. Draw decodes the bytes again at each call: an SVG at the requested size,
 * other pictures at their own.
 */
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
#include <memory>
#include <sstream>

namespace Engine {
namespace {

using SdlSurface = std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)>;

// Takes ownership of the surface. SDL reports failure as null, which becomes an Error here, so
// callers need no check of their own.
SdlSurface Checked(SDL_Surface* surface) {
    if (!surface)
        throw Error(SDL_GetError());
    return {surface, SDL_FreeSurface};
}

using Stream = std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)>;

// The stream borrows the bytes, so the string must outlive it. It is null for an empty string.
Stream Open(const std::string& bytes) {
    return {SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_RWclose};
}

constexpr int LargestSide = 8192;  // pixels per side

struct Size {
    std::int64_t width = 0, height = 0;
};

// Reads a big-endian number.
std::uint32_t NumberAt(std::string_view bytes, std::size_t place, std::size_t length) {
    // The bytes 01 02 give 258. Reading stops at the end of the data, so in a file that is cut off
    // a number beyond the end is 0. More than four bytes would not fit.
    std::uint32_t number = 0;
    for (std::size_t index = place; index < place + length && index < bytes.size(); ++index)
        number = number << 8 | static_cast<unsigned char>(bytes[index]);
    return number;
}

// A JPEG is a row of segments, each with a kind and a length. The first one that begins a frame has the size.
// Nothing is skipped that a decoder might understand in another way.
Size SizeOfJpeg(std::string_view bytes) {
    // The segments begin after the two bytes that mark a JPEG. Past the end NumberAt returns 0,
    // which ends the loop.
    std::size_t segment = 2;
    while (NumberAt(bytes, segment, 1) == 0xFF) {
        const std::uint32_t kind = NumberAt(bytes, segment + 1, 1);
        if (kind == 0xFF) {  // padding
            ++segment;
            continue;
        }
        const std::uint32_t length = NumberAt(bytes, segment + 2, 2);
        // C4 and CC lie among the kinds that begin a frame, C0 to CF, but hold tables, so they
        // have to be excluded first.
        const bool isTable = kind == 0xC4 || kind == 0xCC || (kind >= 0xDB && kind <= 0xFE);
        // After the marker, the length and one more byte, the height comes before the width.
        if (!isTable && kind >= 0xC0 && kind <= 0xCF)
            return {NumberAt(bytes, segment + 7, 2), NumberAt(bytes, segment + 5, 2)};
        // Any other kind ends the search with an empty size, which the constructor rejects.
        if (!isTable || length < 2)
            break;
        // The length includes its own two bytes but not the two of the marker.
        segment += 2 + length;
    }
    return {};
}

Size SizeOfDrawing(const PictureFile& file) {
    // atoi stops at the first character that is not a digit, so "64px" gives 64. A missing
    // attribute gives 0 and leads to the viewBox.
    Size size{std::atoi(file.Attribute("width").c_str()), std::atoi(file.Attribute("height").c_str())};
    if (size.width > 0 && size.height > 0)
        return size;
    std::string numbers = file.Attribute("viewBox");
    // Both separators are accepted: "0,0,24,16" and "0 0 24 16" give 24 x 16.
    std::ranges::replace(numbers, ',', ' ');
    std::istringstream box(numbers);
    double left = 0.0, top = 0.0, width = 0.0, height = 0.0;
    box >> left >> top >> width >> height;
    // Converting a double that does not fit the integer is undefined, hence the limit. It is still
    // far above LargestSide, so such a picture is refused.
    return {static_cast<std::int64_t>(std::min(width, 1e9)),
            static_cast<std::int64_t>(std::min(height, 1e9))};
}

}  // namespace

PictureFile::PictureFile(std::string bytes) : m_bytes(std::move(bytes)) {
    const Stream stream = Open(m_bytes);
    // Must be set before SizeOfDrawing, because Attribute returns nothing while it is false.
    m_isDrawing = stream && IMG_isSVG(stream.get()) != 0;
    // A PNG has its width in bytes 16 to 19 and its height in bytes 20 to 23.
    Size size;
    if (m_isDrawing)
        size = SizeOfDrawing(*this);
    else if (m_bytes.starts_with("\x89PNG"))
        size = {NumberAt(m_bytes, 16, 4), NumberAt(m_bytes, 20, 4)};
    else if (m_bytes.starts_with("\xFF\xD8"))
        size = SizeOfJpeg(m_bytes);
    else
        throw Error("it is not a PNG, JPEG or SVG picture");
    if (size.width <= 0 || size.height <= 0)
        throw Error("the picture has no size");
    // Protects against small files that would expand to gigabytes of pixels.
    if (size.width > LargestSide || size.height > LargestSide)
        throw Error(fmt::format("a picture of {} x {} is too large", size.width, size.height));
    m_width = static_cast<int>(size.width);
    m_height = static_cast<int>(size.height);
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
    // Only the opening tag is searched, so attributes of inner elements are not found. Without a
    // closing '>' the rest of the text is taken.
    const std::string_view element =
        std::string_view(m_bytes).substr(start, m_bytes.find('>', start) - start);
    const std::string beginning = fmt::format("{}=\"", name);
    std::size_t found = element.find(beginning);
    // The name must follow white space: in <svg stroke-width="2" width="64"> the first match for
    // "width" belongs to a longer name and is skipped. The element starts with "<svg", so there is
    // a character before each match.
    while (found != std::string_view::npos && !std::isspace(static_cast<unsigned char>(element[found - 1])))
        found = element.find(beginning, found + 1);
    if (found == std::string_view::npos)
        return "";
    const std::string_view value = element.substr(found + beginning.size());
    return std::string(value.substr(0, value.find('"')));
}

Picture PictureFile::Draw(int width, int height) const {
    const Stream stream = Open(m_bytes);
    const SdlSurface read = Checked(m_isDrawing ? IMG_LoadSizedSVG_RW(stream.get(), width, height)
                                                : IMG_Load_RW(stream.get(), 0));
    // Other pixel formats are converted to four bytes in the order of Colour8, so that whole rows
    // can be copied.
    const SdlSurface surface = Checked(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
    Picture picture(surface->w, surface->h);
    for (int y = 0; y < surface->h; ++y) {
        // Rows in the surface can be padded, so steps are as long as the pitch while only the
        // pixels are copied. The order is reversed: of 3 rows, row 0 becomes row 2.
        const auto* row =
            static_cast<const char*>(surface->pixels) + static_cast<std::ptrdiff_t>(y) * surface->pitch;
        std::memcpy(&picture.At(0, surface->h - 1 - y), row, static_cast<std::size_t>(surface->w) * 4);
    }
    return picture;
}

}  // namespace Engine
