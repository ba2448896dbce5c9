#pragma once

#include <string>

#include "core/Ref.h"

class ResourceDataReader;

// Opens packaged bytes by their path below the resource root: "/mymap/3".
class ResourceOpener {
public:
    static Ref<ResourceDataReader> OpenResource(const std::string &path);  // empty when it is missing
    static inline const std::string root = "res";
};
