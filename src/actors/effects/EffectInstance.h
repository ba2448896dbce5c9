#pragma once

#include "core/Ref.h"

class Character;
class EffectTemplate;
class GraphicsContext;

// One running effect: plays its template at a place on the map, or with a character. It waits unseen until
// the template's picture is there.
class EffectInstance : public virtual Object {
public:
    EffectInstance(int id, Ref<EffectTemplate> effectTemplate);

    // Plays `loops` times (-1: for ever) `playsPerLoop` times; with -1 plays it leaves the map's list at the
    // end of its first play. Somebody has to add it: see EffectList, Character::AddEffect.
    static Ref<EffectInstance> Create(int id, int x, int y, int layer, int loops, int playsPerLoop);
    static Ref<EffectInstance> CreateOnCharacter(int id, const Ref<Character> &owner, int layer, int loops,
                                                 int playsPerLoop, int alwaysShown);

    void Update();
    void Paint(GraphicsContext &g) const { PaintOffset(g, 0, 0); }
    void PaintOffset(GraphicsContext &g, int dx, int dy) const;

    const int id;
    int x = 0, y = 0;  // map pixels
    int layer = 0;     // 1 to 4 before each other, -1 and below with the strips of the scenery

    enum PlayMode {
        UntilVisited,  // repeats its section until the player comes near, then plays on
        Whole,         // from the first frame
        Endless,       // turns round now and then
        Ending,        // hides at its end
        Following,     // stays with its owner
        Acting,        // shows what its owner does
    };
    int playMode = Whole;
    int sectionStart = -1, sectionEnd = -1;
    int paintMode = 0;  // as EffectTemplate paints its frames

    // With a character: only while it stands still, or 1 for always.
    int alwaysShown = 0;

private:
    void AwaitPicture();
    void Step();
    void StepHold();
    void Start(int length);
    void StepSection();
    void FollowOwner(const Character &character);
    void EndPlay();
    void TurnAtRandom();

    const Ref<EffectTemplate> effectTemplate;
    WeakRef<Character> owner;
    int loops = 0, playsPerLoop = 0, playCounter = 0;
    bool started = false, passedSection = false, visible = true;
    int seqIndex = 0, frame = 0;
    int stepsAwaited = 0;
};
