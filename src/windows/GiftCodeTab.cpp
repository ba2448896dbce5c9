/*
 * Fills the welfare panel's gift code page: a field for a typed code on the left, the list of
 * known codes on the right. Ask requests the list, ReadCodes lays its rows out one below the
 * other, and PlaceOf turns those positions into places on the sheet, both for taps and for
 * painting. The dialog and the list's Copy buttons put their code into the same string, typed,
 * which Redeem sends. The answer ends the request, and after a success the list is asked for
 * again, so that it shows what has been used.
 */
#include "windows/GiftCodeTab.h"

#include "core/GameUtil.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/TextField.h"
#include "ui/TextInputDialog.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"
#include "windows/WelfarePanel.h"

namespace {

// The help mark is painted 36 wide in help, but it can be tapped in the wider helpButton around
// it.
constexpr Sheet::Box fieldBox{301, 326, 499, 74}, redeemButton{421, 448, 260, 60}, area{895, 272, 772, 523},
    help{251, 833, 36, 36}, helpButton{251, 823, 200, 56}, infoBox{229, 592, 368, 229};
// Seven rewards side by side end 1647 across (915 + 6 * 106 + 96), which is inside the area's
// right edge at 1667.
constexpr int rewardsInRow = 7, rewardDistance = 106, rewardSize = 96;

// The same numbers are sent with a request and read back at the head of its answer, so the order
// must stay.
enum Action { List, Take };

// The tab keeps no record of its own. Requests and answers go through the panel's entry for this
// page.
AnswersDue &Due() {
    return WelfarePanel::due[WelfarePanel::GiftCodes];
}

}  // namespace

void GiftCodeTab::LoadImages() {
    panel = Sheet::Load("/PhucLoi/SkillInfoBackground");
    field = Sheet::Load("/PhucLoi/khung_text");
    divider = Sheet::Load("/PhucLoi/Line");
    barImage = Sheet::Load("/PhucLoi/tab_on");
    usedBarImage = Sheet::Load("/PhucLoi/tab_off");
}

void GiftCodeTab::Ask() {
    typed.clear();
    list.ScrollToCentre(0);
    RequestService::SendGiftCode(List, "");
}

// ---- What the server says.

void GiftCodeTab::ReadMessage(Message &message) {
    MessageReader &reader = message.Reader();
    const int action = reader.ReadByte();
    if (action == List) ReadCodes(reader);
    if (action == Take) HearOfGift(reader);
}

void GiftCodeTab::ReadCodes(MessageReader &reader) {
    // A bar is 78 high and 11 are left free below it, which makes 89 for a row without rewards.
    constexpr int bare = 89, aboveRewards = 95, gap = 11;
    Array<Code> read;
    int y = 0;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Code code;
        code.code = reader.ReadUtf();
        code.title = reader.ReadUtf();
        code.daysLeft = reader.ReadInt();
        code.isUsed = reader.ReadBoolean();
        for (int rewards = reader.ReadUnsignedByte(); rewards > 0; --rewards) {
            RewardItem reward;
            reward.itemId = reader.ReadShort();
            reward.quantity = reader.ReadInt();
            code.rewards.push_back(reward);
        }
        // Rounded up to whole rows: 8 rewards give (8 + 6) / 7 = 2 rows and a height of 95 + 2 *
        // 106 = 307, while none give 0 rows and the bare height.
        const int rows = (code.rewards.Size() + rewardsInRow - 1) / rewardsInRow;
        code.y = y;
        code.height = rows == 0 ? bare : aboveRewards + rows * rewardDistance;
        y += code.height;
        read.push_back(code);
    }
    codes = read;
    // The free strip below the last row is taken off, so that scrolling ends at the row itself.
    Sheet::SetUp(list, area, y - gap);
    WelfarePanel::Show(WelfarePanel::GiftCodes);
}

