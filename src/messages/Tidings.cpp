// Small things that a player hears of: notices, tasks, bosses, names to change, letters to type.

#include <algorithm>
#include <fmt/format.h>

#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "auto/BossSighting.h"
#include "core/Message.h"
#include "gfx/Image.h"
#include "messages/CommandTable.h"
#include "screens/PlayerControls.h"
#include "screens/TwoFieldScreen.h"
#include "screens/gamepanel/BossPage.h"
#include "screens/gamepanel/NoticePages.h"
#include "screens/gamepanel/RewardTasksPage.h"
#include "screens/hud/CaptchaMob.h"
#include "screens/hud/Hud.h"
#include "screens/hud/Marquee.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/CanvasAction.h"
#include "ui/Dialogs.h"
#include "ui/TextInputDialog.h"

namespace {

// ---- What the game panel lists.

void ReadNotices(Message &message) {
    MessageReader &reader = message.Reader();
    Array<NoticesPage::Notice> notices;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const int id = reader.ReadShort();
        // Two declarators, not two arguments of one call: this way the title is certain to be read
        // before the text.
        std::string title = reader.ReadUtf(), text = reader.ReadUtf();
        notices.push_back({id, std::move(title), std::move(text)});
    }
    // A count of 0 still shows the page, with an empty list, unlike ReadRewardTasks.
    NoticesPage::Show(std::move(notices));
}

void ReadRewardTasks(Message &message) {
    MessageReader &reader = message.Reader();
    Array<RewardTasksPage::Task> tasks;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        // The task is added before it is filled, so Size() already counts it and the first one is
        // called "1. ". RewardTask counts from 0 instead: the task shown as "3." has the index 2,
        // so the list has to stay in the server's order.
        RewardTasksPage::Task &task = tasks.emplace_back();
        task.name = fmt::format("{}. {}", tasks.Size(), reader.ReadUtf());
        task.description = reader.ReadUtf();
        task.reward = reader.ReadUnsignedShort();
        task.isDone = reader.ReadBoolean();
        task.isRewarded = reader.ReadBoolean();
    }
    // An empty list neither replaces the tasks that are there nor opens the page.
    if (tasks.empty()) return;
    RewardTasksPage::tasks = std::move(tasks);
    PanelPage::ShowTold(GamePanel::Page::RewardTasks);
}

void RewardTask(Message &message) {
    RewardTasksPage::tasks[message.Reader().ReadUnsignedByte()].isRewarded = true;
}

void ReadBosses(Message &message) {
    MessageReader &reader = message.Reader();
    Array<BossPage::Boss> alive;
    // The entries are worked through in order, and a later one corrects an earlier one. If a boss
    // is listed alive, then dead, then alive again, only the last entry is left. A count of 0 or
    // less shows an empty list.
    for (int left = reader.ReadShort(); left > 0; --left) {
        BossPage::Boss boss;
        boss.name = reader.ReadUtf();
        const bool isAlive = reader.ReadBoolean();
        boss.mapId = reader.ReadInt();
        boss.place = reader.ReadUtf();
        // This number isn't used, but it has to be read, or secondsAgo would get its bytes.
        reader.ReadInt();
        boss.secondsAgo = reader.ReadInt();
        if (isAlive) {
            alive.push_back(std::move(boss));
        } else {
            // Bosses are matched by name alone, so all living entries with this name go, whatever
            // their map. The name is still intact here, because only the other branch moves the
            // boss away.
            std::erase_if(alive, [&](const BossPage::Boss &other) { return other.name == boss.name; });
            BossSighting::Forget(boss.name);
        }
    }
    BossPage::Show(std::move(alive));
}

// ---- Forms and notices.

void AskForNewName(Message &message) {
    const int id = message.Reader().ReadInt();
    // The id goes along with the OK button, since the handler is done long before the player has
    // typed a name.
    Dialogs::Open(Make<TextInputDialog>(
        "Nhân vật cần đổi tên", Dialogs::Button("OK", CanvasAction::Rename, id), TextField::MODE_ANY));
}

void TellFightPoints(Message &message) {
    NoticeBubble::ShowNotice(
        fmt::format("Điểm hiếu chiến của bạn hiện tại là {}", message.Reader().ReadUnsignedByte()));
}

void TellAndStop(Message &message) {
    const std::string text = message.Reader().ReadUtf();
    Dialogs::EndNotice();
    PlayerControls::ResetInputState();
    NoticeBubble::ShowServerNotice(text);
}

void FillBar(Message &message) {
    Hud::barFill = message.Reader().ReadByte();
}

// ---- Letters that have to be typed before the game goes on.

void BeginChallenge(Message &message) {
    MessageReader &reader = message.Reader();
    // The length comes first, as an unsigned short, so a picture has at most 65,535 bytes. The
    // letters start right behind it, which is why the picture has to be taken out whole before
    // they are read.
    const Bytes picture = reader.ReadBytes(reader.ReadUnsignedShort());
    const std::string letters = reader.ReadUtf();
    CaptchaMob::Appear(Image::CreateFromPng(picture));
    // The whole challenge is replaced, so nothing typed for an earlier one is carried over.
    PlayerControls::challenge = {true, letters, "-----"};
}

void EndChallenge(Message &) {
    CaptchaMob::Leave();
    // Only the flag is cleared. The old letters stay until BeginChallenge overwrites them, so
    // isActive has to be asked before they mean anything.
    PlayerControls::challenge.isActive = false;
}

}  // namespace

// Commands added with AddKinds share one number among several messages, and the kind picks the
// handler. A row with Answers also says who has been waiting for such a message; a handler that
// starts to answer a waiting window needs its flag here. The bar is the only one handled in the
// early stage.
void CommandFamilies::AddTidings(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.AddKinds(Stage::Early, 52, {{3, FillBar}});
    table.Add(Stage::Main, {
                               {-58, ReadBosses, Answers::Bosses},
                               {39, [](Message &) {}},  // The world is ready: nobody waits for it.
                               {50, ReadNotices},
                           });
    table.AddKinds(Stage::Main, -76,
                   {{0, ReadRewardTasks, Answers::ToPlayer}, {1, RewardTask, Answers::ToPlayer}});
    table.AddKinds(Stage::Main, -85,
                   {
                       {0, BeginChallenge},
                       {1, [](Message &) { CaptchaMob::Sparkle(); }},
                       {2, EndChallenge},
                   });
    table.AddKinds(Stage::Main, -28,
                   {
                       {16, [](Message &) { TwoFieldScreen::Instance()->SwitchToMe(); }, Answers::ToPlayer},
                       {17, [](Message &) { Player::Me()->ClearTaskAndQuestItems(); }},
                       {18, AskForNewName, Answers::ToPlayer},
                       {20, TellFightPoints},
                       {35, TellAndStop, Answers::ToPlayer},
                   });
    // These two read a single value and hand it on, so they need no function of their own.
    table.AddKinds(
        Stage::Main, 24,
        {
            {3, [](Message &message) { SmallImageCache::LoadSmallImage(message.Reader().ReadShort()); }},
            {4, [](Message &message) { Marquee::Add(message.Reader().ReadUtf()); }},
        });
}
