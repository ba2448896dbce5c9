#pragma once

#include <string>

#include "core/MessageReader.h"
#include "core/Ref.h"

// Reads a packaged file or a record.
class ResourceDataReader : public virtual Object, public MessageReader {
public:
    using MessageReader::MessageReader;

    // A packaged file by its path below the root: "/mymap/3". Empty when there is none, which is no error:
    // the server may have it.
    static Ref<ResourceDataReader> Open(const std::string &path);
    static inline const std::string root = "res";
};
