// Small things that a player hears of: notices, tasks, bosses, names to change, titles, letters to type.

#include <algorithm>
#include <fmt/format.h>

#include "actors/AuraCharacter.h"
#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/NamedImageCache.h"
#include "actors/Player.h"
#include "actors/ServerValues.h"
#include "actors/SmallImageCache.h"
#include "actors/items/ItemOption.h"
#include "auto/BossSighting.h"
#include "auto/TalentSearch.h"
#include "core/Message.h"
#include "gfx/Image.h"
#include "messages/CommandTable.h"
#include "screens/PlayerControls.h"
#include "screens/RankTier.h"
#include "screens/TwoFieldScreen.h"
#include "screens/gamepanel/BossPage.h"
#include "screens/gamepanel/CharacterMenuPage.h"
#include "screens/gamepanel/NoticePages.h"
#include "screens/gamepanel/RewardTasksPage.h"
#include "screens/hud/CaptchaMob.h"
#include "screens/hud/Marquee.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/CanvasAction.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"
#include "ui/TextInputDialog.h"
#include "world/World.h"

namespace {

// ---- What the game panel lists.

void ReadNotices(Message &message) {
    MessageReader &reader = message.Reader();
    Array<NoticesPage::Notice> notices;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const int id = reader.ReadShort();
        std::string title = reader.ReadUtf(), text = reader.ReadUtf();
        notices.push_back({id, std::move(title), std::move(text)});
    }
    NoticesPage::Show(std::move(notices));
}

void ReadRewardTasks(Message &message) {
    MessageReader &reader = message.Reader();
    Array<RewardTasksPage::Task> tasks;
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        RewardTasksPage::Task &task = tasks.emplace_back();
        task.name = fmt::format("{}. {}", tasks.Size(), reader.ReadUtf());
        task.description = reader.ReadUtf();
        task.reward = reader.ReadUnsignedShort();
        task.isDone = reader.ReadBoolean();
        task.isRewarded = reader.ReadBoolean();
    }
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
    for (int left = reader.ReadShort(); left > 0; --left) {
        BossPage::Boss boss;
        boss.name = reader.ReadUtf();
        const bool isAlive = reader.ReadBoolean();
        boss.mapId = reader.ReadInt();
        boss.place = reader.ReadUtf();
        reader.ReadInt();
        boss.secondsAgo = reader.ReadInt();
        if (isAlive) {
            alive.push_back(std::move(boss));
        } else {
            std::erase_if(alive, [&](const BossPage::Boss &other) { return other.name == boss.name; });
            BossSighting::Forget(boss.name);
        }
    }
    BossPage::Show(std::move(alive));
}

// The talent that the player was born with.
void ReadIntrinsic(Message &message) {
    MessageReader &reader = message.Reader();
    ServerValues &player = *Player::Me()->server;
    player.talentIcon = reader.ReadShort();
    player.talentText = reader.ReadUtf();
    TalentSearch::HearTalent(player.talentText);
}

void ReadActivity(Message &message) {
    Player::Me()->server->activity = message.Reader().ReadInt();
}

// What a worn thing gains with time.
void ReadItemExtraOptions(Message &message) {
    MessageReader &reader = message.Reader();
    const Ref<Item> item = Player::Me()->bodyItems[reader.ReadUnsignedByte()];
    item->extraValue = reader.ReadInt();
    item->extraLevel = reader.ReadByte();
    item->extraOptions.RemoveAllElements();
    while (reader.Available() > 0) {
        const int id = reader.ReadUnsignedByte();
        item->extraOptions.AddElement(Make<ItemOption>(id, reader.ReadUnsignedShort()));
    }
}

// ---- Forms and notices.

void AskForNewName(Message &message) {
    const int id = message.Reader().ReadInt();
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

// ---- Those on the map.

void DescribePlayer(Message &message) {
    MessageReader &reader = message.Reader();
    CharacterMenuPage::describedId = reader.ReadInt();
    const Ref<Character> player = World::FindCharacterById(CharacterMenuPage::describedId);
    if (!player) return;
    player->power = reader.ReadLong();
    player->levelText = reader.ReadUtf();
}

void SetFaces(Message &message) {
    MessageReader &reader = message.Reader();
    for (int left = reader.ReadUnsignedByte(); left > 0; --left) {
        const Ref<AuraCharacter> npc = World::FindNpcByTemplateId(reader.ReadUnsignedByte());
        const int image = reader.ReadShort();
        if (npc) npc->avatarImageId = image;
    }
}

void SetMonsterIcon(Message &message) {
    enum Kind { Clear, Set };
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte(), index = reader.ReadUnsignedByte();
    if (kind == Clear) World::MonsterAt(index)->ClearBodyIcon();
    if (kind == Set) World::MonsterAt(index)->SetBodyIcon(reader.ReadShort());
}

void SetTitle(Message &message) {
    MessageReader &reader = message.Reader();
    const std::string character = std::to_string(reader.ReadInt());
    const int place = reader.ReadByte(), image = reader.ReadShort();
    if (image < 0) return CharacterLooks::titleEffects.Remove(character);
    NamedImageCache::GetImageByName(fmt::format("banner_{}", image));  // so that it is there in time
    constexpr int most = 10'000;                                       // of whom few are still here
    if (CharacterLooks::titleEffects.Size() >= most) CharacterLooks::titleEffects.Clear();
    CharacterLooks::titleEffects.Put(character, fmt::format("{},{}", image, place));
}

void SetRank(Message &message) {
    MessageReader &reader = message.Reader();
    const int player = reader.ReadInt(), tier = reader.ReadByte();
    RankTier::SetPlayerTier(player, tier, reader.ReadInt());
}

// ---- Letters that have to be typed before the game goes on.

void BeginChallenge(Message &message) {
    MessageReader &reader = message.Reader();
    const Bytes picture = reader.ReadBytes(reader.ReadUnsignedShort());
    const std::string letters = reader.ReadUtf();
    CaptchaMob::Appear(Image::CreateFromPng(picture));
    PlayerControls::challenge = {true, letters, "-----"};
}

void EndChallenge(Message &) {
    CaptchaMob::Leave();
    PlayerControls::challenge.isActive = false;
}

}  // namespace

void CommandFamilies::AddTidings(CommandTable &table) {
    using Stage = CommandTable::Stage;
    table.Add(Stage::Main, {
                               {-97, ReadActivity},
                               {-58, ReadBosses, Answers::Bosses},
                               {39, [](Message &) {}},  // The world is ready: nobody waits for it.
                               {50, ReadNotices},
                               {-112, SetMonsterIcon},
                               {-79, DescribePlayer, Answers::Person},
                               {-23, SetFaces},
                               {90, ReadItemExtraOptions},
                           });
    table.AddKinds(Stage::Main, -76,
                   {{0, ReadRewardTasks, Answers::ToPlayer}, {1, RewardTask, Answers::ToPlayer}});
    table.AddKinds(Stage::Main, 112, {{0, ReadIntrinsic}});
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
    table.AddKinds(
        Stage::Main, 24,
        {
            {2, SetTitle},
            {5, SetRank},
            {3, [](Message &message) { SmallImageCache::LoadSmallImage(message.Reader().ReadShort()); }},
            {4, [](Message &message) { Marquee::Add(message.Reader().ReadUtf()); }},
        });
}
