// What happens to those on the map: effects, buffs, bosses, companions and flags.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddEffects(CommandTable &table) {
    table.Add(CommandTable::Stage::Early, {});
}
