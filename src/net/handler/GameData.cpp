// The templates of arrows, effects, icons, parts and skills, which the game reads from records.

#include "core/RecordStore.h"
#include "net/Message.h"
#include "net/handler/CommandTable.h"

namespace {

// The version comes last: when something fails, the server is asked again the next time.
void SaveResourceRecords(Message &message) {
    constexpr const char *names[] = {"QX_dart", "QX_arrow", "QX_effect", "QX_image", "QX_part", "QX_skill"};
    MessageReader &reader = message.Reader();
    const int version = reader.ReadByte();
    Bytes records[std::size(names)];
    for (Bytes &record : records) record = reader.ReadBytes(reader.ReadInt());

    for (std::size_t i = 0; i < std::size(names); ++i) RecordStore::SaveData(names[i], records[i]);
    RecordStore::Delete("QXdata");
    RecordStore::SaveInt("QXdataVersion", version);
}

}  // namespace

void CommandFamilies::AddGameData(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {{-87, SaveResourceRecords}});
}
