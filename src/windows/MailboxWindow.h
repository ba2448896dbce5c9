#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "ui/ScrollList.h"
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
    static int Part() { return asksToDelete; }
    static void ReadMessage(Message &message);
    static void Forget();  // another player may come

private:
    struct Letter : virtual Object {
        RewardItem gift;
        std::int64_t number = 0;  // here, whatever its place
        std::string label, title, text;
        std::string day, moment;  // when it was sent
        Array<std::string> stats;
        bool isRead = false, isMarked = false;

        bool HasGift() const { return gift.IsThere(); }
        bool IsLike(const Letter &other) const;
    };
    static void ReadList(MessageReader &reader);
    static Ref<Letter> ReadRow(MessageReader &reader);
    static void ReadLetter(MessageReader &reader);
    static void HearOfGift(MessageReader &reader);
    static void HearOfAllGifts(MessageReader &reader);
    static void HearOfDeletion(MessageReader &reader);
    static void HearOfCount(int count);
    static Ref<Letter> EndRequest(int place);       // about that one
    static int PlaceOf(const Ref<Letter> &letter);  // -1: it is gone
    static void Remove(const Ref<Letter> &letter);

    static void Select(const Ref<Letter> &letter);
    static void SelectAt(int place);  // or the last one, when there are fewer
    static void TapRow(int index);
    static void TakeGift();
    static void TakeAllGifts();
    static bool ArePlacesKnown();
    static bool IsBusy();  // and the player is told so
    static bool BeginChange(const Ref<Letter> &letter);
    static void AskForText();
    static void AskToDelete();
    static void AskToDeleteAll();
    static void KeepAll();
    static void DeleteNext();
    static bool IsTicked(const Ref<Letter> &letter);  // by the player, or about to be deleted
    static bool AreAllTicked();                       // that have a gift
    static void MarkAll(bool isMarked);

    static Sheet::Box RowAt(int index);
    static void LayOutList();
    static void LayOutLetter();
    static void PaintList(GraphicsContext &g);
    static void PaintLetter(GraphicsContext &g);

    static inline Array<Ref<Letter>> letters;
    static inline int unlisted = 0;  // more than there is room for
    static inline Ref<Letter> selected;
    // Whose text is due. Answers don't say whose they are: however late one is, nobody asks for the next
    // before it has come, or can't come any more.
    static inline Ref<Letter> awaited;
    static inline AnswersDue textsDue;
    static inline ScrollList list, text;
    static inline Array<std::pair<Ref<BitmapFont>, std::string>> lines;  // of the selected letter

    // Places in the list are what servers know letters by. So only one request that changes them is under
    // way at a time, and when its answer stays away, the list is asked for again.
    static inline AnswersDue due{"Đang xử lý..."};
    static inline Wait isListNew;             // some servers tell the number of letters with it
    static inline bool arePlacesSure = true;  // not while nobody knows what became of such a request
    static inline Ref<Letter> asked;  // which one it is about, wherever that lies by the time of the answer
    static inline Wait outcomeDue;    // of one that a list has overtaken, which doesn't tell how it ended
    static inline bool asksToDelete = false;
    static inline Array<Ref<Letter>> toDelete;  // one after the other, once the player has agreed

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