void GiftCodeTab::HearOfGift(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const std::string words = reader.ReadUtf();
    // Ended before the outcome is looked at, because a refusal is an answer too.
    Due().End();
    if (!succeeded) return NoticeBubble::ShowNotice(words);
    const int count = reader.ReadUnsignedByte();
    const Array<RewardItem> rewards = RewardItem::ReadList(reader, count, RewardItem::Kind::Gift);
    // Emptied after a success only. A refused code stays in the field, and the dialog opens with
    // it for correction.
    typed.clear();
    RewardWindow::ShowReceived(rewards);
    // Which codes are used is told by the list alone, so it is fetched again after each gift.
    Due().ExpectList();
    RequestService::SendGiftCode(List, "");
}

// ---- What the player does.

void GiftCodeTab::SetCodeText(const std::string &text) {
    typed = GameUtil::Trimmed(text);
}

void GiftCodeTab::AskForCode() {
    constexpr int longest = 50;
    const auto dialog = Make<TextInputDialog>(
        "Nhập mã giftcode", Dialogs::Button("Xác nhận", CanvasAction::TakeGiftCode), TextField::MODE_ANY);
    dialog->field->maxLength = longest;
    // The dialog starts from what is in the field, whether it was typed or copied from the list.
    dialog->field->SetText(typed);
    Dialogs::Open(dialog);
}

void GiftCodeTab::Redeem() {
    // With nothing typed the button opens the dialog and sends nothing.
    if (typed.empty()) return AskForCode();
    if (!Due().Begin()) return;
    RequestService::SendGiftCode(Take, typed);
}

// The code goes into the field of this page, from where Redeem takes it. A used one is refused and
// leaves the field as it was.
void GiftCodeTab::Copy(const Code &code) {
    if (code.isUsed) return NoticeBubble::ShowNotice("Bạn đã sử dụng giftcode này rồi!");
    typed = code.code;
    NoticeBubble::ShowNotice("Đã copy: " + code.code);
}

bool GiftCodeTab::Update() {
    if (showsInfo) {
        // As long as the information is open it takes the whole step: the list doesn't move and no
        // button below it is looked at.
        if (Sheet::IsLeft(infoBox, {})) showsInfo = false;
        return true;
    }
    // Rows are told apart by a hash of their code and not by their index, which may belong to
    // another code once the list has been read anew.
    const int tapped = Sheet::TakeTap(
        list, codes.Size(), [](int i) { return std::hash<std::string>()(codes[i].code); },
        [](int i) { return ButtonOf(codes[i]); });
    // Moved on before the tap is acted on, so that the list keeps its pace in a step that returns
    // early.
    list.Update();
    if (tapped != -1) {
        Copy(codes[tapped]);
        return true;
    }
    if (Sheet::IsTapped(helpButton)) return showsInfo = true;
    if (Sheet::IsTapped(fieldBox)) {
        AskForCode();
        return true;
    }
    if (Sheet::IsTapped(redeemButton)) {
        Redeem();
        return true;
    }
    return false;
}

// ---- The picture.

Sheet::Box GiftCodeTab::PlaceOf(const Code &code) {
    // A row's y counts from the top of the list. With y 307 and 100 scrolled away, it is at 272 +
    // 307 - 100 = 479.
    return {area.x, area.y + code.y - Sheet::Scrolled(list), area.width, code.height};
}

Sheet::Box GiftCodeTab::ButtonOf(const Code &code) {
    // Update and PaintCode both ask here, so the button is tapped where it is seen. 9 above and 9
    // below its 60 centre it in the bar of 78.
    return {1482, PlaceOf(code).y + 9, 174, 60};
}

