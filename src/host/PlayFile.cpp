/*
 * Plays the game from a script and judges how it went. The constructor turns the whole file into a
 * list of lines, so mistakes in it come up before anything is played. Touch and Look then walk
 * through that one list in the file's order: Touch gives the input that is due, Look ends waits
 * and does what needs the finished picture. Steps count from the end of the last wait. The Ear
 * follows the log meanwhile, on whatever thread writes it, and Succeeded adds up its unexpected
 * errors at the end.
 */
#include "host/PlayFile.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <map>
#include <mutex>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "host/Application.h"
#include "host/Files.h"
#include "host/InputQueue.h"
#include "host/Labels.h"
#include "host/Log.h"
#include "host/Painter.h"

namespace host {
namespace {

constexpr std::chrono::seconds longestWait{60};
constexpr std::chrono::milliseconds reaction{500};  // what has just come takes neither taps nor keys

const std::map<std::string, int> namedKeys = {{"Enter", Key::Return},    {"Backspace", Key::Backspace},
                                              {"Tab", Key::Tab},         {"Escape", Key::Escape},
                                              {"Delete", Key::Delete},   {"Space", ' '},
                                              {"Up", Key::Up},           {"Down", Key::Down},
                                              {"Left", Key::Left},       {"Right", Key::Right},
                                              {"Home", Key::Home},       {"End", Key::End},
                                              {"PageUp", Key::PageUp},   {"PageDown", Key::PageDown},
                                              {"Shift", Key::LeftShift}, {"Control", Key::LeftControl}};

int KeyNamed(const std::string &name) {
    // A space has to be called "Space", since Split cuts at gaps. A single capital finds no key
    // here and ends in the error.
    const bool isCharacter = name.size() == 1 && name[0] > ' ' && name[0] < Key::Delete;
    if (isCharacter && !(name[0] >= 'A' && name[0] <= 'Z')) return name[0];
    if (auto found = namedKeys.find(name); found != namedKeys.end()) return found->second;
    for (int i = 1; i <= 12; ++i) {
        // Relies on the codes of F1 to F12 following one another.
        if (name == fmt::format("F{}", i)) return Key::F1 + i - 1;
    }
    throw std::runtime_error("there is no key \"" + name + "\"");
}

// Exactly these numbers and nothing else.
template <class... Numbers>
void ReadNumbers(const std::string &text, Numbers &...numbers) {
    std::istringstream words(text);
    // After the last number only gaps may follow. "1.5" for an int reads 1, leaves ".5" and is
    // refused.
    if (!(words >> ... >> numbers) || !(words >> std::ws).eof()) {
        throw std::runtime_error(
            fmt::format("expected {} number(s) instead of \"{}\"", sizeof...(numbers), text));
    }
}

// What stands before the first gap, and what stands behind it.
std::pair<std::string, std::string> Split(const std::string &text) {
    // Without a gap both ends are the text's size, so "tap" gives "tap" and an empty rest. A gap
    // at the start would give an empty first word; the constructor has removed it.
    const auto end = std::min(text.find_first_of(" \t"), text.size());
    const auto rest = std::min(text.find_first_not_of(" \t", end), text.size());
    return {text.substr(0, end), text.substr(rest)};
}

// Fields for passwords take keys.
void Type(const std::string &text, const std::string &place) {
    if (InputQueue::TakesText()) return InputQueue::Push({.kind = EventKind::Text, .text = text});
    const auto hasKey = [](char letter) {
        return (letter >= 'a' && letter <= 'z') || (letter >= '0' && letter <= '9');
    };
    // Checked as a whole before the first key is pushed, so that no half of a text is typed.
    if (!std::ranges::all_of(text, hasKey)) return Log::Error(place + "nothing takes text now");
    for (const char letter : text)
        for (const EventKind kind : {EventKind::KeyDown, EventKind::KeyUp}) InputQueue::Push({kind, letter});
}

}  // namespace

// Hears the log from the start, so that no line is missed between two waits. Any thread may write there.
struct PlayFile::Ear {
    std::mutex mutex;
    std::vector<std::string> awaited;   // in the file's order
    std::vector<std::string> expected;  // errors
    int heard = 0;                      // how many of the awaited
    int surprises = 0;

