/*
 * Shows a list of players that Show receives, with a way to challenge them. Show keeps the title,
 * the rows and the mode in static members and then opens the page, and the panel's later calls
 * read those same members. Choosing a row takes one of two paths: either the server is told the
 * row, or a challenge button and a portrait with details appear here.
 */
#include "screens/gamepanel/RankingPage.h"

#include <utility>

#include "actors/Player.h"
#include "gfx/BitmapFont.h"
#include "net/RequestService.h"
#include "screens/DetailsText.h"
#include "screens/gamepanel/PictureRow.h"
#include "ui/Command.h"

// The members are filled before ShowTold, so whatever opening the page sets off already finds the
// new rows.
void RankingPage::Show(std::string newTitle, Array<Entry> newEntries, bool newSendsChoice) {
    title = std::move(newTitle);
    entries = std::move(newEntries);
    sendsChoice = newSendsChoice;
    ShowTold(GamePanel::Page::Challenge);
}

void RankingPage::LayOut(GamePanel &panel) {
    constexpr int rowHeight = 24;
    panel.LayOutRows(entries.Size(), rowHeight);
}

// Uses the player's id, which stays the same when that player moves to another rank and so to
// another row.
std::int64_t RankingPage::SubjectOf(const GamePanel &, int row) const {
    return entries[row].playerId;
}

void RankingPage::Choose(GamePanel &panel) {
    // In this mode the request carries the title and the row index, not a player id, and no menu
    // opens.
    if (sendsChoice) return RequestService::SendPanelTextChoice(title, panel.selectedRow);
    const Entry &entry = entries[panel.selectedRow];
    // The lambda copies the id because `entry` refers into the static list, which a later Show
    // replaces.
    panel.OpenMenu({panel.Button("Thách đấu", [id = entry.playerId] { RequestService::SendChallenge(id); })});
    const DetailsText details = DetailsText()
                                    .Beside(DetailsText::BoldBrown, entry.name)
                                    .Beside(DetailsText::BoldGreen, "Top " + std::to_string(entry.rank))
                                    .Beside(DetailsText::BoldGreen, entry.info)
                                    .Beside(DetailsText::BoldBlue, entry.detail);
    const auto figure = Make<Character>();
    figure->SetAppearance(entry.head, entry.body, entry.leg, 0);
    panel.ShowDetails(details.Marked(), {.figure = figure});
}

// Sends the challenge request with -1 in place of a player id, whichever mode the page was opened
// in.
void RankingPage::Leave(GamePanel &) {
    constexpr int nobody = -1;
    RequestService::SendChallenge(nobody);
}

void RankingPage::Paint(const GamePanel &panel, GraphicsContext &g) const {
    constexpr int gap = 5;
    const int me = Player::Me()->charId;
    panel.PaintRows(g, [&](int row, int top) {
        const Entry &entry = entries[row];
        const PictureRow picture{panel, g, row, top, 29};
        picture.PaintBack();
        picture.PaintFace(entry.head, entry.avatarId);
        picture.PaintText(PictureRow::Upper,
                          entry.playerId == me ? *BitmapFont::fontBoldRed : *BitmapFont::fontBoldGreen,
                          entry.name);
        // Drawn before the rank because its width limits the rank's text: an info 40 wide makes 45
        // with the gap.
        const int infoWidth = picture.PaintTextAtRight(PictureRow::Lower, *BitmapFont::fontBlue, entry.info);
        picture.PaintText(PictureRow::Lower, *BitmapFont::fontDarkGreen,
                          "Hạng: " + std::to_string(entry.rank), infoWidth + gap);
    });
}
