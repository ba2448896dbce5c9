// The download of game data, and the icons of bags and clans.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddResources(CommandTable &table) {
    table.Add(CommandTable::Stage::Main, {});
}
