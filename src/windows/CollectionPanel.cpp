/*
 * Shows collections as a scrolling list of sets with their cards, and beside it the chosen card or
 * the list of bonuses. Taps change the state at once and send a request; the answers come in
 * through ReadMessage and fill that state, which Paint draws anew each time. The set id and card
 * number in piece link the parts: they mark the selected card, pick the set to activate and tell
 * which answer is still wanted. Since answers can come late, lists are checked against the current
 * tab and pieces against the clicks that still wait.
 */
#include "windows/CollectionPanel.h"

#include <algorithm>
#include <charconv>
#include <cstdint>
#include <utility>

#include "actors/Character.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/Message.h"
#include "core/MessageReader.h"
#include "core/OnLeavingGame.h"
#include "core/TextFormat.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/GameWindows.h"
#include "screens/hud/NoticeBubble.h"
#include "windows/SheetWidgets.h"
#include "windows/SideTabs.h"

namespace {

const OnLeavingGame leaving(CollectionPanel::Forget);

constexpr const char *captions[] = {"Cải Trang", "Phụ Kiện", "Pet"};
constexpr int accessories = 1;  // the tab whose pieces aren't worn by a figure

constexpr Sheet::Box window{224, 122, 1473, 837}, closeButton{1654, 93, 74, 69}, setArea{241, 199, 887, 690},
    pieceBox{1145, 239, 491, 524}, activateButton{1185, 797, 411, 75}, help{262, 900, 36, 36},
    helpBox{239, 721, 295, 178}, bonusButton{298, 894, 180, 46}, slider{1130, 239, 13, 624};
constexpr int setDistance = 360, cardsShown = 5;
constexpr int descriptionRoom = 380;

SideTabs tabs(window, {1659, 239, 261, 73}, 81);

// The values name the kinds of incoming messages; ListSets and ListBonuses are also sent as
// requests, so their order matters on both ways.
enum Action { ListSets, ShowPiece, ActivateSet, ListBonuses };

// "HP 12345" becomes "HP 12.345".
std::string WithPoints(const std::string &text) {
    // Shorter runs of digits need no separator and are copied as they are.
    constexpr int shortest = 4;
    std::string result;
    for (const char *at = text.data(), *end = at + text.size(); at != end;) {
        const char *const digits = at;
        // When no digit stands here, the run is empty and the single character below is copied
        // instead, so each round moves on by at least one. In "HP 12345" the first three rounds
        // copy "HP ", and the fourth finds the five digits.
        at = std::find_if(digits, end, [](char letter) { return letter < '0' || letter > '9'; });
        std::int64_t number = 0;
        // A number too large for 64 bits makes from_chars fail, and its digits are then copied
        // unchanged.
        if (at - digits >= shortest && std::from_chars(digits, at, number).ec == std::errc())
            result += TextFormat::FormatThousandsLong(number);
        else
            result.append(digits, at);
        if (at != end) result += *at++;
    }
    return result;
}

}  // namespace

CollectionPanel::Piece CollectionPanel::piece;

// The chosen tab is kept, but its sets, the chosen piece and the clicks that wait for an answer
// are dropped; the images stay loaded.
void CollectionPanel::Forget() {
    isOpen = showsHelp = showsBonuses = false;
    sets.clear();
    piece = {};
    piecesDue.clear();
}

void CollectionPanel::LoadImages() {
    background = Sheet::Load("/SuuTam/Background_st");
    divider = Sheet::Load("/PhucLoi/Line");
    setPlate = Sheet::Load("/SuuTam/Background_Pp");
    descriptionPlate = Sheet::Load("/SuuTam/name_opt");
    namePlate = Sheet::Load("/SuuTam/name_bo");
    cardFrame = Sheet::Load("/SuuTam/frame");
    selectedFrame = Sheet::Load("/SuuTam/frame_selected");
    specialFrame = Sheet::Load("/SuuTam/frame_kh");
    piecePanel = Sheet::Load("/SuuTam/MissionDescription");
    pedestal = Sheet::Load("/SoSuMenh/BucVatPham");
    button = Sheet::Load("/SoSuMenh/button_dd_sl");
    tabs.LoadImages();
}

// ---- What the server says.

