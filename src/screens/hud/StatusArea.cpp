/*
 * Draws the corner that tells how the player fares and whom they aim at. Paint first offers the
 * corner to the duel panels, then to the compact portrait, and only when neither takes it draws
 * the full panel with its bars, countdown and text. The images are shared at file scope and filled
 * by LoadImages, which has to run before the first Paint. TakePlace reserves the room that these
 * looks cover, and TapEntry listens where Paint writes the entry words, so positions in the three
 * must be changed together.
 */
#include "screens/hud/StatusArea.h"

#include <algorithm>
#include <fmt/format.h>
#include <string_view>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/Trail.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/TextFormat.h"
#include "gfx/AnchorCombos.h"
#include "gfx/BitmapFont.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "screens/hud/BattlefieldInfo.h"
#include "screens/hud/DuelPanels.h"
#include "screens/hud/Hud.h"
#include "ui/Command.h"
#include "ui/Pointer.h"
#include "ui/Room.h"
#include "world/MapGateway.h"
#include "world/World.h"

namespace {

Ref<Image> statusPanel, hpImage, hpLostImage, mpImage, mpLostImage;
Ref<Image> specialPanel, specialImage, portraitFrame, portraitBars;

// The part of a bar that is filled.
void PaintBar(GraphicsContext &g, const Ref<Image> &image, int x, int y, double value, double most,
              int width) {
    // The cast drops fractions of a pixel: a share of 0.5 in a width of 66 gives 33, a share of
    // 0.8 gives 52.
    const int filled = static_cast<int>(GameUtil::ShareOf(value, most) * width);
    // The region is cut at the image's own width, so a bar whose given width is larger never reads
    // beyond the image.
    g.DrawRegion(image, 0, 0, std::min(filled, GraphicsContext::GetImageWidth(image)),
                 GraphicsContext::GetImageHeight(image), 0, x, y, AnchorCombos::TopLeft);
}

// Paint wraps and centres text for this room. The entry words and their tap area both hang on
// entryY and so move together.
constexpr int textRoom = 72, entryY = 39;

// An empty name means that nobody is aimed at. An empty detail leaves its row to a long name.
struct Lines {
    std::string_view name;  // kept by whoever it belongs to
    std::string detail;
};

// What the number is stands before it: health of others, power of the player.
std::string Labelled(const char *label, double value) {
    // The full number is tried first, and the other form is used only when label and number
    // together are wider than textRoom. It is measured in the font that Paint writes with, so the
    // measured width is the drawn one.
    const std::string whole = fmt::format("{} {}", label, TextFormat::FormatThousands(value));
    if (BitmapFont::fontBoldGreen2->GetWidth(whole) <= textRoom) return whole;
    return fmt::format("{} {}", label, TextFormat::FormatAmount(static_cast<std::int64_t>(value)));
}

// Whom the player aims at.
Lines DescribeTarget() {
    // The first target that passes its tests wins: monster, then NPC, then another character. Each
    // Lock may give nothing, which lets the search fall through to the next.
    const Player &player = *Player::Me();
    const Ref<Monster> monster = player.focusMonster.Lock();
    if (monster && !monster->IsInactive() && monster->GetTemplate())
        return {monster->GetTemplate()->name, Labelled("HP", monster->hp)};
    const Ref<AuraCharacter> npc = player.focusAura.Lock();
    // An NPC gets no health line, so its name may fill two rows.
    if (npc && npc->npcTemplate && npc->CanBeSeen()) return {npc->npcTemplate->name, ""};
    const Ref<Character> other = player.focusCharacter.Lock();
    if (other && other->state != Character::Dead && other->CanBeSeen())
        return {other->name, Labelled("HP", other->hp)};
    // With an empty name the full panel shows the player instead, while the compact portrait
    // leaves the line blank.
    return {};
}

// Where there is no room for the panel.
bool IsCompact() {
    // A width of exactly 320 still counts as compact. Paint and TakePlace both ask here, so that
    // what is drawn and what is reserved agree.
    return BattlefieldInfo::IsPveBarActive() && Screen::width <= 320;
}

void PaintCompactPortrait(GraphicsContext &g, int x, int y) {
    constexpr int inset = 3, hpY = 19, mpY = 25, nameY = 4, targetY = 32;
    const Player &player = *Player::Me();
    g.DrawImageTopLeft(portraitFrame, x, y);
    // The image holds two bars of equal height, one above the other: row 0 is for mp, row 1 for
    // hp.
    const int width = GraphicsContext::GetImageWidth(portraitBars),
              height = GraphicsContext::GetImageHeight(portraitBars) / 2;
    const auto bar = [&](int row, int barY, double value, double most) {
        const int filled = static_cast<int>(GameUtil::ShareOf(value, most) * width);
        // At least one column of pixels is drawn, even when the value is 0.
        g.DrawRegion(portraitBars, 0, row * height, std::max(filled, 1), height, 0, x + inset, y + barY,
                     AnchorCombos::TopLeft);
    };
    bar(1, hpY, player.hp, player.maxHp);
    bar(0, mpY, player.mp, player.maxMp);
    const int middle = x + GraphicsContext::GetImageWidth(portraitFrame) / 2 + 1;
    BitmapFont::fontBoldGreen2->DrawString(g, player.name, middle, y + nameY, BitmapFont::AlignCenter);
    BitmapFont::fontBoldGreen2->DrawString(g, DescribeTarget().name, middle, y + targetY,
                                           BitmapFont::AlignCenter);
}

}  // namespace

