#pragma once

#include <cstdint>
#include <string>

#include "app/ScreenBase.h"
#include "core/Array.h"
#include "core/ObjectList.h"
#include "ui/PromptListener.h"

class ArrowTemplate;
class BuffTimer;
class Character;
class CountdownBox;
class Image;
class ItemOptionTemplate;
class MapItem;
class Monster;
class NoticeBubble;
class PartTemplate;
class SkillLevel;

// A text that rises over the world.
struct FlyingText {
    std::string text;
    int x = 0, y = 0;
    int state = -1;  // -1: the slot is free
    int kind = 0;    // its font
};

// The game itself: the map with its actors, and everything drawn over it. Its world lists and its camera are
// read and changed everywhere; one instance lives from the first use to the return to the login.
class GameScreen : public ScreenBase, public PromptListener {
public:
    static Ref<GameScreen> Instance();
    static inline Ref<GameScreen> instance;

    void Update() override;
    void Paint(GraphicsContext &g) override;
    void PerformAction(int action, const Parameter &parameter) override;
    void OnText(const std::string &text, const std::string &suffix) override {}  // Not built yet.
    void OnClose() override {}                                                   // Not built yet.

    // What can be answered to somebody, as a menu.
    static void OpenActionMenuFor(const Array<std::string> &captions, const Ref<Character> &character);

    static void LoadHudImages();
    static void InitSpritesAndTables() {}  // Not built yet.
    static void LoadEffectTemplates() {}   // Not built yet.

    // A bar from its left end, middle piece and right end, as far as it is filled.
    using BarImages = Table<Ref<Image>, 3>;
    static void PaintThreePartBar(GraphicsContext &g, const BarImages &images, int x, int y, int width,
                                  int filledWidth);
    static inline BarImages emptyBarImages{}, fullBarImages{};

    // The view and the camera. (-1, -1) looks at the player.
    static void LayoutViewport(int x, int y);
    static void LayoutTouchControls() {}  // Not built yet.
    static inline int viewWidth = 0, viewHeight = 0;
    static inline int twoThirdsViewHeight = 0;  // the ground line of the scenery
    static inline int cameraX = 0, cameraY = 0;
    static inline int layoutSize = 0;  // the longer side of the screen and 20 more

    // The way out: the next Instance is a fresh one.
    static void ClearPendingEntry() { instance = nullptr; }
    static void ClearWorldLists();

    // The world: filled by the server's messages.
    static inline ObjectList<Ref<Character>> characters, npcs;
    static inline ObjectList<Ref<Monster>> monsters;
    static inline ObjectList<Ref<MapItem>> mapItems;
    static inline ObjectList<Ref<BuffTimer>> buffTimers;
    static inline ObjectList<std::string> runningNotices;

    // Templates: read from downloaded records.
    static inline Array<Ref<ArrowTemplate>> arrowTemplates;
    static inline Array<Ref<ItemOptionTemplate>> itemOptionTemplates;
    static inline Array<Ref<PartTemplate>> partTemplates;

    // Over the world.
    static Ref<NoticeBubble> noticeBubble, chatBubble;
    Ref<CountdownBox> confirmBox;
    static inline bool hudVisible = true;
    static inline bool worldChatOn = true;  // notices of the server are shown
    static inline bool chatHistoryShown = false;
    static inline int joystickMode = 0;
    static inline bool touchDragging = false, touchTopLeft = false;  // cleared with the pointer
    static inline int eventCounter = 0;
    // A dragon is being summoned: both flags together hide popups and menus, the lock keeps menus open.
    bool summonScene = false, summonReady = false, summonCameraLock = false;

    // The sky is painted over: by a boss's arrival, or with fireworks.
    bool overlayActive = false, bossNoticeDim = false;
    int overlayColour = 0;
    static inline bool fireworksFlag = false;

    static inline Ref<Image> menuButtonImage;
    static inline Ref<Image> softKeyImage, softKeyFocusImage;
    static inline Ref<Image> lampImage;  // red, yellow and green

    // Texts that rise over the world.
    static inline Table<FlyingText, 5> flyingTexts{};

    // Bookkeeping of the requests that the player's moves send.
    static inline int sentMoveCount = 0;
    static inline bool energyChanged = false;
    static inline int energyChangedTimer = 0;
    static inline Array<Ref<SkillLevel>> skillBar;
};
