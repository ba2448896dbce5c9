#include "actors/CaptchaMob.h"
#include "gfx/Screen.h"
#include "screens/PlayerControls.h"
#include "tests/support/WorldTest.h"

namespace {

using ChallengeTest = WorldTest;

TEST_F(ChallengeTest, LettersOfAChallengeAreTypedOrTapped) {
    constexpr int meadow = 1;
    Enter(meadow, {300, 200});
    CaptchaMob::Appear(nullptr);
    PlayerControls::challenge = {true, "xqzjw", "-----"};
    Step(2);
    PressKey('y');
    Tap(Screen::width / 2, Screen::height - 20);
    Await("---YZ");
    AwaitRequest("answers the captcha creature: 0 121");
    AwaitRequest("answers the captcha creature: 0 122");
}

}  // namespace
