#pragma once

#include <optional>
#include <unordered_map>

#include "core/ObjectList.h"
#include "host/Bytes.h"
#include "net/Awaited.h"

class EffectTemplate;

// Effects of one id that run at the same time, or soon after each other, share their template.
class EffectTemplateCache {
public:
    // Packaged, or else asked of the server: then it has no picture until that comes.
    static Ref<EffectTemplate> Load(int id);
    static void AskFor(int id);  // every step that needs the picture
    static Ref<EffectTemplate> FindPackaged(int id);
    static void LetGo() { recent.RemoveAllElements(); }  // other servers need the memory for theirs

    // A file that the server was asked for.
    static void Receive(int file, const Bytes &data, int kind, const std::optional<Bytes> &png);

private:
    static int FileOf(int id);

    static inline std::unordered_map<int, WeakRef<EffectTemplate>> inUse;
    static inline ObjectList<Ref<EffectTemplate>> recent;  // are kept after their effects, the oldest first
    static inline Awaited<int> awaitedFiles;
};
