#pragma once

#include <optional>

#include "core/ObjectList.h"
#include "host/Bytes.h"

class EffectTemplate;

// Effects of one id that run at the same time, or soon after each other, share their template. Each effect
// keeps its own alive; here the oldest are let go.
class EffectTemplateCache {
public:
    // Packaged, or else asked of the server: then it has no picture until that comes.
    static Ref<EffectTemplate> Load(int id);
    static Ref<EffectTemplate> LoadForMap(int id);
    static Ref<EffectTemplate> FindTemplate(int id);  // none unless it was loaded lately

    // A file that the server was asked for.
    static void Receive(int file, const Bytes &data, int kind, const std::optional<Bytes> &png);

    static inline ObjectList<int> recentTemplateIds;  // loaded for this map, the oldest first

private:
    static int FileOf(int id);
    static void CacheTemplate(const Ref<EffectTemplate> &loaded);
    static void RemoveTemplate(int id);

    static inline ObjectList<Ref<EffectTemplate>> templateCache;  // the oldest first
    static inline ObjectList<WeakRef<EffectTemplate>> awaited;    // of the server
};
