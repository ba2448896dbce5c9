/*
 * Reads figures from JSON, keeps them by path and works out the values of their tracks. Load does
 * it all at once, while LoadInBackground runs Read on another thread and posts Keep to the main
 * one. Read touches nothing shared, whereas Known and the sheets have no lock and belong to the
 * main thread. Failures are kept as empty entries, so a path is neither read nor logged again by
 * later calls to Load. ReadFigure checks the order of bones and keys, on which Skeleton::Pose and
 * Track::At rely.
 */
#include "skeletal/SkeletonData.h"

#include <algorithm>
#include <fmt/format.h>

#include "core/Failure.h"
#include "gfx/GraphicsContext.h"
#include "host/Json.h"
#include "host/Log.h"
#include "host/Resources.h"
#include "host/Texture.h"
#include "host/Threads.h"
#include "skeletal/Skeleton.h"

namespace {

using host::Json;
constexpr int sheetZoom = 4;  // what sheets are drawn for

// Several figures may share one.
std::shared_ptr<host::Texture> LoadSheet(const std::string &path) {
    // Holds the sheets weakly: a texture goes when the last figure with it does, and the next
    // request loads it again.
    static auto &sheets = *new std::map<std::string, std::weak_ptr<host::Texture>>;
    std::weak_ptr<host::Texture> &known = sheets[path];
    std::shared_ptr<host::Texture> sheet = known.lock();
    if (!sheet && host::Resources::Has(path, {".png"}))
        known = sheet =
            host::Texture::FromResource(path, host::Filter::Bilinear, {GraphicsContext::zoom, sheetZoom});
    return sheet;
}

template <class List>
int IndexOf(const List &list, const std::string &name) {
    const auto found = std::ranges::find(list, name);
    // Throws instead of returning -1, since that would pass for a bone without a parent.
    if (found == list.end()) throw Failure("nothing is called " + name);
    return static_cast<int>(found - list.begin());
}

host::Colour ReadColour(const Json &json) {
    return {json[0], json[1], json[2], json[3]};
}

SkeletonData::Picture ReadPicture(const Json &json) {
    const Json part = json["part"];
    return {.name = json["name"],
            .part = {part[0], part[1], part[2], part[3]},
            .x = json.Get("x", 0.0f),
            .y = json.Get("y", 0.0f),
            .turn = json.Get("turn", 0.0f),
            .scaleX = json.Get("scaleX", 1.0f),
            .scaleY = json.Get("scaleY", 1.0f)};
}

Array<SkeletonData::Picture> ReadPictures(const Json &json) {
    Array<SkeletonData::Picture> pictures;
    for (const Json &picture : json.Items()) pictures.push_back(ReadPicture(picture));
    return pictures;
}

// The word is optional and follows the values. With one value, [0, 10] has two entries and is
// linear, while [0.5, 20, "smooth"] has its word at index 2. Words other than "smooth" hold the
// value until the next key.
SkeletonData::Ease ReadEase(const Json &key, int values) {
    if (key.Size() == values + 1) return SkeletonData::Ease::Linear;
    const std::string ease = key[values + 1];
    return ease == "smooth" ? SkeletonData::Ease::Smooth : SkeletonData::Ease::Hold;
}

// By what moves: {"neck": [[0, 10], [0.5, 20, "smooth"], ...]}. A key is its time and the values there.
template <int count>
Array<SkeletonData::Track<count>> ReadTracks(const Json &animation, const char *kind,
                                             const Array<std::string> &targets) {
    Array<SkeletonData::Track<count>> tracks;
    for (const auto &[name, keys] : animation.Get(kind).Members()) {
        SkeletonData::Track<count> track{.target = IndexOf(targets, name)};
        for (const Json &json : keys.Items()) {
            typename SkeletonData::Track<count>::Key key{.time = json[0], .ease = ReadEase(json, count)};
            for (int i = 0; i < count; ++i) key.value[i] = json[i + 1];
            // At searches by halves and needs the keys sorted. Equal times are allowed and make a
            // jump: from that moment on the later key counts.
            if (!track.keys.empty() && key.time < track.keys.back().time) throw Failure("keys out of order");
            track.keys.push_back(key);
        }
        // At reads the first key without asking whether there is one, so a track without keys must
        // not get through.
        if (!track.keys.empty()) tracks.push_back(std::move(track));
    }
    return tracks;
}

void ReadFigure(SkeletonData &data, const Json &json) {
    Array<std::string> bones, slots;
    for (const Json &bone : json["bones"].Items()) {
        // Looks the parent up among the bones read so far, so a bone that names itself or a later
        // one is refused. Skeleton::Pose needs this order to build its transforms in one pass.
        data.bones.push_back({.parent = bone.Has("parent") ? IndexOf(bones, bone["parent"]) : -1,
                              .x = bone.Get("x", 0.0f),
                              .y = bone.Get("y", 0.0f),
                              .turn = bone.Get("turn", 0.0f),
                              .scaleX = bone.Get("scaleX", 1.0f),
                              .scaleY = bone.Get("scaleY", 1.0f)});
        bones.push_back(bone["name"]);
    }
    for (const Json &slot : json["slots"].Items()) {
        const std::string blend = slot.Get("blend", "normal");
        data.slots.push_back({.name = slot["name"],
                              .bone = IndexOf(bones, slot["bone"]),
                              .blend = blend == "additive" ? host::Blend::Additive
                                       : blend == "screen" ? host::Blend::Screen
                                                           : host::Blend::Normal,
                              .colour = slot.Has("colour") ? ReadColour(slot["colour"]) : host::white,
                              .picture = slot.Get("picture", 0),
                              .pictures = ReadPictures(slot["pictures"])});
        slots.push_back(slot["name"]);
    }
    for (const auto &[name, pictures] : json.Get("skins").Members()) {
        SkeletonData::Skin skin{.name = name};
        // Every slot gets a list, though it may be empty, because Skeleton::PictureOf looks into
        // the skin by slot number without checking.
        skin.pictures.resize(slots.size());
        for (const auto &[slot, worn] : pictures.Members())
            skin.pictures[IndexOf(slots, slot)] = ReadPictures(worn);
        data.skins.push_back(std::move(skin));
    }
    for (const Json &animation : json["animations"].Items())
        data.animations.push_back({.name = animation["name"],
                                   .length = std::max(float{animation["length"]}, 0.0f),
                                   .turns = ReadTracks<1>(animation, "turn", bones),
                                   .moves = ReadTracks<2>(animation, "move", bones),
                                   .scales = ReadTracks<2>(animation, "scale", bones),
                                   .colours = ReadTracks<4>(animation, "colour", slots),
                                   .pictures = ReadTracks<1>(animation, "picture", slots)});
}

}  // namespace