void CollectionPanel::ReadMessage(Message &message) {
    MessageReader &reader = message.Reader();
    switch (reader.ReadUnsignedByte()) {
        case ListSets: return ReadSets(reader);
        case ShowPiece: return ReadPiece(reader);
        case ActivateSet: return HearOfActivation(reader);
        case ListBonuses: return ReadBonuses(reader);
        default: return;
    }
}

// "HP +5%, Sức đánh +3%": a line ends with a whole bonus, where one fits.
static Array<std::string> SplitBonuses(const std::string &text) {
    const BitmapFont &font = *BitmapFont::fontWhite;
    const int room = Sheet::Length(descriptionRoom);
    Array<std::string> lines;
    for (const std::string &bonus : GameUtil::Split(text, ", ")) {
        // The width is measured with the separator, so the joined line as a whole has to fit.
        if (!lines.empty() && font.GetWidth(lines.back() + ", " + bonus) <= room) {
            lines.back() += ", " + bonus;
            continue;
        }
        // A bonus that is too wide even by itself is broken into several lines, and the next bonus
        // may still join the last of them.
        for (const std::string &line : font.SplitLines(bonus, room)) lines.push_back(line);
    }
    return lines;
}

void CollectionPanel::ReadSets(MessageReader &reader) {
    const int newTab = reader.ReadUnsignedByte();
    Array<Set> read;
    for (int left = reader.ReadInt(); left > 0; --left) {
        Set set;
        set.id = reader.ReadInt();
        set.name = reader.ReadUtf();
        set.description = SplitBonuses(reader.ReadUtf());
        set.isActive = reader.ReadBoolean();
        for (int cards = reader.ReadUnsignedByte(); cards > 0; --cards) {
            Card card;
            card.iconId = reader.ReadUnsignedShort();
            // They have to be read all the same, or the following values would be taken from the
            // wrong place.
            reader.ReadUnsignedShort();  // values that nobody shows
            reader.ReadBoolean();
            card.isSpecial = reader.ReadBoolean();
            set.cards.push_back(card);
        }
        read.push_back(set);
    }
    const bool isTold = GameWindows::IsTold(due);
    // If the player taps tab 1 and then tab 2, the list of tab 1 arrives while the other is still
    // due and is dropped here. With no list due, a list for another tab is accepted and switches
    // to it.
    if (due.IsListDue() && newTab != currentTab) return;  // the player went on to another
    // The chosen piece refers to a set of the old tab, so it can't stay when the tab changes.
    if (newTab != currentTab) piece = {};
    // The number comes from the server and is held within the captions: 7 would become 2, the last
    // tab.
    currentTab = std::min<int>(newTab, std::size(captions) - 1);
    sets = read;
    if (isTold) GameWindows::Open(isOpen);
    // The length follows the new number of sets: three of them give 3 * 360 + 20 = 1100.
    Sheet::SetUp(setList, setArea, sets.Size() * setDistance + 20);
}

void CollectionPanel::ReadPiece(MessageReader &reader) {
    const int set = reader.ReadInt();
    // The set is read in a statement of its own because C++ doesn't fix the order in which the
    // arguments of a call are evaluated.
    const std::pair answered(set, reader.ReadUnsignedByte()), chosen(piece.setId, piece.card);
    // The copy keeps the set id and card number of the current choice; only what the server tells
    // is overwritten.
    Piece read = piece;
    read.name = reader.ReadUtf();
    read.head = reader.ReadShort();
    read.body = reader.ReadShort();
    read.leg = reader.ReadShort();
    read.iconId = reader.ReadUnsignedShort();
    read.isOwned = reader.ReadBoolean();
    // The player may have gone on to another, whose answer may be here already. Not all servers name it.
    const auto named = std::ranges::find(piecesDue, answered);
    // After clicks on card 0 and then card 2 of a set, the answer for card 0 is found among the
    // waiting ones but isn't the chosen one, so it is only crossed off. The answer for card 2
    // matches the choice and is shown.
    const bool isOfAnother = named != piecesDue.end() && answered != chosen;
    // An answer that matches no waiting click is counted for the oldest one, and it is shown for
    // the current choice.
    if (!piecesDue.empty()) piecesDue.erase(named == piecesDue.end() ? piecesDue.begin() : named);
    if (!isOfAnother) piece = read;
}

