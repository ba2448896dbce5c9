// Clans, friends, enemies and chat.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddPeople(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
