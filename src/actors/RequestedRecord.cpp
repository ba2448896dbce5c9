#include "actors/RequestedRecord.h"

#include <cstdint>

#include "net/RequestService.h"

void RequestedRecord::Request(const Ref<RequestedRecord> &record) {
    RequestService::SendRequestRecord(record->id);
    records.AddElement(record);
}

Ref<RequestedRecord> RequestedRecord::FindById(int id) {
    for (auto &record : records) {
        if (record->id == static_cast<std::int16_t>(id)) return record;
    }
    return nullptr;
}

bool RequestedRecord::ContainsId(int id) {
    for (auto &record : records) {
        if (record->id == id) return true;
    }
    return false;
}
