#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <unordered_map>

#include "core/Ref.h"
#include "host/Bytes.h"

class FrameStrip;

// Pictures that the server knows by name, each a strip of frames: banners, auras, skills. They are kept from
// run to run; one that is missing is asked for, and again every 200 look-ups until it comes.
class NamedImageCache {
public:
    // Nothing until it is there.
    static Ref<FrameStrip> GetImageByName(const std::string &name);

    // What the server sent; it may have had none.
    static void Put(const std::string &name, int frameCount, const std::optional<Bytes> &png);

    static void RemoveStale(int minutes);  // what nobody looked up for so long
    static void Clear();                   // other servers need the memory for theirs

private:
    struct Entry {
        Ref<FrameStrip> strip;
        int retryCountdown = 0;
        std::int64_t lastUse = 0;  // in seconds
    };

    static Ref<FrameStrip> LoadRecord(const std::string &name);

    static inline std::unordered_map<std::string, Entry> entries;
};
