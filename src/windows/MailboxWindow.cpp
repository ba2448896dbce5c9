/*
 * Shows the player's letters with their texts and gifts, and takes or deletes them on the server.
 * Requests name a letter by its place in the list, and places shift as letters come and go. So one
 * change runs at a time, and ArePlacesKnown holds requests back until the places are certain
 * again, asking for a new list if need be. ReadList matches new rows with the letters already
 * held, which keeps selection, ticks and texts. Answers to changes pass through EndRequest, and
 * each answer to a deletion starts the next through DeleteNext.
 */
#include "windows/MailboxWindow.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/OnLeavingGame.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/RewardWindow.h"
#include "windows/SheetWidgets.h"

namespace {

// Lives as long as the program, to have the letters dropped when the game is left.
const OnLeavingGame leaving(MailboxWindow::Forget);

// As many rows of a list and stats of a letter are kept. The first is also the capacity that Paint
// writes.
constexpr int mostLetters = 100, mostStats = 20;
constexpr Sheet::Box window{192, 108, 1531, 902}, closeButton{1680, 86, 74, 69};
// The tap area reaches from 400 to 677, so it takes in the caption as well as the mark at its
// right end.
constexpr Sheet::Box listArea{226, 150, 470, 640}, listSlider{708, 150, 14, 632}, markAll{632, 800, 45, 45},
    markAllWithText{400, 800, 277, 45};
constexpr int rowDistance = 128, rowHeight = 122;
constexpr Sheet::Box letterArea{760, 240, 870, 350}, letterSlider{1644, 240, 14, 350},
    titleArea{880, 160, 650, 66}, giftBar{738, 618, 936, 146}, giftCell{754, 632, 118, 118},
    capacityBar{738, 876, 936, 76};
constexpr int margin = 10;  // in the letter
constexpr Sheet::Box questionBox{758, 285, 900, 386};

constexpr Sheet::Box MarkIn(const Sheet::Box &row) {
    // Reckoned from the right edge of the row, so the mark scrolls with it. TapRow and PaintList
    // both use it.
    return {row.x + row.width - 64, row.y + 60, 45, 45};
}

}  // namespace

// Picture, caption, box and what a tap does. The empty last field gets its image in LoadImages.
Table<MailboxWindow::Button, 4> MailboxWindow::buttons{
    {{{"/MailBox/NutNhan", "Nhận", {1190, 785, 230, 72}, TakeGift, {}},
      {"/MailBox/NutXoa", "Xóa", {1440, 785, 230, 72}, AskToDelete, {}},
      {"/MailBox/XoaNhanh", "Xóa nhanh", {226, 878, 230, 72}, AskToDeleteAll, {}},
      {"/MailBox/NhanNhanh", "Nhận nhanh", {466, 878, 230, 72}, TakeAllGifts, {}}}}};

// The two answers to the question before a deletion. They can be tapped only while it is asked.
Table<MailboxWindow::Button, 2> MailboxWindow::answers{
    {{{"/MailBox/XacNhan", "Xác nhận", {890, 540, 250, 80}, DeleteNext, {}},
      {"/MailBox/Huy", "Hủy", {1276, 540, 250, 80}, KeepAll, {}}}}};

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

// What the player has agreed to goes on.
void MailboxWindow::Close() {
    isOpen = false;
    // An open question counts as a no. Once it has been answered with yes it is no longer open,
    // and the deletions run on behind the closed window.
    if (asksToDelete) KeepAll();
}

void MailboxWindow::Forget() {
    Close();
    // Close spares deletions that were agreed to, but without a connection they must go too.
    KeepAll();
    letters.clear();
    selected = awaited = asked = nullptr;
}

// ---- What the server says.

void MailboxWindow::ReadMessage(Message &message) {
    enum { List, TookGift, TookAllGifts, Text, Deleted, Count = 10 };
    MessageReader &reader = message.Reader();
    switch (reader.ReadUnsignedByte()) {
        case List: return ReadList(reader);
        case TookGift: return HearOfGift(reader);
        case TookAllGifts: return HearOfAllGifts(reader);
        case Text: return ReadLetter(reader);
        case Deleted: return HearOfDeletion(reader);
        case Count: return HearOfCount(reader.ReadUnsignedByte());
        default: return;
    }
}

