/*
 * Draws the pictures of people, sparks, darts and arrows into one shared album and writes the six
 * tables that refer to them. The first call to a function at the end builds the collection; later
 * calls read the same one, so the ids in the tables and the pictures agree. Each record function
 * writes its counts and values in a fixed order that a reader has to follow exactly.
 */
#include "practice/art/people/Figures.h"

#include "practice/art/people/Album.h"
#include "practice/art/people/Missiles.h"
#include "practice/art/people/Sparks.h"
#include "practice/art/people/Strokes.h"
#include "practice/art/people/Wardrobe.h"

namespace art {
namespace {

struct Collection {
    Album album;
    std::vector<WornPart> wardrobe;
    SparkTable sparks;
    std::vector<Dart> darts;
    std::vector<Arrow> arrows;

    // Ids are given out in the order of these calls, so swapping two of them renumbers pictures.
    // Arrange comes last, as it places only what has been added.
    Collection() {
        wardrobe = DrawWardrobe(album);
        sparks = DrawSparks(album);
        darts = DrawDarts(album);
        arrows = DrawArrows(album);
        album.Arrange();
    }
};

const Collection &All() {
    // Built once, on first use, even if several threads ask together. Should the constructor throw
    // because the sheets are full, the next call tries again.
    static const Collection collection;
    return collection;
}

std::vector<std::uint8_t> PartRecord(const std::vector<WornPart> &parts) {
    TableBytes record;
    record.Short(static_cast<int>(parts.size()));
    for (const WornPart &part : parts) {
        record.Byte(part.kind);
        // The number of frames isn't written, so a reader has to know it from the part's kind.
        for (const Album::Frame &frame : part.frames) {
            record.Short(frame.id);
            record.Byte(frame.x);
            record.Byte(frame.y);
        }
    }
    return std::move(record.bytes);
}

// Effects count from 1, their table from 0. Nobody asks for those that aren't there, but they have a place.
std::vector<std::uint8_t> SparkRecord(const SparkTable &sparks) {
    TableBytes record;
    record.Short(spark::last);
    for (int number = 1; number <= spark::last; ++number) {
        const auto found = sparks.find(number);
        // A number without an entry gets a count of zero. Effect 7 is written as 6 either way.
        const auto frames = found == sparks.end() ? std::vector<Album::Frame>{} : found->second;
        record.Short(number - 1);
        record.Byte(static_cast<int>(frames.size()));
        for (const Album::Frame &frame : frames) {
            record.Short(frame.id);
            record.Byte(frame.middleX);
            record.Byte(frame.middleY);
        }
    }
    return std::move(record.bytes);
}

std::vector<std::uint8_t> DartRecord(const std::vector<Dart> &darts) {
    TableBytes record;
    record.Short(static_cast<int>(darts.size()));
    for (std::size_t id = 0; id < darts.size(); ++id) {
        constexpr int startSpeed = 8;  // quarters of a pixel a step
        const Dart &dart = darts[id];
        record.Short(static_cast<int>(id));
        record.Short(dart.stepsPerTick);
        record.Short(startSpeed);
        record.Short(dart.glowChance);
        // Four plain lists come first, then two tables of lists, each table with its own count of
        // moments ahead.
        for (const auto *list : {&dart.tail, &dart.trail, &dart.glowEven, &dart.glowOdd})
            record.Shorts(*list);
        for (const auto *table : {&dart.head, &dart.glowHead}) {
            record.Short(static_cast<int>(table->size()));
            for (const auto &moment : *table) record.Shorts(moment);
        }
    }
    return std::move(record.bytes);
}

std::vector<std::uint8_t> ArrowRecord(const std::vector<Arrow> &arrows) {
    constexpr int most = 99;  // strokes name them from 1 to 99; colours repeat
    TableBytes record;
    record.Short(most);
    for (int id = 0; id < most; ++id) {
        // With 10 arrows, id 23 looks like arrow 3. The list must not be empty, or the remainder
        // is undefined.
        const Arrow &arrow = arrows[id % arrows.size()];
        for (int value : {id, arrow.straight, arrow.slanted, arrow.diagonal}) record.Short(value);
    }
    return std::move(record.bytes);
}

std::vector<std::uint8_t> StrokeRecord(const std::vector<Stroke> &strokes) {
    TableBytes record;
    record.Short(static_cast<int>(strokes.size()));
    for (std::size_t id = 0; id < strokes.size(); ++id) {
        record.Short(static_cast<int>(id));
        record.Short(strokes[id].hit);
        record.Byte(0);
        for (const auto *moments : {&strokes[id].onGround, &strokes[id].inAir}) {
            record.Byte(static_cast<int>(moments->size()));
            for (const Step &moment : *moments) {
                record.Byte(moment.body);
                // Three sparks and a shot are written for each moment, used or not, so moments are
                // equally long.
                for (const auto &effect : {moment.sparks[0], moment.sparks[1], moment.sparks[2], moment.shot})
                    for (int value : {effect.number, effect.x, effect.y}) record.Short(value);
            }
        }
    }
    return std::move(record.bytes);
}

}  // namespace

const std::array<std::vector<std::uint8_t>, 6> &FigureRecords() {
    const Collection &all = All();
    // The order is that of the names in the header; callers tell the records apart by position
    // alone.
    static const std::array<std::vector<std::uint8_t>, 6> records{
        DartRecord(all.darts), ArrowRecord(all.arrows),  SparkRecord(all.sparks),
        all.album.Table(),     PartRecord(all.wardrobe), StrokeRecord(AllStrokes())};
    return records;
}

Picture FigureSheet(int number) {
    // Painted anew at each call, so a caller that needs a sheet repeatedly should keep it.
    return All().album.Sheet(number);
}

std::vector<int> LooseFigureIds() {
    return All().album.LooseIds();
}

Picture LooseFigure(int id) {
    return All().album.Loose(id);
}

}  // namespace art
