#include "windows/MailboxWindow.h"

#include <algorithm>
#include <fmt/chrono.h>
#include <fmt/format.h>

#include "core/MessageReader.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/Message.h"
#include "net/RequestService.h"
#include "screens/NoticeBubble.h"
#include "ui/Pointer.h"
#include "windows/RewardWindow.h"

namespace {

const OnLeavingGame leaving(MailboxWindow::Forget);

constexpr int mostLetters = 100, mostStats = 20;
constexpr Sheet::Box window{192, 108, 1531, 902}, closeButton{1680, 86, 74, 69};
constexpr Sheet::Box listArea{226, 150, 470, 640}, markAll{632, 800, 45, 45};
constexpr int rowDistance = 128, rowHeight = 122;
constexpr Sheet::Box letterArea{760, 240, 890, 350}, titleArea{880, 160, 650, 66},
    giftBar{738, 618, 936, 146}, giftCell{754, 632, 118, 118}, capacityBar{738, 876, 936, 76};
constexpr int margin = 10;  // in the letter
constexpr Sheet::Box questionBox{758, 285, 900, 386};

constexpr Sheet::Box MarkIn(const Sheet::Box &row) {
    return {row.x + row.width - 64, row.y + 60, 45, 45};
}

std::string LocalTime(std::int64_t millis, const char *pattern) {
    return millis > 0
               ? fmt::format(fmt::runtime(pattern), fmt::localtime(static_cast<std::time_t>(millis / 1000)))
               : "";
}

}  // namespace

Table<MailboxWindow::Button, 4> MailboxWindow::buttons{
    {{{"/MailBox/NutNhan", "Nhận", {1190, 785, 230, 72}, TakeGift, {}},
      {"/MailBox/NutXoa", "Xóa", {1440, 785, 230, 72}, AskToDelete, {}},
      {"/MailBox/XoaNhanh", "Xóa nhanh", {226, 878, 230, 72}, AskToDeleteAll, {}},
      {"/MailBox/NhanNhanh", "Nhận nhanh", {466, 878, 230, 72}, TakeAllGifts, {}}}}};

Table<MailboxWindow::Button, 2> MailboxWindow::answers{
    {{{"/MailBox/XacNhan", "Xác nhận", {890, 540, 250, 80}, Delete, {}},
      {"/MailBox/Huy", "Hủy", {1276, 540, 250, 80}, [] { asksToDelete = false; }, {}}}}};

void MailboxWindow::LoadImages() {
    background = Sheet::Load("/MailBox/Background");
    closeMark = Sheet::Load("/MailBox/Exit");
    mark = Sheet::Load("/MailBox/NutChonNhanh");
    ticked = Sheet::Load("/MailBox/DaChon");
    bar = Sheet::Load("/MailBox/ThanhBar");
    cell = Sheet::Load("/MailBox/KhungItem");
    capacity = Sheet::Load("/MailBox/ThanhSl");
    row = Sheet::Load("/MailBox/Thu");
    selectedRow = Sheet::Load("/MailBox/ThuColor");
    question = Sheet::Load("/MailBox/UIXacNhan");
    emptyMark = Sheet::Load("/MailBox/IconKhongCoThu");
    titleBar = Sheet::Load("/MailBox/UITieuDe");
    for (Button &button : buttons) button.image = Sheet::Load(button.path);
    for (Button &answer : answers) answer.image = Sheet::Load(answer.path);
}

void MailboxWindow::Close() {
    isOpen = isBusy = isAllMarked = deletesMarked = asksToDelete = false;
}

void MailboxWindow::Forget() {
    Close();
    listsDue.Forget();
}

// ---- What the server says.

void MailboxWindow::ReadMessage(Message &message) {
    enum { List, TookGift, TookAllGifts, Text, Deleted };
    MessageReader &reader = message.Reader();
    switch (reader.ReadUnsignedByte()) {
        case List: return ReadList(reader);
        case TookGift: return HearOfGift(reader);
        case TookAllGifts: return HearOfAllGifts(reader);
        case Text: return ReadLetter(reader);
        case Deleted: return HearOfDeletion(reader);
        default: return;
    }
}