// For the main thread. An unknown path is read on the spot, and the caller waits for it. Should
// the same path be on its way in the background, this reading wins and the later one is dropped.
Ref<SkeletonData> SkeletonData::Load(const std::string &path, std::string_view who) {
    const auto known = Known().find(path);
    return known != Known().end() ? known->second : Keep(path, who, Read(path));
}

void SkeletonData::LoadInBackground(const std::string &path, const std::string &who) {
    if (Known().contains(path)) return;
    host::Background::Run([=] {
        // The reading is done while this inner function is being made, so still on the background
        // thread; only the finished result travels to the main one. Path and name are captured as
        // copies, as the caller's strings may be gone by then.
        host::MainThread::Post([=, reading = Read(path)] {
            // Asks again because Load may have been quicker. Replacing its entry would leave two
            // copies of one figure in use.
            if (!Known().contains(path)) Keep(path, who, reading);
        });
    });
}

std::map<std::string, Ref<SkeletonData>> &SkeletonData::Known() {
    // Never deleted, so the figures are not torn down among the other static objects when the
    // program ends.
    static auto &known = *new std::map<std::string, Ref<SkeletonData>>;
    return known;
}

// Turns exceptions into a failure text, so that a broken file doesn't end the background thread. A
// half-read figure is thrown away with them.
SkeletonData::Reading SkeletonData::Read(const std::string &path) {
    try {
        if (!host::Resources::Has(path, {".json"})) return {.failure = "không tìm thấy " + path};
        const Json json(host::Resources::Read(path, {".json"}).value());
        const auto data = Make<SkeletonData>();
        ReadFigure(*data, json);
        return {.data = data, .sheet = json["sheet"]};
    } catch (const std::exception &failure) {
        return {.failure = path + " " + failure.what()};
    }
}

