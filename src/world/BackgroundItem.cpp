/*
 * Finds, stores and draws the decorations of a map. Plain pictures come from the package at zoom 1
 * and from records above it; what isn't found there is asked of the server and comes back through
 * ReceiveImage. Items with the same image share one entry in the picture store, and tinted entries
 * are kept apart by layer. Paint draws nothing for an item while the store has no picture under
 * its key.
 */
#include "world/BackgroundItem.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/GameTime.h"
#include "core/RecordStore.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "world/BackgroundBlender.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

constexpr int waterfallId = 11, hiddenId = 96;

constexpr int blendExemptIds[] = {79,  80,  81,  82,  83,  84,  85,  86,  87,  88,  89,  90,  91,  92,  95,
                                  99,  100, 101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113,
                                  114, 115, 117, 118, 119, 120, 121, 122, 123, 124, 125, 126, 127, 132, 133,
                                  134, 139, 140, 141, 142, 143, 144, 145, 146, 147, 171, 218, 229};
constexpr int parallaxIds[] = {79,  80,  81,  85,  86,  90,  91,  92,  99,
                               100, 101, 102, 103, 104, 105, 106, 107, 108};
constexpr int neverMirroredIds[] = {156, 157, 159, 165, 167, 168, 169, 170, 238};

// This is a binary search, so the id lists above must stay in ascending order.
template <std::size_t count>
bool IsIn(const int (&sorted)[count], int id) {
    return std::binary_search(std::begin(sorted), std::end(sorted), id);
}

std::string RecordKey(int imageId) {
    return fmt::format("{}bgItem{}", GraphicsContext::zoom, imageId);
}

// A record of 1000 bytes passes only if its check is 1000 % 127 = 111. Without a table of checks
// each record is accepted; with one, an id that it lacks counts as not recorded, and the image is
// asked for again.
Ref<Image> LoadRecord(int imageId) {
    const auto png = RecordStore::LoadDownload(RecordKey(imageId));
    const auto &checks = BackgroundItem::imageSizeChecks;
    if (!png || (!checks.empty() && !checks.Has(imageId))) return nullptr;
    const bool isGood = checks.empty() || png->size() % 127 == checks[imageId];
    return isGood ? Image::CreateFromPng(*png) : nullptr;
}

Ref<Image> FindKept(int imageId) {
    return GraphicsContext::zoom > 1 ? LoadRecord(imageId)
                                     : PackagedImages::Find(fmt::format("/mapBackGround/{}.png", imageId));
}

}  // namespace

bool BackgroundItem::IsBlended() const {
    return layer != 2 && layer != 4 && GraphicsContext::zoom != 1 && !TileMap::IsMapKindB() &&
           !IsIn(blendExemptIds, imageId);
}

// The plain picture goes first, since tinting starts from it. If it has yet to arrive, Prepare
// does nothing now and ReceiveImage makes up for it. The key is noted so that LoadMissingImages
// keeps trying for this map.
void BackgroundItem::LoadImages() const {
    LoadPlainImage();
    mapImageKeys.AddElement(PlainKey());
    PrepareBlendedImage();
}

void BackgroundItem::LoadPlainImage() const {
    if (images.ContainsKey(PlainKey())) return;
    // While an answer is awaited, the package and the records aren't searched again.
    const Ref<Image> kept = awaited.Has(imageId) ? nullptr : FindKept(imageId);
    if (kept) return images.Put(PlainKey(), kept);
    if (awaited.MustAsk(imageId)) RequestService::SendRequestBackground(imageId);
}

void BackgroundItem::LoadMissingImages() {
    constexpr int period = 50;
    if (!GameTime::Every(period)) return;
    for (const Ref<BackgroundItem> &item : TileMap::backgroundItems)
        if (IsUsedImageKey(item->PlainKey())) item->LoadPlainImage();
}

// Data that wasn't asked for, or gives no picture, changes nothing; in the second case the image
// stays awaited. The bytes are saved just as they came, because LoadRecord checks their length.
void BackgroundItem::ReceiveImage(int imageId, const std::optional<Bytes> &png) {
    const Ref<Image> image = png && awaited.Has(imageId) ? Image::CreateFromPng(*png) : nullptr;
    if (!image) return;
    awaited.Remove(imageId);
    images.Put(std::to_string(imageId), image);
    BackgroundBlender::ApplyArrivedImage(imageId, image);
    if (GraphicsContext::zoom > 1) RecordStore::SaveDownload(RecordKey(imageId), *png);
}

