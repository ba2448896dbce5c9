// From the list of servers to the chosen character.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddLogin(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