void MailboxWindow::ReadList(MessageReader &reader) {
    Array<Ref<Letter>> read;
    for (int left = std::min(reader.ReadShort(), mostLetters); left > 0; --left) {
        auto letter = Make<Letter>();
        letter->gift.itemId = reader.ReadShort();
        letter->gift.quantity = reader.ReadUnsignedShort();
        letter->label = reader.ReadUtf();
        const std::int64_t sentAt = reader.ReadLong();
        letter->day = LocalTime(sentAt, "{:%d/%m %H:%M}");
        letter->moment = LocalTime(sentAt, "{:%d/%m/%Y %H:%M:%S}");
        constexpr int statBytes = 6;  // they come again with the text
        reader.ReadBytes(std::min(reader.ReadUnsignedByte(), mostStats) * statBytes);
        read.push_back(letter);
    }
    letters = read;
    isBusy = isAllMarked = deletesMarked = asksToDelete = false;
    list = {};
    if (!listsDue.Take()) isOpen = true;
    Select(0);
}

// "HP +#" and a value.
static std::string ReadStat(MessageReader &reader, int number) {
    reader.ReadShort();
    const std::string value = std::to_string(reader.ReadInt());
    std::string text = reader.ReadUtf();
    if (text.empty()) return fmt::format("Chỉ số {}", number);
    for (auto at = text.find('#'); at != std::string::npos; at = text.find('#', at + value.size()))
        text.replace(at, 1, value);
    return text;
}

void MailboxWindow::ReadLetter(MessageReader &reader) {
    reader.ReadShort();
    const std::string title = reader.ReadUtf(), text = reader.ReadUtf();
    Array<std::string> stats;
    const int count = std::min(reader.ReadUnsignedByte(), mostStats);
    for (int i = 1; i <= count; ++i) stats.push_back(ReadStat(reader, i));
    if (!awaited) return;
    awaited->title = title;
    awaited->text = text;
    awaited->stats = stats;
    awaited->isRead = true;
    LayOutLetter();
}

void MailboxWindow::HearOfGift(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int index = reader.ReadUnsignedByte();
    isBusy = false;
    if (!succeeded) NoticeBubble::ShowNotice("Túi đồ đầy, không thể nhận!");
    if (succeeded && letters.Has(index)) {
        const Ref<Letter> letter = letters[index];
        if (letter->HasGift()) RewardWindow::ShowReceived({letter->gift});
        Remove(index);
    }
    Select(selected);
}

void MailboxWindow::HearOfAllGifts(MessageReader &reader) {
    const int count = reader.ReadUnsignedShort();
    isBusy = count > 0;
    if (count == 0) {
        NoticeBubble::ShowNotice("Túi đồ đầy, không thể nhận!");
        return Select(selected);
    }
    NoticeBubble::ShowNotice(fmt::format("Đã nhận {} vật phẩm!", count));
    listsDue.Expect();
    RequestService::SendOpenMailbox();
}

void MailboxWindow::HearOfDeletion(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int index = reader.ReadUnsignedByte();
    isBusy = false;
    if (!letters.Has(index))
        deletesMarked = false;  // or the same letter would be asked for over and over
    else if (succeeded)
        Remove(index);
    else
        letters[index]->isMarked = false;
    NoticeBubble::ShowNotice(succeeded ? "Đã xóa thư!" : "Không thể xóa thư!");
    if (deletesMarked) DeleteNextMarked();
    Select(selected);
}

void MailboxWindow::Remove(int index) {
    letters.erase(letters.begin() + index);
    selected = std::min(selected, letters.Size() - 1);
}

// ---- What the player does.

void MailboxWindow::Select(int index) {
    selected = letters.Has(index) ? index : -1;
    Sheet::SetUp(list, listArea, letters.Size() * rowDistance);
    LayOutLetter();
    if (selected == -1 || letters[selected]->isRead || isBusy) return;
    awaited = letters[selected];
    RequestService::SendMailItemInfo(selected);
}

