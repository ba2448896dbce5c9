#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectList.h"

class GraphicsContext;

// A row of the clan's board: a message, a request for beans or a request to join.
class ListRowPainter : public virtual Object {
public:
    // A row with the same id is replaced, in place or at the front. Otherwise the row goes to the end when
    // `position` is -1, else to the front. Requests that are complete leave on the way.
    static void UpsertEntry(const Ref<ListRowPainter> &row, int position, bool toFront);

    void UpdateElapsed();
    void PaintRow(GraphicsContext &g, int x, int y) const;
    static void PaintPartIconForId(GraphicsContext &g, int id, int x, int y);  // a clan member's head

    enum Kind { Message, BeanRequest, JoinRequest };

    int id = 0, senderId = 0;
    int kind = Message;
    std::string title;
    std::int64_t startSecond = 0;  // since 1970; 0: no running time
    Array<std::string> lines, buttonTexts;
    bool highlighted = false;
    int style = 0;
    int received = 0, requested = 0;  // beans

    static inline ObjectList<Ref<ListRowPainter>> rows;

private:
    bool IsComplete() const { return requested != 0 && received == requested; }

    int elapsedSeconds = 0;
};
