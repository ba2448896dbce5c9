#pragma once

#include <cstdint>
#include <string>

#include "ui/ActionListener.h"

class GraphicsContext;
class ScreenBase;

// The hub of the client: steps and paints the current screen and what lies over it, and gives each key and
// tap to the one that is to have it. The standard dialogs answer to it. One instance lives for the whole run.
//
// What others read stands in classes of its own: ScreenBase has the current screen, Screen the size; then
// there are Keys, Pointer, GameTime, Dialogs, PackagedImages, Background, WaitScreen, Marquee and
// Connections.
class MainCanvas : public ActionListener {
public:
    static void Create();
    static Ref<MainCanvas> Instance() { return instance; }

    // What Main calls, in logical pixels and game key codes.
    void Update();
    void Paint(GraphicsContext &g) const;
    void PointerPressed(int x, int y);
    void PointerReleased(int x, int y);
    void MouseWheel(int rows);
    void KeyPressed(int code);
    void KeyRepeated(int code);  // it is still held
    void KeyReleased(int code);
    void TextTyped(const std::string &text);
    static bool ShouldQuitOnPause();       // while something is waited for
    static inline bool isResumed = false;  // until the canvas has dealt with it

    void PerformAction(int action, const Parameter &parameter) override;  // see CanvasAction

    // Some of them are art, which is made for one zoom. Everything goes, or nothing.
    static void DeleteRecordsOfAnotherZoom();

private:
    static inline Ref<MainCanvas> instance;

    static void CheckRecords();
    static void LayOutScreen();
    static void ReadOptions();
    static void LoadImages();
    static void CreateScreens();
    static void AnswerControls();

    // The stages of a step. A tap goes to what lies on top: a popup, a dialog, a menu or the panel
    // (RouteInput), else to the screen with its soft keys. In the game, TouchControls looks there for windows
    // and buttons, and PlayerControls for who stands on the map.
    static void HearConnections();
    static bool IsHidden();  // what keys and taps would hit
    static void WatchLogin();
    static void RouteInput();
    static void UpdateScreen();
    static void UpdateSoftKeys();
    static void ListenForText();
    static void CloseAfterResume();
};
