/*
 * Looks records up by id and asks the server for those it doesn't know, handing out a blank record
 * meanwhile.
 */
#include "actors/RequestedRecord.h"

#include <cstdint>

#include "core/OnLeavingGame.h"
#include "net/RequestService.h"

namespace {

// Other servers have others, and what was asked for last may never have come.
const OnLeavingGame leaving([] {
    RequestedRecord::records.RemoveAllElements();
    RequestedRecord::offered.RemoveAllElements();
    RequestedRecord::partsByKey.Clear();
});

}  // namespace

void RequestedRecord::Request(const Ref<RequestedRecord> &record) {
    RequestService::SendRequestRecord(record->id);
    // Listed before the answer comes, so later lookups can find it instead of asking again.
    records.AddElement(record);
}

Ref<RequestedRecord> RequestedRecord::FindById(int id) {
    for (auto &record : records) {
        if (record->id == static_cast<std::int16_t>(id)) return record;
    }
    return nullptr;
}

Ref<RequestedRecord> RequestedRecord::FindOrRequest(int id) {
    if (const Ref<RequestedRecord> known = FindById(id)) return known;
    const auto record = Make<RequestedRecord>();
    record->id = id;
    Request(record);
    return record;
}

int RequestedRecord::IconOf(int id) {
    // The list still holds the record when the temporary Ref is gone, so this reference stays
    // valid.
    const Array<int> &icons = FindOrRequest(id)->partIds;
    return icons.empty() ? -1 : icons[0];
}
