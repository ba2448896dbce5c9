/*
 * Runs the clan tab: with a clan, a card, a board or a member list beside a menu at the right;
 * without one, a clan search over the whole area. Update first enters anew if the remembered
 * clanId is no longer the present one, then repeats a request that wasn't answered, and only then
 * gives the tap to the menu and the shown view. The place methods serve both Update and Paint, so
 * what is tapped is what is seen. The views are told their area in Update only; the paint calls
 * pass none.
 */
#include "screens/playerpanel/PlayerClanTab.h"

#include "actors/Character.h"
#include "actors/ClanInfo.h"
#include "actors/RequestedRecord.h"
#include "actors/SmallImageCache.h"
#include "core/GameTime.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "net/RequestService.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/Clans.h"
#include "screens/gamepanel/PanelFrame.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/ClippedTextScroller.h"
#include "ui/Dialogs.h"
#include "ui/Pointer.h"
#include "world/TileMap.h"

namespace {

constexpr int menuWidth = 30, entryHeight = 34, toggleHeight = 20, titleHeight = 22, gap = 4;

// -1 stands for no clan, so joining, leaving and changing clans all show as a changed id.
int OwnId() {
    constexpr int none = -1;
    return Clans::Own() ? Clans::Own()->id : none;
}

void ChooseEmblem() {
    Clans::RequestEmblems();
    ClanEmblemPopup::Open("");
}

void AskForSlogan() {
    PlayerPanel::Ask(Clans::SloganQuestion(), Clans::ChangeSlogan);
}

void AskToLeave() {
    PlayerPanel::Close();
    Clans::AskToLeave();
}

}  // namespace

// Starts at the card whatever was shown before, while isMenuOpen stays as the player left it.
// Update calls this too, when the clan has changed under the open tab.
void PlayerClanTab::Enter() {
    clanId = OwnId();
    Show(Card);
    Clans::Own() ? Request() : search.Open();
}

void PlayerClanTab::Request() {
    // Restarts the wait that Update measures; without this it would ask again at every step once
    // an answer was late.
    requestedAt = GameTime::now;
    RequestService::SendClanRequest53(clanId);
    Clans::RequestEmblems();
}

void PlayerClanTab::Show(View newView) {
    view = newView;
    members.Open();
    board.Open();
}

// ---- Where things lie.

Box PlayerClanTab::Area() {
    // Spans both halves and the space between them, with the height of the left one, which begins
    // higher than the right.
    const Box left = PlayerPanel::Left(), right = PlayerPanel::Right();
    return {left.x, left.y, right.Right() - left.x, left.height};
}

Box PlayerClanTab::Content() const {
    const Box area = Area();
    // The menu takes 30 and the gap 4, so an area 400 wide leaves 366.
    return {area.x, area.y, area.width - menuWidth - gap, area.height};
}

Box PlayerClanTab::MemberList() const {
    const Box content = Content();
    return {content.x, content.y + titleHeight, content.width, content.height - titleHeight};
}

Box PlayerClanTab::MenuToggle() {
    const Box area = Area();
    return {area.Right() - menuWidth, area.y, menuWidth, toggleHeight};
}

Box PlayerClanTab::MenuEntry(int index) {
    const Box toggle = MenuToggle();
    // Entry 2 begins 72 below the toggle: the gap of 4 and two entries of 34.
    return {toggle.x, toggle.Bottom() + gap + index * entryHeight, menuWidth, entryHeight};
}

// ---- Each step.

void PlayerClanTab::Update() {
    if (clanId != OwnId()) Enter();
    if (!Clans::Own()) return search.Update(Area());
    constexpr int patience = 5'000;
    // Both must hold something: an empty list counts as no answer, and the request is repeated
    // after more than 5000 on the GameTime clock.
    const bool isAnswered = Clans::members.Size() > 0 && RequestedRecord::offered.Size() > 0;
    if (!isAnswered && GameTime::now - requestedAt > patience) Request();
    if (TakeMenuTap()) return;
    if (view == Board) return board.Update(Content());
    if (view == Members) return members.Update(Clans::members, MemberList());
    // Ends at the first button that took the tap, as its work may have closed the panel.
    for (const PanelButton &button : CardButtons())
        if (button.TakeTap()) return;
}

