// Shops and markets.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddShops(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
