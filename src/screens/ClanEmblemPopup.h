#pragma once

#include <string>

#include "ui/ActionListener.h"
#include "ui/ScrollList.h"

class Command;
class GraphicsContext;
class RequestedRecord;

// Where the player picks an emblem: for the clan that is to be founded, or another one for the own clan. It
// opens over a panel's clan page, which hands it all input meanwhile and hides it when it is left. The
// emblems may come later.
class ClanEmblemPopup : public ActionListener {
public:
    static void Open(const std::string &newClan);  // its name; not heeded by those who have a clan
    static bool IsOpen() { return instance && instance->isShown; }
    static void Hide() { instance = nullptr; }

    // Both for the owner, while it is open.
    static void HandleInput();  // each step
    static void Paint(GraphicsContext &g);

    void PerformAction(int action, const Parameter &parameter) override;

private:
    enum Action { Choose = 1, Cancel };
    ClanEmblemPopup();
    template <class T, class... Arguments>
    friend Ref<T> Make(Arguments &&...);

    void LayOut();
    void Update();
    void HandleKeys();
    void PaintContent(GraphicsContext &g) const;
    void PaintPreview(GraphicsContext &g, const RequestedRecord &emblem) const;
    void PaintRow(GraphicsContext &g, const RequestedRecord &emblem, int row) const;
    void Close() { slideTarget = x + width; }

    static inline Ref<ClanEmblemPopup> instance;

    std::string clanName;
    int selected = 0;
    bool isShown = true;
    ScrollList list;
    Ref<Command> chooseCommand, closeCommand;

    static constexpr int width = 170, height = 170, rowHeight = 24, listTop = 50;
    int x = 0, y = 0;
    int slideTarget = 0, slideOffset = 0, slideRemainder = 0;  // to the left
};