    void Hear(LogLevel level, const std::string &line) {
        const auto isInLine = [&](const std::string &text) { return line.find(text) != std::string::npos; };
        std::lock_guard lock(mutex);
        // Only the next awaited text is compared, and a line counts for one at most. A text that
        // comes before its predecessor isn't remembered.
        if (heard < static_cast<int>(awaited.size()) && isInLine(awaited[heard])) ++heard;
        // An expected error may come many times or not at all; neither counts.
        if (level == LogLevel::Error && std::ranges::none_of(expected, isInLine)) ++surprises;
    }
};

PlayFile::PlayFile(std::filesystem::path path) : file(std::move(path)), ear(std::make_shared<Ear>()) {
    const auto content = Files::Read(file);
    if (!content) throw std::runtime_error("There is no play file " + file.string());

    std::istringstream text(std::string(content->begin(), content->end()));
    int number = 0;
    for (std::string line; std::getline(text, line);) {
        // Empty lines and remarks count too, so that the number in a message is the one in the
        // file.
        ++number;
        if (line.ends_with('\r')) line.pop_back();
        // In a line of nothing but gaps the search gives npos, and that erases the whole line.
        line.erase(0, line.find_first_not_of(" \t"));
        if (line.empty() || line.starts_with('#')) continue;
        try {
            Read(line, number);
        } catch (const std::exception &failure) {
            throw std::runtime_error(Place(number) + failure.what());
        }
    }
    // Listens only once the file is read: from here on the awaited and expected texts don't
    // change, and a constructor that throws leaves no listener behind. The listener shares the Ear
    // and keeps it alive by itself.
    Log::Listen([ear = ear](LogLevel level, const std::string &line) { ear->Hear(level, line); });
}

PlayFile::~PlayFile() {
    Log::Listen({});
}

void PlayFile::Read(const std::string &text, int number) {
    const auto [first, rest] = Split(text);
    // These stand without a step in front. Of them, only expect-error makes no line: it holds for
    // the whole game, wherever it is written.
    if (first == "expect-error" || first == "until" || first == "shows" || first == "tap" ||
        first == "again") {
        if (rest.empty()) throw std::runtime_error("expected a text after " + first);
        if (first == "expect-error") return ear->expected.push_back(rest);
        lines.push_back({.kind = Kind::Wait, .number = number, .isOver = WaitFor(first, rest)});
        return;
    }

    int step = 0;
    ReadNumbers(first, step);
    // Compared with the line just before. Behind a wait, steps start anew, as Perform counts them
    // from its end.
    if (!lines.empty() && step < lines.back().step)
        throw std::runtime_error("the step before is a later one");
    const auto [command, details] = Split(rest);
    lines.push_back(Understand(command, details, number));
    lines.back().step = step;
}

std::function<bool()> PlayFile::WaitFor(const std::string &what, const std::string &text) {
    if (what == "until") {
        // Awaited texts and their waits are added together, so the order of one is the order of
        // the other.
        ear->awaited.push_back(text);
        return [this] { return Hears(); };
    }
    // Asked for while the file is read, because Painter::Label notes its texts only while they are
    // watched.
    Labels::Watch();
    if (what == "shows") return [=] { return Labels::Find(text).has_value(); };
    if (what == "again") {
        const auto [key, sign] = Split(text);
        // The time of the last press lives inside the function between calls. It starts at the
        // clock's zero, so the first press comes at once and later ones half a second apart, until
        // the sign shows.
        return [=, this, key = KeyNamed(key), sign = sign,
                last = std::chrono::steady_clock::time_point()]() mutable {
            if (Labels::Find(sign)) return true;
            const auto now = std::chrono::steady_clock::now();
            if (now - last < reaction) return false;
            last = now;
            PressKey(key);
            return false;
        };
    }
    return [=, this] { return Taps(text); };
}

bool PlayFile::Hears() {
    std::lock_guard lock(ear->mutex);
    // `heard` may be ahead of the waits. If two awaited lines came early, the next two waits end
    // at once.
    if (ear->heard == linesHeard) return false;
    ++linesHeard;
    return true;
}

bool PlayFile::Taps(const std::string &text) {
    if (framesUntilLifted > 0) return false;  // the last tap ends where it began
    const auto place = Labels::Find(text);
    const auto now = std::chrono::steady_clock::now();
    // A label has to stay in the same spot for the whole reaction time. One that moves, appears or
    // is missing sets stillSince to now, so the check below fails.
    const bool isStill = place && place->x == tapped.x && place->y == tapped.y;
    tapped = place.value_or(Point());
    if (!isStill) stillSince = now;
    if (now - stillSince < reaction) return false;
    // In the place of the last press it could be the second half of a double tap, which nothing new heeds.
    constexpr std::chrono::seconds pause{1};
    constexpr float finger = 60;
    const bool isNear = std::hypot(tapped.x - pressed.x, tapped.y - pressed.y) < finger;
    // Labels further than 60 from the last press don't have to wait for this second.
    if (isNear && now - liftedAt < pause) return false;
    Press(tapped);
    // The second Touch from here lifts the finger. The wait is over already, but another tap holds
    // until then, so `tapped` is still the pressed place.
    framesUntilLifted = 2;
    return true;
}

void PlayFile::Press(Point at) {
    pressed = at;
    InputQueue::MovePointer(at, true);
}

void PlayFile::Lift(Point at) {
    liftedAt = std::chrono::steady_clock::now();
    InputQueue::MovePointer(at, false);
}

void PlayFile::PressKey(int key) {
    // The next Touch lets the key go, so it is down for one frame.
    InputQueue::Push({EventKind::KeyDown, key});
    keysDown.push_back(key);
}

PlayFile::Line PlayFile::Understand(const std::string &command, const std::string &details, int number) {
    const auto input = [&](std::function<void()> act) { return Line{Kind::Input, number, std::move(act)}; };
    const auto sight = [&](std::function<void()> act) { return Line{Kind::Sight, number, std::move(act)}; };

    if (command == "press" || command == "move" || command == "release") {
        // Numbers and key names are read here and not when the line is played, so that a wrong one
        // stops the loading.
        Point to;
        ReadNumbers(details, to.x, to.y);
        return input([=, this] {
            if (command == "move") return InputQueue::MovePointer(to, pointerHeld);
            pointerHeld = command == "press";
            pointerHeld ? Press(to) : Lift(to);
        });
    }
    if (command == "key") {
        Line line = input([=, this, key = KeyNamed(details)] { PressKey(key); });
        // Makes Perform hold the key back until the reaction time after the last wait is over.
        line.isAnswer = true;
        return line;
    }
    if (command == "hold" || command == "let") {
        return input([=, key = KeyNamed(details)] {
            // Not noted in keysDown, so the key stays down until a "let" line.
            InputQueue::Push({command == "let" ? EventKind::KeyUp : EventKind::KeyDown, key});
        });
    }
    if (command == "text" && !details.empty()) {
        return input([=, place = Place(number)] { Type(details, place); });
    }
    if (command == "wheel") {
        float notches = 0;
        ReadNumbers(details, notches);
        return input([=] { InputQueue::Push({.kind = EventKind::Wheel, .wheel = notches / 10}); });
    }
    if (command == "picture" && !details.empty()) {
        // Counted up while reading and down when the picture is taken, so it tells how many are
        // still to come.
        ++picturesLeft;
        return sight([=, this] {
            --picturesLeft;
            Files::Replace(details, Painter::Screenshot().ToPng());
            Log::Information("picture " + details);
        });
    }
    if (command == "quit" && details.empty()) {
        return sight([] { Window::Quit(); });
    }
    throw std::runtime_error(fmt::format("can't do \"{} {}\"", command, details));
}

std::string PlayFile::Place(int number) const {
    return fmt::format("{}:{}: ", file.string(), number);
}

void PlayFile::Touch(int step) {
    // What the last frame pressed is let go before new input. The list is emptied first, so keys
    // pressed further down wait for the next Touch.
    for (int key : std::exchange(keysDown, {})) InputQueue::Push({EventKind::KeyUp, key});
    if (framesUntilLifted > 0 && --framesUntilLifted == 0) Lift(tapped);
    Perform(Kind::Input, step);
}

void PlayFile::Look(int step) {
    Perform(Kind::Sight, step);
}

void PlayFile::Perform(Kind kind, int step) {
    // Stops at the first line that can't be done yet, even if later ones could. Several that are
    // due go in one call.
    for (; next < lines.size(); ++next) {
        const Line &line = lines[next];
        if (line.kind == Kind::Wait) {
            // Waits are looked at only by Look. Input behind one is therefore given by the next
            // Touch at the earliest.
            if (kind == Kind::Input || !IsWaitOver(line)) return;
            // With a wait that ends at step 200, a line "10 key Enter" is due at step 210.
            countedFrom = step;
        } else {
            if (line.kind != kind || countedFrom + line.step > step) return;
            if (line.isAnswer && std::chrono::steady_clock::now() - waitedUntil < reaction) return;
            line.act();
        }
    }
}

bool PlayFile::IsWaitOver(const Line &wait) {
    const auto now = std::chrono::steady_clock::now();
    // The minute starts when the wait is first looked at, not with the game.
    if (!waitsSince) waitsSince = now;
    const bool isOver = wait.isOver();
    if (isOver) {
        waitsSince.reset();
        // Key lines measure their reaction time from here.
        waitedUntil = now;
    } else if (now - *waitsSince > longestWait) {
        Log::Error(Place(wait.number) + "nothing like this came in a minute. The window shows:\n" +
                   Labels::All());
        Window::Quit(1);
    }
    return isOver;
}

bool PlayFile::Succeeded() const {
    if (!IsOver()) {
        Log::Error(Place(lines[next].number) + "the game ended before this line");
        return false;
    }
    int surprises = 0;
    {
        // Let go before anything is logged below: an error goes to Hear, which takes the same
        // mutex.
        std::lock_guard lock(ear->mutex);
        surprises = ear->surprises;
    }
    if (surprises > 0)
        Log::Error(fmt::format("{}: {} unexpected error(s), see above", file.string(), surprises));
    return surprises == 0;
}

}  // namespace host
