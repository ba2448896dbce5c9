/*
 * Shows a code to scan and the details of a transfer, and copies the transfer's words to the
 * clipboard. LoadImages opens the window and fetches its pictures, HandleInput and Paint work
 * while it is open, and Close lets the pictures go again. The outcome of a copy is kept as a text
 * with its time, which Paint shows for a short while. Pictures that are missing are replaced by
 * plain boxes or words, so the window stays usable without them.
 */
#include "windows/WalletTopUpWindow.h"

#include "actors/Player.h"
#include "core/GameTime.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Settings.h"
#include "host/System.h"
#include "screens/GameWindows.h"
#include "ui/ClippedTextScroller.h"
#include "ui/Dialogs.h"
#include "ui/Pointer.h"
#include "windows/Sheet.h"

namespace {

// The close and copy buttons lie inside the window: a tap outside it closes, so a button moved out
// there would close it too.
constexpr Sheet::Box window{360, 190, 1200, 700}, closeButton{1464, 208, 70, 70},
    copyButton{1080, 640, 260, 80}, codeBox{480, 354, 340, 340};
constexpr int answerMillis = 2000;

}  // namespace

void WalletTopUpWindow::LoadImages() {
    GameWindows::Open(isOpen);
    background = Sheet::Load("/SuuTam/Background_st");
    codeFrame = Sheet::Load("/SuuTam/frame");
    rowImage = Sheet::Load("/SuuTam/StatsBackground");
    copyImage = Sheet::Load("/SoSuMenh/button_dd_sl");
    closeMark = Sheet::Load("/MiniMap/x");
    titlePlate = Sheet::Load("/MiniMap/backgroundmapname");
    // Whoever runs a server packages the code that leads to their account.
    constexpr const char *code = "/NapTien/qr.png";
    // May be missing: Paint then writes a notice where the code would be.
    codeImage = PackagedImages::Find(code);
    // An answer from the last time the window was open would still show if it was reopened within
    // two seconds.
    answer.clear();
    // A tap still waiting from before would be read by HandleInput, and outside the window it
    // would close it at once.
    Pointer::Clear();
}

void WalletTopUpWindow::Close() {
    isOpen = false;
    // Drops this window's hold on the pictures; LoadImages must run again before they can be seen.
    background = codeFrame = codeImage = rowImage = copyImage = closeMark = titlePlate = nullptr;
}

// By which the payment is known to be this player's.
std::string WalletTopUpWindow::TransferText() {
    // Both the clipboard and the row on screen take their words from here, so what is copied is
    // what is shown: a player called abc gets "NAP abc".
    return "NAP " + Player::Me()->name;
}

void WalletTopUpWindow::HandleInput() {
    if (Sheet::IsLeft(window, closeButton)) return Close();
    if (!Sheet::IsTapped(copyButton)) return;
    // The clipboard can refuse, and the player has to know, or would paste something else into the
    // transfer.
    answer = host::System::SetClipboard(TransferText()) ? "Đã copy nội dung!" : "Copy thất bại";
    answeredAt = GameTime::now;
}

void WalletTopUpWindow::Paint(GraphicsContext &g) {
    // The middles, in units, of the code box (480 + 340 / 2) and of the copy button (1080 + 260 /
    // 2), which is also that of the rows. They must follow if those boxes move.
    constexpr int codeMiddle = 650, copyMiddle = 1210, centre = BitmapFont::AlignCenter;
    const Ref<BitmapFont> &yellow = BitmapFont::fontBoldYellow, &white = BitmapFont::fontBoldWhite;
    // The whole screen, in pixels: the sheet alone would leave the margins bright on screens of
    // another shape.
    g.DimRect(0, 0, Screen::width, Screen::height);
    Sheet::Draw(g, background, 0x2A1A10, window);
    Sheet::Draw(g, closeMark, 0xC0392B, closeButton);
    // Without its image the button is a bare coloured box, so the letter tells what it does.
    if (!closeMark) Sheet::WriteInMiddle(g, white, "X", closeButton);
    constexpr Sheet::Box title{650, 204, 580, 84};
    Sheet::Draw(g, titlePlate, title);
    Sheet::WriteTitleAcross(g, yellow, "NẠP TIỀN QUA MOMO", title);

    Sheet::Draw(g, codeFrame, 0x1B2230, {430, 308, 440, 544});
    // White reaches 8 units beyond the code on each side, which sets it off from the dark frame
    // for the scanner. It has to be painted before the code.
    Sheet::Fill(g, 0xFFFFFF, {472, 346, 356, 356});
    Sheet::Draw(g, codeImage, codeBox);
    if (!codeImage) Sheet::WriteAcross(g, BitmapFont::fontBoldRed, "Thiếu ảnh QR", codeMiddle, 524, centre);
    Sheet::WriteAcross(g, yellow, "QUÉT QR VÍ MOMO", codeMiddle, 744, centre);
    Sheet::WriteAcross(g, white, "Ưu đãi 5%", codeMiddle, 792, centre);

    PaintRow(g, 0, "Kênh nhận", "Momo");
    PaintRow(g, 1, "Người nhận", host::Settings::Text("topUpReceiver"));
    PaintRow(g, 2, "Nội dung CK", TransferText());
    Sheet::Draw(g, copyImage, 0xF5C518, copyButton);
    Sheet::WriteAcross(g, white, "Copy ND", copyMiddle, copyButton.y + copyButton.height / 2, centre);
    if (GameTime::now - answeredAt < answerMillis)
        Sheet::WriteAcross(g, BitmapFont::fontGreen, answer, copyMiddle, 726, centre);
    Sheet::WriteAcross(g, yellow, "Tỉ lệ quy đổi: 1.000đ = 1.000 Coin", copyMiddle, 776, centre);
    Sheet::WriteAcross(g, BitmapFont::fontWhite, "Cảm ơn ae ủng hộ cộng đồng Velmor!!!", copyMiddle, 830,
                       centre);
}

// Whoever types the words of the transfer needs them to the last letter: nothing is shortened.
void WalletTopUpWindow::PaintRow(GraphicsContext &g, int row, const char *label, const std::string &value) {
    constexpr int gap = 4;
    const Ref<BitmapFont> &yellow = BitmapFont::fontBoldYellow, &white = BitmapFont::fontWhite;
    // Rows are 84 high and 102 apart, so 18 units lie between them. The third ends at 320 + 204 +
    // 84 = 608, above the copy button at 640; a fourth would run into it.
    const Sheet::Box box{940, 320 + 102 * row, 540, 84};
    const int middle = box.y + box.height / 2, left = box.x + 30, right = box.x + box.width - 30;
    Sheet::Draw(g, rowImage, 0x7A4F35, box);
    Sheet::WriteAcross(g, white, label, left, middle, BitmapFont::AlignLeft);
    // Pixels left for the value beside its label. At scale 0.5 the 480 units between the borders
    // are 240 pixels; a label of 60 leaves 240 - 60 - 4 = 176. A wider value scrolls within that
    // room.
    const int room = Sheet::X(right) - Sheet::X(left) - white->GetWidth(label) - gap;
    if (yellow->GetWidth(value) <= room)
        Sheet::WriteAcross(g, yellow, value, right, middle, BitmapFont::AlignRight);
    else
        ClippedTextScroller::DrawScrollingText(g, value, Sheet::X(right) - room,
                                               Sheet::TopAcross(*yellow, middle), room,
                                               yellow->GetHeight() + 2, yellow, GameTime::now);
}
