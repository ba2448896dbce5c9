/*
 * Turns kept records into tables of what parts, arrows, effects, darts and skills look like. Load
 * opens a record, reads its entry count and turns any exception into a log line and false.
 * LoadTable builds on it for records whose entries lie in table order, while skill animations
 * place themselves by id. The readers take fields strictly in the record's order, so one value too
 * many or too few shifts everything after it. The tables are shared statics, replaced in place,
 * and Dart looks up its kind in one of them.
 */
#include "actors/Templates.h"

#include <algorithm>

#include "actors/ArrowTemplate.h"
#include "actors/PartTemplate.h"
#include "actors/SmallImageCache.h"
#include "actors/effects/DartTemplate.h"
#include "actors/effects/SpriteEffectTemplate.h"
#include "actors/skills/SkillAnimation.h"
#include "actors/skills/SkillTable.h"
#include "core/MessageReader.h"
#include "core/RecordStore.h"
#include "host/Log.h"

namespace {

// Reads a record that begins with the number of its entries. False when it isn't whole: what came before the
// damage stays. `complaint` begins the line in the log.
template <class Read>
bool Load(const char *record, const std::string &complaint, Read read) {
    // Everything that can throw, a missing record, a short one or a bad index, ends up in the one
    // handler below, so callers only have to look at the result.
    try {
        auto data = RecordStore::LoadData(record);
        if (!data) throw Failure("there is no record " + std::string(record));
        MessageReader reader(*std::move(data));
        const int count = reader.ReadShort();
        // A count of 0 is fine when the record ends there, as an empty table. With bytes still to
        // come it means that the count itself can't be right.
        if (count < 1 && reader.Available() > 0)
            throw Failure("there is nothing in record " + std::string(record));
        read(reader, count);
        return true;
    } catch (const std::exception &failure) {
        host::Log::Error(complaint + failure.what());
        return false;
    }
}

// The same for a table that holds its entries in order.
template <class Template, class Read>
bool LoadTable(const char *record, const std::string &complaint, Array<Ref<Template>> &table, Read read) {
    // Cleared before the record is opened, so a missing record leaves an empty table and not the
    // old one.
    table.clear();
    return Load(record, complaint, [&](MessageReader &reader, int count) {
        // Sized before reading, so damage leaves empty references behind it. With 10 entries and a
        // failure in the fourth, places 0 to 2 are filled and 3 to 9 hold nothing.
        table.resize(count);
        for (Ref<Template> &entry : table) {
            auto made = Make<Template>();
            read(reader, *made);
            // Stored only once it is fully read, so that a half-read template never gets into the
            // table.
            entry = made;
        }
    });
}

Array<IconFrame> ReadFrames(MessageReader &reader, int count) {
    Array<IconFrame> frames(count);
    // The braces matter: they evaluate from left to right, so the short is read before the two
    // bytes. Arguments of an ordinary call would have no such order.
    for (IconFrame &frame : frames) frame = {reader.ReadShort(), reader.ReadByte(), reader.ReadByte()};
    return frames;
}

Array<int> ReadShorts(MessageReader &reader) {
    Array<int> numbers;
    // The list's own length comes first. Zero or less gives an empty list and reads nothing more.
    for (int left = reader.ReadShort(); left > 0; --left) numbers.push_back(reader.ReadShort());
    return numbers;
}

Array<Array<int>> ReadShortLists(MessageReader &reader) {
    Array<Array<int>> lists;
    for (int left = reader.ReadShort(); left > 0; --left) lists.push_back(ReadShorts(reader));
    return lists;
}

Array<SkillFrame> ReadSkillFrames(MessageReader &reader) {
    const auto readPart = [&] {
        return SkillFrame::Part{reader.ReadShort(), reader.ReadShort(), reader.ReadShort()};
    };
    // The length is an unsigned byte, so a list has 255 frames at most.
    Array<SkillFrame> frames(reader.ReadUnsignedByte());
    for (SkillFrame &frame : frames) {
        frame.bodyFrame = reader.ReadByte();
        // The number of overlays isn't in the record: it is fixed by the size of the array in
        // SkillFrame, and changing that changes how the record is read.
        for (SkillFrame::Part &overlay : frame.overlays) overlay = readPart();
        frame.launch = readPart();
    }
    return frames;
}

Ref<SkillAnimation> ReadSkillAnimation(MessageReader &reader) {
    constexpr int usualHit = 80;
    auto animation = Make<SkillAnimation>();
    animation->id = reader.ReadShort();
    animation->hitEffect = reader.ReadShort();
    if (animation->hitEffect < 1) animation->hitEffect = usualHit;
    // It must be read all the same, or the length of the ground frames would be taken from this
    // byte.
    reader.ReadByte();  // means nothing here
    animation->groundFrames = ReadSkillFrames(reader);
    animation->airFrames = ReadSkillFrames(reader);
    return animation;
}

}  // namespace

