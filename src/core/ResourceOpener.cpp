#include "core/ResourceOpener.h"

#include "app/Main.h"
#include "core/ResourceDataReader.h"

Ref<ResourceDataReader> ResourceOpener::OpenResource(const std::string &path) {
    return ResourceDataReader::Open(Main::res + path);
}
