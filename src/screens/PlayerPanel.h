#pragma once

#include "core/Ref.h"

class InfoPopup;

// The player's own panel: bag, skills, clan, disciple.
class PlayerPanel : public virtual Object {
public:
    static Ref<PlayerPanel> Instance();
    static inline Ref<PlayerPanel> instance;

    bool isShow = false;
    bool holdsPopups = false;  // keeps popups away from the command menu
    Ref<InfoPopup> skillInfoPopup;
};
