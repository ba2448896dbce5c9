#pragma once

#include "core/ObjectList.h"
#include "screens/gamepanel/PanelPage.h"

class BubbleText;

// Lists of other players. What can be done with any of them is done here, whichever page offers it.
class PeoplePage : public PanelPage {
public:
    enum Action { Chat = 8001, Unfriend, Befriend, GoTo };  // of a Character; the last one of a player's id
    static Ref<Command> GoToButton(GamePanel &panel, int playerId);

    bool Perform(GamePanel &panel, int action, const Parameter &parameter) override;
    bool Take(GamePanel &panel, const std::string &title, const std::string &text) override;

    using People = ObjectList<Ref<BubbleText>>;

private:
    static inline int addressee = 0;  // of what is being typed
};

// What was said to everybody, the newest first. The first row switches whether it shows over the game.
class MessagesPage : public PeoplePage {
public:
    std::string Title(const GamePanel &) const override { return "Tin nhắn [Ấn để chat]"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Account; }
    void LayOut(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;
    bool Take(GamePanel &panel, const std::string &title, const std::string &text) override;

    static void AskWorldChat(GamePanel &panel);
    static void Add(const Ref<BubbleText> &line);

    static inline People lines;
    static inline bool showsWorldChat = true;

private:
    static void SwitchWorldChat(GamePanel &panel);
    static void PaintSwitch(const GamePanel &panel, GraphicsContext &g, int top);
};

// Those whom the player knows, online or not.
class AcquaintancesPage : public PeoplePage {
public:
    GamePanel::Page Back() const override { return GamePanel::Page::Account; }
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;

protected:
    virtual const People &All() const = 0;
    virtual const char *TextForNobody() const = 0;
    virtual ObjectList<Ref<Command>> Buttons(GamePanel &panel, const Ref<BubbleText> &person) const = 0;
};

class FriendsPage : public AcquaintancesPage {
public:
    std::string Title(const GamePanel &) const override { return "Bạn bè"; }

    static inline People friends;

protected:
    const People &All() const override { return friends; }
    const char *TextForNobody() const override { return "Không có bạn bè"; }
    ObjectList<Ref<Command>> Buttons(GamePanel &panel, const Ref<BubbleText> &person) const override;
};

class EnemiesPage : public AcquaintancesPage {
public:
    std::string Title(const GamePanel &) const override { return "Kẻ thù"; }
    bool Perform(GamePanel &panel, int action, const Parameter &parameter) override;

    static inline People enemies;

protected:
    const People &All() const override { return enemies; }
    const char *TextForNobody() const override { return "Không có kẻ thù"; }
    ObjectList<Ref<Command>> Buttons(GamePanel &panel, const Ref<BubbleText> &person) const override;

private:
    enum Action { TakeRevenge = 10000, Forget };
};