void BackgroundItem::PrepareBlendedImage() const {
    BackgroundBlender::Prepare(*this, images.Get(PlainKey()));
}

void BackgroundItem::Paint(GraphicsContext &g) const {
    if (imageId == hiddenId) return;
    // Chosen at the first painting and kept, so a later change in what IsBlended answers doesn't
    // reach this item.
    if (imageKey.empty()) imageKey = IsBlended() ? BlendedKey() : PlainKey();
    auto image = images.Get(imageKey);
    if (!image) return;

    const Shift shift = ShiftByDistance();
    int left = x + offsetX + shift.x, top = y + offsetY + shift.y;
    int cameraX = Camera::x, cameraY = Camera::y;
    // Kept apart from the test of the width, because the mirrored copy has the same height but can
    // be in view when the item itself isn't.
    bool isInHeight = top + image->GetHeight() >= cameraY && top <= cameraY + Screen::height;
    if (isInHeight && left + image->GetWidth() >= cameraX && left <= cameraX + Screen::width) {
        g.DrawRegion(image, 0, 0, image->GetWidth(), image->GetHeight(), transform, left, top,
                     AnchorCombos::TopLeft);
    }
    if (imageId == waterfallId && TileMap::mapId != TileMap::MapOfDryFalls) PaintWater(g, left, top + 24);
    if (isInHeight && TileMap::IsSpecialMapId()) PaintMirrored(g, image, left, top);
}

// What is far away moves less than the map.
BackgroundItem::Shift BackgroundItem::ShiftByDistance() const {
    // The shifts are in map pixels. With the camera at (320, 640), an image listed in parallaxIds
    // moves by 50 - 20 = 30 and 20 - 15 = 5, one on layer 4 by -160 + 100 = -60. For a negative
    // camera position >> rounds down, while / rounds towards zero.
    const int cameraX = Camera::x, cameraY = Camera::y;
    if (layer == 4) return {-cameraX / 2 + 100, 0};
    if (layer <= 3 && IsIn(parallaxIds, imageId)) return {50 - (cameraX >> 4), (cameraY >> 5) - 15};
    const bool isFar = layer == 3 && (imageId == 28 || (imageId >= 67 && imageId <= 70));
    return {isFar ? -cameraX / 3 + 200 : 0, 0};
}

void BackgroundItem::PaintWater(GraphicsContext &g, int left, int top) const {
    constexpr int size = 24;
    // Steps 0 to 3 of each eight show frame 0, steps 4 to 7 frame 1, which lies 24 pixels lower in
    // the picture. The clip lets just the upper 14 rows through.
    int frame = GameTime::stepCount % 8 / 4;
    const Ref<Image> &water = TileMap::waterImage ? TileMap::waterImage : TileMap::deepWaterImage;
    g.SetClip(left, top, 2 * size, 14);
    for (int column : {0, size}) {
        g.DrawRegion(water, 0, size * frame, size, size, 0, left + column, top, AnchorCombos::TopLeft);
    }
    // Back to the whole view, or whatever is drawn next would be cut off at the water.
    g.SetClip(Camera::x, Camera::y, Camera::viewWidth, Camera::viewHeight);
}

// Some maps are symmetric: their other half is this one, mirrored.
void BackgroundItem::PaintMirrored(GraphicsContext &g, const Ref<Image> &image, int left, int top) const {
    if (imageId < 138 || (imageId >= 241 && imageId <= 265) || IsIn(neverMirroredIds, imageId)) return;
    // The left edge becomes the right one: on a map 1000 pixels wide, an item 50 wide at 200 gets
    // a copy from 750 to 800.
    const int right = TileMap::pixelWidth - left;
    int cameraX = Camera::x;
    if (right < cameraX || right - image->GetWidth() > cameraX + Screen::width) return;
    g.DrawRegion(image, 0, 0, image->GetWidth(), image->GetHeight(), 2, right, top, AnchorCombos::TopRight);
}
