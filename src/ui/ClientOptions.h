#pragma once

#include "core/Ref.h"

// The player's switches, which survive restarts, and the sounds of the game's events.
class ClientOptions : public virtual Object {
public:
    static Ref<ClientOptions> Instance();

    void ToggleSound();
    void TogglePaintAura();
    void TogglePaintAura2();
    void ToggleLowGraphics();
    void ToggleAnalog();
    void ToggleServerChat();
    void ToggleInputOption();
    void Logout();

    // The lists that the game panel shows.
    void BuildOptionList();
    void BuildAutoOptionPage();
    void BuildMenuEntries();

    void LoadSounds();
    void StopAllSounds();
    void TickSound() {}
    void PlayClickSound();
    void PlaySound7();   // the command menu opens
    void PlaySound13();  // a popup opens
};
