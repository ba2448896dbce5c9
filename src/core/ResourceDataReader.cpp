#include "core/ResourceDataReader.h"

#include "host/Files.h"

Ref<ResourceDataReader> ResourceDataReader::Open(const std::string &path) {
    if (!host::Resources::Has(root + path)) return nullptr;
    auto content = host::Resources::Read(root + path);
    return content ? Make<ResourceDataReader>(*std::move(content)) : nullptr;
}
