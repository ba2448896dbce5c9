#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

#include "host/Bytes.h"

namespace host {

// What comes with the program: pictures, sounds, fonts, maps. Paths use "/", start at the resource folder and
// can't leave it, not even through a link. Any thread may call.
class Resources {
public:
    static void SetFolder(const std::string &folder);  // until then, nothing is found

    // The first file whose name is `path` and one of the endings: "res/mymap/3" finds "3.bytes". Nothing when
    // there is none, the path is not allowed, or the file can't be read; the log says so once.
    using Endings = std::initializer_list<std::string_view>;
    static std::optional<Bytes> Read(std::string_view path, Endings endings = {"", ".bytes", ".txt"},
                                     std::size_t most = SIZE_MAX);
    static bool Has(std::string_view path, Endings endings = {"", ".bytes", ".txt"});  // says nothing
};

}  // namespace host
