#pragma once

#include <string>

#include "core/MessageReader.h"
#include "core/Ref.h"

// Reads a packaged file or a record.
class ResourceDataReader : public virtual Object, public MessageReader {
public:
    using MessageReader::MessageReader;

    // Empty when there is no such resource. That is no error: the server may have it.
    static Ref<ResourceDataReader> Open(const std::string &path);
};
