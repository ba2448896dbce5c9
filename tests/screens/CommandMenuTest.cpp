/*
 * Checks the strip of buttons at the lower edge: which button a tap or key performs, while it
 * slides and after, and that captions fit. Open fills the menu with numbered commands and lets it
 * slide up; each command reports its number to the listener, where 0 means that nothing was
 * performed. The menu is a shared instance, so a test that opens it more than once has to close or
 * drop it in between.
 */
#include "app/MainCanvas.h"
#include "app/TopLayer.h"
#include "core/GameTime.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/CommandMenu.h"
#include "tests/support/CanvasTest.h"
#include "ui/Command.h"
#include "ui/KeyCode.h"
#include "ui/Keys.h"

namespace {

// The player before a strip of buttons that has slid up; `chosen` is what a button did.
class CommandMenuTest : public CanvasTest {
protected:
    void Open(int count, int steps = 50) {
        ObjectList<Ref<Command>> commands;
        for (int i = 1; i <= count; ++i)
            commands.AddElement(Make<Command>("Mục", WeakRef<ActionListener>(listener), i));
        menu->Open(commands);
        Wait(steps);
    }
    // Moves the clock by half a step's time before each step.
    static void Wait(int steps) {
        for (; steps > 0; --steps) {
            host::Clock::Advance(GameTime::stepMillis / 2);
            Step();
        }
    }

    struct Listener : ActionListener {
        void PerformAction(int action, const Parameter &) override { chosen = action; }
        int chosen = 0;
    };
    // The commands hold the listener only weakly, so the fixture has to keep it alive.
    const Ref<Listener> listener = Make<Listener>();
    const Ref<CommandMenu> menu = CommandMenu::instance;
};

TEST_F(CommandMenuTest, PerformsWhatWasTapped) {
    const int bottom = Screen::height - 8;
    const struct {
        const char *name;
        int count, x, y, chosen;
    } cases[] = {{"the last of a full strip, at its lower edge", 9, 550, bottom, 9},
                 {"beside the strip", 3, 10, bottom, 0},
                 {"above it", 3, 288, 100, 0},
                 {"one beyond the screen's edge is not reached", 12, 570, bottom, 10}};
    for (const auto &test : cases) {
        // A short tap and a long press have to do the same.
        for (int heldSteps : {1, 10}) {
            SCOPED_TRACE(fmt::format("{}, {} steps", test.name, heldSteps));
            listener->chosen = 0;
            Open(test.count);
            MainCanvas::Instance()->PointerPressed(test.x, test.y);
            Wait(heldSteps);
            MainCanvas::Instance()->PointerReleased(test.x, test.y);
            Wait(60);
            EXPECT_EQ(listener->chosen, test.chosen);
            EXPECT_FALSE(menu->isOpen);
        }
    }
}

TEST_F(CommandMenuTest, KeepsLongCaptionsInsideTheirButtons) {
    // A rim of 4 on both sides is taken off the width, and each line of a caption counts 11 in
    // height.
    constexpr int rim = 4, lowestRow = 11;
    for (int zoom : {1, 2}) {
        GraphicsContext::zoom = zoom;
        BitmapFont::LoadFonts();
        // Made anew for each zoom, so that its caption is split with the fonts just loaded.
        auto command =
            Make<Command>("Nhận thưởng hoạt động mùa hè năm nay của làng bên 10.000.000.000 vàng", [] {});
        menu->isOpen = false;
        menu->Open({command});
        EXPECT_LE(command->captionLines.Size() * lowestRow, CommandMenu::itemSize);
        for (auto &line : command->captionLines)
            EXPECT_LE(BitmapFont::fontBoldBrown->GetWidth(line), CommandMenu::itemSize - 2 * rim) << line;
    }
}

TEST_F(CommandMenuTest, AHeldArrowGoesOn) {
    Open(5);
    MainCanvas::Instance()->KeyPressed(KeyCode::Right);
    // Each step takes one move: the press, then two of the repeats, which makes 3. The last repeat
    // comes after the last step and moves nothing.
    for (int held = 0; held < 3; ++held) {
        Step();
        MainCanvas::Instance()->KeyRepeated(KeyCode::Right);
    }
    EXPECT_EQ(menu->selectedIndex, 3);
}

TEST_F(CommandMenuTest, KeepsToWhatWasTapped) {
    Open(3);
    Tap(menu->x + CommandMenu::itemSize / 2, Screen::height - 8);
    // The arrow comes while the tapped button is still waiting to be performed; it mustn't move
    // the choice to the second one.
    Keys::pressed[GameKey::Right] = true;
    Wait(60);
    EXPECT_EQ(listener->chosen, 1);
}

TEST_F(CommandMenuTest, TakesATapOnAButtonThatStillSlidesIn) {
    constexpr int middle = CommandMenu::itemSize / 2;
    const int bottom = Screen::height - 8;
    const auto openByTap = [&] {
        // No steps, so the strip has only begun to slide.
        Open(3, 0);
        TopLayer::Watch(TopLayer::Cause::Step);
    };
    openByTap();
    EXPECT_TRUE(menu->IsSliding());
    // The third button's final place is still empty, so the tap neither performs anything nor
    // closes the menu.
    Tap(menu->x + 2 * CommandMenu::itemSize + middle, bottom);  // it isn't there yet
    Wait(60);
    EXPECT_TRUE(menu->isOpen);
    menu->Drop();
    openByTap();
    // The first button can already be hit, although the strip is still sliding.
    Tap(menu->x + middle, bottom);
    Wait(60);
    EXPECT_EQ(listener->chosen, 1);
}

TEST_F(CommandMenuTest, ForgetsAChoiceThatWasCancelled) {
    Open(3);
    // Choice and cancel arrive in the same step, and cancel wins. Opening the menu again mustn't
    // perform the old choice late.
    Keys::pressed[GameKey::Fire] = Keys::pressed[GameKey::RightSoft] = true;
    Wait(60);
    EXPECT_FALSE(menu->isOpen);
    Open(2);
    EXPECT_TRUE(menu->isOpen);
    EXPECT_EQ(listener->chosen, 0);
}

}  // namespace
