/*
 * Hangs glows, rays, clouds, specks and balls on a figure and moves them by functions of t, which
 * runs from 0 to 1 over a motion. With the dragon, HangBehind must come before HangBefore, which
 * hangs things on bones that the former made; Surround, Open and FallApart then each fill a motion
 * handed to them, all through Drift. With the balls alone, HangBalls makes the bones that Wait and
 * Burst move in motions of their own. Bones are found by name, so the names must agree throughout.
 * Much is hung with alpha 0 and shows only where a motion fades it in.
 */
#include "practice/art/packaged/Dragons/Lights.h"

#include <algorithm>
#include <cmath>

#include "practice/art/Strip.h"
#include "practice/art/packaged/Dragons/Time.h"

namespace art {
namespace {

// The first cloudsBehind clouds hang behind the dragon and the other three before it, so
// cloudsBehind must not exceed clouds.
constexpr int balls = 7, rays = 9, sparks = 16, specks = 14, clouds = 7, cloudsBehind = 4;

std::string Named(const char *name, int i) {
    return name + std::to_string(i);
}

// With alpha 0 the light is there but unseen until a motion fades it in.
Look Shining(float size, float alpha = 1) {
    Look look;
    look.scaleX = look.scaleY = size;
    look.blend = "additive";
    look.colour = {1, 1, 1, alpha};
    return look;
}

// Around whoever called, as if on a ring that lies in the air.
Point OnRing(float turns, float radius, Point middle) {
    // Turn 0 lies at the right and a quarter turn at the bottom, since y grows downwards. The 0.36
    // flattens the circle: a radius of 62 reaches 62 to the side but only about 22 up or down.
    return middle + Point{radius * Sine(turns + 0.25f), radius * 0.36f * Sine(turns)};
}

constexpr Point waiting{0, -46};
constexpr float waitingRadius = 62;

}  // namespace

// ---- About the dragon.

void Lights::HangBehind(Figure &figure) const {
    const Point source = dragon.way.front();
    // The lower limit keeps the light from shrinking to nothing when the ground is near. With
    // ground at 6, high is 12, the bone lies at -6 and its last scale is 0.4.
    const float high = std::max(dragon.ground, 12.0f);  // the light on the ground, to either side
    figure.Bone("ground", "", {0, dragon.ground - high}, 0, 9, high / 30);
    figure.Hang("ground", "ground", drawings.glow, {}, Shining(1, 0.35f));
    figure.Bone("sky", "", {0, -150}, 0, 9, 3.2f);
    figure.Hang("sky", "sky", drawings.glow, {}, Shining(1, 0.4f));
    figure.Bone("source", "", source);
    figure.Hang("source", "source", drawings.glow, {}, Shining(2.6f, 0));
    for (int i = 0; i < rays; ++i) {
        const std::string ray = Named("ray", i);
        // Nine rays stand 40 degrees apart. As children of "source" they turn and move with it.
        figure.Bone(ray, "source", {}, 360.0f / rays * static_cast<float>(i));
        figure.Hang(ray, ray, drawings.ray, {}, Shining(0.9f, 0));
    }
    // Bones for all clouds are made here, also for those whose pictures HangBefore hangs.
    for (int i = 0; i < clouds; ++i) figure.Bone(Named("cloud", i), "");
    for (int i = 0; i < cloudsBehind; ++i)
        figure.Hang(Named("cloud", i), Named("cloud", i), drawings.cloud, {},
                    Look{.scaleX = 2.2f, .scaleY = 1.7f});
}

void Lights::HangBefore(Figure &figure) const {
    for (int i = cloudsBehind; i < clouds; ++i)
        figure.Hang(Named("cloud", i), Named("cloud", i), drawings.cloud, {},
                    Look{.scaleX = 1.5f, .scaleY = 1.1f});
    figure.Hang("opening", "source", drawings.glow, {}, Shining(1.3f, 0));
    for (int i = 0; i < specks; ++i) {
        figure.Bone(Named("speck", i), "");
        Look look;
        // Six sizes in turn, from 0.7 to 1.25.
        look.scaleX = look.scaleY = 0.7f + 0.11f * static_cast<float>(i % 6);
        // Leaves cover what is behind them; everything else in the air adds its light to it.
        if (dragon.air != Dragon::leaves) look.blend = "additive";
        figure.Hang(Named("speck", i), Named("speck", i), drawings.speck, {}, look);
    }
    for (int i = 0; i < balls; ++i) {
        const std::string ball = Named("ball", i);
        figure.Bone(ball, "", dragon.way.front());
        figure.Hang(ball + " glow", ball, drawings.glow, {}, Shining(0.9f, 0));
        Look hidden;
        // Among the dragon's motions only FallApart shows the balls, so they start hidden.
        hidden.colour = {1, 1, 1, 0};
        figure.Hang(ball, ball, drawings.ball, {}, hidden);
    }
}

// Clouds and specks move on as if nobody watched: all of it comes back to where it was.
void Lights::Drift(Figure::Motion &motion, const Figure::Motion::Wave &presence) const {
    // The same start and the same order of throws give each cloud and speck the same place and
    // phase in all three motions, so one can follow another without a jump. A throw added or moved
    // changes all that come after it.
    Dice dice(7);
    for (int i = 0; i < clouds; ++i) {
        const bool isBehind = i < cloudsBehind;
        const float x = isBehind ? -230 + 150 * static_cast<float>(i)
                                 : -250 + 240 * static_cast<float>(i - cloudsBehind),
                    y = isBehind ? -145 - 55 * static_cast<float>(i % 2)
                                 : -78 + 14 * static_cast<float>(i % 2);
        const float phase = dice.Between(0, 1), far = dice.Between(8, 18);
        // Sine counts in whole turns, so t = 0 and t = 1 give the same place, whatever the phase.
        motion.Move(
            Named("cloud", i), [=](float t) { return x + far * Sine(t + phase); },
            [=](float t) { return y + 3 * Sine(t + phase * 2); });
        motion.Fade(Named("cloud", i),
                    [=](float t) { return presence(t) * (0.55f + 0.15f * Sine(t + phase * 3)); });
    }
    for (int i = 0; i < specks; ++i) {
        const float x = dice.Between(-300, 300), phase = dice.Between(0, 1), turn = dice.Between(-200, 200);
        const bool rises = dragon.air == Dragon::drops || dragon.air == Dragon::flames;
        const float from = rises ? -40 : -240, far = rises ? -170 : 180;
        // The part of its path that a speck has done: with phase 0.75 and t 0.5 the sum is 1.25,
        // so life is 0.25. Each speck starts again once within the motion, at its own time.
        const auto life = [phase](float t) { return t + phase - std::floor(t + phase); };
        motion.Move(
            Named("speck", i), [=](float t) { return x + 16 * Sine(2 * life(t) + phase); },
            [=](float t) { return from + far * life(t); });
        if (!rises) motion.Turn(Named("speck", i), [=](float t) { return turn * life(t); });
        // Half a wave over the life, cut off at 1: full from about 0.11 to 0.89 and zero at both
        // ends. That hides the jump when the speck goes back to its start.
        motion.Fade(Named("speck", i), [=](float t) {
            return presence(t) * std::min(1.0f, 3 * std::sin(std::numbers::pi_v<float> * life(t)));
        });
    }
}

void Lights::Surround(Figure::Motion &motion) const {
    Drift(motion, [](float) { return 1.0f; });
    // Whole waves that begin at 0.35 here and 0.4 for the sky, the same values that Open ends on
    // and FallApart starts from, so the light doesn't jump between motions.
    motion.Fade("ground", [](float t) { return 0.35f + 0.08f * Sine(2 * t); });
    motion.Fade("sky", [](float t) { return 0.4f + 0.07f * Sine(t); });
}

void Lights::Open(Figure::Motion &motion) const {
    const float seconds = motion.seconds;
    // Seconds since the burst, negative before it. In a motion of 6 seconds, t = 0.5 gives 3 - 1.5
    // = 1.5.
    const auto since = [=](float t) { return t * seconds - burst; };
    Drift(motion, [=](float t) { return Smooth(0.5f, 3, since(t)); });
    motion.Fade("ground", [=](float t) { return 0.35f * Smooth(0, 2, since(t)); });
    motion.Fade("sky", [=](float t) { return 0.4f * Smooth(0, 1.5f, since(t)); });
    // The light stays open until the tail has left it, and hides where the body begins.
    for (const char *light : {"source", "opening"})
        motion.Fade(light,
                    [=](float t) { return Smooth(-0.2f, 0.2f, since(t)) * Smooth(3.4f, 2.2f, since(t)); });
    motion.Turn("source", [=](float t) { return 120 * t; });
    for (int i = 0; i < rays; ++i) {
        // A different phase for each ray, or they would all flicker together.
        const float phase = static_cast<float>(i) * 0.37f;
        motion.Fade(Named("ray", i), [=](float t) {
            return (0.45f + 0.25f * Sine(5 * t + phase)) * Smooth(0, 0.4f, since(t)) *
                   Smooth(3.2f, 2, since(t));
        });
    }
}

void Lights::FallApart(Figure::Motion &motion) const {
    const float seconds = motion.seconds;
    // Full until `from` seconds after the start of the motion, nothing after `to`.
    const auto gone = [=](float from, float to) {
        return [=](float t) { return Smooth(to, from, t * seconds); };
    };
    Drift(motion, gone(0.5f, 3.5f));
    motion.Fade("ground", [=](float t) { return 0.35f * gone(0.5f, 3)(t); });
    motion.Fade("sky", [=](float t) { return 0.4f * gone(1, 3.6f)(t); });
    // Each ball has a place of its own to fall to, far away.
    for (int i = 0; i < balls; ++i) {
        // The balls fan out upwards from -160 to -20 degrees; ball 3 gets -90, straight up.
        // Dividing by degrees gives radians.
        const float angle = (-160 + 140.0f / (balls - 1) * static_cast<float>(i)) / degrees;
        const Point away = Point{1, 0}.Turned(angle);
        const std::string ball = Named("ball", i);
        // Zero for the first quarter of a second, so that the balls fade in at the source before
        // they fly.
        const auto flight = [=](float t) { return std::max(t * seconds - 0.25f, 0.0f); };
        // Offsets from the bone, which already stands at the source. The square pulls down like
        // gravity: after one second of flight the middle ball is at -240 + 110 = -130.
        motion.Move(
            ball, [=](float t) { return away.x * 270 * flight(t); },
            [=](float t) { return away.y * 240 * flight(t) + 110 * flight(t) * flight(t); });
        const auto shown = [=](float t) {
            return Smooth(0.2f, 0.4f, t * seconds) * Smooth(2.2f, 1.2f, t * seconds);
        };
        motion.Fade(ball, shown);
        motion.Fade(ball + " glow", shown);
    }
    motion.Fade("source",
                [=](float t) { return Smooth(0, 0.3f, t * seconds) * Smooth(1.4f, 0.4f, t * seconds); });
}

// ---- The balls alone.

void Lights::HangBalls(Figure &figure) const {
    const Point source = dragon.way.front();
    figure.Bone("burst", "", source);
    figure.Hang("burst", "burst", drawings.glow, {}, Shining(1, 0));
    for (int i = 0; i < rays; ++i) {
        const std::string ray = Named("ray", i);
        figure.Bone(ray, "burst", {}, 360.0f / rays * static_cast<float>(i) + 12);
        figure.Hang(ray, ray, drawings.ray, {}, Shining(0.5f, 0));
    }
    for (int i = 0; i < balls; ++i) {
        const std::string ball = Named("ball", i);
        // No place of its own: Wait and Burst give the whole position, not an offset.
        figure.Bone(ball, "");
        figure.Hang(ball + " glow", ball, drawings.glow, {}, Shining(0.85f, 0.8f));
    }
    // A second loop, so that all glows are hung before the first ball and none comes between two
    // balls.
    for (int i = 0; i < balls; ++i) {
        const std::string ball = Named("ball", i);
        figure.Hang(ball, ball, drawings.ball);
        figure.Bone(ball + " star", ball, {3, -4});
        figure.Hang(ball + " star", ball + " star", drawings.star, {}, Shining(0.8f, 0));
    }
    figure.Bone("ring", "", source);
    figure.Hang("ring", "ring", drawings.ring, {}, Shining(1, 0));
    for (int i = 0; i < sparks; ++i) {
        figure.Bone(Named("spark", i), "", source);
        figure.Hang(Named("spark", i), Named("spark", i), drawings.star, {}, Shining(0.9f, 0));
    }
}

// They wander to their neighbours' places in one round, so that it never ends.
void Lights::Wait(Figure &figure) const {
    Figure::Motion &motion = figure.Animate("idle", 4);
    for (int i = 0; i < balls; ++i) {
        const std::string ball = Named("ball", i);
        const auto at = [i](float t) {
            // At t = 1 ball i stands where ball i + 1 stood at t = 0, and ball 6 reaches turn 1,
            // the place of ball 0.
            return OnRing((static_cast<float>(i) + t) / balls, waitingRadius, waiting) +
                   Point{0, 3 * Sine(2 * t)};
        };
        motion.Move(
            ball, [=](float t) { return at(t).x; }, [=](float t) { return at(t).y; });
        // One after the other gleams.
        const float phase = static_cast<float>(i) / balls;
        // Only the top of the wave counts, so a ball gleams for about a quarter of the round,
        // brightest at phase + 0.25.
        const auto gleam = [phase](float t) { return Smooth(0.75f, 1, Sine(t - phase)); };
        motion.Fade(ball + " star", gleam);
        motion.Fade(ball + " glow", [=](float t) { return 0.6f + 0.4f * gleam(t); });
        motion.Turn(ball + " star", [phase](float t) { return 90 * t; });
    }
}

void Lights::Burst(Figure &figure) const {
    constexpr float seconds = 3.4f;
    Figure::Motion &motion = figure.Animate("out", seconds);
    const Point source = dragon.way.front();
    const auto since = [](float t) { return t * seconds - burst; };

    // Up, faster and closer, until they are one.
    for (int i = 0; i < balls; ++i) {
        const std::string ball = Named("ball", i);
        const auto at = [=](float t) {
            // Share runs from 0 to 1 until the burst and then stays there; rise is the same with a
            // soft start and end.
            const float share = std::clamp(t * seconds / burst, 0.0f, 1.0f),
                        rise = share * share * (3 - 2 * share);
            // At share 0 this is the waiting radius, so the motion takes over where "idle" starts.
            // Halfway it is 62 * 1.7 * 0.875, about 92, and at 1 it is zero, which brings all
            // balls together at the source.
            const float radius = waitingRadius * (1 + 0.7f * Sine(share / 2)) * (1 - share * share * share);
            return OnRing(static_cast<float>(i) / balls + 2.2f * share * share, radius,
                          waiting.Towards(source, rise));
        };
        motion.Move(ball, Curve::Of(
                              seconds,
                              [=](float t) {
                                  return std::vector{at(t).x, at(t).y};
                              },
                              24));
        const auto shown = [=](float t) { return Smooth(0.08f, -0.05f, since(t)); };
        motion.Fade(ball, shown);
        motion.Fade(ball + " glow", shown);
    }

    const auto grow = [&](const std::string &bone, float from, float to, float time) {
        const auto size = [=](float t) {
            // The root makes it shoot out and then slow down: "burst" grows from 1 to 7 in half a
            // second and is already at 4 after an eighth. The clamp also keeps the root from
            // negative numbers before the burst.
            return from + (to - from) * std::sqrt(std::clamp(since(t) / time, 0.0f, 1.0f));
        };
        motion.Scale(bone, Curve::Of(
                               seconds,
                               [=](float t) {
                                   return std::vector{size(t), size(t)};
                               },
                               24));
    };
    grow("burst", 1, 7, 0.5f);
    grow("ring", 0.2f, 6, 1.1f);
    motion.Turn("burst", [](float t) { return 60 * t; });
    const auto flash = [=](float end) {
        return [=](float t) { return Smooth(-0.25f, 0.05f, since(t)) * Smooth(end, 0.2f, since(t)); };
    };
    motion.Fade("burst", flash(1.7f));
    motion.Fade("ring", [=](float t) { return Smooth(-0.05f, 0.05f, since(t)) * Smooth(1, 0.2f, since(t)); });
    for (int i = 0; i < rays; ++i) motion.Fade(Named("ray", i), flash(1.2f));
    Dice dice(11);
    for (int i = 0; i < sparks; ++i) {
        const Point away = Point{dice.Between(150, 330), 0}.Turned(dice.Between(0, 360) / degrees);
        // Fast at first, then slower: after one second a spark has done about 89 percent of its
        // way. The limit at 0 holds it at the source until the burst.
        const auto along = [=](float t) { return 1 - std::exp(-2.2f * std::max(since(t), 0.0f)); };
        const std::string spark = Named("spark", i);
        motion.Move(
            spark, [=](float t) { return away.x * along(t); },
            [=](float t) { return away.y * along(t) + 30 * std::max(since(t), 0.0f); });
        motion.Turn(spark, [=](float t) { return 300 * t; });
        motion.Fade(spark,
                    [=](float t) { return Smooth(-0.02f, 0.1f, since(t)) * Smooth(1.8f, 0.5f, since(t)); });
    }
}

}  // namespace art
