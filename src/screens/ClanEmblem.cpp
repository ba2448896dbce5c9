/*
 * Keeps the clan emblems the client knows and requests those it lacks. An unknown one is entered
 * at once as an empty placeholder, whose icons stay empty until they are filled in.
 */
#include "screens/ClanEmblem.h"

#include <cstdint>

#include "core/OnLeavingGame.h"
#include "net/RequestService.h"

namespace {

// Other servers have others, and what was asked for last may never have come.
const OnLeavingGame leaving([] {
    ClanEmblem::known.RemoveAllElements();
    ClanEmblem::offered.RemoveAllElements();
});

}  // namespace

Ref<ClanEmblem> ClanEmblem::Find(int id) {
    for (const Ref<ClanEmblem> &emblem : known)
        if (emblem->id == static_cast<std::int16_t>(id)) return emblem;
    return nullptr;
}

Ref<ClanEmblem> ClanEmblem::FindOrRequest(int id) {
    if (const Ref<ClanEmblem> found = Find(id)) return found;
    const auto emblem = Make<ClanEmblem>();
    emblem->id = id;
    RequestService::SendRequestClanEmblem(id);
    known.AddElement(emblem);
    return emblem;
}

int ClanEmblem::IconOf(int id) {
    // The reference stays valid after the temporary Ref is gone, because the known list holds the
    // emblem too.
    const Array<int> &icons = FindOrRequest(id)->icons;
    return icons.empty() ? -1 : icons[0];
}
