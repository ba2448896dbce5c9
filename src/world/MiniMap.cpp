/*
 * Keeps the minimap's picture and markers in step with what the server sends. Request sends the
 * hash of the kept picture; the answer is either a new picture or word to use the kept one. Both
 * are decoded in the background, and Show posts the result to the main thread, which alone sets
 * the texture. Results for a map that was left meanwhile are dropped, and ResetForMap clears all
 * for the next one.
 */
#include "world/MiniMap.h"

#include <atomic>
#include <fmt/format.h>
#include <mutex>
#include <sstream>
#include <utility>

#include "actors/AuraCharacter.h"
#include "core/GameUtil.h"
#include "core/Guard.h"
#include "core/Message.h"
#include "gfx/PackagedImages.h"
#include "host/Files.h"
#include "host/Texture.h"
#include "host/Threads.h"
#include "net/RequestService.h"
#include "world/Background.h"
#include "world/TileMap.h"
#include "world/World.h"

namespace {

// Only jobs in the background wait for it: a picture and what is kept beside it are changed together.
std::mutex filesMutex;

std::filesystem::path FileFor(int mapId, const char *ending) {
    return host::Files::DataFolder() / "minimap" / (std::to_string(mapId) + ending);
}
std::filesystem::path PngPath(int mapId) {
    return FileFor(mapId, ".png");
}
std::filesystem::path HashPath(int mapId) {
    return FileFor(mapId, ".hash");
}

// The first line is the hash, the second one the picture's origin.
std::istringstream ReadLabel(int mapId) {
    // A missing file gives an empty label, and so an empty hash.
    const Bytes label = host::Files::Read(HashPath(mapId)).value_or(Bytes{});
    return std::istringstream(std::string(label.begin(), label.end()));
}

// At no time is there a hash without its own picture: the server would take it for granted.
void Forget(int mapId) {
    const std::lock_guard lock(filesMutex);
    // The hash goes first, so that stopping between the two leaves at worst a picture without one.
    host::Files::Delete(HashPath(mapId));
    host::Files::Delete(PngPath(mapId));
}

void Keep(int mapId, const std::string &label, const Bytes &png) {
    constexpr bool waitForDisk = false;
    const std::lock_guard lock(filesMutex);
    // The old hash goes before the picture changes, and the new one comes last. If the work breaks
    // off in between, no hash is found and the server is asked as if nothing were kept.
    host::Files::Delete(HashPath(mapId));
    host::Files::Replace(PngPath(mapId), png, waitForDisk);
    host::Files::Replace(HashPath(mapId), {label.begin(), label.end()}, waitForDisk);
}

// Few enough for every window; whoever is beyond that is read and left out.
Array<MiniMap::Marker> ReadMarkers(MessageReader &reader) {
    constexpr int most = 200;
    Array<MiniMap::Marker> markers;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // The braces matter: they fix the order of the three reads, which the arguments of a call
        // would not.
        const MiniMap::Marker marker{reader.ReadUnsignedShort(), reader.ReadUnsignedShort(),
                                     reader.ReadBoolean()};
        if (markers.Size() < most) markers.push_back(marker);
    }
    return markers;
}

}  // namespace

void MiniMap::OnMessage(Message &message) {
    MessageReader &reader = message.Reader();
    switch (reader.ReadByte()) {
        case 1: return ReceiveImage(reader);
        case 2: return UseCachedImage(reader);
        default: return ReceiveMarkers(reader);
    }
}

void MiniMap::ReceiveImage(MessageReader &reader) {
    // All fields are read in the order of the message before anything is decided.
    const int mapId = reader.ReadUnsignedShort();
    const std::string hash = reader.ReadUtf();
    const int x = reader.ReadUnsignedShort(), y = reader.ReadUnsignedShort();
    Bytes png = reader.ReadBytes(reader.ReadInt());
    constexpr int mostWaiting = 4;  // a server may send more than can be decoded
    static std::atomic<int> waiting;
    // The count covers jobs that are queued but not yet begun; with four of them a further picture
    // is dropped.
    if (mapId != TileMap::mapId || waiting >= mostWaiting) return;
    ++waiting;
    host::Background::Run([=, png = std::move(png)] {
        --waiting;
        const bool isPicture = Show(mapId, x, y, png);
        // Kept only once it has proved to be a picture. Hash "ab12" at 10, 20 is written as "ab12"
        // on one line and "10 20" on the next.
        if (isPicture && !hash.empty()) Keep(mapId, fmt::format("{}\n{} {}\n", hash, x, y), png);
    });
}

