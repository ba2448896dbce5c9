// Entering maps, and what the server changes on them.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddEntry(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
