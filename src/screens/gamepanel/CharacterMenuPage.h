#pragma once

#include <functional>
#include <string>

#include "screens/gamepanel/PanelPage.h"

// What can be done with another player. The chosen thing happens when the panel is gone, to the one whose
// page it was.
class CharacterMenuPage : public PanelPage {
public:
    static void Open(const Ref<Character> &other);
    static void OpenForFocused();

    // What the server offers besides, in place of what it said before. It is for whom it has just described.
    static inline int describedId = 0;
    struct Offer {
        std::string caption, detail;
        int id;
    };
    static void AddFromServer(const Array<Offer> &offers);

    std::string Title(const GamePanel &) const override { return "Bạn muốn làm gì"; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

private:
    struct Row {
        std::string caption, detail;
        std::function<void()> act;
    };
    static Array<Row> RowsFor(const Ref<Character> &other);

    static inline WeakRef<Character> other;
    static inline int otherId = 0;
    static inline Array<Row> rows;
    static inline int ownRows = 0;  // the first ones; then come the server's
};