bool Templates::LoadPartTemplates() {
    return LoadTable("QX_part", "LOI TAI readPart ", partTemplates, [](auto &reader, PartTemplate &part) {
        constexpr Table<int, 4> frameCounts{{3, 17, 14, 2}};  // of heads, bodies, legs and bags
        part.kind = reader.ReadByte();
        // The record doesn't say how many frames a part has; its kind does. A part of kind 1 takes
        // 17 frames, and a wrong number here would spoil the parts after it.
        part.frames = ReadFrames(reader, frameCounts[part.kind]);
    });
}

bool Templates::LoadArrowTemplates() {
    return LoadTable("QX_arrow", "readArrow ", arrowTemplates, [](auto &reader, ArrowTemplate &arrow) {
        arrow.id = reader.ReadShort();
        for (int &image : arrow.imageIds) image = reader.ReadShort();
    });
}

bool Templates::LoadEffectTemplates() {
    return LoadTable("QX_effect", "readEffect ", imageEffectTemplates,
                     [](auto &reader, SpriteEffectTemplate &effect) {
                         effect.id = reader.ReadShort();
                         effect.frames = ReadFrames(reader, reader.ReadUnsignedByte());
                     });
}

bool Templates::LoadDartTemplates() {
    return LoadTable("QX_dart", "Loi ham ReadDart: ", dartTemplates, [](auto &reader, DartTemplate &dart) {
        constexpr int fraction = 256;
        dart.id = reader.ReadShort();
        dart.stepsPerTick = reader.ReadShort();
        // The record counts quarters of a pixel, the dart 1024ths: 6 becomes 1536, which is one
        // pixel and a half a step.
        dart.startSpeed = reader.ReadShort() * fraction;
        dart.glowChance = reader.ReadShort();
        // The order of these lists is that of the record, not a matter of taste.
        for (auto *list : {&dart.tail, &dart.trail, &dart.glowEven, &dart.glowOdd})
            *list = ReadShorts(reader);
        for (auto *table : {&dart.head, &dart.glowHead}) *table = ReadShortLists(reader);
    });
}

// A skill level's number is its animation's place. One has a number of its own, and lies in the last.
bool Templates::LoadSkillTemplates() {
    constexpr int last = 1111;
    // All places share this one empty animation until their own is read, so it must not be changed
    // through any of them. SkillTable has to be filled before, since it gives the size.
    skillAnimations.assign(SkillTable::Size(), Make<SkillAnimation>());  // one that has no frames
    return Load("QX_skill", "Loi ham readSkill: ", [](MessageReader &reader, int count) {
        for (int i = 0; i < count; ++i) {
            const Ref<SkillAnimation> animation = ReadSkillAnimation(reader);
            // The id chooses the place, so the record's order doesn't matter. In a record of 500,
            // id 1111 goes to place 499, and id 37 to place 37.
            skillAnimations[animation->id == last ? count - 1 : animation->id] = animation;
        }
    });
}

bool Templates::ReloadPartsAndIcons() {
    const bool areIconsWhole = SmallImageCache::ReloadTable();
    SmallImageCache::LoadBigSheets();  // a server with nothing to download doesn't ask for them
    // The parts are loaded first in this condition on purpose: the other way round, damaged icons
    // would keep them from being loaded at all.
    return LoadPartTemplates() && areIconsWhole;
}

Ref<SkillAnimation> Templates::FindSkillAnimation(int index) {
    // Checks the index first, because numbers outside the table would throw; the caller gets an
    // empty reference to test for.
    return skillAnimations.Has(index) ? skillAnimations[index] : nullptr;
}