void MailboxWindow::TapRow(int index) {
    Letter &letter = *letters[index];
    if (!Sheet::IsUnderPointer(MarkIn(RowAt(index)))) return Select(index);
    letter.isMarked = !letter.isMarked;
    isAllMarked = CountMarked() == letters.Size();
}

static void SayBusy() {
    NoticeBubble::ShowNotice("Đang xử lý...");
}

void MailboxWindow::TakeGift() {
    if (isBusy) return SayBusy();
    if (selected == -1) return;
    isBusy = true;
    RequestService::SendReceiveMailItem(selected);
}

void MailboxWindow::TakeAllGifts() {
    if (isBusy) return SayBusy();
    if (letters.empty()) return;
    isBusy = true;
    RequestService::SendReceiveAllMail();
}

void MailboxWindow::AskToDelete() {
    if (isBusy) return SayBusy();
    asksToDelete = selected != -1;
}

void MailboxWindow::AskToDeleteAll() {
    if (isBusy) return SayBusy();
    Mark(true);
    asksToDelete = CountMarked() > 0;
    if (!asksToDelete) NoticeBubble::ShowNotice("Không có thư nào!");
}

void MailboxWindow::Delete() {
    asksToDelete = false;
    deletesMarked = CountMarked() > 0;
    if (deletesMarked) return DeleteNextMarked();
    isBusy = true;
    RequestService::SendDeleteMailItem(selected);
}

// One after the other: each answer asks for the next.
void MailboxWindow::DeleteNextMarked() {
    const auto next = std::ranges::find_if(letters, [](auto &letter) { return letter->isMarked; });
    isBusy = deletesMarked = next != letters.end();
    if (isBusy) return RequestService::SendDeleteMailItem(static_cast<int>(next - letters.begin()));
    isAllMarked = false;
}

void MailboxWindow::Mark(bool isMarked) {
    isAllMarked = isMarked;
    for (const Ref<Letter> &letter : letters) letter->isMarked = isMarked && letter->HasGift();
}

int MailboxWindow::CountMarked() {
    return static_cast<int>(std::ranges::count_if(letters, [](auto &letter) { return letter->isMarked; }));
}

void MailboxWindow::Update() {
    if (asksToDelete) {
        for (const Button &answer : answers)
            if (Sheet::IsTapped(answer.box)) return answer.act();
        return;
    }
    text.UpdateTouch();
    text.Update();
    const bool isListTap = list.UpdateTouch().tapped;
    list.Update();
    for (int i = 0; isListTap && i < letters.Size(); ++i)
        if (Sheet::IsUnderPointer(RowAt(i))) return TapRow(i);
    for (const Button &button : buttons)
        if (Sheet::IsTapped(button.box)) return button.act();
    if (Sheet::IsTapped(markAll)) return Mark(!isAllMarked);
    if (Sheet::IsLeft(window, closeButton)) Close();
}

// ---- The picture.

Sheet::Box MailboxWindow::RowAt(int index) {
    return {listArea.x, listArea.y + rowDistance * index - Sheet::Scrolled(list), listArea.width, rowHeight};
}

void MailboxWindow::LayOutLetter() {
    lines.clear();
    text = {};
    if (selected == -1) return;
    const auto add = [](const Ref<BitmapFont> &font, const std::string &words) {
        for (const std::string &line : font->SplitLines(words, Sheet::Length(letterArea.width - 2 * margin)))
            lines.push_back({font, line});
    };
    const Letter &letter = *letters[selected];
    if (!letter.text.empty()) add(BitmapFont::fontDarkGreen, letter.text);
    if (letter.HasGift()) add(BitmapFont::fontBlue, fmt::format("Số lượng: x{}", letter.gift.quantity));
    for (const std::string &stat : letter.stats) add(BitmapFont::fontBoldRed, stat);
}