void StatusArea::Paint(GraphicsContext &g) {
    constexpr int barX = 83, hpY = 5, mpY = 20, hpWidth = 66, mpWidth = 59, textX = 42;
    // A true result means that the duel panels have painted, and nothing else of this corner may
    // follow.
    if (DuelPanels::Paint(g, {statusPanel, hpImage, hpLostImage, mpImage, mpLostImage})) return;
    if (IsCompact()) return PaintCompactPortrait(g, 1, 1);
    const Player &player = *Player::Me();
    g.DrawImageTopLeft(statusPanel, 0, 0);
    // The trailing value goes below the present one, so only what was just lost sticks out. With
    // shares of 0.8 and 0.5 the bars are 52 and 33 wide, and 19 columns of the loss stay in sight.
    // In the other order the trail would cover the hp.
    PaintBar(g, hpLostImage, barX, hpY, Player::hpTrail.value, player.maxHp, hpWidth);
    PaintBar(g, hpImage, barX, hpY, player.hp, player.maxHp, hpWidth);
    PaintBar(g, mpLostImage, barX, mpY, Player::mpTrail.value, player.maxMp, mpWidth);
    PaintBar(g, mpImage, barX, mpY, player.mp, player.maxMp, mpWidth);
    // With no mp left a stub of the bar blinks: it shows while the remainder is 6 to 9, four steps
    // out of ten.
    if (player.mp <= 0 && GameTime::stepCount % 10 > 5)
        g.DrawRegion(mpLostImage, 0, 0, 2, 6, 0, barX, mpY, AnchorCombos::TopLeft);

    PaintCountdownNotice(g, 58);

    Lines lines = DescribeTarget();
    if (lines.name.empty()) lines = {player.name, Labelled("SM", static_cast<double>(player.power))};
    constexpr int nameY = 8, lineHeight = 13;
    const BitmapFont &font = *BitmapFont::fontBoldGreen2;
    // A single row is moved down by half a line, to 8 + 13 / 2 = 14, to stand in the middle of the
    // space for two rows at 8 and 21.
    const bool isOneLine = lines.detail.empty() && font.GetWidth(lines.name) <= textRoom;
    int y = isOneLine ? nameY + lineHeight / 2 : nameY;
    const auto write = [&](std::string_view line) {
        font.DrawString(g, line, textX, y, BitmapFont::AlignCenter);
        y += lineHeight;
    };
    if (font.GetWidth(lines.name) <= textRoom) {
        write(lines.name);
    } else {
        Array<std::string> rows = font.SplitLines(lines.name, textRoom);
        // Name and detail share two rows, so a name that is too long gets both only when there is
        // no detail.
        font.CutLines(rows, lines.detail.empty() ? 2 : 1, textRoom);
        for (const std::string &row : rows) write(row);
    }
    if (!lines.detail.empty()) write(lines.detail);
    if (player.FindFlaggedGatewayHere() || player.FindGatewayHere())
        BitmapFont::fontBoldWhite->DrawStringBordered(g, "Đi vào", textX, entryY, BitmapFont::AlignCenter,
                                                      BitmapFont::fontBoldBrown);
    if (Pointer::afterglow > 0) g.DrawImage(Command::flareImage, 40, 35, AnchorCombos::BottomCentre);
}

