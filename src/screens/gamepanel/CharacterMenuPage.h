#pragma once

#include "core/ObjectList.h"
#include "screens/gamepanel/PanelPage.h"

// What can be done with another player. The chosen thing happens when the panel is gone.
class CharacterMenuPage : public PanelPage {
public:
    using Commands = ObjectList<Ref<Command>>;
    static void Open(const Ref<Character> &other);
    static void AddFromServer(const Commands &commands);  // in place of what it said before

    std::string Title(const GamePanel &) const override { return "Bạn muốn làm gì"; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;

private:
    static Commands CommandsFor(const Ref<Character> &other);
    static Ref<Command> CommandAt(int row);

    static inline WeakRef<Character> other;
    static inline Commands ownCommands, serverCommands;
};
