// What the server tells of players: money, stamina, power, tasks of the day.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddStatus(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
    table.Add(CommandTable::Stage::Late, {});
}