// Gives true when the tap was for the menu, and clears it, so Update goes no further in that step.
// The gap keeps toggle and entries apart, so one tap can't do both.
bool PlayerClanTab::TakeMenuTap() {
    const bool isToggled = Pointer::IsTapIn(MenuToggle());
    if (isToggled) isMenuOpen = !isMenuOpen;
    int chosen = -1;
    for (int i = 0; i < ViewCount; ++i)
        if (isMenuOpen && Pointer::IsTapIn(MenuEntry(i))) chosen = i;
    // A tap on the entry already shown is used up, but doesn't open its view anew.
    if (chosen >= 0 && chosen != view) Show(static_cast<View>(chosen));
    if (!isToggled && chosen < 0) return false;
    Pointer::Clear();
    return true;
}

// ---- What it looks like.

void PlayerClanTab::Paint(GraphicsContext &g) const {
    static const Ref<Image> ground = PlayerPanel::Load("bgClanMain");
    const Box area = Area();
    g.DrawImageScaled(ground, area.x, area.y, area.width, area.height);
    if (!Clans::Own()) return search.Paint(g);
    if (view == Board) board.Paint(g);
    if (view == Members) PaintMembers(g);
    if (view == Card) PaintCard(g);
    PaintMenu(g);
}

void PlayerClanTab::PaintMembers(GraphicsContext &g) const {
    const Box content = Content();
    PlayerPanel::PaintTitle(g, "Thành viên bang",
                            {content.x + content.width / 4, content.y, content.width / 2, titleHeight - 2});
    members.Paint(g, Clans::members);
}

void PlayerClanTab::PaintMenu(GraphicsContext &g) const {
    static const Ref<Image> toggles[] = {PlayerPanel::Load("selectmenu0"), PlayerPanel::Load("selectmenu1")};
    static const Ref<Image> icons[] = {PlayerPanel::Load("iconMainClan"), PlayerPanel::Load("iconChatClan"),
                                       PlayerPanel::Load("iconMemClan")};
    constexpr int ground = 0x967B55, activeShift = 6;
    // A positive shift moves the image to the left: the icon of the shown view stands 6 nearer to
    // the content.
    const auto centre = [&](const Ref<Image> &image, const Box &place, int shift) {
        g.DrawImage(image, place.x + place.width / 2 - shift, place.y + place.height / 2,
                    AnchorCombos::Centre);
    };
    centre(toggles[isMenuOpen ? 0 : 1], MenuToggle(), 0);
    if (!isMenuOpen) return;
    const Box first = MenuEntry(0);
    g.SetColor(ground);
    g.FillRoundedCornerRect(first.x, first.y, first.width, ViewCount * entryHeight, 4);
    // The index is also the View value, so icons must keep the order of View.
    for (int i = 0; i < ViewCount; ++i) centre(icons[i], MenuEntry(i), i == view ? activeShift : 0);
}

// Built anew for each tap test and each paint, so a change of role changes both. The leader's two
// buttons stand on either side of the line at two thirds of the width, where PaintLeader puts the
// figure: one from 44 to 4 left of it, one from 4 to 44 right. Others get a single button, for
// leaving, at the left edge.
Array<PanelButton> PlayerClanTab::CardButtons() const {
    constexpr int size = 40, height = 28;
    const Box content = Content();
    const int y = content.Bottom() - height - gap, middle = content.x + content.width * 2 / 3;
    const auto button = [&](const char *caption, int x, std::function<void()> work) {
        return PanelButton{.caption = caption,
                           .area = {x, y, size, height},
                           .work = std::move(work),
                           .look = PanelButton::Pale};
    };
    const bool leads = Clans::OwnRole() == ClanMember::Leader;
    if (!leads) return {button("Rời\nBang", content.x + gap, AskToLeave)};
    return {button("Biểu\nTượng", middle - size - gap, ChooseEmblem),
            button("Khẩu\nHiệu", middle + gap, AskForSlogan)};
}

