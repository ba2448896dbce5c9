#pragma once

#include "core/Array.h"
#include "core/Ref.h"

class Command;
class GraphicsContext;
class TouchJoystick;

// Where the buttons of the game lie, and which of them is pressed or hovered over.
class TouchControls {
public:
    static void LayoutTouchControls();  // for a new screen size or another option
    static void TakePlaces();
    static void UpdateTouch();  // taps on everything that lies over the world
    static void Paint(GraphicsContext &g);
    static void PaintTalkButton(GraphicsContext &g);  // with the world: it floats over who is aimed at

    static inline int joystickMode = 0;  // 0: buttons and taps only
    static Ref<TouchJoystick> joystick;
    static inline bool controlsActive = false;  // not while the player is dead

    enum Button {
        NoButton = -1,
        MenuButton = 1,
        FireButton = 5,
        BeanButton = 10,
        FocusButton = 13,
        CornerButton = 15,
        TalkButton = 20
    };
    static inline int highlighted = NoButton;
    static inline Ref<Command> menuCommand;  // the button that opens the panel

    static inline int skillBarX = 0, skillBarY = 0, skillButtonSize = 0;
    static inline Table<int, 10> skillOffsetsX{}, skillOffsetsY{};
    static inline int skillClusterX = 0, skillClusterY = 0;  // the bean's button
    static inline int fireButtonX = 0, fireButtonY = 0;
    static inline int focusButtonX = 0, focusButtonY = 0;
    static int RightColumnTop();  // of what lies at the screen's right edge
    static inline int touchBaseY = 0;
    static inline int bottomStripCellSize = 0;

private:
    static void MakeRoomForJoystick();
    static void UpdateSkillSlots();
};
