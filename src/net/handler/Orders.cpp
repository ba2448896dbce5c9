// What the server has the client itself do: sign in, keep data, switch things on, open a screen.

#include "net/handler/CommandTable.h"

void CommandFamilies::AddOrders(CommandTable &table) {
    table.Add(CommandTable::Stage::Early, {});
}
