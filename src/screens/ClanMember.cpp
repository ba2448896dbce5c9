#include "screens/ClanMember.h"

#include "actors/Character.h"

std::string ClanMember::RoleName(int role) {
    switch (role) {
        case Leader: return "Bang chủ";
        case Deputy: return "Phó bang";
        case Ordinary: return "Thành viên";
        default: return "";
    }
}

Ref<Character> ClanMember::Figure() const {
    const auto figure = Make<Character>();
    figure->SetAppearance(head, body, leg, 0);
    return figure;
}
