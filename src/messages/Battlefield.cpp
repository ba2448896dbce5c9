// Two teams against each other: their names, points, lives and time.

#include <algorithm>

#include "actors/effects/SkillBanner.h"
#include "core/Message.h"
#include "messages/CommandTable.h"
#include "screens/hud/BattlefieldInfo.h"

namespace {

void BeginBattle(MessageReader &reader) {
    // Filled completely before it becomes current, so nobody finds a battle without names or
    // points.
    auto battle = Make<BattlefieldInfo>();
    battle->mapId = reader.ReadShort();
    battle->left.name = reader.ReadUtf();
    battle->right.name = reader.ReadUtf();
    // Zero or a negative number is raised to 1, so the goal is always positive.
    battle->pointsToWin = std::max(reader.ReadInt(), 1);
    battle->SetTime(reader.ReadShort());
    // One byte fills three fields: both teams begin with the same lives, and livesAtStart keeps
    // the number while the teams' own change.
    battle->livesAtStart = battle->left.lives = battle->right.lives = reader.ReadUnsignedByte();
    BattlefieldInfo::current = battle;
}

void ReadBattlefieldCommand(Message &message) {
    // The values are those in the message: Lives jumps to 4 and Time is 5. Kind 3 matches no
    // branch and changes nothing.
    enum Kind { Begin, Points, End, Lives = 4, Time };
    MessageReader &reader = message.Reader();
    const int kind = reader.ReadByte();
    if (kind == Begin) return BeginBattle(reader);
    // Dealt with before the check for a current battle, so the closing banner appears even when
    // none is running.
    if (kind == End) {
        BattlefieldInfo::current = nullptr;
        return SkillBanner::Show(reader.ReadByte());
    }
    const Ref<BattlefieldInfo> battle = BattlefieldInfo::current;
    if (!battle) return;
    if (kind == Points) {
        // Points and lives come as new totals and replace the old ones.
        battle->left.points = reader.ReadInt();
        battle->right.points = reader.ReadInt();
    } else if (kind == Lives) {
        battle->left.lives = reader.ReadUnsignedByte();
        battle->right.lives = reader.ReadUnsignedByte();
    } else if (kind == Time) {
        battle->SetTime(reader.ReadShort());
    }
}

}  // namespace

void CommandFamilies::AddBattlefield(CommandTable &table) {
    // Registered as kind 0 of command 20; the handler reads a further byte to tell beginning,
    // points, lives, time and end apart.
    table.AddKinds(CommandTable::Stage::Main, 20, {{0, ReadBattlefieldCommand}});
}
