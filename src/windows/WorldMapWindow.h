#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "gfx/Box.h"

class GraphicsContext;

// The large map over the game: the places of each planet, or the map that the player is on with everybody who
// stands there. It can be dragged and zoomed; people and gateways can be looked for.
class WorldMapWindow {
public:
    static void LoadImages();  // when it first opens
    static void Open();        // at the player's place
    static void Close();
    static bool IsOpen() { return isOpen; }
    static void HandleInput();
    static void Paint(GraphicsContext &g);

    // The button over the game that opens it, beside the menu's.
    static constexpr Box button{32, 50, 24, 34};
    static void LoadButtonImage();
    static void PaintButton(GraphicsContext &g);
    static bool TapButton();

private:
    static void OpenPlanet(int index);
    static void PaintPlanets(GraphicsContext &g);
    static void PaintCurrentMap(GraphicsContext &g);
    static void ZoomTo(float zoom);
    static void ZoomPlanet(float zoom);
    static void Drag();
    static void Tap();

    struct View {  // what is shown in the frame
        float zoom, panX, panY;
    };
    static inline bool isOpen = false, showsPlanets = true;
    static inline int planet = 0;
    static inline View planetView{}, mapView{};

    enum Search { NoSearch, Npcs, Gateways };
    static inline Search search = NoSearch;
    static inline float scroll = 0;  // of its results

    enum Grip { Nothing, Picture, Slider, Results };
    static inline Grip grip = Nothing;  // what the finger drags
    static inline int lastX = 0, lastY = 0;
};
