/*
 * Draws icons by number and finds their pictures on the way. Each drawing call first looks the id
 * up in the table of places on the big sheets, and otherwise goes through LoadSmallImage, which
 * tries the entry in memory, the package, the record store and at last the server. Receive puts
 * the server's answer into the same entry, so a later draw finds it. SetSizeChecks must have
 * filled the entries before a picture of its own can be loaded, and PruneCache empties them of
 * images from time to time.
 */
#include "actors/SmallImageCache.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/GameTime.h"
#include "core/MessageReader.h"
#include "core/RecordStore.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Log.h"
#include "host/Texture.h"
#include "net/RequestService.h"
#include "ui/ClientOptions.h"
#include "ui/ScreenBase.h"

namespace {

std::string RecordKey(int id) {
    // Zoom 2 and id 15 give "2Small15", so pictures for different zooms don't overwrite each
    // other.
    return fmt::format("{}Small{}", GraphicsContext::zoom, id);
}

}  // namespace

void SmallImageCache::DrawSmallImage(GraphicsContext &g, int id, int x, int y, int transform, int anchor) {
    if (IsWaitingForTable()) return;
    if (const Place *place = FindOnSheets(id)) {
        g.DrawRegion(bigSheets[place->sheet], place->x, place->y, place->width, place->height, transform, x,
                     y, anchor);
    } else if (const Ref<Image> image = LoadSmallImage(id)) {
        g.DrawRegion(image, 0, 0, image->GetWidth(), image->GetHeight(), transform, x, y, anchor);
    }
}

void SmallImageCache::DrawSmallImageFrame(GraphicsContext &g, int id, int frame, int x, int y, int frameWidth,
                                          int frameHeight, int transform, int anchor) {
    constexpr int sheetWithoutFrames = 4;
    if (IsWaitingForTable()) return;
    const int top = frame * frameHeight;
    const Place *place = FindOnSheets(id);
    // An icon placed on sheet 4 is taken from its own picture here, though DrawSmallImage draws it
    // from the sheet.
    if (place && place->sheet != sheetWithoutFrames) {
        g.DrawRegion(bigSheets[place->sheet], place->x, place->y + top, frameWidth, frameHeight, transform, x,
                     y, anchor);
    } else {
        g.DrawRegion(LoadSmallImage(id), 0, top, frameWidth, frameHeight, transform, x, y, anchor);
    }
}

void SmallImageCache::DrawSmallImageWithin(GraphicsContext &g, int id, int x, int y, int size) {
    const Size whole = SizeOf(id);
    // A size of 0 also means that the picture isn't there yet. Returning here keeps the image
    // below from being null.
    if (whole.width == 0 || whole.height == 0) return;
    const Place *place = FindOnSheets(id);
    const Ref<Image> image = place ? bigSheets[place->sheet] : LoadSmallImage(id);
    if (!image->texture) return;
    host::Rect part{0, 0, static_cast<float>(whole.width), static_cast<float>(whole.height)};
    if (place) part.x = static_cast<float>(place->x), part.y = static_cast<float>(place->y);
    // A 40 by 20 icon in a size of 20 gets scale 0.5. One of 10 by 10 stays at 1, as nothing is
    // enlarged.
    const float scale = std::min(1.0f, static_cast<float>(size) / std::max(part.width, part.height));
    g.DrawPlaced(*image->texture, part, {scale, 0, 0, scale, static_cast<float>(x), static_cast<float>(y)});
}

// In the game the table is on its way, and tells which icons needn't be asked for.
bool SmallImageCache::IsWaitingForTable() {
    return !table && areSheetsLoaded && ScreenBase::IsInGame();
}

const SmallImageCache::Place *SmallImageCache::FindOnSheets(int id) {
    constexpr int limit = 256;  // what reaches further is a picture of its own
    if (!table || !table->Has(id)) return nullptr;
    const Place &place = (*table)[id];
    const bool isOnSheet = place.x < limit && place.y < limit && place.width < limit && place.height < limit;
    // The pointer leads into the table and holds only until ReloadTable builds that anew. A sheet
    // that isn't loaded counts as no place at all.
    return isOnSheet && bigSheets.Has(place.sheet) && bigSheets[place.sheet] ? &place : nullptr;
}

SmallImageCache::Size SmallImageCache::SizeOf(int id) {
    if (IsWaitingForTable()) return {};
    if (const Place *place = FindOnSheets(id)) return {place->width, place->height};
    const Ref<Image> image = LoadSmallImage(id);
    return image ? Size{image->GetWidth(), image->GetHeight()} : Size{};
}