// Completes a reading with its sheet and files it under its path. A figure without a sheet counts
// as failed too, so a figure that Load returns has one, and Skeleton::Paint can use it unchecked.
Ref<SkeletonData> SkeletonData::Keep(const std::string &path, std::string_view who, const Reading &reading) {
    std::string failure = reading.failure;
    if (reading.data) {
        reading.data->sheet = LoadSheet(reading.sheet);
        if (!reading.data->sheet) failure = path + " has no sheet " + reading.sheet;
    }
    if (!failure.empty()) host::Log::Warning(fmt::format("{}: {}", who, failure));
    return Known()[path] = failure.empty() ? reading.data : nullptr;
}

template <int count>
typename SkeletonData::Track<count>::Value SkeletonData::Track<count>::At(float time) const {
    // Finds the first key later than the time. The key before it is at or before the time, so the
    // two times differ and the division below is never by zero.
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    // Before the first key its value holds, also for the negative times of a delayed start.
    if (next == keys.begin()) return next->value;
    const Key &from = *(next - 1);
    if (next == keys.end() || from.ease == Ease::Hold) return from.value;
    float share = (time - from.time) / (next->time - from.time);
    if (from.ease == Ease::Smooth) share = share * share * (3 - 2 * share);
    Value value = from.value;
    // From 10 at 0 to 20 at 0.5, the time 0.125 gives a share of 0.25 and so 12.5; with Smooth the
    // share is about 0.16 and the value about 11.6. Angles are treated as plain numbers too, so
    // 350 to 10 turns back through 180.
    for (int i = 0; i < count; ++i) value[i] += (next->value[i] - value[i]) * share;
    return value;
}

// At is defined in this file but called from others, so each count in use has to be made here, or
// linking fails. A track with another count needs its own line.
template struct SkeletonData::Track<1>;
template struct SkeletonData::Track<2>;
template struct SkeletonData::Track<4>;

const SkeletonData::Animation &SkeletonData::Find(const std::string &name) const {
    // Static because a reference to it is returned and Skeleton keeps the address.
    static const Animation still;
    const auto found = std::ranges::find(animations, name, &Animation::name);
    if (found != animations.end()) return *found;
    return animations.empty() ? still : animations.front();
}

// Measures by playing a figure of its own and joining the boxes of 12 evenly spaced poses. An
// animation of 1.2 seconds is looked at every 0.1, from 0 to 1.1, so a brief swing between two
// poses isn't counted. The result is kept under the names as they were asked for.
host::Rect SkeletonData::Bounds(const std::string &animation, const std::string &skin) {
    constexpr int samples = 12;
    for (const Measured &known : measured)
        if (known.animation == animation && known.skin == skin) return known.bounds;
    const auto figure = Make<Skeleton>(Ref<SkeletonData>(this), skin);
    figure->Play(animation, true);
    const float moment = Find(animation).length / samples;
    host::Rect bounds;
    for (int i = 0; i < samples; ++i) {
        bounds = host::Joined(bounds, figure->Bounds());
        figure->Advance(moment);
    }
    measured.push_back({animation, skin, bounds});
    return bounds;
}
