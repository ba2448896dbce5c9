/*
 * Finds pictures by path and brings them to the present zoom in two ways. Load and Find take the
 * art in the x4 folder and scale it down or up; LoadForZoom and FindForZoom look in the folder of
 * the zoom itself and then among the downloaded records, without scaling. Paths are expected to
 * begin with a slash, because they are appended directly to a folder name.
 */
#include "gfx/PackagedImages.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/GameUtil.h"
#include "core/RecordStore.h"
#include "core/ResourceOpener.h"
#include "core/Utf8.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "host/Log.h"
#include "host/Resources.h"
#include "host/Texture.h"

namespace {

// Packaged art is drawn for this zoom.
constexpr int artZoom = 4;

std::string WithoutEnding(std::string_view path) {
    return GameUtil::ReplaceText(path, ".png", "");
}

bool IsEnciphered(std::string_view path) {
    const std::string lower = Utf8::Lower(path);
    // Both slashes count, so "/bag/1.png" matches and "bag/1.png" doesn't. Lower case makes
    // "/Bag/" match as well.
    return lower.find("/bag/") != std::string::npos || lower.find("/cuong/") != std::string::npos;
}

std::string ArtResource(const std::string &path) {
    return ResourceOpener::root + "/x4" + WithoutEnding(path);
}

Ref<Image> LoadEnciphered(const std::string &path) {
    const std::optional<Bytes> data = host::Resources::Read(ArtResource(path), {"", ".bytes", ".png"});
    const Ref<Image> art = data ? Image::CreateFromEncryptedBytes(*data) : nullptr;
    const int zoom = GraphicsContext::zoom;
    if (!art || zoom == artZoom) return art;
    // Divides before it multiplies, so the result is a multiple of the zoom: 50 pixels at zoom 2
    // give 50 / 4 * 2 = 24. A side under 4 pixels gives 0, for which Resize returns null and there
    // is no image.
    return Image::FromTexture(PackagedImages::Resize(*art->texture, art->pixelWidth / artZoom * zoom,
                                                     art->pixelHeight / artZoom * zoom));
}

Ref<Image> LoadRecord(const std::string &key) {
    const std::optional<Bytes> png = RecordStore::LoadDownload(key);
    return png ? Image::CreateFromPng(*png) : nullptr;
}

std::string FolderForZoom() {
    return fmt::format("x{}", GraphicsContext::zoom);
}
std::string ResourceForZoom(const std::string &path) {
    return ResourceOpener::root + "/" + FolderForZoom() + WithoutEnding(path);
}

}  // namespace

Ref<Image> PackagedImages::LoadMain(const std::string &name) {
    return Load("/mainImage/" + name + ".png");
}

Ref<Image> PackagedImages::Load(const std::string &path) {
    if (IsEnciphered(path)) return LoadEnciphered(path);
    // The fraction scales the art while it is loaded: at zoom 2 it is 2 / 4, half the size.
    return Image::FromTexture(host::Texture::FromResource(ArtResource(path), host::Filter::Point,
                                                          {GraphicsContext::zoom, artZoom}));
}

Ref<Image> PackagedImages::Find(const std::string &path) {
    return host::Resources::Has(ArtResource(path), {".png"}) ? Load(path) : nullptr;
}

Ref<Image> PackagedImages::LoadForZoom(const std::string &path) {
    Ref<Image> image = FindForZoom(path);
    if (!image) {
        host::Log::ErrorOnce("Loi ham khong tim thay a: NULL POINTER EXCEPTION AT Image __createImage " +
                             ResourceForZoom(path));
    }
    return image;
}

Ref<Image> PackagedImages::FindForZoom(const std::string &path) {
    const std::string resource = ResourceForZoom(path);
    Ref<Image> image;
    if (host::Resources::Has(resource, {".png"})) image = Image::CreateImage(resource);
    // Records are named by zoom and file name without the directories: "/img/a.png" at zoom 2 is
    // looked up as "x2a", then as "x2a.png". In a path without a slash, rfind gives npos, and
    // adding 1 wraps to 0, which takes the whole path.
    const std::string record = FolderForZoom() + path.substr(path.rfind('/') + 1);
    if (!image) image = LoadRecord(WithoutEnding(record));
    return image ? image : LoadRecord(record);
}

Ref<Image> PackagedImages::LoadFromRoot(const std::string &path) {
    // Neither a zoom folder nor scaling: the picture's device pixels are the same at every zoom.
    return Image::CreateImage(ResourceOpener::root + WithoutEnding(path));
}

std::shared_ptr<host::Texture> PackagedImages::Resize(const host::Texture &texture, int width, int height) {
    if (width < 1 || height < 1) return nullptr;
    return host::Texture::FromPixels(texture.Read().ScaledTo(width, height));
}
