#include "actors/effects/EffectTemplateCache.h"

#include <string>

#include "actors/effects/EffectTemplate.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "net/RequestService.h"
#include "world/TileMap.h"

Ref<EffectTemplate> EffectTemplateCache::FindTemplate(int id) {
    for (const auto &known : templateCache)
        if (known->id == id) return known;
    return nullptr;
}

Ref<EffectTemplate> EffectTemplateCache::Load(int id) {
    if (const auto known = FindTemplate(id)) return known;
    const auto loaded = Make<EffectTemplate>();
    loaded->id = id;
    const int file = FileOf(id);
    const std::string folder = "/effectdata/" + std::to_string(file);
    if (loaded->LoadFromResource("/x4" + folder + "/data")) {
        loaded->image = PackagedImages::Load(folder + "/img.png");
    } else {
        awaited.AddElement(loaded);
        RequestService::SendRequestEffectData(file);
    }
    CacheTemplate(loaded);
    return loaded;
}

Ref<EffectTemplate> EffectTemplateCache::LoadForMap(int id) {
    constexpr int kept = 20;
    if (const auto known = FindTemplate(id)) return known;
    if (recentTemplateIds.Size() > kept) {
        RemoveTemplate(recentTemplateIds.FirstElement());
        recentTemplateIds.RemoveElementAt(0);
    }
    recentTemplateIds.AddElement(id);
    return Load(id);
}

// Holds of one skill lie in one file.
int EffectTemplateCache::FileOf(int id) {
    return id >= 42 && id <= 46 ? 106 : id;
}

void EffectTemplateCache::CacheTemplate(const Ref<EffectTemplate> &loaded) {
    constexpr int most = 10, dropped = 5, crowdedMap = 130;
    templateCache.AddElement(loaded);
    if (TileMap::mapId == crowdedMap || templateCache.Size() <= most) return;
    for (int i = 0; i < dropped; ++i) templateCache.RemoveElementAt(0);
}

void EffectTemplateCache::RemoveTemplate(int id) {
    templateCache.RemoveElement(FindTemplate(id));
}

void EffectTemplateCache::Receive(int file, const Bytes &data, int kind, const std::optional<Bytes> &png) {
    const Ref<Image> image = png ? Image::CreateFromPng(*png) : nullptr;
    const auto fill = [&](const Ref<EffectTemplate> &waiting) {
        if (!waiting || FileOf(waiting->id) != file) return;
        waiting->LoadFromBytes(data, kind);
        waiting->image = image;
    };
    for (const auto &known : templateCache) fill(known);
    for (int i = awaited.Size() - 1; i >= 0; --i) {
        const auto waiting = awaited.ElementAt(i).Lock();
        if (waiting && FileOf(waiting->id) != file) continue;
        if (waiting && !waiting->image) fill(waiting);
        awaited.RemoveElementAt(i);
    }
}
