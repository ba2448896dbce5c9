#pragma once

class GraphicsContext;

// A dragon comes when somebody calls it: the screen flashes, the sky turns dark, and it stands over the
// place.
class DragonSummon {
public:
    static void SetReadyFlags(bool withEffect);
    static void ClearReadyFlags();
    static void ShowSummonDragonAt(int x, int y);
    static void HideSummonDragon();
    static void StartOverlay();
    static bool PaintFlash(GraphicsContext &g);  // true: nothing else is painted
    static void Reset();

    static inline bool summonScene = false, summonReady = false, summonCameraLock = false;
    static inline bool dragonPresent = false;
    static inline int summonX = 0, summonY = 0;
    static inline int mapId = 0, secondValue = 0, zoneId = 0;

    // Which one comes: the server's kinds 1 to 4.
    static inline bool effectOnlySummon = false, summonKindTwo = false, summonKindThree = false;
    static inline int summonKindBase = 0;

    static inline bool overlayActive = false;  // the sky is painted over
    static inline int overlayColour = 0;

private:
    static inline int summonFlashTicks = 0;
};
