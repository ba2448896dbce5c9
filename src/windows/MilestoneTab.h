#pragma once

#include <cstdint>
#include <string>

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/ScrollList.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"
#include "windows/WelfarePanel.h"
#include "windows/WelfareTab.h"

class Image;
class Message;

// A board of cards: whoever has come so far takes what is on the card. There are three such tabs: for the
// time spent in the game today, for the player's power, and for what was paid.
class MilestoneTab : public WelfareTab {
public:
    struct Rules {
        WelfarePanel::Tab tab;
        const char *title, *allReached, *info, *notReached;
        const char *alreadyTaken = "Đã nhận mốc này rồi!";
        const char *failed = "Nhận quà mốc thất bại! Vui lòng thử lại.";
        bool hasAmount;       // the answer begins with what the player has, else it is the player's power
        bool namesRewards;    // when one was taken; else they are those of the card
        Array<double> goals;  // where known: one for each card; the bar grows evenly between them
        void (*ask)();
        void (*claim)(int index);
    };
    explicit MilestoneTab(Rules rules) : rules(std::move(rules)) {}
    static MilestoneTab &TimeOnline();
    static MilestoneTab &Power();
    static MilestoneTab &TopUps();
    void ReadMessage(Message &message);

    const char *Title() const override { return rules.title; }
    void LoadImages() override;
    void Ask() override;
    void Forget() override { cards.clear(); }
    bool Update() override;
    void Paint(GraphicsContext &g) const override;

private:
    struct Card {
        std::string title, goal;
        bool isReached = false, isClaimed = false;
        Array<RewardItem> rewards;
        ScrollList list;  // more than four are dragged sideways
    };
    Sheet::Box PlaceOf(int card) const;
    Sheet::Box GridOf(int card) const;
    Sheet::Box SlotOf(int card, int reward) const;
    Sheet::Box ButtonOf(int card) const;
    int LitLength() const;

    AnswersDue &Due() const { return WelfarePanel::due[rules.tab]; }
    void ReadCards(MessageReader &reader);
    void HearOfClaim(MessageReader &reader);
    void Claim(int index);
    ScrollList &Dragged();  // by the finger that went down there
    void Tap(int card);

    void PaintBar(GraphicsContext &g) const;
    void PaintCard(GraphicsContext &g, int index) const;
    void PaintGoal(GraphicsContext &g) const;

    const Rules rules;
    double amount = 0;
    Array<Card> cards;
    ScrollList board;

    static inline Ref<Image> frame, cardImage, reachedCardImage;
};
