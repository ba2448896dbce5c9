// Attacks, and what they do.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddCombat(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
    table.Add(CommandTable::Stage::Late, {});
}
