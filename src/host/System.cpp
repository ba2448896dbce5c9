#include "host/System.h"

#include <SDL.h>
#include <algorithm>

#include "host/Log.h"

namespace host {
namespace {

#if defined(__ANDROID__)
Platform platform = Platform::Android;
#elif defined(__IPHONEOS__)
Platform platform = Platform::IPhone;
#else
Platform platform = Platform::Other;
#endif

bool IsLetterOrDigit(char byte) {
    return (byte >= '0' && byte <= '9') || (byte >= 'a' && byte <= 'z') || (byte >= 'A' && byte <= 'Z');
}

// A domain, perhaps a port, and a path of characters that addresses are made of: nothing that any program on
// the way could take for something else.
bool IsPlain(std::string_view address) {
    const std::size_t end = std::min(address.find_first_of("/?#"), address.size());
    const std::string_view place = address.substr(0, end), path = address.substr(end);
    const std::size_t colon = std::min(place.find(':'), place.size());
    const std::string_view domain = place.substr(0, colon), port = place.substr(colon);

    const auto isOf = [](std::string_view text, std::string_view others) {
        return std::ranges::all_of(
            text, [&](char byte) { return IsLetterOrDigit(byte) || others.find(byte) != others.npos; });
    };
    return !domain.empty() && IsLetterOrDigit(domain[0]) && isOf(domain, ".-") &&
           (port.empty() || (port.size() > 1 && port.find_first_not_of("0123456789", 1) == port.npos)) &&
           isOf(path, "-._~:/?#[]@!$&'()*+,;=%");
}

}  // namespace

Platform System::Kind() {
    return platform;
}

void System::Pretend(Platform kind) {
    platform = kind;
}

std::filesystem::path System::ProgramFolder() {
    char *path = SDL_GetBasePath();
    std::filesystem::path folder = path ? path : ".";
    SDL_free(path);
    return folder;
}

bool System::OpenAddress(std::string_view address) {
    std::string target(address);
    const bool hasScheme = SDL_strncasecmp(target.c_str(), "http://", 7) == 0 ||
                           SDL_strncasecmp(target.c_str(), "https://", 8) == 0;
    if (!hasScheme) target = "https://" + target;
    if (!IsPlain(std::string_view(target).substr(target.find("://") + 3))) {
        Log::Warning("This is no web address, so it isn't opened");
        return false;
    }
    return SDL_OpenURL(target.c_str()) == 0;
}

std::string System::Clipboard() {
    char *text = SDL_GetClipboardText();
    std::string result = text ? text : "";
    SDL_free(text);
    return result;
}

void System::SetClipboard(const std::string &text) {
    SDL_SetClipboardText(text.c_str());
}

}  // namespace host
