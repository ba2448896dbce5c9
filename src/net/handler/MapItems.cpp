// Things that lie on the map.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddMapItems(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
    table.Add(CommandTable::Stage::Late, {});
}
