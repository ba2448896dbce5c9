#pragma once

#include <memory>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "host/Bytes.h"
#include "net/Awaited.h"

class Image;
class Message;
class MessageReader;

namespace host {
class Texture;
}

// What the world map window shows of the map that the player is on: its picture, and who stands where.
// Pictures are large, so each is kept in a file, beside the hash by which the server knows it.
class MiniMap {
public:
    // A picture, the word that the kept one is still good, or markers.
    static void OnMessage(Message &message);

    static void CopyMarkers();  // where the NPCs stand, once they are on the map
    static void ResetForMap();
    static void Request();  // every step that needs the picture

    // Names the picture that is kept of a map; empty when there is none.
    static std::string ReadCachedHash(int mapId);

    // None until it is there. Its top left corner lies at the origin, in map pixels.
    static inline std::shared_ptr<host::Texture> texture;
    static inline int originX = 0, originY = 0;

    struct Marker {
        int x = 0, y = 0;  // map pixels
        bool isBoss = false;
    };
    static inline Array<Marker> playerMarkers, monsterMarkers, npcMarkers;  // the player has none
    static inline int mapWidth = 0, mapHeight = 0;                          // as sent with the markers

    static void LoadImages();
    static inline Ref<Image> playerImage, otherPlayerImage, monsterImage, bossImage, npcImage;

private:
    static void ReceiveImage(MessageReader &reader);
    static void UseCachedImage(MessageReader &reader);
    static void ReceiveMarkers(MessageReader &reader);

    // In the background, since decoding takes longer than a frame. False when the bytes are no picture; then
    // the server is asked for one.
    static bool Show(int mapId, int originX, int originY, const Bytes &png);

    static void Ask();
    enum Question { Picture, AnotherPicture };  // the second when the kept or sent one is damaged
    static inline Awaited<int> awaited;         // of this map
};
