#include "ui/InfoDialog.h"

#include <algorithm>
#include <utility>

#include "core/UiTexts.h"
#include "gfx/BitmapFont.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "screens/WaitScreen.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/FramePainter.h"
#include "ui/Pointer.h"

namespace {

constexpr int waitText = 90;
constexpr int noticeMillis = 5000;

void Place(const Ref<Command> &command, int offset) {
    if (!command) return;
    command->x = Screen::halfWidth + offset;
    command->y = Screen::height - 50;
}

}  // namespace

InfoDialog::InfoDialog() : margin(Screen::width <= 176 ? 10 : Screen::width <= 320 ? 35 : 80) {}

void InfoDialog::SetInfo(const std::string &text, Ref<Command> left, Ref<Command> centre,
                         Ref<Command> right) {
    SetText(text);
    Place(left, -73);
    Place(centre, -35);
    Place(right, 5);
    leftCommand = std::move(left);
    centreCommand = std::move(centre);
    rightCommand = std::move(right);
    showIcon = false;
    closeAt.reset();
}

void InfoDialog::SetText(const std::string &text) {
    auto said =
        std::exchange(lines, BitmapFont::fontLargeBold->SplitLines(text, Screen::width - 2 * margin - 20));
    if (lines != said) ++question;
}

void InfoDialog::ShowDefaultNotice() {
    SetInfo(UiTexts::Text(waitText), nullptr, nullptr, nullptr);
    Show();
    closeAt = host::Clock::MonotonicMillis() + noticeMillis;
}

void InfoDialog::EndDefaultNotice() {
    if (closeAt && Dialogs::current == this) Dialogs::End();
}

void InfoDialog::Show() {
    closeAt.reset();
    Dialogs::Open(this);
}

void InfoDialog::UpdateKeys() {
    DialogBase::UpdateKeys();
    if (closeAt && host::Clock::MonotonicMillis() > *closeAt) Dialogs::End();
}

void InfoDialog::Paint(GraphicsContext &g) const {
    Screen::ResetClip(g);

    int lineHeight = BitmapFont::fontLargeBold->GetHeight(), textHeight = lineHeight * lines.Size();
    // The frame's ornament hangs into the box, and the buttons reach into it: a long text stays between them.
    int boxHeight = std::max(80, textHeight + (showIcon ? 44 : 24));
    int bottom = Screen::height - 38, top = bottom - boxHeight;
    FramePainter::PaintDialogFrame(margin, top, Screen::width - 2 * margin, boxHeight, g);
    int y = std::min(top + (boxHeight - textHeight) / 2 + (showIcon ? 6 : -2), bottom - 14 - textHeight);
    if (showIcon) WaitScreen::PaintIcon(g, Screen::halfWidth, y - 12);
    for (auto &line : lines) {
        BitmapFont::fontBoldBrown->DrawString(g, line, Screen::halfWidth, y, BitmapFont::AlignCenter);
        y += lineHeight;
    }
    DialogBase::Paint(g);
}
