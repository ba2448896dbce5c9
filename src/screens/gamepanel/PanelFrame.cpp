/*
 * Paints the panels of the game from back to front: ground, header, balances and tabs, then the
 * page's own rows, and last what floats above them. PaintPanels is where it starts, and it hands
 * each shown panel to PanelFrame::Paint, which asks the page what to put into the frame. Pages in
 * turn call the helpers here for their headers and rows, and PaintRows to draw just the rows in
 * view. A sliding panel is moved by translating the graphics context, so code that resets the clip
 * has to set that translation again before it goes on.
 */
#include "screens/gamepanel/PanelFrame.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>

#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "core/GameTime.h"
#include "core/SystemUtil.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/ClanEmblemPopup.h"
#include "screens/InfoPopup.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/CombineAnimation.h"
#include "screens/gamepanel/PanelPage.h"
#include "screens/login/AccountLoginScreen.h"
#include "screens/login/LoginScreen.h"
#include "ui/Command.h"
#include "world/TileMap.h"
#include "world/World.h"
#include "world/WorldMapPlaces.h"

namespace {

constexpr int currentTabColour = 0xB7E8B0, tabColour = 0xFFE5C7;
constexpr int frameColour = 0x302828, paperColour = 0xDAC9B4, headerColour = 0xA08860, titleLine = 0xCE5E0C;
constexpr int headerHeight = 50, tabY = 52, tabHeight = 25, belowTabs = 78, balanceHeight = 14;

// Yellow on sand needs a dark edge.
void DrawEdged(GraphicsContext &g, const Ref<BitmapFont> &font, std::string_view text, int x, int y) {
    font->DrawStringBordered(g, text, x, y, BitmapFont::AlignLeft, BitmapFont::fontPlain);
}

}  // namespace

void GamePanel::PaintPanels(GraphicsContext &g) {
    // A running animation takes the place of both panels and their boxes, so nothing else is
    // painted in that step.
    if (const Ref<CombineAnimation> animation = CombineAnimation::running) {
        GuardedPaint(g, "combine animation", [&] { animation->Paint(g); });
        return;
    }
    for (const Ref<GamePanel> &panel : {instance, second}) {
        if (!panel || !panel->isShown) continue;
        GuardedPaint(g, "game panel", [&] { PanelFrame::Paint(*panel, g); });
    }
    // A second round, so that an input box lies above both panels and not just above its own.
    for (const Ref<GamePanel> &panel : {instance, second})
        if (panel && panel->isShown && panel->IsAsking()) panel->inputBox->Paint(g);
    if (instance->isShown && ClanEmblemPopup::IsOpen())
        GuardedPaint(g, "clan emblems", [&] { ClanEmblemPopup::Paint(g); });
}

void PanelFrame::Paint(GamePanel &panel, GraphicsContext &g) {
    PanelPage &body = panel.Body();
    // The two panels slide to opposite sides: at an offset of 30 the main one is drawn 30 pixels
    // further left, the other 30 further right.
    const int slide = panel.IsMain() ? -panel.slideOffset : panel.slideOffset;
    const auto fill = [&](int colour, int x, int y, int width, int height) {
        g.SetColor(colour);
        g.FillRect(panel.x + x, y, width, height);
    };
    Screen::ResetClip(g);
    g.Translate(slide, 0);
    fill(frameColour, 0, 0, panel.width, panel.height);
    // One pixel smaller on each side, which leaves the frame colour as a border. The header then
    // covers its upper edge.
    fill(paperColour, 1, 1, panel.width - 2, panel.height - 2);
    fill(headerColour, 1, 0, panel.width - 2, headerHeight);
    // A page's header may not paint below the line under the tabs, however large its portrait is.
    g.SetClip(panel.x + 1, 0, panel.width - 2, belowTabs);
    body.PaintHeader(panel, g);
    Screen::ResetClip(g);
    // ResetClip has dropped the translation along with the clip. Without this line the balances,
    // the tabs and the page would stand still while the ground slides.
    g.Translate(slide, 0);
    PaintBalances(panel, g);
    PaintTabs(panel, g);

    GuardedPaint(g, "page of the game panel", [&] { body.Paint(panel, g); });
    Screen::ResetClip(g);
    // The details box and the close button appear when the panel has come to rest. With an offset
    // of 0 no translation is needed any more after the reset above.
    if (panel.slideOffset != 0) return;
    PaintDetails(panel, g);
    panel.closeCommand->Paint(g);
}

