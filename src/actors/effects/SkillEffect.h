#pragma once

#include <cstdint>
#include <unordered_map>

#include "core/Ref.h"

class FrameStrip;
class GraphicsContext;

// A running picture of a special skill. The layers of EffectLayerList step and paint it until it has ended.
class SkillEffect : public virtual Object {
public:
    SkillEffect();

    void Update();  // a failure ends it, here and in Paint
    void Paint(GraphicsContext &g);
    void End();
    bool HasEnded() const { return ended; }

protected:
    virtual void Step() = 0;
    virtual void Draw(GraphicsContext &g) const = 0;
    virtual void OnEnd() {}

    // The server has these strips by name. Until they are here, packaged ones show.
    struct Picture {
        int skill, index;      // its name
        int packaged, frames;  // the number of the packaged one, and how many frames that has
    };
    static Ref<FrameStrip> Load(const Picture &picture, int variant);
    static Ref<FrameStrip> LoadPackaged(int number, int frames);

    bool HasLasted(int millis) const;
    static void PlaySound(int sound);

    int tick = 0;  // steps so far

private:
    const std::int64_t startTime;
    bool ended = false;

    static inline std::unordered_map<int, Ref<FrameStrip>> packagedStrips;
};