bool StatusArea::TapEntry() {
    constexpr int margin = 5, width = 84, height = 16;  // down to the buttons
    // The area reaches from 39 - 5 = 34 down to 50, where TakePlace puts the buttons. EnterHere
    // stands last because it acts: it must not run unless the tap has ended inside and the map
    // state allows it.
    return Pointer::isTap && Pointer::isUp && Pointer::IsInRect(0, entryY - margin, width, height) &&
           !World::IsSpecialMapState() && MapGateway::EnterHere();
}

void StatusArea::PaintCountdownNotice(GraphicsContext &g, int x) {
    constexpr int y = 29, barX = 25, barY = 2, textX = 57;
    const ServerValues::Notice &notice = Player::Me()->server->notice;
    // Paint calls this each time, so a notice that isn't shown simply draws nothing.
    if (!notice.IsShown()) return;
    g.DrawImageTopLeft(specialPanel, x, y);
    // Here the full width is the image's own, so a full share shows the whole image. Values of 3
    // and 10 are written after the text as ":3/10".
    PaintBar(g, specialImage, x + barX, y + barY, notice.valueA, notice.valueB,
             GraphicsContext::GetImageWidth(specialImage));
    BitmapFont::fontBoldWhite->DrawStringBordered(
        g, fmt::format("{}:{}/{}", notice.text, notice.valueA, notice.valueB), x + textX, y + 1,
        BitmapFont::AlignCenter, BitmapFont::fontBoldBrown);
}

void StatusArea::LoadImages() {
    const auto load = PackagedImages::LoadMain;
    statusPanel = load("myTexture2dpanel");
    hpImage = load("myTexture2dHP");
    hpLostImage = load("myTexture2dhpLost");
    mpImage = load("myTexture2dMP");
    mpLostImage = load("myTexture2dmpLost");
    specialPanel = load("panel2");
    specialImage = load("SP");
    portraitFrame = load("i_khung");
    portraitBars = load("i_hp");
}

// With the buttons below the portrait.
void StatusArea::TakePlace() {
    constexpr int duelWidth = 270, duelHeight = 50;
    // The notice box starts at 58, 29, which is the x that Paint passes and the y inside
    // PaintCountdownNotice.
    constexpr Box bars{0, 0, 150, 28}, notice{58, 29, 96, 14}, portrait{0, 0, 82, 50}, buttons{0, 50, 82, 36};
    Room::Take(buttons);
    // The buttons are reserved in both cases. In a special map state only the centred duel box is
    // added: on a screen 480 wide it starts at (480 - 270) / 2 = 105.
    if (World::IsSpecialMapState())
        return Room::Take({(Screen::width - duelWidth) / 2, 0, duelWidth, duelHeight});
    Room::Take(portrait);
    if (!IsCompact()) Room::Take(bars);
    if (Player::Me()->server->notice.IsShown()) Room::Take(notice);
}
