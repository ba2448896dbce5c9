#pragma once

#include <string>
#include <string_view>

namespace host {

enum class Platform { Android, IPhone, Other };

// What else the machine offers.
class System {
public:
    static Platform Kind();
    static void Pretend(Platform kind);  // for tests

    static std::string ProgramFolder();  // where the executable lies

    // Opens a web page in the player's browser. Only http and https get through; a bare domain becomes https.
    static bool OpenAddress(std::string_view address);

    static std::string Clipboard();
    static bool SetClipboard(const std::string &text);  // whether it worked
};

}  // namespace host