void MailboxWindow::PaintButton(GraphicsContext &g, const Button &button) {
    Sheet::Draw(g, button.image, button.box);
    Sheet::WriteInMiddle(g, BitmapFont::fontBoldWhite, button.caption, button.box);
}

void MailboxWindow::Paint(GraphicsContext &g) {
    Sheet::Draw(g, background, window);
    Sheet::Draw(g, closeMark, closeButton);
    Sheet::Draw(g, capacity, capacityBar);
    Sheet::WriteInMiddle(g, BitmapFont::fontOrange,
                         fmt::format("Dung lượng thư: {} / {}", letters.Size(), mostLetters), capacityBar);
    if (letters.empty() && !listsDue.Any()) {
        Sheet::Draw(g, emptyMark, {896, 152, 620, 450});
        return Sheet::WriteInMiddle(g, BitmapFont::fontBoldWhite, "Không có thư", listArea);
    }
    PaintList(g);
    PaintLetter(g);
    for (const Button &button : buttons) PaintButton(g, button);
    Sheet::Draw(g, isAllMarked ? ticked : mark, markAll);
    if (!asksToDelete) return;
    Sheet::Draw(g, question, questionBox);
    const int marked = CountMarked();
    Sheet::WriteAcross(
        g, BitmapFont::fontBoldBrown,
        marked > 0 ? fmt::format("Xác nhận xóa tất cả {} thư?", marked) : "Xác nhận xóa thư này?",
        questionBox.x + questionBox.width / 2, questionBox.y + 140, BitmapFont::AlignCenter);
    for (const Button &answer : answers) PaintButton(g, answer);
}

void MailboxWindow::PaintList(GraphicsContext &g) {
    Sheet::Clip(g, listArea);
    for (int i = 0; i < letters.Size(); ++i) {
        const Sheet::Box box = RowAt(i);
        if (box.y + box.height < listArea.y || box.y > listArea.y + listArea.height) continue;
        const Letter &letter = *letters[i];
        Sheet::Draw(g, i == selected ? selectedRow : row, box);
        const std::string &name = letter.label.empty() ? letter.title : letter.label;
        Sheet::WriteAcross(g, BitmapFont::fontBoldBrown, name.empty() ? fmt::format("Thư {}", i + 1) : name,
                           box.x + 24, box.y + 38, BitmapFont::AlignLeft, box.width - 48);
        Sheet::WriteAcross(g, BitmapFont::fontGrey, letter.day, box.x + 24, box.y + 84,
                           BitmapFont::AlignLeft);
        Sheet::Draw(g, letter.isMarked ? ticked : mark, MarkIn(box));
    }
    Screen::ResetClip(g);
}

void MailboxWindow::PaintLetter(GraphicsContext &g) {
    const auto say = [&g](std::string_view words) {
        Sheet::WriteInMiddle(g, BitmapFont::fontBoldBrown, words, titleArea, titleArea.width - 40);
    };
    Sheet::Draw(g, titleBar, titleArea);
    Sheet::Draw(g, bar, giftBar);
    if (listsDue.Any()) return say("Đang tải...");
    if (selected == -1) return;
    const Letter &letter = *letters[selected];
    Sheet::Draw(g, cell, giftCell);
    RewardWindow::PaintReward(g, letter.gift, giftCell);
    Sheet::WriteAcross(g, BitmapFont::fontOrange, letter.moment, giftCell.x + giftCell.width + 30,
                       giftCell.y + giftCell.height / 2, BitmapFont::AlignLeft);
    if (!letter.isRead) return say("Đang tải thông tin...");
    say(letter.title.empty() ? fmt::format("Thư {}", selected + 1) : letter.title);

    constexpr int lineDistance = 44;
    Sheet::SetUp(text, letterArea, lines.Size() * lineDistance);
    Sheet::Clip(g, letterArea);
    int y = letterArea.y - Sheet::Scrolled(text);
    for (const auto &[font, line] : lines) {
        Sheet::Write(g, font, line, letterArea.x + margin, y, BitmapFont::AlignLeft);
        y += lineDistance;
    }
    Screen::ResetClip(g);
}
