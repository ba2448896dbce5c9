#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/ScrollList.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"

class BitmapFont;
class GraphicsContext;
class Image;

// What was just won, as cards; and on a tap, there or in any other window, what an item is. It lies over all
// other windows.
class RewardWindow {
public:
    // Once the last have been seen, and the game panel doesn't cover it.
    static void ShowReceived(const Array<RewardItem> &rewards);
    static void ShowItem(const RewardItem &reward);                     // nothing for an empty one
    static void Describe(int itemId, const Array<std::string> &lines);  // if it is the item being shown

    static bool IsOpen() { return isReceivedOpen || isItemOpen; }
    static int Part() { return isItemOpen; }
    static void LoadImages();
    static void HandleInput();
    static void Step();  // also while a question lies over it
    static void Paint(GraphicsContext &g);
    static void Close();
    static void ForgetAll();

    // A cell of a reward, as all windows show it.
    static void PaintReward(GraphicsContext &g, const RewardItem &reward, const Sheet::Box &cell);

private:
    static void ShowNext();
    static Sheet::Box CardAt(int index);
    static bool IsInView(const Sheet::Box &card);
    static void HandleReceived();
    static void HandleItem();
    static void PaintReceived(GraphicsContext &g);
    static void PaintCard(GraphicsContext &g, int index, const Sheet::Box &box);
    static void WriteItem();  // what there is to say about it
    static void PaintItem(GraphicsContext &g);

    static inline bool isReceivedOpen = false, isItemOpen = false;
    static inline Array<RewardItem> received;
    static inline Array<Array<RewardItem>> next;
    static inline RewardItem item;
    struct Line {
        Ref<BitmapFont> font;
        std::string text;
        int y;  // below the first one
    };
    static inline Array<Line> itemLines;
    static inline ScrollList receivedList, itemList;
    static inline Ref<Image> backdrop, card, itemFrame;
};
