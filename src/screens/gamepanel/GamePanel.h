#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "gfx/Box.h"
#include "screens/InputPrompt.h"
#include "ui/ListColours.h"
#include "ui/ScrollList.h"

class Character;
class Command;
class GraphicsContext;
class Image;
class InfoPopup;
class Item;
class PanelPage;

// The large panel that slides in over the game: bag, shops, maps, lists, settings, one page at a time.
//
// Here stands what all pages share: the frame, the tabs, the list with its selected row, the details box, the
// menu and the prompt. What a page lists, does and looks like is a class of its own: see PanelPage.
//
// A wide screen has room for a second panel at its right edge, with what belongs to the page of the first:
// the bag beside the chest, the partner's offer beside the own one. On other screens that is one more tab.
class GamePanel : public virtual Object {
public:
    // By the numbers that servers know them by.
    enum class Page {
        Main,
        Shop,
        Chest,
        Zones,
        Map,
        Bag = 7,  // alone, in the second panel
        Messages,
        RewardTasks,
        CharacterMenu,
        Friends,
        Combine,
        Trade,
        Texts,
        Challenge,
        Enemies,
        ConsignItems,
        Flags,
        Settings,
        Account,
        Disciple,
        AutoFunctions,
        Notices,
        NoticeDetail,
        CharacterList,
        ModFunctions,
        SecondDisciple = 28,
        Bosses,
        Count
    };

    static inline Ref<GamePanel> instance, second;
    static inline bool isSecondFocused = false;  // the one that last had the pointer inside
    static void LoadImages();

    // ---- Opening and leaving.

    // Shows the page in the main panel, which slides in when it is closed. The caller has filled what the
    // page lists. Each tab is where the player left it.
    static void Open(Page page) { instance->OpenPage(page); }

    // The second panel with this page, unless it shows it already; the main one must be open. Narrow screens
    // have none: then nothing happens.
    static void OpenSecond(Page page);
    static bool IsWide();
    static Box Beside();  // what open panels leave of the screen

    // For whatever else happens: a panel in which the player is typing stays.
    void Close();                               // at once
    void Vanish();                              // also when it has just opened: the map is left
    void CloseOrBack();                         // to the page that this one was opened from, or it slides out
    void CloseAnd(std::function<void()> next);  // when it has slid out

    void OpenPage(Page newPage);
    void ForgetTab() { lastTab[static_cast<int>(page)] = 0; }  // when the page opens again it is another one
    bool IsMain() const { return this == instance.Get(); }
    bool isShown = false;
    Page page = Page::Main;
    int currentTab = 0;

    // ---- Each step and picture. The canvas calls these.
    static void SlidePanels();
    static void UpdatePanels();  // in which nothing lies over them
    static void PaintPanels(GraphicsContext &g);

    // ---- The list of the current tab.

    // Rows of one height; the list stays where it was scrolled to on this tab. A grid's cells are rows too:
    // it says how high it is. Below a list of rows, room can stay free for buttons.
    void LayOutRows(int rows, int height, int freeBelow = 0);
    void LayOutGrid(int cells, int cellHeight, int wholeHeight);
    void LayOut();  // what the list holds has changed; the selected row is the one about the same
    void Select(int row);
    static void ClearSelections();  // of both panels
    // Where the list isn't at its end, or goes on beyond it.
    void PaintScrollArrows(GraphicsContext &g, bool goesOn = false) const;

    // Calls `paint` with everything clipped to the list and moved as it is scrolled; then come the arrows.
    void PaintInList(GraphicsContext &g, const std::function<void()> &paint) const;
    // The same for each row that can be seen, with its top.
    void PaintRows(GraphicsContext &g, const std::function<void(int row, int top)> &paintRow) const;
    static constexpr int rowColour = ListColours::row, selectedRowColour = ListColours::selectedRow;
    int RowColour(int row) const { return row == selectedRow ? selectedRowColour : rowColour; }
    Box RowArea(int top) const { return {listX, top, listWidth, rowHeight - 1}; }

    int rowCount = 0, rowHeight = 24;
    int selectedRow = -1;     // -1: none
    int selectedColumn = -1;  // of a row with several buttons
    ScrollList list;          // how far it is scrolled
    int ScrollY() const { return list.shownY; }

    // The panel and its list on the screen.
    static constexpr int panelWidth = 240;
    int x = 0, y = 0, width = panelWidth, height = 0;
    int listX = 0, listY = 0, listWidth = 236, listHeight = 0;
    int tabBarX = 0, tabWidth = 0;

    // ---- What a selected row offers.

    // What it does holds what it is about, never its row: lists change under open menus.
    static Ref<Command> Button(const std::string &caption, std::function<void()> work);
    // Below the selected row; without commands for the details alone. It closes when the page is filled anew,
    // or left, and when the player's own thing that it is for is gone.
    void OpenMenu(const ObjectList<Ref<Command>> &commands, const Ref<Item> &own = nullptr);
    void CloseMenu();
    static void ThingsChanged();

    // The details box above the menu, with a picture: an icon or a figure.
    struct Portrait {
        int iconId = -1;
        Ref<Character> figure;
        int filledStars = 0, starPlaces = 0;  // below the text
        std::optional<int> better;            // than what the player wears: an arrow
    };
    void ShowDetails(const std::string &markedText, const Portrait &portrait);
    void ShowDetails(const Item &item);
    void HideDetails();
    Ref<InfoPopup> itemInfo;

    // ---- Asking for a text, over both panels; an empty one is no answer. The answer may ask for the next.
    static void Ask(const InputPrompt::Question &question, InputPrompt::Answer answer);
    Ref<InputPrompt> inputBox;

    static inline Ref<Image> closeImage, handImage;
    static inline Ref<Image> moneyImage, goldBarImage, diamondImage, lockedGoldImage;
    static inline Ref<Image> upImage, downImage, newImage, ticketImage;
    static inline Ref<Image> staminaImage, staminaLostImage;

private:
    friend class PanelFrame;  // paints it

    PanelPage &Body() const;  // what the current tab shows
    int TabCount() const;     // a page without tabs counts as one
    void Show();
    void SetShown(bool on);
    static void CloseSecond();
    void Place(bool isAtRight);
    void Leave();  // whatever the page holds
    void SlideOut();
    void ChooseTab(int tab);

    // A step.
    void Update();
    void Slide();
    void HandleInput();
    void HandleTabKeys();
    void HandleTabPointer();
    void HandleListKeys();
    void ScrollByHeldKeys();
    void HandleListPointer();
    bool HasPointer() const;
    bool IsAsking() const;

    // A panel slides in from its edge and out again: by how far it isn't there yet.
    int slideTarget = 0, slideOffset = 0;
    bool isClosing = false;
    Page firstPage = Page::Main;  // that it slid in with: there is nothing behind it
    int openSteps = 0;            // just opened: a hasty tap doesn't close it
    std::function<void()> whenClosed;

    ScrollList::Row touched;  // by the finger

    void EnterTab();  // its list begins anew, with nothing selected

    int pointedTab = -1;          // a tab that the pointer is on
    int stepsUntilSelection = 0;  // the chosen row is seen before it acts
    Ref<Command> closeCommand;

    Array<int> tabMemory;                                         // how far each tab is scrolled
    Table<Array<int>, static_cast<int>(Page::Count)> leftMemory;  // when it was left, for who comes back
    Table<int, static_cast<int>(Page::Count)> lastTab{};

    WeakRef<Command> menuButton;  // of the menu that it has opened, and gone with it
    Ref<Item> menuThing;          // the player's own that it is for
    Portrait portrait;
};