Ref<Image> SmallImageCache::LoadSmallImage(int id) {
    // Ids beyond the server's count have no entry and are never asked for.
    if (!entries.Has(id)) return nullptr;
    Ref<Image> &image = entries[id].image;
    // While an answer is awaited, package and records aren't searched again at every draw. The
    // reference stores what is found in the entry itself.
    if (!image && !awaited.Has(id)) image = FindKept(id);
    if (image || !awaited.MustAsk(id)) return image;
    host::Log::Information(fmt::format("is request ={} zoom={}", id, GraphicsContext::zoom));
    RequestService::SendRequestImage(id);
    return nullptr;
}

Ref<Image> SmallImageCache::FindKept(int id) {
    const Ref<Image> packaged = PackagedImages::Find(fmt::format("/SmallImage/Small{}.png", id));
    // At zoom 1 the package is the last word, even when it has nothing. This matches Receive,
    // which saves records only for larger zooms.
    return packaged || GraphicsContext::zoom == 1 ? packaged : LoadRecord(id);
}

Ref<Image> SmallImageCache::LoadRecord(int id) {
    const auto png = RecordStore::LoadDownload(RecordKey(id));
    // A record of 1000 bytes needs the check 111, since 1000 = 7 * 127 + 111. One that doesn't fit
    // counts as missing, and the icon is asked for again.
    return png && png->size() % 127 == entries[id].sizeCheck ? Image::CreateIcon(*png) : nullptr;
}

void SmallImageCache::LoadBigSheets() {
    areSheetsLoaded = true;
    for (int i = 0; i < static_cast<int>(bigSheets.size()); ++i) {
        if (!bigSheets[i]) bigSheets[i] = PackagedImages::FindForZoom(fmt::format("/img/Big{}.png", i));
    }
}

bool SmallImageCache::ReloadTable() {
    LoadBigSheets();
    int begun = 0;
    try {
        auto record = RecordStore::LoadData("QX_image");
        if (!record) throw Failure("there is no table");
        MessageReader reader(*std::move(record));
        const int count = reader.ReadShort();
        // From here on nobody waits for the table. If reading fails later, the places read so far
        // stay in use, while a missing record leaves the earlier table untouched.
        table.emplace();
        if (count < 1 && reader.Available() > 0) throw Failure("the table is empty");
        while (begun < count) {
            ++begun;
            // Braces evaluate from left to right, so the reads follow the record's order: sheet,
            // x, y, width, height.
            table->push_back({reader.ReadUnsignedByte(), reader.ReadShort(), reader.ReadShort(),
                              reader.ReadShort(), reader.ReadShort()});
        }
        LoadBigSheets();  // not everybody has downloaded something before
        return true;
    } catch (const std::exception &failure) {
        host::Log::Error(fmt::format("Loi readImage: {}i= {}", failure.what(), begun));
        return false;
    }
}

void SmallImageCache::PruneCache() {
    constexpr int period = 1000, fewIcons = 200, mostPixels = host::Texture::mostInUse / 2;
    if (!GameTime::Every(period)) return;
    int icons = 0, pixels = 0;
    for (const Entry &entry : entries) {
        if (!entry.image) continue;
        ++icons;
        pixels += entry.image->pixelWidth * entry.image->pixelHeight;
    }
    // 300 icons are dropped with low graphics, but otherwise stay until their pixels pass half of
    // the texture limit.
    if (pixels <= mostPixels && (icons <= fewIcons || !ClientOptions::LowGraphics())) return;
    // The checks must survive: LoadRecord compares with them when a dropped icon is loaded again.
    for (Entry &entry : entries) entry = {entry.sizeCheck};
}

void SmallImageCache::SetSizeChecks(const Bytes &checks) {
    entries.clear();
    // The position in the list is the icon's id.
    for (std::uint8_t check : checks) entries.push_back({check});
}

void SmallImageCache::Receive(int id, const std::optional<Bytes> &png) {
    // A picture that nobody awaits is ignored, and one that can't be decoded leaves the id
    // awaited.
    const Ref<Image> image = png && awaited.Has(id) ? Image::CreateIcon(*png) : nullptr;
    if (!image) return;
    awaited.Remove(id);
    entries[id].image = image;
    if (GraphicsContext::zoom > 1) RecordStore::SaveDownload(RecordKey(id), *png);
}
