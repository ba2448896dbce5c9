#pragma once

#include <string>

// What kind of client this is.
class SystemUtil {
public:
    static inline const std::string versionText = "5.0.0";

    // Sent to the server with the client's description; the record "clienttype" may replace it at start.
    static inline int clientType = 4;
    static inline std::string extraText;  // sent to the server when there is one
};
