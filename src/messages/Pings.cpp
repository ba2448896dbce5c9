/*
 * Answers the commands -120 and -121 with a ping of the same number, with no need for a map.
 */
#include "messages/CommandTable.h"
#include "net/RequestService.h"

void CommandFamilies::AddPings(CommandTable &table) {
    table.Add(CommandTable::Stage::Early,
              {
                  {-120, [](Message &) { RequestService::SendPing120(); }, Answers::NeedsNoMap},
                  {-121, [](Message &) { RequestService::SendPing121(); }, Answers::NeedsNoMap},
              });
}
