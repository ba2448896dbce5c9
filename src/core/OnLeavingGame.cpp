#include "core/OnLeavingGame.h"

#include <string>
#include <vector>

#include "host/Log.h"

namespace {

// They register before main begins, in the linker's order.
std::vector<OnLeavingGame::Action> &Actions() {
    static std::vector<OnLeavingGame::Action> actions;
    return actions;
}

}  // namespace

OnLeavingGame::OnLeavingGame(Action forget) {
    Actions().push_back(forget);
}

void OnLeavingGame::ForgetAll() {
    for (const Action forget : Actions()) {
        try {
            forget();
        } catch (const std::exception &failure) {
            host::Log::Marked(std::string("Loi tai doResetToLoginScr ") + failure.what());
        }
    }
}