// As far as the list tells of it.
bool MailboxWindow::Letter::IsLike(const Letter &other) const {
    // The title is left out because it comes with the text later: a fresh row has none and would
    // never match a letter that was read.
    return gift.itemId == other.gift.itemId && gift.quantity == other.gift.quantity && label == other.label &&
           moment == other.moment;
}

Ref<MailboxWindow::Letter> MailboxWindow::ReadRow(MessageReader &reader) {
    // Goes up with each row that is read, so a number is never given twice. Update tells rows
    // apart by it when the list changes under a finger.
    static std::int64_t told = 0;
    auto letter = Make<Letter>();
    letter->number = ++told;
    letter->gift.none = -1;
    letter->gift.itemId = reader.ReadShort();
    letter->gift.quantity = reader.ReadUnsignedShort();
    letter->label = reader.ReadUtf();
    const std::int64_t sentAt = reader.ReadLong();
    // Without a time both texts stay empty. The short one is for the row; the one with year and
    // seconds is for the letter, and IsLike compares it.
    letter->day = sentAt > 0 ? host::Clock::LocalTime("%d/%m %H:%M", sentAt) : "";
    letter->moment = sentAt > 0 ? host::Clock::LocalTime("%d/%m/%Y %H:%M:%S", sentAt) : "";
    constexpr int statBytes = 6;  // they come again with the text
    // Passed over to get to the next row: 3 stats are 18 bytes.
    reader.ReadBytes(reader.ReadUnsignedByte() * statBytes);
    return letter;
}

