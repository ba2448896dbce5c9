// Pictures that the client asked for, and what it needs to keep them from run to run.

#include <fmt/format.h>

#include "actors/NamedImageCache.h"
#include "actors/RequestedRecord.h"
#include "actors/SmallImageCache.h"
#include "actors/effects/EffectTemplateCache.h"
#include "core/Message.h"
#include "core/TextFormat.h"
#include "host/Log.h"
#include "messages/CommandTable.h"
#include "net/ImageSourceStore.h"
#include "world/BackgroundItem.h"
#include "world/MiniMap.h"

namespace {

void ReadIconChecks(Message &message) {
    MessageReader &reader = message.Reader();
    // The length comes first as an unsigned short; the inner read is done before the outer one
    // starts.
    SmallImageCache::SetSizeChecks(reader.ReadBytes(reader.ReadUnsignedShort()));
}

void ReadIcon(Message &message) {
    // The id goes first, because ReadMessageBytes reads on from where the same message's reader
    // stands.
    const int id = message.Reader().ReadInt();
    host::Log::Information(fmt::format("request hinh icon = {}", id));
    SmallImageCache::Receive(id, TextFormat::ReadMessageBytes(message));
}

void ReadNamedImage(Message &message) {
    const std::string name = message.Reader().ReadUtf();
    // Name and count are read in statements of their own, since reads among the arguments of Put
    // could happen in any order.
    const int frameCount = message.Reader().ReadUnsignedByte();
    NamedImageCache::Put(name, frameCount, TextFormat::ReadMessageBytes(message));
}

void ReadEffect(Message &message) {
    MessageReader &reader = message.Reader();
    const int file = reader.ReadShort();
    const auto data = TextFormat::ReadMessageBytes(message);
    const int kind = reader.ReadByte();
    const auto png = TextFormat::ReadMessageBytes(message);
    // Both blocks and the kind between them are read before the test. Without data the effect is
    // dropped, picture and all.
    if (data) EffectTemplateCache::Receive(file, *data, kind, png);
}

void ReadDecorationChecks(Message &message) {
    MessageReader &reader = message.Reader();
    const Bytes checks = reader.ReadBytes(reader.ReadUnsignedShort());
    BackgroundItem::imageSizeChecks.assign(checks.begin(), checks.end());
}

void ReadDecoration(Message &message) {
    const int id = message.Reader().ReadShort();
    BackgroundItem::ReceiveImage(id, TextFormat::ReadMessageBytes(message));
}

void ReadImageSources(Message &message) {
    MessageReader &reader = message.Reader();
    Array<ImageSourceStore::Source> sources;
    // The braces below fix the order, the text before the byte, which the parentheses of a call
    // would not.
    for (int left = reader.ReadShort(); left > 0; --left)
        sources.push_back({reader.ReadUtf(), reader.ReadByte()});
    // Runs before Save, so it works from what was stored earlier and not from the list that just
    // came.
    ImageSourceStore::LoadAndSend();
    ImageSourceStore::Save(sources);
}

// A key, short icons, an id, and the icons that replace them.
struct IconList {
    explicit IconList(MessageReader &reader) : key(reader.ReadUnsignedByte()) {
        // One count serves two runs, with the id between them. A count of 2 means two shorts, the
        // id, then two ints.
        const int count = reader.ReadUnsignedByte();
        // The short icons are read past to reach the id; the ints after it are what is kept.
        for (int i = 0; i < count; ++i) reader.ReadShort();
        id = reader.ReadShort();
        for (int i = 0; i < count; ++i) icons.push_back(reader.ReadInt());
    }

    int key, id;
    Array<int> icons;
};

void ReadBag(Message &message) {
    const IconList list(message.Reader());
    // A list without icons changes nothing, and a bag stored earlier under this key stays.
    if (list.icons.empty()) return;
    auto bag = Make<RequestedRecord>();
    bag->id = list.id;
    bag->partIds = list.icons;
    // A new record goes in under the key as text, so key 7 is stored as "7".
    RequestedRecord::partsByKey.Put(std::to_string(list.key), bag);
}

void ReadEmblem(Message &message) {
    const IconList list(message.Reader());
    // Unlike ReadBag this goes by the id and ignores the key. It changes a record that is already
    // there, and even an empty list replaces its parts.
    if (const Ref<RequestedRecord> emblem = RequestedRecord::FindById(list.id)) emblem->partIds = list.icons;
}

}  // namespace

void CommandFamilies::AddPictures(CommandTable &table) {
    table.Add(CommandTable::Stage::Early, {{-111, ReadImageSources, Answers::NeedsNoMap}});
    // All the picture commands are marked NeedsNoMap, as those of the stage before.
    table.Add(CommandTable::Stage::Main, {
                                             {-63, ReadBag, Answers::NeedsNoMap},
                                             {-62, ReadEmblem, Answers::NeedsNoMap},
                                             {-93, ReadDecorationChecks, Answers::NeedsNoMap},
                                             {-77, ReadIconChecks, Answers::NeedsNoMap},
                                             {-67, ReadIcon, Answers::NeedsNoMap},
                                             {-66, ReadEffect, Answers::NeedsNoMap},
                                             {-48, MiniMap::OnMessage, Answers::NeedsNoMap},
                                             {-32, ReadDecoration, Answers::NeedsNoMap},
                                             {66, ReadNamedImage, Answers::NeedsNoMap},
                                         });
}