// ---- Headers.

void PanelFrame::PaintPortrait(const GamePanel &panel, GraphicsContext &g, int iconId) {
    constexpr int middle = 25;
    // Anchored by its bottom, so that portraits of different heights all stand on the lower edge
    // of the header.
    SmallImageCache::DrawSmallImage(g, iconId, panel.x + middle, headerHeight, 0, AnchorCombos::BottomCentre);
}

void PanelFrame::PaintName(const GamePanel &panel, GraphicsContext &g, std::string_view name) {
    constexpr int closeButton = 24;
    const BitmapFont &font = *BitmapFont::fontBoldWhite;
    // The name is cut before it reaches the close button: in a list 176 wide it gets 176 - 60 - 24
    // = 92 pixels.
    font.DrawStringShadowed(g, font.Fitted(name, panel.listWidth - textX - closeButton), panel.x + textX,
                            rowY[0], BitmapFont::AlignLeft, BitmapFont::fontBoldBrown);
}

void PanelFrame::PaintLine(const GamePanel &panel, GraphicsContext &g, int row, std::string_view text) {
    DrawEdged(g, BitmapFont::fontYellow, BitmapFont::fontYellow->Fitted(text, panel.listWidth - textX),
              panel.x + textX, rowY[row]);
}

void PanelFrame::PaintCharacterCard(const GamePanel &panel, GraphicsContext &g, const Character &character) {
    constexpr int barX = 99, barY = 19, nameIcon = 5427, iconX = 55;
    if (character.looks->hasNameIcon) {
        SmallImageCache::DrawSmallImage(g, nameIcon, panel.x + iconX, rowY[0], 0, 0);
        // The spaces make room for the icon, which starts 5 pixels left of the text.
        PaintName(panel, g, "      " + character.name);
    } else {
        PaintName(panel, g, character.name);
    }
    // Rows are fixed: where stamina or level progress is left out, its line stays blank and the
    // others don't move up.
    if (character.maxStamina > 0) {
        PaintLine(panel, g, 1, "Thể lực");
        PaintStamina(g, character, panel.x + barX, barY);
    }
    if (character.power > 0) PaintLine(panel, g, 2, character.GetLevelProgressText());
    PaintLine(panel, g, 3, "Sức mạnh: " + TextFormat::FormatThousandsLong(character.power));
}

void PanelFrame::PaintStamina(GraphicsContext &g, const Character &character, int x, int y) {
    // Keeps the division below from a zero maximum, for callers that haven't checked it as the
    // card does.
    if (character.maxStamina <= 0) return;
    const int whole = GraphicsContext::GetImageWidth(GamePanel::staminaImage);
    // Width of the filled part: 30 of 120 on an image 60 wide gives 15. It multiplies in 64 bits
    // before dividing, since dividing first would lose the fraction, and the clamp holds values
    // below zero or above the maximum within the image.
    const int part =
        std::clamp<std::int64_t>(std::int64_t(character.stamina) * whole / character.maxStamina, 0, whole);
    g.DrawImage(GamePanel::staminaLostImage, x, y, 0);
    if (part > 0)
        g.DrawRegion(GamePanel::staminaImage, 0, 0, part,
                     GraphicsContext::GetImageHeight(GamePanel::staminaImage), 0, x, y, 0);
}

