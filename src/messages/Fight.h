#pragma once

#include <cstdint>
#include <string>

#include "actors/Character.h"
#include "core/Array.h"
#include "core/Ref.h"
#include "core/TextFormat.h"
#include "world/FlyingTexts.h"

class MessageReader;
class Monster;

// What the messages about fights have in common.
class Fight {
public:
    // ---- Texts that rise from somebody: a negative direction is up.
    template <class Actor>
    static void Show(const Actor &actor, const std::string &text, int direction, FlyingTexts::Kind kind) {
        FlyingTexts::Add(text, actor.x, actor.y - actor.HeadHeight(), 0, direction, kind);
    }
    template <class Actor>
    static void ShowDamage(const Actor &actor, double damage, int direction, FlyingTexts::Kind kind) {
        Show(actor, "-" + TextFormat::FormatThousands(damage), direction, kind);
    }
    template <class Actor>
    static void ShowMiss(const Actor &actor, int direction, FlyingTexts::Kind kind) {
        Show(actor, "Hụt", direction, kind);
    }
    static std::string Gain(std::int64_t amount) {  // or a loss
        return (amount >= 0 ? "+" : "") + TextFormat::FormatThousandsLong(amount);
    }
    static void EvadeAtHome(Monster &monster);  // it was missed, and is back where it belongs

    // ---- What somebody does.
    static void UseSkill(Character &character, int animation);  // nothing when there is no such skill
    template <class Actor>
    static void Face(Character &character, const Ref<Actor> &target) {
        if (target) character.direction = character.x <= target->GetX() ? 1 : -1;
    }
    static void WearBackItem(const Ref<Character> &character, int backItem);

    // ---- Whom a blow hurts, and how much: a target that nobody knows is empty.
    struct Targets {
        explicit Targets(MessageReader &reader);
        Array<Ref<Character>> characters;
        Array<int> damages;
    };

    // ---- What a monster leaves behind. When it falls at the player's feet, the player aims at nobody any
    // more: the next press picks it up.
    struct Drop {
        explicit Drop(MessageReader &reader);
        void FallFrom(const Monster &monster, int owner) const;
        int itemId, templateId, x, y;
    };
};
