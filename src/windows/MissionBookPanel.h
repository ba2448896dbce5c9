#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/ScrollList.h"
#include "windows/MissionBook.h"
#include "windows/Sheet.h"

class GraphicsContext;
class Image;
class MessageReader;

// The window of the season's book: two rows of rewards that are dragged sideways, and popups for the
// missions, for what was won and how it all works, and for buying levels or the book itself.
class MissionBookPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close() { isOpen = false; }
    static int Part() { return static_cast<int>(popup); }

    static void TakeBook(bool opens);  // new data have come
    static void CloseShop();           // after a purchase
    static void LayOutMissions();
    static void ReadItemInfo(MessageReader &reader);  // how a reward looks on somebody

private:
    enum class Popup { None, Missions, Info, Levels, Books };
    enum class InfoPage { Taken, Guide, Vip };

    static Sheet::Box CellOf(MissionBook::Row row, int index);
    static void Choose(MissionBook::Row row, int index);
    static void DropChoice();
    static void AskAboutChoice();
    static int TakeRowTap();  // the column; -1: none
    static void PaintRow(GraphicsContext &g, MissionBook::Row row);
    static void PaintChosen(GraphicsContext &g);

    // MissionBookPopups.cpp.
    static void OpenPopup(Popup newPopup);
    static void UpdatePopup();
    static void PaintPopup(GraphicsContext &g);
    static void AskForMissions(MissionBook::Kind kind, int week);
    static void UpdateMissions();
    static void PaintMissions(GraphicsContext &g);
    static void PaintMission(GraphicsContext &g, int index);
    static Sheet::Box MissionAt(int index);
    static Sheet::Box ClaimButtonAt(int index);
    static void UpdateLevels();
    static void SetLevelsToBuy(int count);
    static bool SlideLevels();
    static bool StepLevels();
    static void PaintLevels(GraphicsContext &g);
    static void UpdateBooks();
    static void PaintBooks(GraphicsContext &g);
    static void PaintButton(GraphicsContext &g, const Ref<Image> &image, const Sheet::Box &box,
                            std::string_view text);

    // MissionBookInfo.cpp.
    static void UpdateInfo();
    static void PaintInfo(GraphicsContext &g);
    static void PaintTaken(GraphicsContext &g);
    static void PaintPrize(GraphicsContext &g, const MissionBook::Prize &prize, const Sheet::Box &box);

    static inline Popup popup = Popup::None;
    static inline ScrollList rowList, popupList;
    static inline MissionBook::Kind kind = MissionBook::Daily;
    static inline InfoPage infoPage = InfoPage::Taken;
    static inline int levelsToBuy = 1;

    // A first tap chooses a reward, a second one takes it.
    static inline MissionBook::Row chosenRow = MissionBook::Free;
    static inline int chosenIndex = -1, chosenItem = -1;
    static inline int head = -1, body = -1, leg = -1;

    static inline Table<Table<Ref<Image>, 8>, 2> glows{};  // around what can be taken, by row
    static inline Table<Ref<Image>, 2> offerPanels{}, offerLogos{};
    static inline Ref<Image> background, vipCell, freeCell, vipLabel, freeLabel, levelBadge, pointsIcon,
        plate, chosenPanel, track, fill, pedestal, popupFrame, rowFrame, button, chosenButton, countField,
        knob;
};
