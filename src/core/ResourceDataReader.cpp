/*
 * Turns a packaged resource into a reader that owns its bytes, asking whether it exists before
 * reading it.
 */
#include "core/ResourceDataReader.h"

#include "host/Resources.h"

Ref<ResourceDataReader> ResourceDataReader::Open(const std::string &path) {
    if (!host::Resources::Has(path)) return nullptr;
    auto content = host::Resources::Read(path);
    return content ? Make<ResourceDataReader>(*std::move(content)) : nullptr;
}
