#include "auto/AutoChat.h"

#include "auto/Pace.h"
#include "net/RequestService.h"
#include "screens/NoticeBubble.h"

void AutoChat::Update() {
    static Pace pace(4000), worldPace(30'000);
    if (isOn && pace.IsDue()) {
        text.empty() ? NoticeBubble::ShowNotice("Chưa cài nội dung tự động chat")
                     : RequestService::SendChat(text);
    }
    if (isWorldOn && worldPace.IsDue()) {
        worldText.empty() ? NoticeBubble::ShowNotice("Chưa cài nội dung tự động chat thế giới")
                          : RequestService::SendWorldChat(worldText);
    }
}
