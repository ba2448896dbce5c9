#pragma once

#include "core/Ref.h"
#include "ui/ActionListener.h"

class Command;
class GraphicsContext;

// A full screen: steps, paints and takes input while it is the current one. It is the listener of its own
// commands.
class ScreenBase : public ActionListener {
public:
    static inline Ref<ScreenBase> current;  // changed by SwitchToMe only
    static bool IsInGame();                 // on the game screen
    static bool IsPlaying();                // there, or at the game of luck over it
    static bool IsLoggingIn();              // on the account login screen

    // What it is to those who needn't know its class.
    enum class Kind { Any, Game, GameOfLuck, AccountLogin };
    virtual Kind GetKind() const { return Kind::Any; }

    virtual void Update() {}
    virtual void OnLeave() {}  // another screen takes its place

    // Resets translation and clip and paints the soft keys; screens paint their content first.
    virtual void Paint(GraphicsContext &g) const;
    virtual void UpdateSoftKeys();
    virtual void SwitchToMe();
    void PerformAction(int action, const Parameter &parameter) override {}

    // Lent by the game: what lies over the screen has soft keys of its own.
    static inline bool (*areSoftKeysCovered)() = [] { return false; };

    static bool IsCommandTapped(const Ref<Command> &command);

    // Whether a soft key is to act now: its game key was pressed, or it was tapped and can be seen. Only
    // once.
    static bool TakeSoftKey(int gameKey, const Ref<Command> &command);
    static bool IsHeld(const Ref<Command> &command);  // under a finger that hasn't let go

    Ref<Command> leftCommand, centreCommand, rightCommand;

    static inline int lineHeight = 0;  // of text fields and prompts: set with the fonts
    static inline int softKeyWidth = 68;
    static inline int softKeyHeight = 26;  // 17 on very low screens

    // The soft key under the pointer: 0 left, 1 centre, 2 right, -1 none.
    static inline int hoveredSoftKey = -1;
};
