// Those who stand on the map to talk, their menus and their tasks.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddNpcs(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
