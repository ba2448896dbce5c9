/*
 * Wraps what SDL offers of the platform, and checks an address before the browser gets it.
 * OpenAddress adds a scheme where there is none, lets IsPlace judge the part before the path, and
 * escapes the rest. Strings that SDL hands out are copied and then freed, with a plain value in
 * place of null.
 */
#include "host/System.h"

#include <SDL.h>
#include <algorithm>
#include <fmt/format.h>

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
    // Plain ranges, because std::isalnum depends on the locale and is undefined for negative
    // values.
    return (byte >= '0' && byte <= '9') || (byte >= 'a' && byte <= 'z') || (byte >= 'A' && byte <= 'Z');
}

// A domain and perhaps a port: nothing that any program on the way could take for something else.
bool IsPlace(std::string_view text) {
    const std::size_t colon = std::min(text.find(':'), text.size());
    const std::string_view domain = text.substr(0, colon), port = text.substr(colon);
    return !domain.empty() && IsLetterOrDigit(domain[0]) && std::ranges::all_of(domain, [](char byte) {
        return IsLetterOrDigit(byte) || byte == '.' || byte == '-';
    }) && (port.empty() || (port.size() > 1 && port.find_first_not_of("0123456789", 1) == port.npos));
}

// A path and what follows it, with everything but the characters that addresses are made of as %XX.
std::string Escaped(std::string_view path) {
    // The percent sign is among them, so what is escaped already stays as it is. A space becomes
    // %20.
    constexpr std::string_view plain = "-._~:/?#[]@!$&'()*+,;=%";
    std::string escaped;
    for (char byte : path) {
        if (IsLetterOrDigit(byte) || plain.find(byte) != plain.npos) {
            escaped += byte;
        } else {
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(byte));
        }
    }
    return escaped;
}

}  // namespace

Platform System::Kind() {
    return platform;
}

void System::Pretend(Platform kind) {
    platform = kind;
}

std::string System::ProgramFolder() {
    char *path = SDL_GetBasePath();
    std::string folder = path ? path : ".";
    SDL_free(path);
    return folder;
}

bool System::OpenAddress(std::string_view address) {
    std::string target(address);
    const bool hasScheme = SDL_strncasecmp(target.c_str(), "http://", 7) == 0 ||
                           SDL_strncasecmp(target.c_str(), "https://", 8) == 0;
    if (!hasScheme) target = "https://" + target;
    const std::size_t place = target.find("://") + 3,
                      path = std::min(target.find_first_of("/?#", place), target.size());
    if (!IsPlace(std::string_view(target).substr(place, path - place))) {
        Log::Warning("This is no web address, so it isn't opened");
        return false;
    }
    return SDL_OpenURL((target.substr(0, path) + Escaped(target.substr(path))).c_str()) == 0;
}

std::string System::Clipboard() {
    char *text = SDL_GetClipboardText();
    std::string result = text ? text : "";
    SDL_free(text);
    return result;
}

bool System::SetClipboard(const std::string &text) {
    return SDL_SetClipboardText(text.c_str()) == 0;
}

}  // namespace host
