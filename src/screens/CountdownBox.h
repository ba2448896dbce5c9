#pragma once

#include <string>

#include "core/Ref.h"

class Command;
class GraphicsContext;

// Another player's request, answered with yes or no before its seconds run out.
class CountdownBox : public virtual Object {
public:
    void Show(const std::string &text, const Ref<Command> &yes, const Ref<Command> &no) {}  // Not built yet.
    void Update() {}                                                                          // Not built yet.
    void Paint(GraphicsContext &g) {}                                                         // Not built yet.
    void PerformYes() {}                                                                      // Not built yet.
};
