/*
 * Keeps names, each with one byte, in a single stored record, and reports the names to the server.
 */
#include "net/ImageSourceStore.h"

#include "core/Guard.h"
#include "core/MessageReader.h"
#include "core/MessageWriter.h"
#include "core/RecordStore.h"
#include "net/RequestService.h"

namespace {

constexpr const char *recordKey = "ImageSource";

}  // namespace

void ImageSourceStore::LoadAndSend() {
    Array<std::string> names;
    Guarded("image sources", [&] {
        const auto record = RecordStore::LoadData(recordKey);
        // Leaves just the lambda: without a record, an empty list is still sent.
        if (!record) return;
        MessageReader reader(*record);
        for (int left = reader.ReadShort(); left > 0; --left) {
            names.push_back(reader.ReadUtf());
            // The value isn't sent, but it must be read to reach the next name.
            reader.ReadByte();
        }
    });
    RequestService::SendImageSourceList(names);
}

void ImageSourceStore::Save(const Array<Source> &sources) {
    MessageWriter record;
    record.WriteShort(sources.Size());
    for (const auto &[name, value] : sources) {
        record.WriteUtf(name);
        record.WriteByte(value);
    }
    RecordStore::SaveDownload(recordKey, record.ToByteArray());
}
