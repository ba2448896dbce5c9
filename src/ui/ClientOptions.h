#pragma once

#include "core/Ref.h"

// What the player wants to see and hear, and the sound of each of the game's events.
class ClientOptions : public virtual Object {
public:
    static Ref<ClientOptions> Instance();

    // Read at start.
    static inline bool soundEnabled = true;
    static inline bool lowGraphicsAtStart = false;  // holds until the game is started again

    // Weak machines do without much that is only beautiful, and so does the idle mode, which hardly paints.
    static bool LowGraphics() { return lowGraphicsAtStart || lowGraphicsMode; }
    static inline bool lowGraphicsMode = false;
    static inline bool lowGraphicsChosen = false;  // from the next start

    static inline bool accountDeletionOn = false;  // the server offers it

    void LoadSounds();
    void StopAllSounds();

    // The events of the interface ...
    void PlayPanelOpening() { Play(6, 0.5f); }
    void PlayMenuOpening() { Play(7, 0.5f); }
    void PlayClickSound() { Play(8, 0.5f); }    // a button acts
    void PlayPageTurning() { Play(11, 0.5f); }  // another tab or row
    void PlayTextAppearing() { Sound(13, 0.5f); }
    void PlayCardButton() { Sound(28, 0.5f); }
    void PlayCardPage() { Sound(29, 0.5f); }

    // ... of characters and monsters ...
    void PlayLanding() { Play(1, 0.1f); }
    void PlayTakeOff() { Play(1, 0.2f); }
    void PlaySteps(float volume);  // only now and then, however often it is called
    void PlayStepsOfForm();        // of who has changed their form
    void PlayHovering() { Play(4, 0.2f); }
    void PlayActorSound(bool isHeavy);
    void PlayActorEffectSound(int kind) { Play(kind == 13 ? 14 : 16, 0.1f); }
    void PlayLaunch(int skillId);
    void PlayBurst() { Play(17, 0.5f); }
    void PlayVanishing() { Play(21, 0.5f); }
    void PlayShining() { Play(22, 0.5f); }
    void PlayCasting() { Play(23, 0.2f); }
    void PlayCharging() { Play(27, 0.3f); }
    void PlayBeanEating() { Play(12, 0.5f); }
    void PlayRecovery() { Sound(20, 0.5f); }
    static void PlaySoundAt(int sound, float volume) { Sound(sound, volume); }  // effects bring their own

    // ... and of the world.
    void PlayGift() { Play(0, 0.3f); }
    void PlayEarthquake() { Play(25, 0.5f); }
    void TickPrizeDropSound();
    void PlayMapMusic();
    void PlayArrivalMusic();  // every other time

private:
    void Play(int sound, float volume);  // counted
    static void Sound(int sound, float volume);

    int playCount = 0;
    int arrivals = 0;
};