void CollectionPanel::HearOfActivation(MessageReader &reader) {
    const bool succeeded = reader.ReadBoolean();
    const int id = reader.ReadInt();
    // Ended before the outcome is looked at, so that a refused activation can be tried again at
    // once.
    due.End();
    if (!succeeded) return NoticeBubble::ShowNotice("Kích hoạt thất bại! Kiểm tra lại cải trang.");
    // The set may be missing from the list by now, for instance after a change of tab; then only
    // the notice appears.
    if (auto set = std::ranges::find(sets, id, &Set::id); set != sets.end()) set->isActive = true;
    NoticeBubble::ShowNotice("Kích hoạt bộ sưu tầm thành công!");
}

void CollectionPanel::ReadBonuses(MessageReader &reader) {
    std::string text = WithPoints(reader.ReadUtf());
    // If the text has nothing but line breaks, the search gives npos and erase removes everything.
    text.erase(0, text.find_first_not_of('\n'));
    bonuses = BitmapFont::fontWhite->SplitLines(text, Sheet::Length(pieceBox.width - 40));
    bonusList.Reset();
    // The extra 100 match PaintBonuses: 80 above the first line and 20 below the last, where its
    // clip ends.
    Sheet::SetUp(bonusList, pieceBox, bonuses.Size() * Sheet::LineHeight() + 100);
}

// ---- What the player does.

const CollectionPanel::Set *CollectionPanel::ChosenSet() {
    // The result is null without a chosen card or when its set isn't in the list. It points into
    // sets, so it holds only until that array changes.
    const auto set = std::ranges::find(sets, piece.setId, &Set::id);
    return piece.card == -1 || set == sets.end() ? nullptr : &*set;
}

Sheet::Box CollectionPanel::PlaceOf(int set) {
    // Unscrolled, the first set is at y 239 and the second at 599. A plate is 301 high, which
    // leaves 59 between two of them for the name plates that rise above each.
    return {244, setArea.y + 40 + setDistance * set - Sheet::Scrolled(setList), 878, 301};
}

Sheet::Box CollectionPanel::CardOf(int set, int card) {
    // The fifth card ends at 285 + 164 * 4 + 145 = 1086, still within its plate, which ends at
    // 1122.
    return {285 + 164 * card, PlaceOf(set).y + 57, 145, 189};
}

void CollectionPanel::Update() {
    // While the help is open it takes all input, and the tap that closes it does nothing else.
    if (showsHelp) {
        if (Sheet::IsLeft()) showsHelp = false;
        return;
    }
    Sheet::DragSlider(setList, slider);
    const int tappedSet = Sheet::TakeTap(
        setList, sets.Size(), [](int set) { return sets[set].id; }, PlaceOf);
    // Both lists are moved on before a tap is acted upon, so no early return stops their
    // scrolling.
    setList.Update();
    const bool isBonusTap = showsBonuses && bonusList.UpdateTouch().tapped;
    bonusList.Update();
    if (tappedSet != -1) return TapSet(tappedSet);
    if (isBonusTap) return;
    for (int i = 0; i < std::ssize(captions); ++i)
        if (tabs.IsTapped(i)) return ShowTab(i);
    if (Sheet::IsTapped(activateButton)) return Activate();
    if (Sheet::IsTapped(help)) {
        showsHelp = true;
        return;
    }
    if (Sheet::IsTapped(bonusButton)) return ToggleBonuses();
    // Tested last, because the side tabs reach beyond the right edge of the window and a tap there
    // would otherwise close it.
    if (Sheet::IsLeft(window, closeButton)) Close();
}

void CollectionPanel::ShowTab(int newTab) {
    if (newTab == currentTab) return;
    // The tab changes before the answer comes, which lets ReadSets recognise a late list of the
    // previous one. The emptied list makes room for the loading text meanwhile.
    currentTab = newTab;
    showsBonuses = false;
    piece = {};
    sets.clear();
    setList.Reset();
    due.ExpectList();
    RequestService::SendCollectionAction(ListSets, newTab);
}

void CollectionPanel::TapSet(int set) {
    for (int card = 0; card < std::min(sets[set].cards.Size(), cardsShown); ++card) {
        // Only the cards react; a tap elsewhere on the set's plate changes nothing.
        if (!Sheet::IsUnderPointer(CardOf(set, card))) continue;
        // Emptying the piece also empties its name, by which PaintPiece knows that the answer is
        // still to come. The new set id and card are entered right away, so the frame moves
        // without waiting and ReadPiece can compare.
        piece = {};
        piece.setId = sets[set].id;
        piece.card = card;
        showsBonuses = false;
        piecesDue.push_back({piece.setId, card});
        return RequestService::SendCollectionClickSlot(currentTab, sets[set].id, card);
    }
}

