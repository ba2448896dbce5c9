#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "host/Bytes.h"

class GraphicsContext;
class Image;
class MessageReader;

// A cut-out animation: one picture, the parts cut from it, frames that place such parts about an anchor
// point, and the order in which the frames play. Effects, monsters, bosses and some mounts are drawn with it.
class EffectTemplate : public virtual Object {
public:
    using Sequence = Array<std::int16_t>;  // frame numbers

    // None when there is no such folder. Some kinds keep their data apart from the picture.
    static Ref<EffectTemplate> FindPackaged(const std::string &dataFolder, const std::string &folder, int id);

    // Data that break off give what came before.
    void LoadFromBytes(Bytes data, int kind = 0);

    // A frame that isn't there draws nothing. On the layers 1 to 3 it stands on the ground like actors,
    // unless it is painted together with one.
    enum Mode { WithActor = -1, Plain, Mirrored, Turned };
    void PaintFrame(GraphicsContext &g, int frame, int x, int y, int mode, int layer) const;

    // What plays while a character is in this state.
    const Sequence &GetActionSequence(int slot) const;

    int id = 0;
    int kind = 0;  // of the data, as the server tells it
    Ref<Image> image;
    int width = 0, height = 0;  // of the first frame, the anchor point included
    Sequence sequence;

private:
    struct Part {
        int id, x, y, width, height;
    };
    struct Piece {
        int x, y;
        int part;  // its place among the parts
    };

    void Read(MessageReader &reader);
    void ReadParts(MessageReader &reader);
    void ReadFrame(MessageReader &reader);
    void ReadSequence(MessageReader &reader);
    int FindPart(int id) const;  // -1: none

    Array<Part> parts;
    Array<Array<Piece>> frames;
    Table<std::optional<Sequence>, 16> actionSequences{};
};
