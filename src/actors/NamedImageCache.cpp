/*
 * Finds strips of frames by name, first in memory, then in the saved downloads, and last by asking
 * the server. A look-up that finds nothing leaves an entry without a strip, and that entry is what
 * lets Put accept the answer later. Put saves what it could decode, so that a later run finds it
 * without asking. Entries go when they are stale or when the game is left, while the saved records
 * stay.
 */
#include "actors/NamedImageCache.h"

#include "core/GameTime.h"
#include "core/OnLeavingGame.h"
#include "core/RecordStore.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "net/RequestService.h"

namespace {

const OnLeavingGame leaving(NamedImageCache::Clear);

// The zoom is part of the key, so a picture saved at one zoom isn't taken for another.
std::string RecordKey(const std::string &name) {
    return std::to_string(GraphicsContext::zoom) + "ImgByName_" + name;
}

Ref<FrameStrip> CutIntoFrames(const Ref<Image> &image, int frameCount) {
    return image ? FrameStrip::Cut(image, frameCount) : nullptr;
}

}  // namespace

Ref<FrameStrip> NamedImageCache::GetImageByName(const std::string &name) {
    constexpr int lookUpsBetweenRequests = 200;
    const auto [found, isNew] = entries.try_emplace(name);
    Entry &entry = found->second;
    // The saved record is read just once for each new entry; after RemoveStale or Clear the next
    // look-up reads it again.
    if (isNew) entry.strip = LoadRecord(name);
    entry.lastUse = GameTime::now / 1000;
    // The countdown starts at 0, so the first miss asks at once; it is then set to 200, and the
    // 200th miss after that asks again.
    if (!entry.strip && --entry.retryCountdown < 1) {
        entry.retryCountdown = lookUpsBetweenRequests;
        RequestService::SendRequestImageByName(name);
    }
    return entry.strip;
}

// The number of frames, and behind it the PNG.
Ref<FrameStrip> NamedImageCache::LoadRecord(const std::string &name) {
    const auto record = RecordStore::LoadDownload(RecordKey(name));
    if (!record || record->empty()) return nullptr;
    return CutIntoFrames(Image::CreateFromBytes(*record, 1, static_cast<int>(record->size()) - 1),
                         static_cast<std::int8_t>(record->front()));
}

void NamedImageCache::Put(const std::string &name, int frameCount, const std::optional<Bytes> &png) {
    const auto found = entries.find(name);
    if (found == entries.end() || found->second.strip || !png) return;  // nobody waits, or goes on waiting
    Ref<FrameStrip> &strip = found->second.strip;
    strip = CutIntoFrames(Image::CreateFromPng(*png), frameCount);
    // A picture that can't be decoded isn't saved, and the entry stays empty, so look-ups go on
    // asking.
    if (!strip) return;
    Bytes record{static_cast<std::uint8_t>(frameCount)};
    record.insert(record.end(), png->begin(), png->end());
    RecordStore::SaveDownload(RecordKey(name), std::move(record));
}

void NamedImageCache::RemoveStale(int minutes) {
    // In seconds, like lastUse: with 5 minutes, whatever was last looked up more than 300 seconds
    // ago goes.
    const std::int64_t oldest = GameTime::now / 1000 - minutes * 60;
    std::erase_if(entries, [&](const auto &entry) { return entry.second.lastUse < oldest; });
}

void NamedImageCache::Clear() {
    entries.clear();
}