void GiftCodeTab::Paint(GraphicsContext &g) const {
    constexpr int middle = 550, listMiddle = 1281;
    const Ref<BitmapFont> &white = BitmapFont::fontWhite, &bold = BitmapFont::fontBoldWhite;
    Sheet::Draw(g, panel, {251, 222, 599, 551});
    Sheet::Write(g, bold, "Nhập Mã Giftcode", middle, 265, BitmapFont::AlignCenter);
    Sheet::Draw(g, field, fieldBox);
    Sheet::WriteAcross(g, typed.empty() ? white : bold, typed.empty() ? "Nhập mã tại đây..." : typed, middle,
                       363, BitmapFont::AlignCenter, fieldBox.width - 30);
    SheetWidgets::PaintButton(g, redeemButton, Due().IsUnderWay() ? "Đang xử lý..." : "Nhập ngay");

    Sheet::Draw(g, divider, {866, 196, 8, 713});
    Sheet::Write(g, bold, "Danh sách giftcode", listMiddle, 210, BitmapFont::AlignCenter);
    // An empty list means two things: it may still come, or there are no codes.
    if (codes.empty())
        Sheet::Write(g, white, Due().MayListCome() ? "Đang tải..." : "Không có giftcode nào.", listMiddle,
                     533, BitmapFont::AlignCenter);
    Sheet::Clip(g, area);
    for (const Code &code : codes) PaintCode(g, code);
    // The clip has to go before the hint is written, since 810 is below the area's end at 795.
    Screen::ResetClip(g);
    if (list.maxY > 0)
        Sheet::Write(g, white, "Kéo xuống để xem thêm", listMiddle, 810, BitmapFont::AlignCenter);

    SheetWidgets::PaintHelp(g, help);
    if (showsInfo)
        SheetWidgets::PaintInfo(g, infoBox, "Nhập giftcode và nhận cho mình những phần quà hấp dẫn");
}

void GiftCodeTab::PaintCode(GraphicsContext &g, const Code &code) {
    const Sheet::Box place = PlaceOf(code);
    // Rows wholly above or below the area are skipped; those partly in it are cut by the clip that
    // Paint has set.
    if (place.y > area.y + area.height || place.y + place.height < area.y) return;
    constexpr int barHeight = 78;
    // The frame begins at 68, ten above the bar's lower edge, and is drawn first so that the bar
    // covers its top. It ends 11 before the row does.
    if (!code.rewards.empty())
        Sheet::Draw(g, SheetWidgets::listFrame, {place.x, place.y + 68, place.width, place.height - 79});
    Sheet::Draw(g, code.isUsed ? usedBarImage : barImage, {place.x, place.y, place.width, barHeight});
    constexpr int titleX = 920, gap = 15;
    // The time is painted first because the title gets what is left: if the time begins at 1300,
    // the title has 1300 - 15 - 920 = 365.
    const int timeX = PaintTimeLeft(g, code.daysLeft, place.y + barHeight / 2);
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, code.title, titleX, place.y + barHeight / 2,
                       BitmapFont::AlignLeft, timeX - gap - titleX);
    SheetWidgets::PaintButton(g, ButtonOf(code), code.isUsed ? "Đã nhận" : "Copy", !code.isUsed);
    for (int i = 0; i < code.rewards.Size(); ++i) {
        // Reward 9 is in column 2 of row 1, at 915 + 212 = 1127 across and 86 + 106 = 192 below
        // the top of the row.
        const Sheet::Box slot{915 + rewardDistance * (i % rewardsInRow),
                              place.y + 86 + rewardDistance * (i / rewardsInRow), rewardSize, rewardSize};
        Sheet::Draw(g, SheetWidgets::rewardFrame, slot);
        RewardWindow::PaintReward(g, code.rewards[i], slot);
    }
}

int GiftCodeTab::PaintTimeLeft(GraphicsContext &g, int days, int middleY) {
    constexpr int right = 1467;
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    const int top = Sheet::TopAcross(*white, middleY);
    int width = 0;
    // Writes to the left of what is already there. The width adds up in pixels of the screen, so
    // the right edge is converted to them first.
    const auto writeBefore = [&](const Ref<BitmapFont> &font, const std::string &text) {
        font->DrawString(g, text, Sheet::X(right) - width, top, BitmapFont::AlignRight);
        width += font->GetWidth(text);
    };
    // Below zero the code never runs out, and zero is its last day.
    if (days <= 0) {
        writeBefore(white, days < 0 ? "Hạn: Vĩnh viễn" : "Hết hạn hôm nay");
    } else {
        // The pieces go from right to left, so the last word comes first: for 3 days " ngày", then
        // "3" in yellow, then "Còn ".
        writeBefore(white, " ngày");
        writeBefore(BitmapFont::fontYellow, std::to_string(days));
        writeBefore(white, "Còn ");
    }
    // Back in units of the sheet, as PaintCode reckons with them.
    return right - Sheet::Units(width);
}
