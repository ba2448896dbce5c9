#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "core/ObjectMap.h"
#include "host/Bytes.h"
#include "net/Awaited.h"

class GraphicsContext;
class Image;

// One decoration of a map: a tree, a rock, a distant hill.
class BackgroundItem : public virtual Object {
public:
    void Paint(GraphicsContext &g) const;

    // Fetches all that it is drawn with. Until then an item of the map isn't seen.
    void LoadImages() const;

    // Makes sure that the plain picture is there, or asks the server for it.
    void LoadPlainImage() const;
    static void LoadMissingImages();  // every step of the game
    static void ReceiveImage(int imageId, const std::optional<Bytes> &png);

    // Makes sure that the tinted picture is there which items of the near layers are drawn with.
    void PrepareBlendedImage() const;
    bool IsBlended() const;

    int templateId = 0;
    int imageId = 0;
    int transform = 0;  // 0 or 2
    int x = 0, y = 0;   // map pixels
    int offsetX = 0, offsetY = 0;
    int layer = 0;  // 1 and 3 are tinted, 4 is far away

    // Plain and tinted pictures.
    static inline ObjectMap<std::string, Ref<Image>> images;
    std::string PlainKey() const { return std::to_string(imageId); }
    std::string BlendedKey() const { return PlainKey() + "blend" + std::to_string(layer); }

    static inline ObjectList<std::string> mapImageKeys;  // of this map
    static bool IsUsedImageKey(const std::string &key) { return mapImageKeys.Contains(key); }

    // The length that each image's record must have, modulo 127.
    static inline Array<std::uint8_t> imageSizeChecks;

private:
    struct Shift {
        int x, y;
    };
    Shift ShiftByDistance() const;
    void PaintWater(GraphicsContext &g, int left, int top) const;
    void PaintMirrored(GraphicsContext &g, const Ref<Image> &image, int left, int top) const;

    mutable std::string imageKey;  // which picture it is drawn with; empty until it is first needed
    static inline Awaited<int> awaited;
};
