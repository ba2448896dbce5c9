#include "world/MapGateway.h"

// Not built yet.
void MapGateway::Create(int left, int top, int right, int bottom, bool flagA, bool flagB,
                        const std::string &name) {}

// Not built yet.
void MapGateway::PerformAction(int action, const Parameter &parameter) {}
