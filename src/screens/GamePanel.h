#pragma once

#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"
#include "ui/ActionListener.h"
#include "ui/PromptListener.h"

class BubbleText;
class GraphicsContext;
class Character;
class Command;
class Image;
class InfoPopup;
class InputPrompt;
class Item;
class ListEntryRecord;

// A row of the panel's function menu: which rows there are depends on the player.
struct FunctionRow {
    enum Id {
        Notices,
        ModFunctions,
        BossNotices,
        RadarCards,
        Disciple,
        Companion,
        Flag,
        Zone,
        WorldChat,
        Account,
        Settings,
        SwitchAccount,
        Register,
        DeleteAccount
    };
    Id id;
    std::string caption;
};

// The large panel at the side of the game: bag, shops, maps, lists, settings, one page at a time.
class GamePanel : public ActionListener, public PromptListener {
public:
    static inline Ref<GamePanel> instance;
    static inline Ref<GamePanel> second;         // beside it, now and then
    static inline bool isSecondFocused = false;  // the one that last had the pointer inside

    void PerformAction(int action, const Parameter &parameter) override {}       // Not built yet.
    void OnText(const std::string &text, const std::string &suffix) override {}  // Not built yet.
    void OnClose() override {}                                                   // Not built yet.

    void Update() {}                   // Not built yet.
    void UpdateKeys() {}               // Not built yet.
    void UpdateInputBoxKeys() {}       // Not built yet.
    void ScrollBy(int rows) {}         // Not built yet.
    void Paint(GraphicsContext &g) {}  // Not built yet.
    void Close() { isShown = false; }
    void CloseOrBack() { Close(); }
    void ResetRememberedTabs() {}  // Not built yet.
    void OpenCharacterPage(const Ref<Character> &character) {}  // Not built yet.
    void OpenChatPage() {}                                      // Not built yet.
    void OpenMainPage() {}                                      // Not built yet.
    static void OnZoneList() {}                                 // Not built yet.
    static void CloseSecond() { second = nullptr; }
    static void ClearSelections();

    // Better or worse than what the player wears there; -1 when nothing can be compared.
    static int CompareWithEquipped(const Item &item);

    static void LoadImages();

    static constexpr int panelWidth = 240;
    bool isShown = false;
    int x = 0, y = 0, width = panelWidth, height = 0;
    int listX = 0, listY = 0, listWidth = 236, listHeight = 0;
    int currentTab = 0, tabBarX = 0;
    int page = 0;
    int selectedRow = -1;
    bool closesOnOutsideTap = false;
    Ref<InputPrompt> inputBox;
    Ref<InfoPopup> itemInfo;
    ObjectList<Ref<Item>> combineItems;

    // What other players said to everybody, the newest first.
    ObjectList<Ref<BubbleText>> recentLines;
    void AddRecentLine(const Ref<BubbleText> &line);
    static inline bool viewChat = true;  // it is also shown over the game
    ObjectList<Ref<ListEntryRecord>> clanMembers;
    ObjectList<Ref<Command>> characterCommands;  // what can be done with another player

    struct TransportPlace {
        std::string name, planet;
    };
    static inline Array<TransportPlace> transportPlaces;

    // The rows of its option, menu and automation pages: built by the client options.
    static inline Array<FunctionRow> functionMenu;
    static inline Array<std::string> settingsMenu, modEntries;
    static inline Array<int> modEntryNumbers;
    static inline int modTab = 0;

    static inline int lowGraphicsOption = -1;  // as recorded
    static inline Ref<Image> closeImage, marqueeImage;
    static inline Ref<Image> handImage;
    static inline Ref<Image> starImage, starEImage, star8Image;  // filled, empty, accent
};
