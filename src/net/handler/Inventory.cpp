// What the player wears, carries and keeps; trading and combining.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddInventory(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
