/*
 * Turns a name sent by a client into a strip of four frames: the number in the name picks the tint
 * of an aura, and the flag after it picks glints instead. A name of neither form gives nothing.
 */
#include "practice/art/sent/Named.h"

#include <array>
#include <cstdio>

#include "practice/art/Light.h"

namespace art {

std::optional<NamedStrip> DrawNamed(const std::string &name) {
    constexpr int frames = 4;
    constexpr std::array tints{light::sun, light::tide, light::star, light::fire, light::sprout};
    unsigned number = 0;
    int isFront = 0;  // of whoever wears it
    const bool isAura = std::sscanf(name.c_str(), "aura_%u_%d", &number, &isFront) == 2;
    // Both numbers must be read, so "aura_7" alone fails. "aura_7_0" gives an aura in tint 7 % 5 =
    // 2, the star light.
    if (!isAura && std::sscanf(name.c_str(), "set_eff_%u_%d", &number, &isFront) != 2) return std::nullopt;
    return NamedStrip{PaintFrames(Moment::auraSize, frames,
                                  [&](Sketch &sketch, float beat) {
                                      const Moment moment{sketch, beat};
                                      if (isFront) {
                                          moment.Glints();
                                      } else {
                                          moment.Aura(tints[number % tints.size()]);
                                      }
                                  }),
                      frames};
}

}  // namespace art