void PanelFrame::PaintStatLines(const GamePanel &panel, GraphicsContext &g) {
    const Player &player = *Player::Me();
    const std::string lines[] = {
        "HP: " + AmountText(player.hp) + " / " + AmountText(player.maxHp),
        "KI: " + AmountText(player.mp) + " / " + AmountText(player.maxMp),
        "Dame: " + AmountText(player.damage),
        "Giáp: " + AmountText(player.armor) + ", Crit: " + AmountTextLong(player.crit) + "%",
    };
    // Four lines fit by standing closer to the top than rowY would put them: at 2, 14, 26 and 38.
    for (int row = 0; row < 4; ++row)
        DrawEdged(g, BitmapFont::fontYellow, lines[row], panel.x + textX, 2 + 12 * row);
}

void PanelFrame::PaintAccount(const GamePanel &panel, GraphicsContext &g) {
    PaintName(panel, g, "Zorvaan " + SystemUtil::versionText);
    const Player &player = *Player::Me();
    const std::string who = "Nhân vật: ";
    // The icon goes right behind the label, whose width is measured for it; the spaces put before
    // the name in the next line keep that place free. Changing the label is fine, changing the
    // icon's size means changing the spaces.
    if (player.looks->hasMarkIcon)
        CharacterLooks::PaintAnimIcon(g, panel.x + textX + BitmapFont::fontYellow->GetWidth(who) - 2,
                                      rowY[1] + 1);
    PaintLine(panel, g, 1, who + (player.looks->hasMarkIcon ? "     " : "") + player.name);
    PaintLine(panel, g, 2, "Tài khoản Máy chủ " + LoginScreen::selectedServer.name + ":");
    const std::string &account = AccountLoginScreen::PlayedAccount();
    PaintLine(panel, g, 3, account.empty() || AccountLoginScreen::quickPlay ? "Chưa đăng ký" : account);
}

void PanelFrame::PaintWhereabouts(const GamePanel &panel, GraphicsContext &g) {
    constexpr int firstTower = 135, lastTower = 138;
    PaintPortrait(panel, g, Player::Me()->GetHeadIconId());
    if (worldMapPlanets.Has(TileMap::regionId)) PaintName(panel, g, worldMapPlanets[TileMap::regionId].name);
    // In maps 135 to 138 the zone number is shown as the floor, so zone 3 adds " tầng 3" to the
    // map's name.
    const bool isTower = TileMap::mapId >= firstTower && TileMap::mapId <= lastTower;
    PaintLine(panel, g, 1, TileMap::mapName + (isTower ? fmt::format(" tầng {}", TileMap::zoneId) : ""));
    PaintLine(panel, g, 2, "Địa điểm nhiệm vụ:");
    const int taskMap = World::TaskMapId();
    // A task map that has no entry among the names is shown as "Bất kì", which also covers an id
    // out of range.
    PaintLine(panel, g, 3, TileMap::mapNames.Has(taskMap) ? TileMap::mapNames[taskMap] : "Bất kì");
}

// ---- Rows.

void PanelFrame::PaintRowGround(const GamePanel &panel, GraphicsContext &g, int row, int top) {
    g.SetColor(panel.RowColour(row));
    // One pixel less each way lets the paper show through as a line between rows.
    g.FillRect(panel.listX, top, panel.listWidth - 1, panel.rowHeight - 1);
}

void PanelFrame::PaintCaptionRow(const GamePanel &panel, GraphicsContext &g, int row, int top,
                                 std::string_view caption) {
    PaintRowGround(panel, g, row, top);
    constexpr int margin = 18;  // of the mark
    const BitmapFont &font = *BitmapFont::fontBoldBrown;
    // The margin is taken off both sides, though the mark stands at the left alone, so that the
    // caption stays centred in the row. With room for 140 and a caption of 100 it starts at 18 +
    // 20 = 38; one that is too wide starts at 18 and gets cut.
    const int room = panel.listWidth - 2 * margin;
    DrawFitting(g, font, caption, panel.listX + margin + std::max(room - font.GetWidth(caption), 0) / 2,
                top + 6, room);
}

void PanelFrame::PaintNewMark(const GamePanel &panel, GraphicsContext &g, int top) {
    // Seen in steps 11 to 19 of each 20, and hidden in the other eleven.
    if (GameTime::stepCount % 20 > 10)
        g.DrawImage(GamePanel::newImage, panel.listX + 10, top + 10, AnchorCombos::Centre);
}

