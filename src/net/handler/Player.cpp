// The player's own values: a command that says in its first byte which.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddPlayer(CommandTable &table) {
    table.AddKinds(CommandTable::Stage::Main, -30, {});
}
