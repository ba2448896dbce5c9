/*
 * Puts the resource root in front of a path, which brings its own leading slash.
 */
#include "core/ResourceOpener.h"

#include "core/ResourceDataReader.h"

Ref<ResourceDataReader> ResourceOpener::OpenResource(const std::string &path) {
    return ResourceDataReader::Open(root + path);
}
