// The player's collection of radar cards.

#include "actors/Character.h"
#include "actors/Monster.h"
#include "actors/items/ItemOption.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "messages/Reading.h"
#include "screens/RadarCard.h"
#include "screens/RadarCardScreen.h"

namespace {

// Reads four shorts in message order. The first three go into locals because C++ leaves the
// evaluation order of function arguments open; only one read may stand in the call itself.
Ref<Character> ReadPreview(MessageReader &reader) {
    const int head = reader.ReadShort(), body = reader.ReadShort(), leg = reader.ReadShort();
    return RadarCard::MakePreviewCharacter(head, body, leg, reader.ReadShort());
}

// A card shows a person or a monster.
Ref<RadarCard> ReadCard(MessageReader &reader, int position) {
    // A monster id of -1 means that the card shows nobody, and both previews stay unset. The id is
    // present only when the person flag is 0, so just one of the two forms is read.
    constexpr int none = -1;
    auto card = Make<RadarCard>();
    // The position isn't in the message; ReadCards counts it.
    card->position = position;
    card->id = reader.ReadShort();
    card->imageId = reader.ReadShort();
    card->rarity = reader.ReadByte();
    const int have = reader.ReadUnsignedByte(), need = reader.ReadUnsignedByte();
    card->SetCounts(have, need);
    if (reader.ReadByte() != 0) {
        card->previewCharacter = ReadPreview(reader);
    } else if (const int monsterId = reader.ReadShort(); monsterId != none) {
        card->previewMonster = Make<Monster>();
        card->previewMonster->templateId = monsterId;
    }
    card->name = reader.ReadUtf();
    card->title = reader.ReadUtf();
    // Read here because of its place in the message, but applied at the end, when the options are
    // in the list.
    const int level = reader.ReadByte();
    card->active = reader.ReadByte() == 1;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const int option = reader.ReadUnsignedShort(), value = reader.ReadInt();
        // Braces evaluate from left to right, and option and value are already in locals, so the
        // closing byte is read last.
        card->options.push_back({Make<ItemOption>(option, value), reader.ReadByte()});
    }
    card->SetLevel(level);
    return card;
}

void ReadCards(Message &message) {
    RadarCardScreen::Cards cards;
    // Positions start at 1: a count of 3 gives 1, 2 and 3. A count of 0 hands over an empty list.
    for (int position = 1, count = message.Reader().ReadShort(); position <= count; ++position)
        cards.AddElement(ReadCard(message.Reader(), position));
    RadarCardScreen::ReceiveCards(cards);
}

// ---- One of them changes.

Ref<RadarCard> FindCard(MessageReader &reader) {
    return RadarCard::FindById(RadarCardScreen::allCards, reader.ReadShort());
}

void SwitchCard(Message &message) {
    const Ref<RadarCard> card = FindCard(message.Reader());
    card->SetActive(message.Reader().ReadByte() == 1);
}

// The person flag comes before the image, but the looks it announces come after it, so the flag is
// kept until the image has been read.
void ImproveCard(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<RadarCard> card = FindCard(reader);
    const int level = reader.ReadByte();
    const bool hasPerson = reader.ReadByte() == 1;
    const int image = reader.ReadShort();
    if (hasPerson) card->previewCharacter = ReadPreview(reader);
    card->imageId = image;
    card->SetLevel(level);
}

void CountForCard(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<RadarCard> card = FindCard(reader);
    const int have = reader.ReadUnsignedByte(), needed = reader.ReadUnsignedByte();
    // Both counts are read before the card is tested.
    if (card) card->SetCounts(have, needed);  // the album may never have been opened
}

// What cards do to somebody shows as an aura.
void ChangeAura(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Character> character = ReadActor(reader);
    // Aura and set effect are replaced together, and only when the character is found.
    const int aura = reader.ReadShort(), setEffect = reader.ReadByte();
    if (!character) return;
    character->auraId = aura;
    character->setEffectId = setEffect;
}

}  // namespace

// Kinds 0 to 2 also name what they answer; kinds 3 and 4 are registered without an answer.
void CommandFamilies::AddRadarCards(CommandTable &table) {
    table.AddKinds(CommandTable::Stage::Early, 127,
                   {
                       {0, ReadCards, Answers::ToPlayer},
                       {1, SwitchCard, Answers::Cards},
                       {2, ImproveCard, Answers::Cards},
                       {3, CountForCard},
                       {4, ChangeAura},
                   });
}