void PanelFrame::PaintSmallButton(GraphicsContext &g, std::string_view caption, int middleX, int middleY,
                                  bool isChosen) {
    // Loaded when the first button is painted and kept from then on.
    static const Ref<Image> image = PackagedImages::LoadMain("myTexture2dbtnl2"),
                            chosenImage = PackagedImages::LoadMain("myTexture2dbtnlf2");
    g.DrawImage(isChosen ? chosenImage : image, middleX, middleY, AnchorCombos::Centre);
    const BitmapFont &font = isChosen ? *BitmapFont::fontBoldDarkGreen : *BitmapFont::fontBoldBrown;
    font.DrawString(g, caption, middleX, middleY - 5, BitmapFont::AlignCenter);
}

void PanelFrame::PaintEmptyList(const GamePanel &panel, GraphicsContext &g, std::string_view text) {
    const BitmapFont &font = *BitmapFont::fontDarkGreen;
    font.DrawString(g, text, panel.listX + panel.listWidth / 2,
                    panel.listY + (panel.listHeight - font.GetHeight()) / 2, BitmapFont::AlignCenter);
}

void PanelFrame::DrawFitting(GraphicsContext &g, const BitmapFont &font, std::string_view text, int x, int y,
                             int width) {
    font.DrawString(g, font.Fitted(text, width), x, y, BitmapFont::AlignLeft);
}

std::string PanelFrame::FittedAmount(const BitmapFont &font, const std::string &label,
                                     const std::string &amount, int room) {
    const std::string whole = label + amount;
    if (font.GetWidth(whole) <= room) return whole;
    std::string digits = amount;
    // Dots are taken as separators of thousands: "1.234.567" becomes 1234567, which can then be
    // written in short.
    std::erase(digits, '.');
    std::int64_t value = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    // The whole text has to be a number. Something like "12k", an empty text or a value beyond 64
    // bits fails here, and the original wording is cut to the room instead.
    const bool isNumber = error == std::errc() && end == digits.data() + digits.size();
    return font.Fitted(isNumber ? label + TextFormat::FormatAmountPrecise(value) : whole, room);
}

std::string PanelFrame::AmountText(double value) {
    constexpr double billions = 1e9;
    struct Unit {
        double from;
        const char *name;
    };
    // The largest unit comes first, as the first that fits is taken: 1.5e12 gives "1.5 K Tỷ", and
    // 2e18 gives "2 B Tỷ". Six significant digits are kept. Smaller amounts, and negative ones,
    // are written out in full.
    for (const Unit &unit :
         {Unit{billions * 1e9, " B Tỷ"}, {billions * 1e6, " M Tỷ"}, {billions * 1e3, " K Tỷ"}})
        if (value >= unit.from) return fmt::format("{:g}{}", value / unit.from, unit.name);
    return TextFormat::FormatThousands(value);
}

std::string PanelFrame::AmountTextLong(std::int64_t value) {
    constexpr std::int64_t thousandBillions = 1'000'000'000'000;
    // The integer division drops what is below a thousand billions, so 1'999'000'000'000 is told
    // as "1 K Tỷ" and not as 1.999.
    return value < thousandBillions ? std::to_string(value)
                                    : AmountText(double(value / thousandBillions) * thousandBillions);
}

// ---- Below and above the list.

Array<PanelFrame::Balance> PanelFrame::Balances() {
    constexpr int goldBar = 457;
    const Player &player = *Player::Me();
    return {{GamePanel::moneyImage, player.goldText},
            {GamePanel::diamondImage, player.gemsText},
            {GamePanel::lockedGoldImage, player.rubiesText},
            {GamePanel::goldBarImage, std::to_string(player.CountItemsByTemplate(goldBar))}};
}

