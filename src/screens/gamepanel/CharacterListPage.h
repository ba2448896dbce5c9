#pragma once

#include <string>

#include "core/Array.h"
#include "screens/InputPrompt.h"
#include "screens/gamepanel/PanelPage.h"

// What the server has to tell of the player, in tabs: an icon and a text in each row. The automation can go
// for one of them.
class CharacterListPage : public PanelPage {
public:
    struct Entry {
        int iconId;
        std::string text;
    };
    struct List {
        TabTitle title;
        Array<Entry> entries;
    };
    static inline Array<List> lists;

    // Has the automation go for one of them, once the player has said how much of it. Each panel asks in its
    // own way.
    using Asking = void (*)(const InputPrompt::Question &question, InputPrompt::Answer answer);
    static void AskForTarget(const std::string &text, Asking ask);

    Array<TabTitle> Tabs(const GamePanel &panel) const override;
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

private:
    static const Array<Entry> &Shown(const GamePanel &panel);
};
