/*
 * Gives a clan role's number its Vietnamese label, empty for unknown numbers.
 */
#include "screens/ListEntryRecord.h"

std::string ListEntryRecord::KindLabel(int role) {
    switch (role) {
        case 0: return "Bang chủ";
        case 1: return "Phó bang";
        case 2: return "Thành viên";
        default: return "";
    }
}
