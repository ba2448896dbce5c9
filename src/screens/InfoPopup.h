#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "actors/effects/SpriteEffectBase.h"
#include "core/Array.h"
#include "core/GameTime.h"
#include "ui/ActionListener.h"

class AuraCharacter;
class BitmapFont;
class Command;
class ScrollList;

// A box of text that the game says something with: a server's text, somebody's speech, an item's details.
//
// Its lines may be marked: see MarkedLine.
//
// The paged popup shows a text page by page, the scrolling one lets it be dragged; both take the input before
// everything else. Panels fill popups of their own.
class InfoPopup : public SpriteEffectBase, public ActionListener {
public:
    static Ref<InfoPopup> CreateForText(const std::string &text, Ref<AuraCharacter> character,
                                        int iconId = 0);  // 0: no picture below the text
    static void ShowPagedText(const std::string &text, Ref<AuraCharacter> character);
    static void ShowScrollingText(const std::string &text, Ref<AuraCharacter> character);

    static inline Ref<InfoPopup> currentPopup;  // what somebody says to the player
    static inline Ref<InfoPopup> pagedPopup, scrollingPopup;
    static void CloseAll();
    static void EndMenuWords();  // what was said with a menu goes with it; those two stay until they are read

    // What its buttons do: the next page, or close; the window to buy gems; close.
    static constexpr int NextPage = 8000, OpenTopUp = 1000, CloseText = 1001;

    void Update() override;
    void UpdateInput();
    void Paint(GraphicsContext &g) const override;
    void PaintText(GraphicsContext &g,
                   int lift) const;  // without the box, for screens with a frame of their own
    void PaintCommands(GraphicsContext &g) const;
    void ScrollBy(int steps);
    void PerformAction(int action, const Parameter &parameter) override;

    int x = 0, y = 0, width = 100, height = 0;
    Array<std::string> lines;
    int textOffset = 0;  // lines are lowered by it; it runs down to 1
    int textLift = 0;    // and raised by this
    bool scrollable = false;
    int maxScroll = 0;
    static inline int scrollPosition = 0;  // of whichever is dragged
    Ref<AuraCharacter> character;          // who speaks
    Ref<Command> centreCommand, leftCommand, rightCommand;
    int filledStars = 0, totalStars = 0;

private:
    struct Look;  // the fonts and the separator of a box, or of text without one
    static const Look boxLook, plainLook;

    int TextHeight() const;  // of a box that holds all lines
    void Place();
    static void Replace(Ref<InfoPopup> &slot, Ref<InfoPopup> popup);
    void LeaveEffects();
    void ScrollByInput();
    void DragText();
    void MoveText(int pixels);
    void PaintLines(GraphicsContext &g, const Look &look, int firstRow) const;
    void PaintCountdown(GraphicsContext &g, const Ref<BitmapFont> &font, int seconds, std::string_view text,
                        int rowY) const;
    void PaintStars(GraphicsContext &g) const;
    static void ShowPage(const Array<std::string> &pages, int index, Ref<AuraCharacter> character);
    void ShowNextPage();
    static void ClosePaged();
    static void CloseScrolling();

    int iconId = 0;
    Array<std::string> pages;
    int pageIndex = 0;
    const std::int64_t saidAt = GameTime::now;  // countdowns begin there
    int lastPointerY = 0;                       // of the drag under way, else 0

    static inline Ref<ScrollList> scrollingList;
    static inline bool hushedForCharacter = false;  // the system itself speaks: notices are quiet
    static inline int hushDelay = 0;                // steps until what is said beside the player makes room
};
