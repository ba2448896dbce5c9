#pragma once

#include <cstdint>
#include <optional>

#include "core/Array.h"
#include "core/Ref.h"
#include "host/Bytes.h"
#include "net/Awaited.h"

class GraphicsContext;
class Image;

// Every icon of the game by its number: items, skills, heads, rewards. An icon lies on one of the big sheets
// or is a picture of its own, which is packaged, kept from an earlier run, or asked of the server.
class SmallImageCache {
public:
    // An icon that isn't there yet comes by itself, and draws nothing until then.
    static void DrawSmallImage(GraphicsContext &g, int id, int x, int y, int transform, int anchor);

    // The same for an icon that is made of frames, one below the other.
    static void DrawSmallImageFrame(GraphicsContext &g, int id, int frame, int x, int y, int frameWidth,
                                    int frameHeight, int transform, int anchor);

    // Around (x, y), shrunk where it is larger than this.
    static void DrawSmallImageWithin(GraphicsContext &g, int id, int x, int y, int size);

    // In logical pixels; 0 by 0 until the icon is there.
    struct Size {
        int width = 0, height = 0;
    };
    static Size SizeOf(int id);

    // The picture of an icon that lies on no sheet; nothing until it is there.
    static Ref<Image> LoadSmallImage(int id);

    static void LoadBigSheets();  // those that aren't there yet
    static bool ReloadTable();  // where icons lie on the sheets: the record "QX_image"; false: it isn't whole
    static void PruneCache();   // every step of the game: icons don't pile up, least of all with low graphics

    // The server tells how many icons there are, and of each the length that its record must have, modulo
    // 127. Then it sends those that it is asked for.
    static void SetSizeChecks(const Bytes &checks);
    static void Receive(int id, const std::optional<Bytes> &png);

private:
    struct Place {
        int sheet = 0, x = 0, y = 0, width = 0, height = 0;
    };
    struct Entry {
        std::uint8_t sizeCheck = 0;
        Ref<Image> image;
    };

    static bool IsWaitingForTable();
    static const Place *FindOnSheets(int id);
    static Ref<Image> FindKept(int id);
    static Ref<Image> LoadRecord(int id);

    static inline bool areSheetsLoaded = false;  // as far as they are to be had
    static inline Table<Ref<Image>, 5> bigSheets{};
    static inline std::optional<Array<Place>> table;
    static inline Array<Entry> entries;
    static inline Awaited<int> awaited;  // also when the icons are counted anew
};
