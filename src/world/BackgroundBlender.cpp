/*
 * Mixes a decoration's plain picture with the colour of the current tile set and keeps the outcome
 * twice: in BackgroundItem::images for drawing and as a PNG record for later. Prepare handles one
 * item: it first drops the pictures of another tile set, as their keys in memory don't name the
 * set, then takes the record or blends anew. ApplyArrivedImage repeats this for the items that
 * show a newly received image.
 */
#include "world/BackgroundBlender.h"

#include <algorithm>
#include <fmt/format.h>
#include <string>

#include "core/Guard.h"
#include "core/RecordStore.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "host/Texture.h"
#include "world/BackgroundItem.h"
#include "world/TileMap.h"

namespace {

struct TileSetTint {
    int colour;
    float near, far;  // for layers 1 and 3
};

// By tile set; the last one serves all that follow.
constexpr TileSetTint tints[] = {
    {0, 0, 0},
    {0x0C5414, 0.3f, 0},
    {0x0B480B, 0.35f, 0},
    {0x3CB2F7, 0.1f, 0},
    {0xE8F0C8, 0.2f, 0.1f},
    {0x144C02, 0.3f, 0.1f},
    {0x31E8F7, 0.35f, 0.15f},
    {0x066A1E, 0.3f, 0.15f},
    {0, 0, 0},
    {0x6C4100, 0.3f, 0.15f},
    {0xB8D6DB, 0.3f, 0.15f},
    {0xE3F0C8, 0.2f, 0},
    {0x000000, 0.3f, 0.15f},
};

constexpr int tintCount = std::size(tints);

// The set is part of this key, so records of several sets lie side by side: zoom 2, image 30,
// layer 1 and set 4 give "x2blend30layer1set4".
std::string RecordKey(int imageId, int layer, int tint) {
    return fmt::format("x{}blend{}layer{}set{}", GraphicsContext::zoom, imageId, layer, tint);
}

Ref<Image> FindTinted(const BackgroundItem &item, const Ref<Image> &plainImage) {
    // Set 20 is clamped to 12, the last entry, and so shares its records.
    const int tint = std::clamp(TileMap::tileSetId, 0, tintCount - 1);
    const auto &[colour, near, far] = tints[tint];
    const float factor = item.layer == 1 ? near : item.layer == 3 ? far : 0;
    // The plain picture then also stands under the blended key, so Paint needs no special case.
    if (factor == 0) return plainImage;

    const std::string key = RecordKey(item.imageId, item.layer, tint);
    const auto record = RecordStore::LoadDownload(key);
    if (const Ref<Image> tinted = record ? Image::CreateFromPng(*record) : nullptr) return tinted;
    const Ref<Image> tinted = GraphicsContext::BlendImage(plainImage, factor, colour);
    if (!tinted) return plainImage;
    Guarded("tinted picture", [&] { RecordStore::SaveDownload(key, tinted->texture->Read().ToPng()); });
    return tinted;
}

}  // namespace

void BackgroundBlender::Prepare(const BackgroundItem &item, const Ref<Image> &plainImage) {
    constexpr int placeholderWidth = 4;
    DropOtherTints();
    if (!item.IsBlended() || BackgroundItem::images.ContainsKey(item.BlendedKey())) return;
    // Nothing is stored for a missing or tiny picture, so a later call can still tint the real
    // one.
    if (!plainImage || plainImage->pixelWidth <= placeholderWidth) return;
    BackgroundItem::images.Put(item.BlendedKey(), FindTinted(item, plainImage));
}

void BackgroundBlender::ApplyArrivedImage(int imageId, const Ref<Image> &image) {
    // They may have been made from an older picture.
    for (int layer : {1, 3})
        for (int tint = 0; tint < tintCount; ++tint) RecordStore::Delete(RecordKey(imageId, layer, tint));
    // The records must be gone by now, or Prepare would load the old ones again.
    for (auto &item : TileMap::backgroundItems) {
        if (item->imageId == imageId) Prepare(*item, image);
    }
}

void BackgroundBlender::DropOtherTints() {
    if (blendedTileSet == TileMap::tileSetId) return;
    blendedTileSet = TileMap::tileSetId;
    // Keys are gathered first, so that the map isn't changed while its entries are walked.
    Array<std::string> tinted;
    for (auto &[key, image] : BackgroundItem::images.Entries()) {
        if (key.find("blend") != std::string::npos) tinted.push_back(key);
    }
    for (auto &key : tinted) BackgroundItem::images.Remove(key);
}
