/*
 * Runs a skill picture's step and its drawing under a guard, and a failure reported by either ends
 * the picture. Derived classes load their strips here and measure progress in ticks or in
 * milliseconds since construction.
 */
#include "actors/effects/SkillEffect.h"

#include <fmt/format.h>

#include "actors/NamedImageCache.h"
#include "gfx/FrameStrip.h"
#include "gfx/GraphicsContext.h"
#include "gfx/GuardedPaint.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "host/Clock.h"
#include "host/Log.h"
#include "ui/ClientOptions.h"

SkillEffect::SkillEffect() : startTime(host::Clock::MonotonicMillis()) {}

void SkillEffect::Update() {
    ++tick;
    if (!Guarded("ERR update", [this] { Step(); })) End();
}

void SkillEffect::Paint(GraphicsContext &g) {
    if (!ended && !GuardedPaint(g, "skill effect", [&] { Draw(g); })) End();
}

void SkillEffect::End() {
    if (ended) return;
    // Set before OnEnd, so a second End, even one made from within OnEnd, returns at once and
    // OnEnd runs only once.
    ended = true;
    OnEnd();
}

Ref<FrameStrip> SkillEffect::Load(const Picture &picture, int variant) {
    const std::string name = fmt::format("Skills_{}_{}_{}", picture.skill, variant, picture.index);
    host::Log::Information("NAME: " + name);
    if (const auto strip = NamedImageCache::GetImageByName(name)) return strip;
    return LoadPackaged(picture.packaged, picture.frames);
}

Ref<FrameStrip> SkillEffect::LoadPackaged(int number, int frames) {
    // A reference into the map, so filling it fills the cache. The frame count matters only for
    // the first cut of a number; later calls get that same strip.
    Ref<FrameStrip> &strip = packagedStrips[number];
    if (!strip) strip = FrameStrip::Cut(PackagedImages::Load(fmt::format("/e/e_{}.png", number)), frames);
    return strip;
}

bool SkillEffect::HasLasted(int millis) const {
    return host::Clock::MonotonicMillis() - startTime >= millis;
}

void SkillEffect::PlaySound(int sound) {
    ClientOptions::PlaySoundAt(sound, 0.5f);
}
