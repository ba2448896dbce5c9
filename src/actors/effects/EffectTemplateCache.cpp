/*
 * Hands out shared templates by id and fills in those that the server has to send. Load looks
 * among the templates in use, then in the package, and at last returns one without picture and
 * asks for its file. Receive later fills that same object, so effects already holding it need not
 * load again.
 */
#include "actors/effects/EffectTemplateCache.h"

#include <string>

#include "actors/effects/EffectTemplate.h"
#include "core/OnLeavingGame.h"
#include "gfx/Image.h"
#include "net/RequestService.h"

static const OnLeavingGame leaving(EffectTemplateCache::LetGo);

Ref<EffectTemplate> EffectTemplateCache::Load(int id) {
    constexpr int kept = 20;
    if (const auto known = inUse.find(id); known != inUse.end())
        if (const Ref<EffectTemplate> shared = known->second.Lock()) return shared;

    Ref<EffectTemplate> loaded = FindPackaged(id);
    if (!loaded) {
        loaded = Make<EffectTemplate>();
        loaded->id = id;
        AskFor(id);
    }
    // Entries whose template is gone are swept out at each new load, or the map would only grow.
    std::erase_if(inUse, [](const auto &entry) { return !entry.second; });
    inUse[id] = loaded;
    recent.AddElement(loaded);
    // The oldest load falls out; its template lives on only while somebody else holds it.
    if (recent.Size() > kept) recent.RemoveElementAt(0);
    return loaded;
}

Ref<EffectTemplate> EffectTemplateCache::FindPackaged(int id) {
    const std::string folder = "/effectdata/" + std::to_string(FileOf(id));
    return EffectTemplate::FindPackaged("/x4" + folder, folder, id);
}

void EffectTemplateCache::AskFor(int id) {
    if (awaitedFiles.MustAsk(FileOf(id))) RequestService::SendRequestEffectData(FileOf(id));
}

// Holds of one skill lie in one file.
int EffectTemplateCache::FileOf(int id) {
    return id >= 42 && id <= 46 ? 106 : id;
}

void EffectTemplateCache::Receive(int file, const Bytes &data, int kind, const std::optional<Bytes> &png) {
    // Without a usable picture the file stays awaited, and a later answer can still fill it.
    const Ref<Image> image = png && awaitedFiles.Has(file) ? Image::CreateFromPng(*png) : nullptr;
    if (!image) return;
    awaitedFiles.Remove(file);
    // One file may serve several ids: 106 fills whichever of 42 to 46 are in use.
    for (const auto &[id, known] : inUse) {
        const Ref<EffectTemplate> waiting = known.Lock();
        if (!waiting || FileOf(id) != file) continue;
        waiting->LoadFromBytes(data, kind);
        waiting->image = image;
    }
}
