#pragma once

#include <string>
#include <utility>

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/ScrollList.h"
#include "windows/AnswersDue.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"

class BitmapFont;
class GraphicsContext;
class Image;
class Message;
class MessageReader;

// The player's letters, most with a gift; the world stands still behind them. The server opens it with the
// list, and sends what a letter says when it is first read.
class MailboxWindow {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close();
    static void ReadMessage(Message &message);
    static void Forget();  // what was on its way: the connection is lost

private:
    struct Letter : virtual Object {
        RewardItem gift;
        std::string label, title, text;
        std::string day, moment;  // when it was sent
        Array<std::string> stats;
        bool isRead = false, isMarked = false;

        bool HasGift() const { return gift.itemId != -1; }
    };
    static void ReadList(MessageReader &reader);
    static void ReadLetter(MessageReader &reader);
    static void HearOfGift(MessageReader &reader);
    static void HearOfAllGifts(MessageReader &reader);
    static void HearOfDeletion(MessageReader &reader);
    static void Remove(int index);

    static void Select(int index);
    static void TapRow(int index);
    static void TakeGift();
    static void TakeAllGifts();
    static void AskToDelete();
    static void AskToDeleteAll();
    static void Delete();
    static void DeleteNextMarked();
    static void Mark(bool isMarked);  // all that have a gift
    static int CountMarked();

    static Sheet::Box RowAt(int index);
    static void LayOutLetter();
    static void PaintList(GraphicsContext &g);
    static void PaintLetter(GraphicsContext &g);

    static inline Array<Ref<Letter>> letters;
    static inline int selected = -1;
    static inline Ref<Letter> awaited;  // whose text was asked for last
    static inline ScrollList list, text;
    static inline Array<std::pair<Ref<BitmapFont>, std::string>> lines;  // of the selected letter

    // Places in the list are what servers know letters by. So only one request that changes them is under
    // way at a time.
    static inline bool isBusy = false;
    static inline AnswersDue listsDue;
    static inline bool isAllMarked = false, deletesMarked = false;
    static inline bool asksToDelete = false;  // the marked ones, or else the selected one

    struct Button {
        const char *path, *caption;
        Sheet::Box box;
        void (*act)();
        Ref<Image> image;
    };
    static Table<Button, 4> buttons;
    static Table<Button, 2> answers;  // to whether to delete
    static void PaintButton(GraphicsContext &g, const Button &button);

    static inline Ref<Image> background, closeMark, mark, ticked, bar, cell, capacity, row, selectedRow,
        question, emptyMark, titleBar;
};
