// The windows of events and rewards.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddEvents(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
