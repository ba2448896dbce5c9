#pragma once

#include "core/Array.h"
#include "screens/playerpanel/ClanMembersView.h"
#include "screens/playerpanel/PanelButton.h"
#include "screens/playerpanel/TextSheet.h"
#include "ui/ScrollList.h"

class ClanInfo;
class GraphicsContext;

// For who has no clan: those that there are, a box about the one that was tapped, its members, and the way to
// a clan of one's own.
class ClanSearchView {
public:
    void Open();
    void Update(const Box &newArea);
    int Part() const { return showsMembers ? 1 + members.HasBox() : 0; }
    void Paint(GraphicsContext &g) const;

private:
    static constexpr int rowHeight = 40;
    Box List() const;
    Box Beside() const;  // the list
    Box PlaceOf(int index) const;
    void Choose(const Ref<ClanInfo> &clan);
    Array<PanelButton> LayOutButtons();
    void PaintFound(GraphicsContext &g) const;
    void PaintClan(GraphicsContext &g, const ClanInfo &clan, const Box &row) const;
    void PaintBeside(GraphicsContext &g) const;

    Box area;
    ScrollList list;
    int changes = -1;
    Array<PanelButton> buttons;  // laid out in every step
    Ref<ClanInfo> chosen;
    TextSheet text;
    bool showsMembers = false;  // of the chosen one
    ClanMembersView members;
};
