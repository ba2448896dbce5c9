/*
 * Writes text, bytes and pictures below one base directory. The bytes go through the text
 * overload, and a picture for each zoom through the PNG one, so Ready makes the missing
 * directories for all of them and a failed write ends in an exception.
 */
#include "practice/art/Folder.h"

#include <fstream>
#include <png.h>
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
    // Closing flushes the buffer, so the check after it catches a failure to open, to write or to
    // flush.
    stream.close();
    if (!stream) throw std::runtime_error("can't write " + file.string());
}

void Folder::Save(std::string_view name, const std::vector<std::uint8_t> &bytes) const {
    Save(name, std::string_view(reinterpret_cast<const char *>(bytes.data()), bytes.size()));
}

void Folder::Save(std::string_view name, const Picture &picture) const {
    const auto file = Ready(std::string(name) + ".png");
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = picture.Width();
    image.height = picture.Height();
    image.format = PNG_FORMAT_RGBA;
    // Packing them well would take longer than drawing them, for files an eighth smaller.
    image.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&image, file.c_str(), false, picture.Pixels(), 0, nullptr))
        throw std::runtime_error("can't write " + file.string() + ": " + image.message);
}

void Folder::SaveForEachZoom(const std::string &name, const Picture &picture) const {
    // Logical size: if the scale is 4, a width of 400 gives 100 and files 100, 200, 300 and 400
    // wide, the last one not resampled.
    const int width = picture.Width() / Strip::scale, height = picture.Height() / Strip::scale;
    for (int zoom = 1; zoom <= Strip::scale; ++zoom)
        Save("res/x" + std::to_string(zoom) + name,
             zoom == Strip::scale ? picture : picture.ScaledTo(width * zoom, height * zoom));
}

}  // namespace art
