#pragma once

#include <set>

#include "core/ObjectList.h"
#include "screens/gamepanel/PanelPage.h"

class BubbleText;

// Lists of other players, and buttons for what can be done with any of them.
class PeoplePage : public PanelPage {
public:
    using People = ObjectList<Ref<BubbleText>>;

protected:
    static Ref<Command> ChatButton(const Ref<Character> &person);
    static Ref<Command> GoToButton(int playerId);
};

// What was said to everybody, the newest first. The first row switches whether it shows over the game.
class MessagesPage : public PeoplePage {
public:
    std::string Title(const GamePanel &) const override { return "Tin nhắn [Ấn để chat]"; }
    GamePanel::Page Back() const override { return GamePanel::Page::Account; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

    static void AskWorldChat(GamePanel &panel);
    static bool CanPayWorldChat();
    static void Add(const Ref<BubbleText> &line);

    static inline People lines;
    static inline bool showsWorldChat = true;

private:
    static inline std::int64_t added = 0;  // lines, since the game began
    static void SwitchWorldChat(GamePanel &panel);
    static void PaintSwitch(const GamePanel &panel, GraphicsContext &g, int top);
};

// Those whom the player knows, online or not.
class AcquaintancesPage : public PeoplePage {
public:
    GamePanel::Page Back() const override { return GamePanel::Page::Account; }
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Choose(GamePanel &panel) override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

protected:
    virtual const People &All() const = 0;
    virtual const char *TextForNobody() const = 0;
    virtual ObjectList<Ref<Command>> Buttons(const Ref<BubbleText> &person) const = 0;
};

class FriendsPage : public AcquaintancesPage {
public:
    std::string Title(const GamePanel &) const override { return "Bạn bè"; }

    static Ref<BubbleText> Find(int charId);  // none: no friend, or the list was never asked for
    static inline People friends;

    // Whom the server has called a friend. Somebody who was asked may have refused.
    static inline std::set<int> ids;

protected:
    const People &All() const override { return friends; }
    const char *TextForNobody() const override { return "Không có bạn bè"; }
    ObjectList<Ref<Command>> Buttons(const Ref<BubbleText> &person) const override;
};

class EnemiesPage : public AcquaintancesPage {
public:
    std::string Title(const GamePanel &) const override { return "Kẻ thù"; }

    static inline People enemies;

protected:
    const People &All() const override { return enemies; }
    const char *TextForNobody() const override { return "Không có kẻ thù"; }
    ObjectList<Ref<Command>> Buttons(const Ref<BubbleText> &person) const override;
};
