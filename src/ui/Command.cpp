/*
 * Draws a button, notices taps on it and carries out what it stands for. IsTapped both reports a
 * finished tap and sets the pressed look that Paint draws; Perform prefers the function to the
 * numbered action. Styles and images set the width that takes taps, while a standard body is
 * painted 76 wide whatever that width is. The piece images must be loaded before a body is
 * painted.
 */
#include "ui/Command.h"

#include <algorithm>

#include "core/Utf8.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "ui/ClientOptions.h"
#include "ui/Pointer.h"
#include "ui/ScreenBase.h"

namespace {

constexpr int pieceWidth = 10, pieceHeight = 24;  // of the button images

}  // namespace

Command::Command() : width(ScreenBase::softKeyWidth), height(ScreenBase::softKeyHeight) {}

Command::Command(std::string caption, std::function<void()> work) : Command() {
    this->caption = std::move(caption);
    this->work = std::move(work);
}

Command::Command(std::string caption, WeakRef<ActionListener> listener, int actionId, Parameter parameter)
    : Command() {
    this->caption = std::move(caption);
    this->listener = std::move(listener);
    this->actionId = actionId;
    this->parameter = std::move(parameter);
}

Command::Command(std::string caption, WeakRef<ActionListener> listener, int actionId, Parameter parameter,
                 int x, int y)
    : Command(std::move(caption), std::move(listener), actionId, std::move(parameter)) {
    this->x = x;
    this->y = y;
}

void Command::SetWideStyle() {
    style = Style::Wide;
    width = 160;
    captionOffset = 80;
}

void Command::SetSmallStyle() {
    style = Style::Small;
    width = 50;
    captionOffset = 28;
}

static constexpr int captionMargins = 16;

int Command::WidthFor(const std::string &caption) {
    return std::max(standardWidth, BitmapFont::fontBoldBrown->GetWidth(caption) + captionMargins);
}

// Reverses the sum in WidthFor: a caption 84 wide gives 100, and 100 less the margins leaves 84,
// so nothing is cut. At 76 or below, style and tap width stay as they are and the caption gets 60.
void Command::Widen(int bodyWidth) {
    if (bodyWidth > standardWidth) {
        style = Style::Small;
        width = bodyWidth;
        captionOffset = width / 2;
    }
    const int room = std::max(bodyWidth, standardWidth) - captionMargins;
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    if (font.GetWidth(caption) > room) caption = font.Fitted(caption, room);
}

std::string Command::Shortened(const std::string &caption) {
    constexpr int longest = 23;
    // A caption of 23 stays whole; one of 24 loses its last character and gains three dots, so the
    // result can be 26 long.
    return Utf8::Length(caption) > longest ? Utf8::Part(caption, 0, longest) + "..." : caption;
}

void Command::SetImages(const Ref<Image> &normal, const Ref<Image> &pressed) {
    image = normal;
    pressedImage = pressed;
    // Without a picture the former size stays.
    if (!image) return;
    width = image->GetWidth();
    height = image->GetHeight();
}

void Command::Paint(GraphicsContext &g) const {
    auto &font = isPressed ? BitmapFont::fontBoldDarkGreen : BitmapFont::fontBoldBrown;
    if (image) {
        PaintImage(g);
        // The game's menu button carries this caption and shows only its picture.
        if (caption != "menu") {
            font->DrawString(g, caption, x + image->GetWidth() / 2, y + image->GetHeight() / 2 - 5,
                             BitmapFont::AlignCenter);
        }
    } else if (!caption.empty()) {
        PaintBody(g);
        int captionX = x + (style == Style::Standard ? standardWidth / 2 : captionOffset);
        font->DrawString(g, caption, captionX, y + 7, BitmapFont::AlignCenter);
    }
}

void Command::PaintBody(GraphicsContext &g) const {
    auto &images = isPressed ? pressedImages : normalImages;
    int bodyWidth = style == Style::Standard ? standardWidth : width;
    int end = x + bodyWidth - pieceWidth;
    // The last middle piece is cut to what is left: at a width of 76 they start at 10, 20 and so
    // on to 60, where 6 pixels remain before the right end at 66.
    for (int pieceX = x + pieceWidth; pieceX < end; pieceX += pieceWidth) {
        g.DrawRegion(images[1], 0, 0, std::min(pieceWidth, end - pieceX), pieceHeight, 0, pieceX, y,
                     AnchorCombos::TopLeft);
    }
    g.DrawImageTopLeft(images[0], x, y);
    g.DrawImageTopLeft(images[2], end, y);
}

void Command::PaintImage(GraphicsContext &g) const {
    g.DrawImageTopLeft(image, x, y);
    if (!isPressed) return;
    if (pressedImage) {
        g.DrawImageTopLeft(pressedImage, x, y);
    } else {
        g.DrawImageTopLeft(flareImage, x + flareOffset, y);
    }
}

bool Command::IsTapped() {
    // Cleared on each call, so a finger that slides off releases the button. The look is right
    // only while this is asked regularly.
    isPressed = false;
    if (!Pointer::IsInRect(x, y, width, height)) return false;
    isPressed = Pointer::isDown;
    return Pointer::isUp && Pointer::isTap;
}

void Command::Perform() {
    Ref<Command> self = this;  // the action may drop whoever owns this button
    // Before the action, so that what it opens doesn't take the same tap.
    Pointer::Clear();
    if (soundOn && IsVisible() && (image || caption != "Nói chuyện")) {
        ClientOptions::Instance()->PlayClickSound();
    }
    if (work) return work();
    if (actionId <= 0) return;
    // The listener is held weakly: once it is gone, the button does nothing.
    if (const Ref<ActionListener> performer = listener.Lock()) {
        performer->PerformAction(actionId, parameter);
    }
}