void PanelFrame::PaintBalances(const GamePanel &panel, GraphicsContext &g) {
    // Asked of the page as a whole, as are the tabs and the title, while header and rows come from
    // the panel's Body.
    if (!PanelPage::Of(panel.page).HasBalances(panel)) return;
    const BitmapFont &font = *BitmapFont::fontYellow;
    const Array<Balance> balances = Balances();
    const int bottom = panel.height - 1;
    g.SetColor(headerColour);
    // Ends one pixel above the panel's lower edge, so that the border stays visible.
    g.FillRect(panel.x + 1, bottom - balanceHeight, panel.width - 2, balanceHeight);
    g.SetColor(frameColour);
    g.FillRect(panel.x + 1, bottom - balanceHeight, panel.width - 2, 1);

    // Kept free at the right, where PaintScrollArrows puts its arrows: the outer one starts 22
    // pixels from the list's edge.
    constexpr int scrollArrows = 22;
    int room = panel.width - scrollArrows;
    for (const Balance &balance : balances)
        room -= font.GetWidth(balance.text) + GraphicsContext::GetImageWidth(balance.image) + 2;
    // What is left is shared among the four balances: in a panel 176 wide with contents of 114,
    // room is 40 and each gap 10. With 3 or less the share would be zero or negative, hence the
    // fixed 1.
    const int gap = room > 3 ? room / balances.Size() : 1;
    int x = panel.x + gap / 2 + 4;
    for (const Balance &balance : balances) {
        const int imageWidth = GraphicsContext::GetImageWidth(balance.image);
        g.DrawImage(balance.image, x + imageWidth / 2, panel.height - 8, AnchorCombos::Centre);
        DrawEdged(g, BitmapFont::fontYellow, balance.text, x + imageWidth + 2, panel.height - 13);
        x += gap + imageWidth + font.GetWidth(balance.text) + 2;
    }
}

void PanelFrame::PaintTabs(const GamePanel &panel, GraphicsContext &g) {
    const Array<PanelPage::TabTitle> tabs = PanelPage::Of(panel.page).Tabs(panel);
    // With tabs the line belongs to the frame; under a mere title it has a colour of its own.
    g.SetColor(tabs.empty() ? titleLine : frameColour);
    g.FillRect(panel.x + 1, belowTabs, panel.width - 2, 1);
    if (tabs.empty()) {
        constexpr int titleY = 59;
        const BitmapFont &font = *BitmapFont::fontBoldBrown;
        font.DrawString(g, font.Fitted(PanelPage::Of(panel.page).Title(panel), panel.listWidth),
                        panel.listX + panel.listWidth / 2, titleY, BitmapFont::AlignCenter);
        return;
    }
    constexpr int upperY = 53, middleY = 59, lowerY = 64, flareY = 62;
    for (int i = 0; i < tabs.Size(); ++i) {
        const int left = panel.tabBarX + i * panel.tabWidth, middle = left + panel.tabWidth / 2;
        const bool isCurrent = i == panel.currentTab;
        g.SetColor(frameColour);
        g.FillRoundedCornerRect(left, tabY, panel.tabWidth - 1, tabHeight, 4);
        g.SetColor(isCurrent ? currentTabColour : tabColour);
        // The smaller shape on top of the first leaves a border of one pixel. Tabs are a pixel
        // narrower than their share, which parts them.
        g.FillRoundedCornerRect(left + 1, tabY + 1, panel.tabWidth - 3, tabHeight - 2, 4);
        // Before the text, so that the flare lies behind the caption.
        if (i == panel.pointedTab) g.DrawImage(Command::flareImage, middle, flareY, AnchorCombos::Centre);
        const BitmapFont &font = isCurrent ? *BitmapFont::fontDarkGreen : *BitmapFont::fontGrey;
        const auto fitted = [&](const std::string &line) { return font.Fitted(line, panel.tabWidth - 3); };
        // A caption of one line stands at 59, between the two heights that a pair of lines takes.
        font.DrawString(g, fitted(tabs[i].upper), middle, tabs[i].lower.empty() ? middleY : upperY,
                        BitmapFont::AlignCenter);
        font.DrawString(g, fitted(tabs[i].lower), middle, lowerY, BitmapFont::AlignCenter);
        if (tabs[i].hasNews && GameTime::stepCount % 4 == 0)
            g.DrawImage(Command::flareImage, middle, belowTabs - 1, AnchorCombos::BottomCentre);
    }
}

