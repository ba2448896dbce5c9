/*
 * Declares the check-in tab, whose data is static so that server messages can be read without an
 * instance. A list fills the days, gifts and milestones, from which both touch handling and
 * painting work. openMilestone and the info flag decide which box, if one, lies on top.
 */
#pragma once

#include "core/Array.h"
#include "core/Ref.h"
#include "ui/ScrollList.h"
#include "windows/RewardItem.h"
#include "windows/Sheet.h"
#include "windows/WelfareTab.h"

class Image;
class Message;
class MessageReader;

// Once a day the player checks in for one of the gifts that are shown; so many days bring more.
class CheckInTab : public WelfareTab {
public:
    const char *Title() const override { return "Điểm danh"; }
    void LoadImages() override;
    void Ask() override;
    void Forget() override;
    // 0 means that no box is open, 1 to 11 the popup of milestone 0 to 10, and 12 the info box.
    int Part() const override { return showsInfo ? milestoneCount + 1 : openMilestone + 1; }
    void CloseBoxes() override;
    bool Update() override;
    void Paint(GraphicsContext &g) const override;

    static void ReadMessage(Message &message);
    static bool IsWaiting() { return !isCheckedIn; }  // there is something to do today

private:
    struct Milestone {
        int days = 0;
        bool isClaimed = false;
        Array<RewardItem> rewards;
        Ref<Image> card;
    };
    static constexpr int milestoneCount = 11, cellCount = 11;

    static void ReadDays(MessageReader &reader);
    static void HearOfCheckIn(MessageReader &reader);
    static void HearOfMilestone(MessageReader &reader);

    static Sheet::Box CardOf(int milestone);
    static Sheet::Box PopupOf(int milestone);
    static Sheet::Box RewardIn(const Sheet::Box &popup, int index, int count);
    static Sheet::Box ButtonIn(const Sheet::Box &popup);
    static int LitLength();
    static void CheckIn();
    static void Claim(int milestone);
    bool UpdateMilestone();

    static void PaintMilestones(GraphicsContext &g);
    static void PaintPopup(GraphicsContext &g);

    static inline int days = 0;
    static inline bool isCheckedIn = false;
    static inline Array<RewardItem> gifts;  // one of them, today
    // The position in this table is also the number that claims and their answers use for a
    // milestone, so the order matters.
    static Table<Milestone, milestoneCount> milestones;
    static inline int openMilestone = -1;  // whose rewards are shown
    static inline ScrollList bar;
    static inline Ref<Image> header;
};
