#pragma once

#include <cstdint>
#include <string>

#include "core/Ref.h"

class FrameStrip;
class GraphicsContext;

// The clock, what is known of the client's kind, and small services of the system.
class SystemUtil {
public:
    // Sent to the server with the client's description; the record "clienttype" may replace it at start.
    static inline int clientType = 4;
    static inline std::string extraText;  // sent to the server when there is one

    static std::int64_t NowMillis();  // since 1970, UTC

    static void OpenLinkUrl();  // the link that the login screen keeps; not every kind of client may

    static Ref<FrameStrip> MakeImageTile(const std::string &key);  // nothing while the image is missing
    static void FillWideShadeRect(GraphicsContext &g, int x, int y, int width, int height);
};
