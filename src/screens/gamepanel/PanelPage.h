#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "net/Transaction.h"
#include "screens/gamepanel/GamePanel.h"

class GraphicsContext;

// A page of the game panel, or one of its tabs: which rows there are, what choosing one does, what they look
// like. There is one object of each for both panels; what a page lists stands in its class.
//
// PanelPages.cpp has all of them. A new page is a class there; nothing else has to know it.
class PanelPage {
public:
    struct TabTitle {
        std::string upper, lower;  // two lines, or one
        bool hasNews = false;      // something flashes below it
    };

    virtual ~PanelPage() = default;

    // ---- The page as a whole. Without tabs it has a title.
    virtual Array<TabTitle> Tabs(const GamePanel &panel) const { return {}; }
    virtual std::string Title(const GamePanel &panel) const { return {}; }
    virtual PanelPage &Tab(const GamePanel &panel) { return *this; }  // what the current one shows
    virtual bool HasBalances(const GamePanel &panel) const { return true; }
    virtual GamePanel::Page Back() const { return closes; }  // where the back key leads
    virtual void Leave(GamePanel &panel) {}                  // another page opens, or the panel closes
    virtual bool GoesOn() const { return false; }            // whatever the server opens: leaving it costs
    virtual void TapBeside(GamePanel &panel) { panel.CloseOrBack(); }  // next to all panels, on the map

    // ---- What the current tab shows.
    virtual void Enter(GamePanel &panel) {}     // it opens; LayOut follows
    virtual void LayOut(GamePanel &panel) = 0;  // calls LayOutRows
    virtual void Update(GamePanel &panel) {}    // each step while it is shown

    // Keys and taps before the list gets them. True: it gets none.
    virtual bool HandleInput(GamePanel &panel) { return false; }
    virtual int RowAt(const GamePanel &panel, int x, int y) const;  // of the screen; -1: none
    virtual int ColumnAt(const GamePanel &panel, int row, int x) const { return -1; }  // where rows have some

    // What the row is about, in a number: when the list is told anew, the chosen one is found again by it.
    virtual std::int64_t SubjectOf(const GamePanel &panel, int row) const { return row; }

    // Where a row lies while the list isn't scrolled: one below the other. Cells of a grid lie elsewhere.
    virtual Box AreaOf(const GamePanel &panel, int row) const;
    virtual void Choose(GamePanel &panel) {}             // the selected row acts
    virtual bool IsForReading() const { return false; }  // rows are lines of a text: keys scroll it

    virtual void PaintHeader(const GamePanel &panel, GraphicsContext &g) const;  // the player's card
    virtual void Paint(const GamePanel &panel, GraphicsContext &g) const = 0;

    // What can be done with one of the player's things while this is the main panel's page, and the bag shows
    // in one of its tabs or beside it.
    virtual ObjectList<Ref<Command>> Offers(const GamePanel &panel, const Ref<Item> &item, bool isWorn) const;

    static PanelPage &Of(GamePanel::Page page);

    // The player has asked the server for it. The game waits, and it opens with the answer, unless they have
    // gone elsewhere meanwhile; what servers tell at other times only refreshes it.
    static void Await(GamePanel::Page page);
    static void AwaitAny();    // somebody on the map was asked for something: a list may be the answer
    static bool TakeAnswer();  // true: they were, and haven't answered before
    static bool ShowAwaited(GamePanel::Page page);  // true: it has opened

    // The server opens it by itself. Whoever is trading or writing a line goes on with that.
    static bool ShowTold(GamePanel::Page page);  // true: it has opened

    // For what costs something, or is known to the server by its row: true when it may be asked for now.
    // Nothing of the kind is again until one of the answers has come, or time has passed.
    static bool BeginRequest(Answers::Set answers);

    static void Refresh(GamePanel::Page page);  // what it lists has changed: if it is shown, so do its rows

protected:
    static constexpr GamePanel::Page closes = GamePanel::Page::Count;  // there is no page behind it

private:
    static inline Wait awaited;
    static inline Transaction request;
    static inline GamePanel::Page awaitedOn = closes;  // what was open when the player asked
};

// The one object of a page or tab.
template <class Kind>
PanelPage &Only() {
    static Kind page;
    return page;
}