// Letters that were there before stay the same ones, with what is known of them, chosen and ticked.
void MailboxWindow::ReadList(MessageReader &reader) {
    // A copy to match against. What is still in it at the end has no row in the new list.
    Array<Ref<Letter>> read, before = letters;
    // Of two that are alike, the one that is gone is the one that was taken or thrown away.
    std::ranges::stable_partition(before, [](const Ref<Letter> &letter) { return letter != asked; });
    const int count = reader.ReadShort();
    // Of 130 letters the first 100 are read, and the other 30 are merely counted below.
    for (int left = std::min(count, mostLetters); left > 0; --left) {
        const Ref<Letter> letter = ReadRow(reader);
        const auto known = std::ranges::find_if(
            before, [&letter](const Ref<Letter> &other) { return other->IsLike(*letter); });
        read.push_back(known == before.end() ? letter : *known);
        // Each known letter is used once. Two rows that are alike then get two different letters
        // and not the same one twice.
        if (known != before.end()) before.erase(known);
    }
    // Has to be found before the list is replaced, since the selected letter may not be in the new
    // one.
    const int place = PlaceOf(selected);
    letters = read;
    unlisted = std::max(count - mostLetters, 0);
    // For two seconds HearOfCount doesn't ask for yet another list.
    isListNew = Wait(Answers::None, 2'000);
    if (!textsDue.IsListDue()) textsDue = {};  // the server has gone on

    // Remembered because the list itself may open the window below.
    const bool wasOpen = isOpen;
    if (due.IsUnderWay()) outcomeDue = Wait(Answers::Ending);
    if (GameWindows::IsTold(due)) GameWindows::Open(isOpen);
    // With a change still under way nobody can tell whether this list was made before or after it,
    // so its places aren't relied on.
    arePlacesSure = !due.IsUnderWay();
    if (outcomeDue.IsOver() && !asksToDelete) toDelete.clear();
    // What is no longer in the list can't be deleted, and if nothing remains, the question goes
    // away as well.
    std::erase_if(toDelete, [](const Ref<Letter> &letter) { return PlaceOf(letter) == -1; });
    asksToDelete = asksToDelete && !toDelete.empty();
    if (!wasOpen) list.Reset();
    // A newly opened window starts with the first letter. If the selected one has gone, the letter
    // now at its old place is taken.
    if (!wasOpen || PlaceOf(selected) == -1) SelectAt(wasOpen ? place : 0);
    LayOutList();
}

// "HP +#" and a value.
static std::string ReadStat(MessageReader &reader, int number) {
    // Read and dropped, to get to the value.
    reader.ReadShort();
    const std::string value = std::to_string(reader.ReadInt());
    std::string text = reader.ReadUtf();
    if (text.empty()) return fmt::format("Chỉ số {}", number);
    // Each # gives way to the value: "HP +#" with 25 becomes "HP +25". The search goes on behind
    // what was put in.
    for (auto at = text.find('#'); at != std::string::npos; at = text.find('#', at + value.size()))
        text.replace(at, 1, value);
    return text;
}

void MailboxWindow::ReadLetter(MessageReader &reader) {
    reader.ReadShort();
    const std::string title = reader.ReadUtf(), text = reader.ReadUtf();
    Array<std::string> stats;
    const int count = reader.ReadUnsignedByte();
    for (int i = 1; i <= count; ++i) {
        const std::string stat = ReadStat(reader, i);
        // Stats past the limit are read like the others but not kept.
        if (i <= mostStats) stats.push_back(stat);
    }
    textsDue.TakeList();
    // The text belongs to the letter that was asked about, which need not be the selected one any
    // more. If none is awaited, the text is dropped.
    const Ref<Letter> letter = std::exchange(awaited, nullptr);
    if (!letter) return;
    letter->title = title;
    letter->text = text;
    letter->stats = stats;
    letter->isRead = true;
    // Lays out the selected letter, whichever that is by now.
    LayOutLetter();
}

void MailboxWindow::HearOfGift(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    // Ended before the outcome is looked at, so that a refusal lets the next request through too.
    const Ref<Letter> letter = EndRequest(reader.ReadUnsignedByte());
    if (!succeeded) return NoticeBubble::ShowNotice("Túi đồ đầy, không thể nhận!");
    if (!letter) return;
    if (letter->HasGift()) RewardWindow::ShowReceived({letter->gift});
    // The letter goes together with its gift, without a new list.
    Remove(letter);
}

void MailboxWindow::HearOfAllGifts(MessageReader &reader) {
    const int count = reader.ReadUnsignedShort();
    // No single letter was asked about, so there is no place to look up.
    EndRequest(-1);
    if (count == 0) return NoticeBubble::ShowNotice("Túi đồ đầy, không thể nhận!");
    NoticeBubble::ShowNotice(fmt::format("Đã nhận {} vật phẩm!", count));
    // The answer gives a number but not which letters have gone, so the list is fetched anew.
    due.ExpectList();
    RequestService::SendOpenMailbox();
}

void MailboxWindow::HearOfDeletion(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const Ref<Letter> letter = EndRequest(reader.ReadUnsignedByte());
    NoticeBubble::ShowNotice(succeeded ? "Đã xóa thư!" : "Không thể xóa thư!");
    if (!letter) return;
    // The tick goes even when the server refused, or the next quick deletion would take up the
    // same letter again.
    letter->isMarked = false;
    if (succeeded) Remove(letter);
    // EndRequest has taken this letter off the list of deletions, so a refused one isn't tried
    // twice. While a question is open, those waiting aren't agreed to yet.
    if (!asksToDelete) DeleteNext();
}

// New letters may have moved the others, and only the list tells where to.
void MailboxWindow::HearOfCount(int count) {
    const bool isInUse = isOpen || !toDelete.empty();
    // Compared with the whole number, including letters that weren't listed: with 100 shown and 30
    // more, news begins at 131.
    if (!isInUse || count <= letters.Size() + unlisted || !isListNew.IsOver()) return;
    if (!toDelete.empty()) NoticeBubble::ShowNotice("Có thư mới, hãy chọn lại thư cần xóa!");
    // The deletions must go before the new list comes, because they were chosen from the old one.
    KeepAll();
    due.ExpectList();
    RequestService::SendOpenMailbox();
}

// The list may have been told anew since, with another letter at that place: then it was that one.
Ref<MailboxWindow::Letter> MailboxWindow::EndRequest(int place) {
    due.End();
    outcomeDue = {};
    arePlacesSure = true;
    // Must come before asked is emptied in the next line.
    std::erase(toDelete, asked);
    const Ref<Letter> letter = std::exchange(asked, nullptr);
    // The server's place counts while the asked letter is still in the list and the place exists.
    // Otherwise it is the asked letter, which may be null.
    return PlaceOf(letter) != -1 && letters.Has(place) ? letters[place] : letter;
}

int MailboxWindow::PlaceOf(const Ref<Letter> &letter) {
    // Looks for this very letter and not for one like it. The place counts from 0, as the requests
    // send it; -1 means it is null or has gone.
    const auto found = std::ranges::find(letters, letter);
    return found == letters.end() ? -1 : static_cast<int>(found - letters.begin());
}

void MailboxWindow::Remove(const Ref<Letter> &letter) {
    // Done before the place is looked up, so that a letter which has already left the list doesn't
    // stay among the deletions.
    std::erase(toDelete, letter);
    asksToDelete = asksToDelete && !toDelete.empty();
    const int place = PlaceOf(letter);
    if (place == -1) return;  // the list was told anew
    letters.erase(letters.begin() + place);
    // The following letter has moved up to this place. After the last one, SelectAt goes back to
    // the one before.
    if (letter == selected) SelectAt(place);
    LayOutList();
}

// ---- What the player does.

void MailboxWindow::Select(const Ref<Letter> &letter) {
    selected = letter;
    LayOutLetter();
}

void MailboxWindow::SelectAt(int place) {
    // Places outside the list are drawn to its ends: 5 among five letters becomes 4. An empty list
    // selects nothing.
    Select(letters.empty() ? nullptr : letters[std::clamp(place, 0, letters.Size() - 1)]);
}

void MailboxWindow::AskForText() {
    // Runs in each step, so it must be quiet once the text is there or asked for. ArePlacesKnown
    // stands last because it may send a request itself.
    if (!selected || selected->isRead || textsDue.MayListCome() || !ArePlacesKnown()) return;
    awaited = selected;
    textsDue.ExpectList();
    RequestService::SendMailItemInfo(PlaceOf(selected));
}

void MailboxWindow::TapRow(int index) {
    const Ref<Letter> letter = letters[index];
    // A tap on the mark ticks the letter without selecting it; elsewhere on the row it selects.
    if (!Sheet::IsUnderPointer(MarkIn(RowAt(index)))) return Select(letter);
    letter->isMarked = !letter->isMarked;
}

bool MailboxWindow::ArePlacesKnown() {
    // While a change, its outcome or a list is awaited, the answer is no and nothing is sent.
    if (due.IsUnderWay() || !outcomeDue.IsOver() || due.IsListDue()) return false;
    if (arePlacesSure) return true;
    // Nothing is awaited and the places are still unsure, as after a change that was never
    // answered. A new list settles it, and a later call can say yes.
    due.ExpectList();
    RequestService::SendOpenMailbox();
    return false;
}

bool MailboxWindow::BeginChange(const Ref<Letter> &letter) {
    if (!due.Begin()) return false;
    // Kept for the answer, and for ReadList, which uses it to choose between letters that are
    // alike. It is null when all gifts are taken at once.
    asked = letter;
    // Holds until the answer comes, or a list with no change under way.
    arePlacesSure = false;
    return true;
}

bool MailboxWindow::IsBusy() {
    const bool isBusy = !ArePlacesKnown();
    if (isBusy) NoticeBubble::ShowNotice("Đang xử lý...");
    return isBusy;
}

void MailboxWindow::TakeGift() {
    // BeginChange has to be last, as it marks a request as begun, which must then be sent.
    if (IsBusy() || !selected || !BeginChange(selected)) return;
    RequestService::SendReceiveMailItem(PlaceOf(asked));
}

void MailboxWindow::TakeAllGifts() {
    if (IsBusy() || letters.empty() || !BeginChange(nullptr)) return;
    RequestService::SendReceiveAllMail();
}

void MailboxWindow::AskToDelete() {
    if (IsBusy() || !selected) return;
    toDelete = {selected};
    asksToDelete = true;
}

// That are ticked; without ticks, all with a gift.
void MailboxWindow::AskToDeleteAll() {
    if (IsBusy()) return;
    toDelete.clear();
    const bool hasTicks =
        std::ranges::any_of(letters, [](const Ref<Letter> &letter) { return letter->isMarked; });
    for (const Ref<Letter> &letter : letters)
        if (hasTicks ? letter->isMarked : letter->HasGift()) toDelete.push_back(letter);
    asksToDelete = !toDelete.empty();
    if (!asksToDelete)
        NoticeBubble::ShowNotice(letters.empty() ? "Không có thư nào!" : "Hãy chọn thư cần xóa!");
}

void MailboxWindow::KeepAll() {
    asksToDelete = false;
    toDelete.clear();
}

// Each answer asks for the next.
void MailboxWindow::DeleteNext() {
    asksToDelete = false;
    if (toDelete.empty()) return;
    // The first letter stays in the list of deletions until its answer, so it is painted as ticked
    // meanwhile. If no request can begin, the rest is given up.
    if (!BeginChange(toDelete.front())) return KeepAll();
    RequestService::SendDeleteMailItem(PlaceOf(asked));
}

bool MailboxWindow::IsTicked(const Ref<Letter> &letter) {
    // Letters waiting to be deleted look ticked too, even if the player never ticked them.
    return letter->isMarked || std::ranges::find(toDelete, letter) != toDelete.end();
}

bool MailboxWindow::AreAllTicked() {
    int gifts = 0, ticked = 0;
    for (const Ref<Letter> &letter : letters) {
        gifts += letter->HasGift();
        ticked += letter->HasGift() && IsTicked(letter);
    }
    // Letters without a gift don't count. Without any gifts the answer is no, since 0 of 0 isn't
    // all.
    return gifts > 0 && ticked == gifts;
}

void MailboxWindow::MarkAll(bool isMarked) {
    // Letters without a gift lose their tick either way, even one the player set by hand.
    for (const Ref<Letter> &letter : letters) letter->isMarked = isMarked && letter->HasGift();
}

void MailboxWindow::Update() {
    AskForText();
    // The question takes the whole step, so nothing behind it scrolls or can be tapped.
    if (asksToDelete) {
        for (const Button &answer : answers)
            if (Sheet::IsTapped(answer.box)) return answer.act();
        return;
    }
    Sheet::DragSlider(text, letterSlider);
    Sheet::DragSlider(list, listSlider);
    text.UpdateTouch();
    text.Update();
    const int tapped = Sheet::TakeTap(
        list, letters.Size(), [](int i) { return letters[i]->number; }, RowAt);
    list.Update();
    // Acted on after the list has moved, so that a tap doesn't cost it a step.
    if (tapped != -1) return TapRow(tapped);
    for (const Button &button : buttons)
        if (Sheet::IsTapped(button.box)) return button.act();
    // One tap ticks all gifts if some are missing, and the next clears them.
    if (Sheet::IsTapped(markAllWithText)) return MarkAll(!AreAllTicked());
    if (Sheet::IsLeft(window, closeButton)) Close();
}

// ---- The picture.

Sheet::Box MailboxWindow::RowAt(int index) {
    // Row 3 with 50 scrolled away is at 150 + 384 - 50 = 484. Taps and painting share this.
    return {listArea.x, listArea.y + rowDistance * index - Sheet::Scrolled(list), listArea.width, rowHeight};
}

void MailboxWindow::LayOutList() {
    Sheet::SetUp(list, listArea, letters.Size() * rowDistance);
}

void MailboxWindow::LayOutLetter() {
    lines.clear();
    // Another text starts from its top, and with no letter selected nothing stays to scroll.
    text.Reset();
    if (!selected) return;
    const auto add = [](const Ref<BitmapFont> &font, const std::string &words) {
        // Lines are broken here once and kept with their font, so that painting needn't measure
        // them. The width is 870 less a margin on both sides, 850.
        for (const std::string &line : font->SplitLines(words, Sheet::Length(letterArea.width - 2 * margin)))
            lines.push_back({font, line});
    };
    const Letter &letter = *selected;
    if (!letter.text.empty()) add(BitmapFont::fontDarkGreen, letter.text);
    if (letter.HasGift()) add(BitmapFont::fontBlue, fmt::format("Số lượng: x{}", letter.gift.quantity));
    for (const std::string &stat : letter.stats) add(BitmapFont::fontBoldRed, stat);
    Sheet::SetUp(text, letterArea, lines.Size() * Sheet::LineHeight());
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
    // Without letters the picture ends here, unless a list is on its way; then the rest is painted
    // and PaintLetter says that it loads.
    if (letters.empty() && !due.IsListDue()) {
        Sheet::Draw(g, emptyMark, {896, 152, 620, 450});
        return Sheet::WriteInMiddle(g, BitmapFont::fontBoldWhite, "Không có thư", listArea);
    }
    PaintList(g);
    SheetWidgets::PaintSlider(g, list, listSlider);
    PaintLetter(g);
    for (const Button &button : buttons) PaintButton(g, button);
    Sheet::Draw(g, AreAllTicked() ? ticked : mark, markAll);
    Sheet::WriteAcross(g, BitmapFont::fontWhite, "Chọn thư có quà", markAll.x - 14,
                       markAll.y + markAll.height / 2, BitmapFont::AlignRight);
    if (!asksToDelete) return;
    Sheet::Draw(g, question, questionBox);
    const auto ask = [&g](std::string_view words, int y) {
        Sheet::WriteAcross(g, BitmapFont::fontBoldBrown, words, questionBox.x + questionBox.width / 2,
                           questionBox.y + y, BitmapFont::AlignCenter);
    };
    // "This letter" is said only of the one that can be read behind the question. A single ticked
    // letter that isn't selected is named by number instead.
    const bool isShown = toDelete.Size() == 1 && toDelete[0] == selected;
    ask(isShown ? "Xác nhận xóa thư này?" : fmt::format("Xác nhận xóa tất cả {} thư?", toDelete.Size()), 115);
    if (std::ranges::any_of(toDelete, &Letter::HasGift)) ask("Quà chưa nhận cũng sẽ mất!", 175);
    for (const Button &answer : answers) PaintButton(g, answer);
}

void MailboxWindow::PaintList(GraphicsContext &g) {
    Sheet::Clip(g, listArea);
    for (int i = 0; i < letters.Size(); ++i) {
        const Sheet::Box box = RowAt(i);
        // Rows wholly outside the area are skipped, and the clip cuts those at its edges.
        if (box.y + box.height < listArea.y || box.y > listArea.y + listArea.height) continue;
        const Letter &letter = *letters[i];
        Sheet::Draw(g, letters[i] == selected ? selectedRow : row, box);
        // The title is known once the letter has been read. Until then a row without a label shows
        // its number, counted from 1.
        const std::string &name = letter.label.empty() ? letter.title : letter.label;
        Sheet::WriteAcross(g, BitmapFont::fontBoldBrown, name.empty() ? fmt::format("Thư {}", i + 1) : name,
                           box.x + 24, box.y + 38, BitmapFont::AlignLeft, box.width - 48);
        Sheet::WriteAcross(g, BitmapFont::fontGrey, letter.day, box.x + 24, box.y + 84,
                           BitmapFont::AlignLeft);
        Sheet::Draw(g, IsTicked(letters[i]) ? ticked : mark, MarkIn(box));
    }
    Screen::ResetClip(g);
}

void MailboxWindow::PaintLetter(GraphicsContext &g) {
    const auto say = [&g](std::string_view words) {
        Sheet::WriteInMiddle(g, BitmapFont::fontBoldBrown, words, titleArea, titleArea.width - 40);
    };
    Sheet::Draw(g, titleBar, titleArea);
    Sheet::Draw(g, bar, giftBar);
    // The letter is hidden while a list is awaited, as it may not be in the new one.
    if (due.IsListDue()) return say("Đang tải...");
    if (!selected) return;
    const Letter &letter = *selected;
    Sheet::Draw(g, cell, giftCell);
    RewardWindow::PaintReward(g, letter.gift, giftCell);
    Sheet::WriteAcross(g, BitmapFont::fontOrange, letter.moment, giftCell.x + giftCell.width + 30,
                       giftCell.y + giftCell.height / 2, BitmapFont::AlignLeft);
    if (!letter.isRead)
        return say(textsDue.MayListCome() && !textsDue.IsListDue() ? "Máy chủ chưa gửi nội dung"
                                                                   : "Đang tải thông tin...");
    say(letter.title.empty() ? fmt::format("Thư {}", PlaceOf(selected) + 1) : letter.title);

    Sheet::Clip(g, letterArea);
    // Scrolled text begins above the area, and the clip hides what sticks out.
    int y = letterArea.y - Sheet::Scrolled(text);
    for (const auto &[font, line] : lines) {
        Sheet::Write(g, font, line, letterArea.x + margin, y, BitmapFont::AlignLeft);
        y += Sheet::LineHeight();
    }
    Screen::ResetClip(g);
    SheetWidgets::PaintSlider(g, text, letterSlider);
}
