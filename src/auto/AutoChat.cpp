/*
 * Sends two set texts at their own intervals, each with its own switch, and shows a notice where a
 * text is missing.
 */
#include "auto/AutoChat.h"

#include "auto/Interval.h"
#include "net/RequestService.h"
#include "net/Transaction.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/hud/NoticeBubble.h"

void AutoChat::Update() {
    static Interval interval(4000), worldInterval(30'000);
    if (isOn && interval.IsDue()) {
        if (text.empty())
            NoticeBubble::ShowNotice("Chưa cài nội dung tự động chat");
        else
            RequestService::SendChat(text);
    }
    if (!isWorldOn || !worldInterval.IsDue()) return;
    if (worldText.empty()) return NoticeBubble::ShowNotice("Chưa cài nội dung tự động chat thế giới");
    if (MessagesPage::CanPayWorldChat()) {
        // If no transaction can begin, this turn is dropped and the chat stays on for the next.
        if (Transaction::BeginUnanswered()) RequestService::SendWorldChat(worldText);
        return;
    }
    // Switched off, so the notice doesn't come back every interval.
    isWorldOn = false;
    NoticeBubble::ShowNotice("Không đủ ngọc, đã tắt tự động chat thế giới");
}
