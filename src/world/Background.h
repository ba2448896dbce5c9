#pragma once

#include "core/Ref.h"

class GraphicsContext;
class Image;

// The scenery behind maps and login screens, of one type at a time.
class Background {
public:
    static void Load(int type);
    static void Step();  // loads it anew when the options have changed, too
    static void Paint(GraphicsContext &g);
    static Ref<Image> GroundImage();  // the nearest of its pictures, or none

    static inline int type = -1;         // none was loaded yet
    static inline int skyColour = 0;     // 0xRRGGBB
    static inline int actorYOffset = 0;  // how far actors are lifted on this scenery

    // The sky is another for a while: DragonSummon and ServerTexts change it.
    static void StartOverlay();
    static inline bool overlayActive = false;  // painted over
    static inline int overlayColour = 0;
    static inline bool bossNoticeDim = false;    // dark for a boss
    static inline bool noticeImportant = false;  // fireworks
    static bool IsSkyDim();
};
