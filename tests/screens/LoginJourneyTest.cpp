#include "app/MainCanvas.h"
#include "screens/AccountLoginScreen.h"
#include "tests/support/Painted.h"
#include "tests/support/WorldTest.h"

namespace {

class LoginJourneyTest : public WorldTest {
protected:
    static void Save(const std::string &name) {
        SavePicture("journey-" + name, Painted(1152, 660, [](auto &g) { MainCanvas::Instance()->Paint(g); }));
    }
};

TEST_F(LoginJourneyTest, OneTapLeadsToANewCharacter) {
    Tap("Chơi mới");
    AwaitRequest("wants a new quick-play account");
    AwaitRequest("logs in");
    AwaitRequest("is ready");
    Await("Bắt đầu");
    Save("create");
    Tap("Bắt đầu");
    Await("Bạn chưa nhập tên");
    Tap("OK");
    Type("Bé Na");
    Tap("Bắt đầu");
    AwaitRequest("creates the character Bé Na");
}

}  // namespace
