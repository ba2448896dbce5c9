#pragma once

#include <memory>
#include <string>

#include "core/Ref.h"

class Image;

namespace host {
class Texture;
}

// The pictures that come with the game; none when one is missing.
class PackagedImages {
public:
    static Ref<Image> Load(const std::string &path);      // art of every zoom
    static Ref<Image> LoadMain(const std::string &name);  // most of it: from the interface's own folder
    static Ref<Image> Find(const std::string &path);      // the same where it may well be missing

    // What was drawn, or downloaded, for the present zoom.
    static Ref<Image> LoadForZoom(const std::string &path);
    static Ref<Image> FindForZoom(const std::string &path);  // the same where it may well be missing

    // By its path from the resource root.
    static Ref<Image> LoadFromRoot(const std::string &path);

    static std::shared_ptr<host::Texture> Resize(const host::Texture &texture, int width, int height);
};
