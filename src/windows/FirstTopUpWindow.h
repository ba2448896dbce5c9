#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "net/AnswersDue.h"
#include "ui/ScrollList.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"

class GraphicsContext;
class Image;
class Message;
class MessageReader;

// What the first top-ups bring: two milestones with gifts. It also sells the member card, with a gift of its
// own.
class FirstTopUpWindow {
public:
    static inline bool isOpen = false;
    static void LoadImages();
    static void Update();
    static void Paint(GraphicsContext &g);
    static void Close() { isOpen = false; }
    static int Part() { return showsCard; }
    static void ReadMessage(Message &message);

    static void Open();
    static void Forget();          // another player may come
    static void AskQuietly();      // so that the icon knows whether something waits
    static bool HasGiftWaiting();  // a milestone was reached and nobody took its gifts

private:
    enum Action { Milestones, Claim, Card, BuyCard, ClaimCardGift };
    struct Milestone {
        int value = 0;
        bool isReached = false, isClaimed = false;
        Array<RewardItem> rewards;
        Ref<Image> image;
    };
    static void AskForMilestones();
    static void Show(bool asCard);
    static void ReadMilestones(MessageReader &reader);
    static void ReadCard(MessageReader &reader);
    static void HearOfClaim(MessageReader &reader);
    static void HearOfCardGift(MessageReader &reader);

    static Sheet::Box CellOf(int milestone, int reward);
    static Sheet::Box ButtonOf(int milestone);
    static int LitLength();
    static void Take(int milestone);
    static void TapMilestones();
    static void TapCard();
    static void PaintMilestone(GraphicsContext &g, int index);
    static void PaintCard(GraphicsContext &g);

    static inline bool showsCard = false;
    static Table<Milestone, 2> milestones;
    static inline int total = 0;  // paid so far
    static inline bool hasCard = false, hasCardGift = false;
    static inline Array<std::string> cardText;  // lines
    static inline ScrollList cardTextList;
    static inline Array<RewardItem> cardGifts;

    static inline AnswersDue milestonesDue, cardDue;

    static inline Ref<Image> cardBackground, cardPanel, ornament, banner, topUpSign, milestoneBackground,
        plate, cardFrame;
};
