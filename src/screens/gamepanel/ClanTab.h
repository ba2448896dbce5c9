#pragma once

#include <string>

#include "core/Array.h"
#include "screens/ClanMember.h"
#include "screens/gamepanel/PeoplePages.h"

class ClanInfo;
class ClanMessage;
struct PictureRow;

// The player's clan, with what its members write; or other clans, to find one among them. A row of buttons
// stands above the list, then a title that can be chosen too.
class ClanTab : public PeoplePage {
public:
    enum View { Search, Board, OwnMembers, OtherMembers };

    // What servers tell. All of it can come while another page is shown.
    static void ShowFound(Array<Ref<ClanInfo>> clans);
    static void ShowMembers(const ClanMembers &members);  // of the clan that was asked about
    static void OwnClanChanged();                         // joined, left or told of anew
    static void LayOutIfShown();

    static inline Array<Ref<ClanInfo>> foundClans;
    static inline ClanMembers ownMembers, otherMembers;
    static inline bool hasNews = false;  // the player hasn't seen what is new on the board

    void Enter(GamePanel &panel) override;
    void LayOut(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    int ColumnAt(const GamePanel &panel, int row, int x) const override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(GamePanel &panel, GraphicsContext &g) override;
    bool Perform(GamePanel &panel, int action, const Parameter &parameter) override;
    bool Take(GamePanel &panel, const std::string &title, const std::string &text) override;

private:
    // ---- The buttons of the first row.
    enum ButtonId {
        FindClan,
        FoundClan,
        WriteLine,
        AskForBeans,
        ShowOwnMembers,
        ShowBoard,
        LeaveClan,
        ChangeSlogan,
        ChangeEmblem
    };
    struct TopButton {
        ButtonId id;
        const char *upper, *lower;
    };
    static Array<TopButton> TopButtons();
    static int TopButtonsX(const GamePanel &panel);  // of the first one
    static void Press(GamePanel &panel, ButtonId button);

    static bool IsShown();
    static void Begin();  // with the own clan's board, or a search for one

    // ---- The list.
    static constexpr int fixedRows = 2, buttonWidth = 40;
    static int ButtonsIn(int row);  // how many buttons it has
    static int EntryCount();
    static const ClanMembers &Members() { return view == OtherMembers ? otherMembers : ownMembers; }
    static std::string ListTitle();
    static void Switch(GamePanel &panel, View newView);

    static void ChooseTitle(GamePanel &panel);
    static void ChooseClan(GamePanel &panel, const Ref<ClanInfo> &clan);
    static void ChooseMember(GamePanel &panel, const Ref<ClanMember> &member);
    static void ChooseMessage(GamePanel &panel, const Ref<ClanMessage> &message);

    static void PaintTopButtons(const GamePanel &panel, GraphicsContext &g, int top);
    static void PaintListTitle(const GamePanel &panel, GraphicsContext &g, int top);
    static void PaintClan(const PictureRow &row, const ClanInfo &clan);
    static void PaintMember(const PictureRow &row, const ClanMember &member);
    static void PaintMessage(const PictureRow &row, const ClanMessage &message);
    static void PaintEmptyList(const GamePanel &panel, GraphicsContext &g);

    enum Action { Join = 4000, ViewMembers, MakeLeader = 5001, MakeDeputy, Demote, Expel, CloseMenu = 8000 };

    static inline View view = Search;
    static inline std::string status;  // instead of a list
    static inline Ref<ClanInfo> viewedClan;
};
