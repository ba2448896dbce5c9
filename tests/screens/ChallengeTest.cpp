/*
 * Checks that a captcha's letters can be typed or tapped on a strip in the middle of the lower
 * edge, even with the joystick laid out.
 */
#include "gfx/Screen.h"
#include "screens/PlayerControls.h"
#include "screens/hud/CaptchaMob.h"
#include "screens/hud/TouchControls.h"
#include "screens/hud/TouchJoystick.h"
#include "tests/support/WorldTest.h"

namespace {

using ChallengeTest = WorldTest;

TEST_F(ChallengeTest, LettersOfAChallengeAreTypedOrTapped) {
    Enter(meadow, {300, 200});
    CaptchaMob::Appear(nullptr);
    PlayerControls::challenge = {true, "xqzjw", "-----"};
    Step(2);
    PressKey('y');
    // The third of five letters, z, lies in the middle. With the typed y the last two places fill
    // up: "---YZ".
    Tap(Screen::width / 2, Screen::height - 20);
    Await("---YZ");
    // Letters go out as character codes: 121 is y, 122 is z.
    AwaitRequest("answers the captcha creature: 0 121");
    AwaitRequest("answers the captcha creature: 0 122");
}

TEST_F(ChallengeTest, NoButtonLiesOverItsLetters) {
    Enter(meadow, {300, 200});
    TouchControls::joystickMode = 1;
    TouchControls::LayoutTouchControls();
    CaptchaMob::Appear(nullptr);
    PlayerControls::challenge = {true, "xqzjw", "-----"};
    Step(2);
    const int left = Screen::width / 2 - 100, top = Screen::height - 40;
    Tap(left + 5, top + 5);
    AwaitRequest("answers the captcha creature: 0 120");
    // More letters make a wider strip; q is 113.
    PlayerControls::challenge.characters = "qabcdefghijk";  // the first lies beside the joystick
    Tap(TouchJoystick::right + 5, top + 5);
    AwaitRequest("answers the captcha creature: 0 113");
}

}  // namespace
