/*
 * Turns a role number into its name and font, with a fallback for numbers outside Role, and a
 * member's looks into a figure to paint.
 */
#include "screens/ClanMember.h"

#include "actors/Character.h"
#include "gfx/BitmapFont.h"

std::string ClanMember::RoleName(int role) {
    switch (role) {
        case Leader: return "Bang chủ";
        case Deputy: return "Phó bang";
        case Ordinary: return "Thành viên";
        default: return "";
    }
}

const BitmapFont &ClanMember::FontOfRole(int role) {
    switch (role) {
        case Leader: return *BitmapFont::fontBoldRed;
        case Deputy: return *BitmapFont::fontBoldGreen;
        case Ordinary: return *BitmapFont::fontBoldDarkGreen;
        default: return *BitmapFont::fontBoldBrown;
    }
}

// A new Character comes from each call, so changing one figure leaves the others alone.
Ref<Character> ClanMember::Figure() const {
    const auto figure = Make<Character>();
    figure->SetAppearance(head, body, leg, 0);
    return figure;
}
