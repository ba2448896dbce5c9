#pragma once

#include <atomic>
#include <cstdint>
#include <string>

#include "core/Ref.h"

class FrameStrip;
class GraphicsContext;

// The clock, the log's switch, what is known of the client's kind, and small services of the system.
class SystemUtil {
public:
    static inline std::atomic<bool> debugEnabled = true;

    // Sent to the server with the client's description; the record "clienttype" may replace it at start.
    static inline int clientType = 4;
    static inline std::string extraText;  // sent to the server when there is one

    static std::int64_t NowMillis();  // since 1970, UTC

    // The time left until `endMillis` and so many seconds more: 2d05h, 1h30m, 5m07, 42; nothing in its last
    // second. `secondsOnly` gives the seconds alone, `brief` only the largest unit.
    static std::string FormatRemainingTime(std::int64_t endMillis, int extraSeconds, bool secondsOnly,
                                           bool brief);
    static std::string FormatAmountShort(std::int64_t value);  // 1,23m

    static void OpenLinkUrl();  // the link that the login screen keeps

    static Ref<FrameStrip> MakeImageTile(const std::string &key);  // nothing while the image is missing
    static void FillWideShadeRect(GraphicsContext &g, int x, int y, int width, int height);
};
