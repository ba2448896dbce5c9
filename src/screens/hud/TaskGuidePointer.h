#pragma once

#include "core/Ref.h"

class GraphicsContext;
class MapActor;
class Player;

// The hand that leads a new player through the first tasks: to somebody on the map, to a gateway, to a
// button. When that is a place of the map out of sight, an arrow at the screen's edge shows the way.
class TaskGuidePointer {
public:
    static void Tick();
    static void Paint(GraphicsContext &g);

    // At whom the task wants to be talked to: when a map is entered, and when the panel closes.
    static void PointAtTaskNpc();

    static bool IsCurrentTaskStep(int taskId, int step);
    static void ShowTaskStep(bool asNotice);  // what is to be done now, in words

    static inline bool isShown = false;

    // The second and the third task begin with a look at the panel's map; it tells.
    static inline bool hasSeenMap = false, hasSeenMapAgain = false;

private:
    static void Choose(const Player &player);
    static void ChooseFirstSteps(int step);
    static void ChooseInPanel();
    static void ChooseWayToFight(int step);
    static void ChooseWayByMap(int task);
    static void ChooseWayUp();

    static void PointAt(int x, int y);       // of the screen
    static void PointInWorld(int x, int y);  // of the map
    static void PointBeside(const Ref<MapActor> &actor);
    static void PointAtPlacedFrame(int index);
    static bool PointAtOwnItem();
    static void PointAtMonster();
    static void PointAtItemCell();
    static void PointAtMenuButton();
    static void Hide();

    static void Bob();
    static void PaintEdgeArrow(GraphicsContext &g);

    static inline int x = 0, y = 0;
    static inline bool isInWorld = false;
    static inline bool isMirrored = false;   // it comes from the right
    static inline bool knocksTwice = false;  // as the player shall
    static inline bool hasEdgeArrow = false;
    static inline bool isWayKnown = false;  // the player has found the way by the map

    static inline int bobStep = 0;
    static inline int bob = 0;  // how far it has jumped
};
