#pragma once

#include <string>
#include <utility>

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "ui/ScrollList.h"
#include "windows/Sheet.h"

class GraphicsContext;
class Image;
class Message;
class MessageReader;

// Sets of costumes, accessories and pets: a card for each piece, and a bonus for who has them all. The server
// opens it.
class CollectionPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close() { isOpen = false; }
    static int Part() { return showsHelp ? 2 : showsBonuses; }
    static void Forget();
    static void ReadMessage(Message &message);

private:
    struct Card {
        int iconId = 0;
        bool isSpecial = false;
    };
    struct Set {
        int id = 0;
        std::string name;
        Array<std::string> description;  // lines
        bool isActive = false;
        Array<Card> cards;
    };
    // The piece that was tapped: a figure that wears it, or its icon.
    struct Piece {
        int setId = -1, card = -1;  // the order of the sets may change
        std::string name;           // empty until the server has told of it
        int head = -1, leg = -1, body = -1, iconId = -1;
        bool isOwned = false;
    };

    static void ReadSets(MessageReader &reader);
    static void ReadPiece(MessageReader &reader);
    static void HearOfActivation(MessageReader &reader);
    static void ReadBonuses(MessageReader &reader);

    static const Set *ChosenSet();  // none without a piece
    static Sheet::Box PlaceOf(int set);
    static Sheet::Box CardOf(int set, int card);
    static void ShowTab(int tab);
    static void TapSet(int set);
    static void Activate();
    static void ToggleBonuses();

    static void PaintSet(GraphicsContext &g, int index);
    static void PaintDescription(GraphicsContext &g, const Array<std::string> &lines, const Sheet::Box &box);
    static void PaintPiece(GraphicsContext &g);
    static void PaintFigure(GraphicsContext &g);
    static void PaintBonuses(GraphicsContext &g);

    static inline int currentTab = 0;
    static inline Array<Set> sets;
    static Piece piece;
    static inline Array<std::pair<int, int>> piecesDue;  // set and card of those that were asked for
    static inline AnswersDue due{"Đang xử lý..."};
    static inline bool showsHelp = false, showsBonuses = false;
    static inline Array<std::string> bonuses;
    static inline ScrollList setList, bonusList;

    static inline Ref<Image> background, divider, setPlate, namePlate, descriptionPlate, cardFrame,
        selectedFrame, specialFrame, piecePanel, pedestal, button;
};
