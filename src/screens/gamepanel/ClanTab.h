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
    void Enter(GamePanel &panel) override;
    std::int64_t SubjectOf(const GamePanel &panel, int row) const override;
    void LayOut(GamePanel &panel) override;
    void Update(GamePanel &panel) override;
    bool HandleInput(GamePanel &panel) override;
    int ColumnAt(const GamePanel &panel, int row, int x) const override;
    void Choose(GamePanel &panel) override;
    void PaintHeader(const GamePanel &panel, GraphicsContext &g) const override;
    void Paint(const GamePanel &panel, GraphicsContext &g) const override;

private:
    enum View { Search, Board, OwnMembers, OtherMembers };

    // ---- The buttons of the first row.
    struct TopButton {
        const char *upper, *lower;
        void (*press)(GamePanel &panel);
    };
    static Array<TopButton> TopButtons();
    static int TopButtonsX(const GamePanel &panel);  // of the first one

    static void AskForClan(GamePanel &panel);
    static void AskForNewClan(GamePanel &panel);
    static void AskForLine(GamePanel &panel);
    static void AskForSlogan(GamePanel &panel);
    static void ChooseEmblem(GamePanel &panel);
    template <View newView>
    static void Switch(GamePanel &panel);

    // ---- The list.
    static constexpr int fixedRows = 2, buttonWidth = 40;
    static int ButtonsIn(int row);  // how many buttons it has
    static int EntryCount();
    static const ClanMembers &Members();
    static std::string ListTitle();

    static void ChooseTitle();
    static void ChooseClan(GamePanel &panel, const Ref<ClanInfo> &clan);
    static void ChooseMember(GamePanel &panel, const Ref<ClanMember> &member);
    static void ChooseMessage(GamePanel &panel, const Ref<ClanMessage> &message);

    static void PaintTopButtons(const GamePanel &panel, GraphicsContext &g, int top);
    static void PaintListTitle(const GamePanel &panel, GraphicsContext &g, int top);
    static void PaintClan(const PictureRow &row, const ClanInfo &clan);
    static void PaintMember(const PictureRow &row, const ClanMember &member);
    static void PaintMessage(const PictureRow &row, const ClanMessage &message);
    static void PaintEmptyList(const GamePanel &panel, GraphicsContext &g);

    static inline View view = Search;
    static inline int clanId = 0, changes = 0;  // what the list was laid out for
    static inline int newestLine = 0;
    static inline std::int64_t movedAt = 0;  // when it came, and all others went one row down
};
