// Who comes, goes, dies and is rewarded.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddActors(CommandTable &table) {
    table.Add(CommandTable::Stage::Late, {});
}
