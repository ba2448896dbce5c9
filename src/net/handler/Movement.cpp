// Where others are and what they are doing.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddMovement(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
    table.Add(CommandTable::Stage::Late, {});
}
