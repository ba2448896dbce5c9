/*
 * Keeps the texts of a picture with their middles, so that a text can be looked up as a place to
 * point at. BeginPicture empties `drawn`, Add fills it, and ShowPicture swaps it with `shown`,
 * which is all that Find and All read: a picture in the making is never seen half done. Nothing
 * here locks, so the calls have to come from one thread.
 */
#include "host/Labels.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

namespace host {
namespace {

// One after the other, each with a blank behind it.
struct Texts {
    // "Play" and "Quit" join to "Play Quit", with the places 0 to 4 and 5 to 9; `end` is
    // exclusive.
    struct Place {
        std::size_t begin, end;
        Point middle;
    };
    std::string joined;
    std::vector<Place> places;

    std::string_view At(const Place &place) const {
        return std::string_view(joined).substr(place.begin, place.end - place.begin);
    }
};

Texts shown, drawn;
Rect picture;  // the whole of it

bool IsInside(Point point, const Rect &area) {
    return point.x >= area.x && point.x < area.x + area.width && point.y >= area.y &&
           point.y < area.y + area.height;
}

bool IsNear(Point one, Point other) {
    constexpr float reach = 8;
    return std::abs(one.x - other.x) < reach && std::abs(one.y - other.y) < reach;
}

}  // namespace

void Labels::Watch() {
    isWatched = true;
}

void Labels::BeginPicture(int width, int height) {
    picture = {0, 0, static_cast<float>(width), static_cast<float>(height)};
    drawn.joined.clear();
    drawn.places.clear();
}

void Labels::ShowPicture() {
    // The older picture is now in `drawn` and stays there until BeginPicture clears it, so a
    // second call without one would bring it back.
    std::swap(shown, drawn);
}

void Labels::Add(std::string_view text, const Rect &area, const Rect &clip) {
    const Point middle{area.x + area.width / 2, area.y + area.height / 2};
    if (text.empty() || !IsInside(middle, clip) || !IsInside(middle, picture)) return;
    auto &places = drawn.places;
    // An outline or a shadow is drawn first, and is no text of its own.
    if (!places.empty() && IsNear(places.back().middle, middle) && drawn.At(places.back()) == text)
        places.pop_back();
    // When a place was just taken back, the resize also cuts its text off; otherwise it adds the
    // blank. After "Play", which ends at 4, the next text begins at 5 either way.
    const std::size_t begin = places.empty() ? 0 : places.back().end + 1;
    drawn.joined.resize(begin, ' ');
    drawn.joined += text;
    places.push_back({begin, drawn.joined.size(), middle});
}

std::optional<Point> Labels::Find(std::string_view text) {
    const auto &places = shown.places;
    auto found = std::find_if(places.rbegin(), places.rend(),
                              [&](const Texts::Place &place) { return shown.At(place) == text; });
    if (found == places.rend()) {
        // No whole label matches, so the search runs across the blanks. In "Start game", "art
        // game" is found at 2, and the last label that begins at or before 2 is "Start": its
        // middle is the answer.
        const std::size_t begin = shown.joined.rfind(text);
        if (begin == std::string::npos) return std::nullopt;
        found = std::find_if(places.rbegin(), places.rend(),
                             [&](const Texts::Place &place) { return place.begin <= begin; });
    }
    return found == places.rend() ? std::nullopt : std::optional(found->middle);
}

std::string Labels::All() {
    std::string lines;
    for (const Texts::Place &place : shown.places) lines.append(shown.At(place)) += '\n';
    return lines;
}

}  // namespace host
