#pragma once

#include "core/Array.h"
#include "screens/ClanMember.h"
#include "screens/playerpanel/PanelButton.h"
#include "screens/playerpanel/TextSheet.h"
#include "ui/ScrollList.h"

class GraphicsContext;

// The members of a clan in two columns, and a box about the one that was tapped, where the own clan's leaders
// change ranks.
class ClanMembersView {
public:
    void Open();  // nobody is chosen
    bool HasBox() const { return chosen != nullptr; }
    void Update(const ClanMembers &members, const Box &newArea);
    void Paint(GraphicsContext &g, const ClanMembers &members) const;

private:
    static constexpr int columns = 2, rowHeight = 56;
    Box PlaceOf(int index) const;  // as it is scrolled
    Box BoxArea() const;
    void Choose(const Ref<ClanMember> &member);
    void PaintMember(GraphicsContext &g, const Ref<ClanMember> &member, int index) const;
    void PaintBox(GraphicsContext &g) const;

    Box area;
    ScrollList list;
    int changes = 0;  // of Clans, that were seen
    Ref<ClanMember> chosen;
    Ref<Character> chosenFigure;
    TextSheet text;
    Array<PanelButton> buttons;

    // Their figures, made when they are first seen.
    struct Figure {
        WeakRef<ClanMember> of;
        Ref<Character> figure;
    };
    const Character &FigureOf(const Ref<ClanMember> &member, int index) const;
    mutable Array<Figure> figures;
};
