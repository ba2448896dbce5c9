#pragma once

class GraphicsContext;

// A dragon comes when somebody calls it: the screen grows white, the sky turns dark, and it stands over the
// place until it is sent away.
class DragonSummon {
public:
    // As the server tells of one.
    struct Call {
        int mapId = 0, zoneId = 0;
        int x = 0, y = 0;
        int kind = 0;          // 1: only light; 2 to 4: jade, splendour, ice; any other: earth
        bool isForAll = true;  // the sky turns dark everywhere
    };
    static void Begin(const Call &call, bool byPlayer);
    static void End();
    static void ShowToPlayer(int dragon);  // one of SpineDragon's, alone, where they stand
    static void ShowOnThisMap();           // on entering one
    static void Reset();

    static void SetReadyFlags(bool withEffect);
    static void ClearReadyFlags();
    static void ShowSummonDragonAt(int x, int y);
    static void HideSummonDragon();  // at once, also before it has come
    static void StartOverlay();
    static bool DarkensHere();  // as long as it is up
    static void Step();
    static void PaintFlash(GraphicsContext &g);  // over the world

    // Both together hide popups and menus; the lock keeps menus open and the view up.
    static inline bool summonScene = false, summonReady = false, summonCameraLock = false;
    static inline int summonX = 0, summonY = 0;

    // Which one comes: only light, the one in splendour, the one of ice, or 0 for earth and 1 for jade.
    static inline bool effectOnlySummon = false, summonKindTwo = false, summonKindThree = false;
    static inline int summonKindBase = 0;

    static inline bool overlayActive = false;  // the sky is painted over
    static inline int overlayColour = 0;

private:
    static void Remember(const Call &call);
    static int KindOfDragon();
    static bool IsHere();
    static void LetGo();  // at once, wherever it has got to
    static void RemoveEffects();

    static Call present;
    static inline bool dragonPresent = false;
    static inline int whiteSteps = 0;
};
