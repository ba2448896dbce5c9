#pragma once

#include <string>

#include "core/Ref.h"

// The player's switches, which survive restarts as records, the lists in which the game panel shows them, and
// the sound of each of the game's events.
class ClientOptions : public virtual Object {
public:
    static Ref<ClientOptions> Instance();

    // Read at start.
    static inline bool lowGraphics = false;         // the automation may change it for a while
    static inline bool lowGraphicsAtStart = false;  // holds outside the game
    static inline bool soundEnabled = true;

    void ToggleSound();
    void TogglePaintAura();
    void TogglePaintAura2();
    void ToggleLowGraphics();  // from the next start on
    void ToggleAnalog();       // the joystick on the screen
    void ToggleInputOption();
    void Logout();

    void BuildOptionList();
    static std::string Line(bool isOn, const std::string &caption);  // of a switch, with its mark
    void BuildAutoOptionPage();  // once a server is chosen
    void BuildMenuEntries();
    static inline bool accountDeletionOn = false;  // the server offers it

    void LoadSounds();
    void StopAllSounds();
    bool IsSecondSoundPlaying() const { return false; }  // the player keeps no second source

    // The events of the interface ...
    void PlaySound6() { Play(6, 0.5f); }      // a panel opens
    void PlaySound7() { Play(7, 0.5f); }      // the command menu opens
    void PlayClickSound() { Play(8, 0.5f); }  // a button acts
    void PlaySound11() { Play(11, 0.5f); }    // another tab or page
    void PlaySound12() { Play(12, 0.5f); }    // a timed item is used
    void PlaySound13() { Sound(13, 0.5f); }   // a text pops up
    void PlaySound28() { Sound(28, 0.5f); }   // radar cards
    void PlaySound29() { Sound(29, 0.5f); }

    // ... of characters and monsters ...
    void PlaySound1() { Play(1, 0.1f); }
    void PlaySound1Soft() { Play(1, 0.2f); }
    void PlaySound1AtVolume(float volume);  // only now and then, however often it is called
    void PlayActorSound(bool isHeavy);
    void PlayActorEffectSound(int kind) { Play(kind == 13 ? 14 : 16, 0.1f); }
    void PlaySound4() { Play(4, 0.2f); }
    void PlaySound15() { Play(15, 0.3f); }
    void PlaySound16() { Play(16, 0.3f); }
    void PlaySound19() { Play(19, 1); }
    void PlaySound21() { Play(21, 0.5f); }  // skills
    void PlaySound22() { Play(22, 0.5f); }
    void PlaySound23() { Play(23, 0.2f); }
    void PlaySound24();
    void PlaySound26() { Play(26, 0.3f); }
    void PlaySound27() { Play(27, 0.3f); }                                      // charging begins
    static void PlaySoundAt(int sound, float volume) { Sound(sound, volume); }  // effects bring their own

    // ... and of the world.
    void PlaySound0() { Play(0, 0.3f); }
    void PlaySound17() { Play(17, 0.5f); }
    void PlaySound20() { Sound(20, 0.5f); }
    void PlaySound25() { Play(25, 0.5f); }  // the earth shakes
    void TickPrizeDropSound();
    void PlayMapMusic();
    void PlayArrivalMusic();  // every other time

private:
    void Play(int sound, float volume);  // counted
    static void Sound(int sound, float volume);

    int playCount = 0;
    int arrivals = 0;
};