// The emblem with the clan's level, what it has earned, what it says, and who leads it.
void PlayerClanTab::PaintCard(GraphicsContext &g) const {
    constexpr int frame = 0, face = 0xE5DDD0, badge = 0xF1D738, emblemSize = 50, cardHeight = 66;
    const ClanInfo &clan = *Clans::Own();
    const Box content = Content();
    const int cardWidth = content.width / 2 - gap;
    const auto fill = [&](int rgb, float alpha, const Box &box) {
        g.SetColorAlpha(rgb, alpha);
        g.FillRoundedCornerRect(box.x, box.y, box.width, box.height, 4);
    };
    const Box card{content.x + gap, content.y + gap, cardWidth, cardHeight};
    const Box emblem{card.x + gap, card.y + gap, emblemSize, emblemSize};
    fill(frame, 0.7f, card);
    fill(face, 1, {emblem.x + 2, emblem.y + 2, emblem.width - 4, emblem.height - 4});
    SmallImageCache::DrawSmallImage(g, RequestedRecord::IconOf(clan.iconId), emblem.x + emblemSize / 2,
                                    emblem.y + emblemSize / 2, 0, AnchorCombos::Centre);
    // The level badge hangs over the emblem's lower left corner: a dark plate of 20 by 18 under a
    // light one of 16 by 14, which leaves a rim of 2. It ends 64 below the card's top, within its
    // height of 66.
    fill(frame, 1, {emblem.x - 2, emblem.Bottom() - 8, 20, 18});
    fill(badge, 1, {emblem.x, emblem.Bottom() - 6, 16, 14});
    BitmapFont::fontBoldBrown->DrawString(g, std::to_string(clan.level), emblem.x + 8, emblem.Bottom() - 5,
                                          BitmapFont::AlignCenter);

    // In a card 200 wide the text begins at 58 and has room for 138.
    const int x = emblem.Right() + gap, room = card.Right() - x - gap;
    const BitmapFont &bold = *BitmapFont::fontBoldYellow, &small = *BitmapFont::fontWhite;
    bold.DrawString(g, bold.Fitted(clan.name, room), x, card.y + 6, BitmapFont::AlignLeft);
    small.DrawString(g, PanelFrame::FittedAmount(small, "Điểm thành tích: ", clan.powerText, room), x,
                     card.y + 24, BitmapFont::AlignLeft);
    small.DrawString(g,
                     PanelFrame::FittedAmount(small, "Capsule bang: ", std::to_string(clan.capsules), room),
                     x, card.y + 40, BitmapFont::AlignLeft);

    const Box slogan{card.Right() + gap, card.y, content.Right() - card.Right() - 2 * gap, 20};
    fill(frame, 0.7f, slogan);
    if (small.GetWidth(clan.slogan) <= slogan.width - 2 * gap)
        small.DrawString(g, clan.slogan, slogan.x + slogan.width / 2, slogan.y + 4, BitmapFont::AlignCenter);
    else
        ClippedTextScroller::DrawScrollingText(g, clan.slogan, slogan.x + gap, slogan.y + 4,
                                               slogan.width - 2 * gap, 16, BitmapFont::fontWhite,
                                               GameTime::now);
    PaintLeader(g);
    for (const PanelButton &button : CardButtons()) button.Paint(g);
}

// Until the members are known there is nobody to see.
void PlayerClanTab::PaintLeader(GraphicsContext &g) const {
    const Ref<ClanMember> who = Clans::Leader();
    if (!who) return;
    // The figure is made only when the leader is another object than at the last paint, which also
    // covers the first one.
    if (leader.Lock() != who) {
        leader = who;
        leaderFigure = who->Figure();
    }
    const Box content = Content();
    // The buttons take the lowest 32 of the content, so the feet stand 18 above them.
    const int middle = content.x + content.width * 2 / 3, feet = content.Bottom() - 50;
    g.DrawImage(TileMap::shadowImage, middle, feet, AnchorCombos::Centre);
    leaderFigure->PaintBody(g, middle, feet, 1, 0, false);
    BitmapFont::fontBoldRed->DrawStringOutlined(g, "Bang chủ", middle, feet - 74, BitmapFont::AlignCenter,
                                                BitmapFont::fontBoldWhite);
    BitmapFont::fontBoldBrown->DrawString(g, who->name, middle, feet - 60, BitmapFont::AlignCenter);
}