// Paints the rows that are at least partly in view. With rows 24 high, scrolled by 50 in a view of
// 100, these are rows 2 to 6. The list may be pulled above its start, where the scroll position is
// negative, so the first row is held at 0. The tops passed on don't include scrolling, as
// PaintInList translates for it.
void GamePanel::PaintRows(GraphicsContext &g, const std::function<void(int row, int top)> &paintRow) const {
    PaintInList(g, [&] {
        const int first = std::max(ScrollY() / std::max(rowHeight, 1), 0);
        for (int row = first; row < rowCount && row * rowHeight < ScrollY() + list.viewHeight; ++row)
            paintRow(row, listY + row * rowHeight);
    });
}

void GamePanel::PaintInList(GraphicsContext &g, const std::function<void()> &paint) const {
    const int translateX = g.GetTranslateX();
    // The clip comes before the translation, as it belongs to the list's place on the screen and
    // must not scroll with the rows.
    g.SetClip(listX, listY, listWidth, list.viewHeight);
    g.Translate(0, -ScrollY());
    paint();
    Screen::ResetClip(g);
    // Brings back the slide that ResetClip has dropped. Just the horizontal part is kept, so a
    // caller's own vertical translation is lost after this call. The arrows follow here because
    // they don't scroll.
    g.Translate(translateX, 0);
    PaintScrollArrows(g);
}

// Below the list, where they cover nothing.
void GamePanel::PaintScrollArrows(GraphicsContext &g, bool goesOn) const {
    constexpr int width = 9, height = 6, hidden = 24, below = 5;
    const auto paint = [&](int transform, int fromEdge) {
        g.DrawRegion(Monster::hpFrameImage, 0, 0, width, height, transform, listX + listWidth - fromEdge,
                     listY + list.viewHeight + below, 0);
    };
    // The arrow up waits until more than 24 pixels are scrolled away, while the one down shows as
    // long as anything is left below. Both use one image, turned by the transform; goesOn shows
    // both regardless of the position.
    if (goesOn || (rowCount > 0 && ScrollY() > hidden)) paint(1, 2 * width + 4);
    if (goesOn || (rowCount > 0 && ScrollY() < list.maxY)) paint(0, width + 2);
}

// ---- The details box.

void PanelFrame::PaintDetails(const GamePanel &panel, GraphicsContext &g) {
    if (!panel.itemInfo || panel.itemInfo->lines.empty()) return;
    panel.itemInfo->Paint(g);
    const int x = panel.itemInfo->x + 13, y = panel.itemInfo->y + 11;
    PaintDetailsPicture(panel, g, x, y);

    // No comparison and an equal one look the same: no arrow. Otherwise the sign picks arrow and
    // colour, and the number goes without it: -5 is a red 5 beside the arrow down.
    const int better = panel.portrait.better.value_or(0);
    if (better == 0) return;
    g.DrawImage(better > 0 ? GamePanel::upImage : GamePanel::downImage, x - 7, y + 13, AnchorCombos::Centre);
    const BitmapFont &font = better > 0 ? *BitmapFont::fontBoldGreen : *BitmapFont::fontBoldRed;
    font.DrawString(g, std::to_string(std::abs(better)), x + 1, y + 8, BitmapFont::AlignLeft);
}

void PanelFrame::PaintDetailsPicture(const GamePanel &panel, GraphicsContext &g, int x, int y) {
    const GamePanel::Portrait &portrait = panel.portrait;
    // A figure goes before an icon if both are set; an icon id of -1 means there is none, and the
    // place stays empty.
    if (portrait.figure) {
        portrait.figure->PaintBody(g, x + 13, y + 42, 1, 0, true);
    } else if (portrait.iconId != -1) {
        SmallImageCache::DrawSmallImage(g, portrait.iconId, x, y, 0, AnchorCombos::Centre);
    }
}