void CollectionPanel::Activate() {
    const Set *const set = ChosenSet();
    if (!set) return;
    if (set->isActive) return NoticeBubble::ShowNotice("Bộ này đã được kích hoạt rồi!");
    // The set id goes into the request so that Paint shows the progress text on this set only,
    // even if the player chooses another meanwhile.
    if (!due.Begin(set->id)) return;
    RequestService::SendCollectionActivate(currentTab, set->id);
}

void CollectionPanel::ToggleBonuses() {
    showsBonuses = !showsBonuses;
    if (!showsBonuses) return;
    // A placeholder until ReadBonuses replaces it; the bonuses are asked for anew each time they
    // are opened.
    bonuses = {"Đang tải..."};
    bonusList.Reset();
    RequestService::SendCollectionAction(ListBonuses, currentTab);
}

// ---- The picture.

void CollectionPanel::Paint(GraphicsContext &g) {
    // The tabs come first, so the window's background covers their left ends.
    for (int i = 0; i < std::ssize(captions); ++i) tabs.Paint(g, i, captions[i], i == currentTab);
    Sheet::Draw(g, background, window);
    Sheet::WriteTitle(g, "Sưu Tầm", 350, 144);
    Sheet::Draw(g, SheetWidgets::closeMark, closeButton);

    Sheet::Clip(g, setArea);
    for (int i = 0; i < sets.Size(); ++i) PaintSet(g, i);
    Screen::ResetClip(g);
    if (sets.empty())
        Sheet::Write(g, BitmapFont::fontWhite, due.MayListCome() ? "Đang tải..." : "Không có bộ sưu tầm.",
                     684, 239, BitmapFont::AlignCenter);
    Sheet::PaintSlider(g, setList, slider, SheetWidgets::sliderTrack, SheetWidgets::sliderThumb);

    Sheet::Draw(g, piecePanel, pieceBox);
    showsBonuses ? PaintBonuses(g) : PaintPiece(g);
    // The button is painted only with a chosen set; without one, Activate ignores a tap on its
    // place.
    if (const Set *const set = ChosenSet()) {
        Sheet::Draw(g, button, activateButton);
        Sheet::WriteInMiddle(g, BitmapFont::fontBoldWhite,
                             set->isActive             ? "Đã kích hoạt"
                             : due.IsUnderWay(set->id) ? "Đang xử lý..."
                                                       : "Kích hoạt",
                             activateButton);
    }

    Sheet::Draw(g, SheetWidgets::helpMark, help);
    Sheet::WriteAcross(g, BitmapFont::fontWhite, showsBonuses ? "Đóng" : "Thông tin", bonusButton.x + 10,
                       help.y + 18, BitmapFont::AlignLeft);
    if (showsHelp) SheetWidgets::PaintInfo(g, helpBox, "Đủ vật phẩm mới được kích hoạt");
}

void CollectionPanel::PaintSet(GraphicsContext &g, int index) {
    const Set &set = sets[index];
    const Sheet::Box place = PlaceOf(index);
    // Sets outside the visible area are skipped. The 40 allow for the plates that rise up to 38
    // above the set: unscrolled, the third set is at 959, and 919 is still below the lower edge at
    // 889.
    if (place.y - 40 > setArea.y + setArea.height || place.y + place.height < setArea.y) return;
    Sheet::Draw(g, setPlate, place);
    Sheet::Draw(g, descriptionPlate, {place.x + 13, place.y - 37, 424, 76});
    PaintDescription(g, set.description, {place.x + 38, place.y - 26, descriptionRoom, 52});
    Sheet::Draw(g, namePlate, {place.x + 439, place.y - 38, 439, 76});
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, set.name, place.x + 658, place.y,
                       BitmapFont::AlignCenter, 400);
    for (int i = 0; i < std::min(set.cards.Size(), cardsShown); ++i) {
        const Sheet::Box card = CardOf(index, i);
        const bool isSelected = piece.setId == set.id && piece.card == i;
        // The special frame comes before the selected one, so a special card looks the same when
        // it is chosen.
        Sheet::Draw(g, set.cards[i].isSpecial ? specialFrame : isSelected ? selectedFrame : cardFrame, card);
        if (set.cards[i].iconId > 0) Sheet::DrawIcon(g, set.cards[i].iconId, card);
    }
    if (set.isActive) Sheet::WriteTitle(g, "Đã kích hoạt", place.x + place.width / 2, place.y + 252);
}

