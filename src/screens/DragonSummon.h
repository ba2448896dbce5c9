#pragma once

#include <optional>
#include <string_view>

#include "core/Ref.h"

class GraphicsContext;
class ScrollList;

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
        bool operator==(const Call &) const = default;
    };
    static void Begin(const Call &call, bool byPlayer);
    static void End();
    static void ShowOnThisMap();  // on entering one
    static void Reset();

    // Some words in the chat call one that only the player sees, or send it away. False: it is none of them.
    static bool HearWord(std::string_view text);

    static void HideSummonDragon();  // at once, also before it has come
    static bool DarkensHere();       // as long as it is up
    static void Step();
    static void PaintFlash(GraphicsContext &g);  // over the world

    static std::optional<Call> present;                   // wherever it is
    static bool HidesMenus();                             // and popups, while all grows white
    static bool HoldsView() { return summonCameraLock; }  // up, and its menu open
    static void HoldMenu();                               // that one: it stays until the dragon leaves
    static void HearWish();                               // chosen in it
    static bool OwnsMenu();                               // the one that is open, or was last

private:
    static void SetReadyFlags(bool withEffect);
    static void ClearReadyFlags();
    static void ShowSummonDragonAt(int x, int y);
    static bool IsHere();
    static void LetGo();  // at once, wherever it has got to
    static void LetViewGo();
    static void RemoveEffects();

    // It comes at the end of the white, or else leaves.
    static inline bool summonScene = false, summonReady = false, summonCameraLock = false;
    static inline int whiteSteps = 0;

    static inline WeakRef<ScrollList> menu;

    // Until it has heard the wish, or the player leaves, the own one stays whatever others call: that one is
    // up elsewhere.
    static inline bool awaitsWish = false;
    static inline std::optional<Call> another;
};
