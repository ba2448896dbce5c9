/*
 * Flips a setting and saves it under its record before whenTurned runs; without a record, loading
 * leaves the value as it stands.
 */
#include "ui/Switch.h"

#include "core/RecordStore.h"

void Switch::Turn() const {
    if (open) return open();
    *isOn = !*isOn;
    if (record) RecordStore::SaveInt(record, *isOn);
    if (whenTurned) whenTurned();
}

void Switch::Load() const {
    constexpr int missing = -1;
    const int stored = record ? RecordStore::LoadInt(record) : missing;
    if (stored != missing) *isOn = stored != 0;
}

std::string Switch::Line() const {
    return (*isOn ? "[x]   " : "[  ]   ") + caption;
}
