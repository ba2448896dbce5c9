#pragma once

#include <array>

#include "core/Ref.h"

// What takes the next tap and key. When that changes, the player hasn't seen yet what they would hit, so taps
// and keys rest for a moment: whatever opens or closes, nobody else has to think of it.
class TopLayer {
public:
    // What comes with messages comes by itself, unless the player waits for it: what was pressed before
    // wasn't meant for it, and no tap is in the next moment. A step changes things for the player, who may
    // tap on elsewhere at once, but not twice in one place.
    enum class Cause { Messages, Step };
    static void Watch(Cause cause);

private:
    struct Layer {
        Ref<Object> shown;  // kept, so that nothing new can take its address
        int part;           // of one that has several
        friend bool operator==(const Layer &, const Layer &) = default;
    };
    // From the lowest to the one on top.
    enum { Screen, Windows, Panel, Emblems, Prompt, Menu, Question, Text, LayerCount };
    using Layers = std::array<Layer, LayerCount>;
    static Layers Now();
    static bool IsGame(const Layers &layers);
    static bool IsAnswerDue();

    // What has changed since then.
    static bool HasClosed(const Layers &before);
    static bool BringsButtons(const Layers &before, Cause cause);

    static inline Layers last{};
    static inline bool wasAnswerDue = false, areMenusHidden = false;  // behind the white of a dragon
};
