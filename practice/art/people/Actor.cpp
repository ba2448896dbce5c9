/*
 * Puts figures and sparks together from small images and draws them onto a picture. Draw takes a
 * row of bodyFrameTable and finds the images of head, legs and body in Parts; DrawSpark takes its
 * frame from Sparks; both end in DrawImage. Parts, Sparks and Image each decode their record at
 * the first call and keep the result, so no set-up is needed. Positions are logical pixels until
 * DrawImage multiplies them by Strip::scale.
 */
#include "practice/art/people/Actor.h"

#include <array>
#include <cstdint>

#include "practice/art/Strip.h"
#include "practice/art/people/Poses.h"

namespace art {
namespace {

// Keeps a reference, so the bytes must outlive it. Reading past their end throws.
class Reader {
public:
    explicit Reader(const std::vector<std::uint8_t> &bytes) : bytes(bytes) {}

    int Unsigned() { return bytes.at(next++); }
    int Byte() { return static_cast<std::int8_t>(Unsigned()); }
    int Short() {
        // The high byte comes first and carries the sign: FF FE gives -256 + 254 = -2. It is read
        // in a line of its own because the order within a sum is not fixed.
        const int high = Byte();
        return high * 256 + Unsigned();
    }

private:
    const std::vector<std::uint8_t> &bytes;
    std::size_t next = 0;
};

struct Frame {
    int id, x, y;
};

const std::vector<std::vector<Frame>> &Parts() {
    static const auto parts = [] {
        Reader record(FigureRecords()[4]);
        std::vector<std::vector<Frame>> all(static_cast<std::size_t>(record.Short()));
        for (auto &part : all) {
            // How many frames each kind of part has; a kind above 3 throws.
            constexpr std::array frames{3, 17, 14, 2};
            part.resize(frames.at(record.Unsigned()));
            for (Frame &frame : part) {
                frame.id = record.Short();
                frame.x = record.Byte();
                frame.y = record.Byte();
            }
        }
        return all;
    }();
    return parts;
}

const std::vector<std::vector<Frame>> &Sparks() {
    static const auto sparks = [] {
        Reader record(FigureRecords()[2]);
        std::vector<std::vector<Frame>> all(static_cast<std::size_t>(record.Short()));
        for (auto &spark : all) {
            // Not used, but it has to be read to get to the count behind it.
            record.Short();
            spark.resize(record.Unsigned());
            for (Frame &frame : spark) {
                frame.id = record.Short();
                frame.x = record.Byte();
                frame.y = record.Byte();
            }
        }
        return all;
    }();
    return sparks;
}

const Picture &Image(int id) {
    static const auto images = [] {
        std::array<Picture, figureSheets> sheets;
        for (int sheet = 0; sheet < figureSheets; ++sheet) sheets[sheet] = FigureSheet(sheet);
        Reader record(FigureRecords()[3]);
        std::vector<Picture> all(static_cast<std::size_t>(record.Short()));
        for (Picture &image : all) {
            constexpr int scale = Strip::scale;
            const int sheet = record.Unsigned(), x = record.Short(), y = record.Short();
            const int width = record.Short(), height = record.Short();
            // Entries for other sheets stay empty. Their fields are read before this check, so the
            // reader stays in step.
            if (sheet < figureSheets)
                image = sheets[sheet].Part(x * scale, y * scale, width * scale, height * scale);
        }
        for (int id : LooseFigureIds()) all[id] = LooseFigure(id);
        return all;
    }();
    return images.at(id);
}

}  // namespace

void Actor::DrawImage(Picture &onto, int id, int x, int y, bool isMirrored) {
    const Picture &image = Image(id);
    // When mirrored, x is the right edge: an image 5 wide at 10 covers 5 to 10.
    onto.Draw(isMirrored ? image.Mirrored() : image, x * Strip::scale - (isMirrored ? image.Width() : 0),
              y * Strip::scale);
}

void Actor::DrawSpark(Picture &onto, int number, int step, int x, int y, int direction) {
    const auto &frames = Sparks().at(number - 1);
    // Also keeps the remainder below from dividing by zero. Numbers start at 1, and a growing step
    // goes round through the frames.
    if (frames.empty()) return;
    const Frame &frame = frames[step % frames.size()];
    const int width = Image(frame.id).Width() / Strip::scale,
              height = Image(frame.id).Height() / Strip::scale;
    const int left = x + direction * frame.x - width / 2;
    // Mirrored, the right edge is handed over. With x 50, frame.x 6 and width 10, left is 39 and
    // 49 is passed, so the image covers 39 to 49.
    DrawImage(onto, frame.id, direction < 0 ? left + width : left, y + frame.y - height / 2, direction < 0);
}

void Actor::Draw(Picture &onto, int x, int y, int direction, int frame) const {
    const BodyFrame &shown = bodyFrameTable.at(frame);
    auto draw = [&](int part, const BodyFrame::Part &place) {
        const Frame &image = Parts().at(part).at(place.frame);
        DrawImage(onto, image.id, x + direction * (place.right + image.x), y + image.y - place.up,
                  direction < 0);
    };
    // The body comes last and so lies over the head and legs where they meet.
    draw(head, shown.head);
    draw(legs, shown.legs);
    draw(body, shown.body);
}

}  // namespace art
