#include "practice/art/Folder.h"

#include <SDL_image.h>
#include <fstream>
#include <memory>
#include <stdexcept>

#include "practice/art/Strip.h"

namespace art {

std::filesystem::path Folder::Ready(std::string_view name) const {
    const std::filesystem::path file = path / name;
    std::filesystem::create_directories(file.parent_path());
    return file;
}

void Folder::Save(std::string_view name, std::string_view text) const {
    const auto file = Ready(name);
    std::ofstream stream(file, std::ios::binary);
    stream.write(text.data(), static_cast<std::streamsize>(text.size()));
    stream.close();
    if (!stream) throw std::runtime_error("can't write " + file.string());
}

void Folder::Save(std::string_view name, const std::vector<std::uint8_t> &bytes) const {
    Save(name, std::string_view(reinterpret_cast<const char *>(bytes.data()), bytes.size()));
}

void Folder::Save(std::string_view name, const Picture &picture) const {
    const auto file = Ready(std::string(name) + ".png");
    Picture copy = picture;  // SDL wants to be able to write
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(&copy.At(0, 0), copy.Width(), copy.Height(), 32, copy.Width() * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0)
        throw std::runtime_error("can't write " + file.string() + ": " + SDL_GetError());
}

void Folder::SaveForEachZoom(const std::string &name, const Picture &picture) const {
    const int width = picture.Width() / Strip::scale, height = picture.Height() / Strip::scale;
    for (int zoom = 1; zoom <= Strip::scale; ++zoom)
        Save("res/x" + std::to_string(zoom) + name,
             zoom == Strip::scale ? picture : picture.ScaledTo(width * zoom, height * zoom));
}

}  // namespace art
