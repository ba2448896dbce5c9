/*
 * Declares a panel that exists once, with all of its state static. The server's message fills the
 * tabs, columns and rows together, and the loop of Update and Paint works on them until the next
 * message or a chosen tab replaces them. The row with open rewards and the note are kept apart
 * from that data, as they only say what lies over the list.
 */
#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "ui/ScrollList.h"

class GraphicsContext;
class Image;
class Message;
class MessageReader;

// Who leads in an event, and what each place wins. The server opens it, and sends each tab when it is chosen.
class EventRankingPanel {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close();
    // 1 while the rewards or the note are shown, otherwise 0.
    static int Part() { return showsNote || rewardedRow != -1; }
    static void ReadMessage(Message &message);

private:
    struct Reward {
        std::string name;
        int iconId = 0, quantity = 0;
    };
    struct Row {
        int rank = 0;
        std::string name;
        int headPart = -1;
        Array<std::string> values;  // one for each column
        Array<Reward> rewards;
    };
    static Row ReadRow(MessageReader &reader, int columnCount);

    static void Select(int tab);
    static std::string TimeLeft();
    static int ColumnX(int column);
    static void PaintRow(GraphicsContext &g, const Row &row, int top);
    static void PaintFace(GraphicsContext &g, int icon, int middle);
    static void PaintHeader(GraphicsContext &g);
    static void PaintRewards(GraphicsContext &g, const Row &row);
    static void PaintNote(GraphicsContext &g);

    static inline Array<std::string> tabs, columns;
    static inline int currentTab = 0;
    static inline std::string title;
    static inline Array<Row> rows;
    static inline ScrollList list;
    static inline AnswersDue tabsDue;

    static inline bool hasEnd = false;
    // In whole seconds, and only of use while hasEnd is set.
    static inline std::int64_t endsAt = 0;  // of the monotonic clock

    // An index into rows, not a rank; -1 when no popup is open.
    static inline int rewardedRow = -1;  // whose rewards are shown
    static inline bool showsNote = false;

    static inline Ref<Image> panel, header, rowImage, faceBack, faceRing, clock, closeMark, track, thumb,
        chest, popup, slot, pill, button;
    static Table<Ref<Image>, 10> badges;
};
