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

std::string RecordKey(int imageId, int layer) {
    return fmt::format("x{}blend{}layer{}", GraphicsContext::zoom, imageId, layer);
}

// The PNG, and behind it the tile set that it was tinted for.
Ref<Image> LoadBlended(const std::string &key) {
    auto record = RecordStore::LoadDownload(key);
    if (!record || record->empty() || record->back() != static_cast<std::uint8_t>(TileMap::tileSetId))
        return nullptr;
    return Image::CreateFromBytes(*record, 0, static_cast<int>(record->size()) - 1);
}

void SaveBlended(const std::string &key, const Image &image) {
    Bytes record = image.texture->Read().ToPng();
    if (record.empty()) return;
    record.push_back(static_cast<std::uint8_t>(TileMap::tileSetId));
    RecordStore::SaveData(key, record);
}

}  // namespace

void BackgroundBlender::Prepare(const BackgroundItem &item, const Ref<Image> &plainImage) {
    constexpr int placeholderWidth = 4;
    DropOtherTints();
    if (!item.IsBlended() || BackgroundItem::images.ContainsKey(item.BlendedKey())) return;
    if (!plainImage || plainImage->pixelWidth <= placeholderWidth) return;

    const std::string key = RecordKey(item.imageId, item.layer);
    Ref<Image> blended = LoadBlended(key);
    if (!blended) {
        blended = BuildBlendedImage(plainImage, item.layer);
        Guarded("tinted picture", [&] { SaveBlended(key, *blended); });
    }
    BackgroundItem::images.Put(item.BlendedKey(), blended);
}

void BackgroundBlender::ApplyArrivedImage(int imageId, const Ref<Image> &image) {
    // They may have been made from an older picture.
    for (int layer : {1, 3}) RecordStore::Delete(RecordKey(imageId, layer));
    for (auto &item : TileMap::backgroundItems) {
        if (item->imageId == imageId) Prepare(*item, image);
    }
}

void BackgroundBlender::DropOtherTints() {
    if (blendedTileSet == TileMap::tileSetId) return;
    blendedTileSet = TileMap::tileSetId;
    Array<std::string> tinted;
    for (auto &[key, image] : BackgroundItem::images.Entries()) {
        if (key.find("blend") != std::string::npos) tinted.push_back(key);
    }
    for (auto &key : tinted) BackgroundItem::images.Remove(key);
}

Ref<Image> BackgroundBlender::BuildBlendedImage(const Ref<Image> &image, int layer) {
    int set = std::clamp(TileMap::tileSetId, 0, static_cast<int>(std::size(tints)) - 1);
    float factor = layer == 1 ? tints[set].near : layer == 3 ? tints[set].far : 0;
    return factor == 0 ? image : GraphicsContext::BlendImage(image, factor, tints[set].colour);
}
