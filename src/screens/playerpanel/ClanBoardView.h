#pragma once

#include <functional>

#include "core/Ref.h"
#include "gfx/Box.h"
#include "ui/ScrollList.h"

class ClanMessage;
class GraphicsContext;

// The clan's board: what its members write, stickers, and requests with their answers. The oldest stands at
// the top.
class ClanBoardView {
public:
    void Open();
    int Part() const { return isPicking + 2 * hasTurned; }
    void Update(const Box &newArea);
    void Paint(GraphicsContext &g) const;

private:
    enum Icon { Write, Stickers, Beans, IconCount };
    Box IconAt(int icon) const;
    Box Picker() const;
    Box StickerAt(int number) const;  // as it is scrolled
    Box AnswerAt(const Box &row, int index) const;

    void LayOut();
    int HeightOf(const ClanMessage &message) const;
    void ForEachRow(const std::function<void(const Ref<ClanMessage> &message, const Box &row)> &act) const;
    bool TakeIcon();
    bool TakeSticker();
    void PaintMessage(GraphicsContext &g, const ClanMessage &message, const Box &row) const;
    void PaintPicker(GraphicsContext &g) const;

    Box area;
    ScrollList list, stickers;
    int newest = -1;         // message that was seen, to go to the next
    bool hasTurned = false;  // with each new message: others lie where the player looked
    bool isPicking = false;
};
