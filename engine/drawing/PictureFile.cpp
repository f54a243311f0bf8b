#include "engine/drawing/PictureFile.h"

#include "engine/base/Error.h"

#include <SDL2/SDL_image.h>

#include <cstring>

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

}  // namespace

PictureFile::PictureFile(std::string bytes) : m_bytes(std::move(bytes)) {
    const Stream stream = Open(m_bytes);
    m_isDrawing = stream && IMG_isSVG(stream.get()) != 0;
    const Surface surface = Checked(IMG_Load_RW(stream.get(), 0));
    m_width = surface->w;
    m_height = surface->h;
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
