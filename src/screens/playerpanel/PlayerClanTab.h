#pragma once

#include <cstdint>

#include "core/Array.h"
#include "screens/playerpanel/ClanBoardView.h"
#include "screens/playerpanel/ClanMembersView.h"
#include "screens/playerpanel/ClanSearchView.h"
#include "screens/playerpanel/PlayerTab.h"

// The player's clan: what it is, its board and its members, chosen at the right edge. For who has none: all
// clans.
class PlayerClanTab : public PlayerTab {
public:
    void Enter() override;
    int Part() const override {
        return view + ViewCount * (view == Board ? board.Part() : members.HasBox() + 2 * search.Part());
    }
    void Update() override;
    void Paint(GraphicsContext &g) const override;

private:
    enum View { Card, Board, Members, ViewCount };
    static Box Area();
    Box Content() const;  // beside the menu
    Box MemberList() const;
    static Box MenuToggle();
    static Box MenuEntry(int index);
    bool TakeMenuTap();
    void Show(View newView);
    void Request();
    void PaintMenu(GraphicsContext &g) const;
    void PaintMembers(GraphicsContext &g) const;

    Array<PanelButton> CardButtons() const;
    void PaintCard(GraphicsContext &g) const;
    void PaintLeader(GraphicsContext &g) const;

    int clanId = 0;  // as it was entered with: the player may be taken in, or leave
    std::int64_t requestedAt = 0;
    View view = Card;
    bool isMenuOpen = true;
    ClanBoardView board;
    ClanMembersView members;
    ClanSearchView search;
    mutable WeakRef<ClanMember> leader;
    mutable Ref<Character> leaderFigure;  // made when it is first seen
};
