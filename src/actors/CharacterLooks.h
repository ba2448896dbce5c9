#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/ObjectMap.h"
#include "core/Ref.h"

class EffectInstance;
class FrameStrip;
class GraphicsContext;
class Image;

// What is drawn with a character besides its body.
struct CharacterLooks {
    int raceDefaultFlag = 0;

    int headAnimCounter = 0;

    // The glowing eyes of one head.
    const Array<int> *eyeFrames = nullptr;
    int eyeFrameIndex = 0;
    std::int64_t eyeNextTime = 0;

    // A strip and the id that it was made for, so that a change of clothes shows.
    struct Strip {
        int id = -1;
        Ref<FrameStrip> frames;
    };
    Strip hatBack, hatFront, hatBackSide, hatFrontSide, setEffectBack, setEffectFront, auraBack, auraFront,
        mountBack, mountFront;

    std::int64_t auraTime = 0;  // the aura shows after it
    int dustsDue = 0;           // before it comes back

    // What it rides: runs in when the character has flown for a while, and leaves when it lands.
    struct Mount {
        static constexpr int halfWidth = 40;
        static constexpr int ownPictures = 30000;  // kinds from here on are pictures by their number
        void SetKind(int kind);
        int id = -1;
        bool isKindA = false, isKindB = false, isKindC = false;
        bool isOwned = false, isCalled = false, isMounted = false, isLeaving = false;
        int x = 0, y = 0, offsetX = 0, offsetY = 0, side = 0, runSpeed = 0;
        int frame = 0, frameStep = 0, tick = 0;
        int takeoffX = 0, flownDistance = 0;
    };
    Mount mount;
    int petDelay = 0;

    // By charId: an effect's id, a comma, and for how many seconds it shows. Filled by the server.
    static inline ObjectMap<std::string, std::string> titleEffects;
    Ref<EffectInstance> titleEffect;
    std::string titleEffectKey;
    std::int64_t titleEffectEnd = 0;  // 0: never

    bool isDisguised = false;  // by a change of form that isn't over
    bool hasShield = false;    // as the server says
    Ref<EffectInstance> shieldEffect;

    // Over its head.
    bool bodyHiddenA = false, bodyHiddenB = false;  // its name is blue, or yellow
    Ref<FrameStrip> titleStrip;
    bool hasNameIcon = false;                                     // before its name, on panels
    bool hasMarkIcon = false;                                     // beside its name
    static void PaintAnimIcon(GraphicsContext &g, int x, int y);  // that mark
    static constexpr int animIconWidth = 13;
};