void MiniMap::UseCachedImage(MessageReader &reader) {
    const int mapId = reader.ReadUnsignedShort();
    if (mapId != TileMap::mapId || texture) return;
    host::Background::Run([mapId] {
        Bytes png;
        int x = 0, y = 0;
        // A failed read leaves the bytes empty, and Show treats that like a broken picture. The
        // lock ends with this block, which it must: Show may call Forget, which takes the same
        // mutex and would wait for ever.
        Guarded("the kept minimap", [&] {
            const std::lock_guard lock(filesMutex);
            std::string hash;
            std::istringstream label = ReadLabel(mapId);
            // Read only to get past it to the origin.
            std::getline(label, hash);
            label >> x >> y;
            png = host::Files::Read(PngPath(mapId)).value_or(Bytes{});
        });
        Show(mapId, x, y, png);
    });
}

bool MiniMap::Show(int mapId, int x, int y, const Bytes &png) {
    host::Pixels pixels;
    {
        static std::mutex oneAtATime;  // each takes its share of the memory
        const std::lock_guard lock(oneAtATime);
        pixels = host::Pixels::FromPng(png);
    }
    const bool isPicture = pixels.width > 0;
    // Before the main thread is told, so that the request it may send no longer carries the hash
    // of the broken picture.
    if (!isPicture) Forget(mapId);
    host::MainThread::Post([=, pixels = std::move(pixels)]() mutable {
        // Checked again, as the player may have changed maps during the decoding.
        if (mapId != TileMap::mapId) return;
        if (isPicture) {
            texture = host::Texture::FromOutside(std::move(pixels), host::Filter::Bilinear);
            originX = x, originY = y;
        } else if (awaited.MustAsk(AnotherPicture)) {
            Ask();
        }
    });
    return isPicture;
}

void MiniMap::Ask() {
    std::string hash;
    // When the read fails the hash stays empty, and the request goes out all the same.
    Guarded("minimap", [&] { hash = ReadCachedHash(TileMap::mapId); });
    RequestService::SendRequestMiniMap(hash);
}

void MiniMap::Request() {
    if (!texture && awaited.MustAsk(Picture)) Ask();
}

void MiniMap::ReceiveMarkers(MessageReader &reader) {
    const int width = reader.ReadShort(), height = reader.ReadShort();
    // Players come first, then monsters. Neither list is stored before both are read, so a message
    // that is cut short leaves the old markers.
    Array<Marker> players = ReadMarkers(reader);
    monsterMarkers = ReadMarkers(reader);
    // What marks a boss marks the player here, who is drawn where they are now.
    std::erase_if(players, [](const Marker &marker) { return marker.isBoss; });
    playerMarkers = std::move(players);
    mapWidth = width, mapHeight = height;
}

void MiniMap::CopyMarkers() {
    constexpr int most = 100;
    npcMarkers.clear();
    for (const Ref<AuraCharacter> &npc : World::npcs) {
        if (npcMarkers.Size() < most) npcMarkers.push_back({npc->x, npc->y});
    }
}

void MiniMap::ResetForMap() {
    playerMarkers.clear();
    monsterMarkers.clear();
    npcMarkers.clear();
    mapWidth = mapHeight = 0;
    // Without a texture, Request and UseCachedImage act again.
    texture = nullptr;
    awaited.Clear();
}

std::string MiniMap::ReadCachedHash(int mapId) {
    std::string hash;
    // A hash counts only with its picture beside it. No lock is taken here; the order in which
    // Keep and Forget work makes up for that.
    if (host::Files::Exists(PngPath(mapId))) {
        std::istringstream label = ReadLabel(mapId);
        std::getline(label, hash);
    }
    return std::string(GameUtil::Trimmed(hash));
}

void MiniMap::LoadImages() {
    const auto load = [](const char *name) {
        return PackagedImages::LoadFromRoot(std::string("/x4/MiniMap/") + name);
    };
    playerImage = load("player");
    otherPlayerImage = load("player2");
    monsterImage = load("mob");
    bossImage = load("boss");
    npcImage = load("npc");
}
