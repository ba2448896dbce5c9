/*
 * Reads a cut-out animation from bytes and paints its frames. FindPackaged and LoadFromBytes first
 * set the id or kind on which the format depends, then call Read, which takes parts, frames and
 * sequence in this order, because frames refer to parts. PaintFrame goes the other way: from a
 * frame to its pieces, from each piece to its part, and from there to a region of the picture.
 * LoadFromBytes leaves the picture to its caller.
 */
#include "actors/effects/EffectTemplate.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "core/Guard.h"
#include "core/MessageReader.h"
#include "core/ResourceDataReader.h"
#include "core/ResourceOpener.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "world/Background.h"

namespace {

// Negative counts break off the reading like data that end too soon; what was stored by then
// stays.
int Count(int number) {
    if (number < 0) throw Failure("a count below zero");
    return number;
}

}  // namespace

Ref<EffectTemplate> EffectTemplate::FindPackaged(const std::string &dataFolder, const std::string &folder,
                                                 int id) {
    const Ref<ResourceDataReader> reader = ResourceOpener::OpenResource(dataFolder + "/data");
    if (!reader) return nullptr;
    const auto found = Make<EffectTemplate>();
    // Must come before Read, as ReadSequence looks at the id. The kind stays 0 here.
    found->id = id;
    found->Read(*reader);
    found->image = PackagedImages::Load(folder + "/img.png");
    return found;
}

void EffectTemplate::LoadFromBytes(Bytes data, int dataKind) {
    constexpr std::size_t most = 128 * 1024;  // far more than the largest figure's
    // Emptied data still go through Read, so the old animation is cleared in any case.
    if (data.size() > most) data.clear();
    kind = dataKind;
    MessageReader reader(std::move(data));
    Read(reader);
}

void EffectTemplate::Read(MessageReader &reader) {
    parts.clear();
    frames.clear();
    sequence.clear();
    actionSequences = {};
    Guarded("read effect", [&] {
        ReadParts(reader);
        for (int left = Count(reader.ReadShort()); left > 0; --left) ReadFrame(reader);
        ReadSequence(reader);
    });
}

void EffectTemplate::ReadParts(MessageReader &reader) {
    // Kinds 0 and 1 store a part's place in single bytes, 0 to 255, and the others in shorts.
    // Width and height are bytes in all kinds.
    const bool isWide = kind != 0 && kind != 1;
    const auto place = [&] { return isWide ? reader.ReadShort() : reader.ReadUnsignedByte(); };
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        Part part{};
        part.id = reader.ReadUnsignedByte();
        part.x = place();
        part.y = place();
        part.width = reader.ReadUnsignedByte();
        part.height = reader.ReadUnsignedByte();
        parts.push_back(part);
    }
}

void EffectTemplate::ReadFrame(MessageReader &reader) {
    const bool isFirst = frames.empty();
    Array<Piece> &frame = frames.emplace_back();
    // The box starts at the anchor point and only grows, so the anchor is always inside. A first
    // frame with one piece at x 5, 20 wide, gives right 25 and a width of 25, not 20.
    int left = 0, top = 0, right = 0, bottom = 0;
    for (int pieces = reader.ReadUnsignedByte(); pieces > 0; --pieces) {
        const int x = reader.ReadShort(), y = reader.ReadShort(), id = reader.ReadUnsignedByte();
        // A piece whose part is unknown is left out, though its bytes are read and it counts for
        // the size. The place is stored instead of the id, so that painting needs no search.
        if (const int part = FindPart(id); part >= 0) frame.push_back({x, y, part});
        if (!isFirst) continue;
        const Part &measured = parts[id];  // here the files count by place
        left = std::min(left, x);
        top = std::min(top, y);
        right = std::max(right, x + measured.width);
        bottom = std::max(bottom, y + measured.height);
    }
    if (!isFirst) return;
    width = right - left;
    height = bottom - top;
}

// Effects above 200 have a sequence for each action: a number below zero ends one and says whose it is.
void EffectTemplate::ReadSequence(MessageReader &reader) {
    constexpr int lastWithoutActions = 200, firstMarker = -500, usual = 2;
    const bool hasActions = kind == 0 && id > lastWithoutActions;
    Sequence group;
    bool hasFrames = false;
    for (int left = Count(reader.ReadShort()); left > 0; --left) {
        const auto value = static_cast<std::int16_t>(reader.ReadShort());
        sequence.push_back(value);
        if (!hasActions) continue;
        if (value >= 0) {
            group.push_back(value);
            hasFrames = true;
        } else {
            // The marker's distance from -500 is the slot: 5, 6, -498 puts the frames 5 and 6 into
            // slot 2. Markers from -515 to -485 reach the slots 0 to 15. The exchange empties the
            // group for the next action; frames after the last marker stand in the whole sequence
            // only.
            actionSequences[std::abs(value - firstMarker)] = std::exchange(group, {});
        }
    }
    if (!hasActions) return;
    if (!hasFrames) actionSequences[0].emplace();
    // Slots without a marker of their own get a copy of slot 2. If that is missing too, they stay
    // empty and GetActionSequence answers with frame 0.
    for (auto &action : actionSequences)
        if (hasFrames && !action) action = actionSequences[usual];
}

int EffectTemplate::FindPart(int partId) const {
    const auto found =
        std::find_if(parts.begin(), parts.end(), [&](auto &part) { return part.id == partId; });
    return found == parts.end() ? -1 : static_cast<int>(found - parts.begin());
}

// Slots from 16 up count as slot 0; a slot must not be negative. The reference points into this
// template, so don't keep it across another LoadFromBytes.
const EffectTemplate::Sequence &EffectTemplate::GetActionSequence(int slot) const {
    static const Sequence firstFrame{0};
    const auto &action = actionSequences[slot < 16 ? slot : 0];
    return action ? *action : firstFrame;
}

void EffectTemplate::PaintFrame(GraphicsContext &g, int frame, int x, int y, int mode, int layer) const {
    if (!frames.Has(frame)) return;
    const bool isOnGround = mode != WithActor && layer >= 1 && layer <= 3;
    if (isOnGround) y -= Background::actorYOffset;

    struct Look {
        int side = 1, transform = 0, anchor = 0;
    };
    // Indexed by mode + 1, since WithActor is -1. Mirrored negates a piece's x and anchors it at
    // its right edge: a piece 20 wide at 10 covers 10 to 30 right of the anchor point when plain,
    // and 10 to 30 left of it when mirrored. Other modes draw nothing.
    static const Array<Look> looks{{}, {}, {-1, 2, AnchorCombos::TopRight}, {-1, 7, AnchorCombos::Centre}};
    if (!looks.Has(mode - WithActor)) return;
    const auto [side, transform, anchor] = looks[mode - WithActor];
    for (const Piece &piece : frames[frame]) {
        const Part &part = parts[piece.part];
        g.DrawRegion(image, part.x, part.y, part.width, part.height, transform, x + side * piece.x,
                     y + piece.y, anchor);
    }
}
