#pragma once

#include <cstdint>
#include <string>

// The clock, and what is known of the client's kind.
class SystemUtil {
public:
    // Sent to the server with the client's description; the record "clienttype" may replace it at start.
    static inline int clientType = 4;
    static inline std::string extraText;  // sent to the server when there is one

    // As the server tells them; nothing here depends on them.
    static inline int serverByteA = 0, serverByteB = 0;
    static inline std::string advertPublicId, advertText;
};