// One line at a time: the next one pushes it up.
void CollectionPanel::PaintDescription(GraphicsContext &g, const Array<std::string> &lines,
                                       const Sheet::Box &box) {
    constexpr int stays = 2'000, goes = 300;  // milliseconds
    const int count = lines.Size();
    if (count == 0) return;
    const int first = static_cast<int>(GameTime::now / (stays + goes) % count);
    const int gone = count > 1 ? std::max(static_cast<int>(GameTime::now % (stays + goes)) - stays, 0) : 0;
    int middle = box.y + box.height / 2 - box.height * gone / goes;
    constexpr int outline = 6;  // of the letters
    Sheet::ClipWithin(g, {box.x - outline, box.y, box.width + 2 * outline, box.height}, setArea);
    // The following line is painted one box height lower and enters the clip as the first leaves
    // it; after the last line comes the first again.
    for (const int line : {first, (first + 1) % count}) {
        Sheet::WriteAcross(g, BitmapFont::fontWhite, lines[line], box.x, middle, BitmapFont::AlignLeft);
        middle += box.height;
    }
    // The caller goes on painting the set within the list's area, so that clip is put back instead
    // of being lifted.
    Sheet::Clip(g, setArea);
}

void CollectionPanel::PaintPiece(GraphicsContext &g) {
    const int middle = pieceBox.x + pieceBox.width / 2;
    const Ref<BitmapFont> &white = BitmapFont::fontWhite;
    if (piece.card == -1) {
        const int room = pieceBox.width - 40;
        return Sheet::WriteAcross(g, white, "Chọn thẻ để xem cải trang", middle, 501, BitmapFont::AlignCenter,
                                  room);
    }
    // An empty name means that the card was chosen but its answer hasn't come yet.
    if (piece.name.empty())
        return Sheet::WriteAcross(g, white, "Đang tải...", middle, 501, BitmapFont::AlignCenter);
    Sheet::WriteAcross(g, BitmapFont::fontBoldWhite, piece.name, middle, 280, BitmapFont::AlignCenter,
                       pieceBox.width - 40);
    Sheet::WriteAcross(g, piece.isOwned ? white : BitmapFont::fontRed,
                       piece.isOwned ? "Đã sở hữu" : "Chưa sở hữu", middle, 328, BitmapFont::AlignCenter);
    Sheet::Draw(g, pedestal, {pieceBox.x + 60, 620, pieceBox.width - 120, 130});
    // A figure needs all three parts; if one is negative, or on the accessories tab, the icon is
    // painted instead.
    if (currentTab != accessories && piece.head >= 0 && piece.body >= 0 && piece.leg >= 0)
        return PaintFigure(g);
    if (piece.iconId > 0) Sheet::DrawIcon(g, piece.iconId, {pieceBox.x, 560, pieceBox.width, 120});
}

void CollectionPanel::PaintFigure(GraphicsContext &g) {
    // One figure is kept for all paints and dressed anew each time from the current piece.
    static const Ref<Character> figure = Make<Character>();
    figure->head = piece.head;
    figure->body = piece.body;
    figure->leg = piece.leg;
    figure->PaintBody(g, Sheet::X(pieceBox.x + pieceBox.width / 2), Sheet::Y(670), 1, 0, false);
}

void CollectionPanel::PaintBonuses(GraphicsContext &g) {
    Sheet::WriteTitle(g, "CHỈ SỐ SƯU TẦM", pieceBox.x + pieceBox.width / 2, pieceBox.y + 18);
    // The clip starts below the title, so scrolled lines don't run into it.
    Sheet::Clip(g, {pieceBox.x, pieceBox.y + 70, pieceBox.width, pieceBox.height - 90});
    int y = pieceBox.y + 80 - Sheet::Scrolled(bonusList);
    for (const std::string &line : bonuses) {
        Sheet::Write(g, BitmapFont::fontWhite, line, pieceBox.x + 24, y, BitmapFont::AlignLeft);
        y += Sheet::LineHeight();
    }
    Screen::ResetClip(g);
}
