#pragma once

#include <array>
#include <initializer_list>
#include <map>
#include <utility>

#include "net/Answers.h"

class Message;

// Who handles which server command. Every message passes the stages in order with one reader, so that a
// command with a handler in two of them is read on where the first one stopped.
class CommandTable {
public:
    enum class Stage { Early, Main, Late };
    using Handler = void (*)(Message &message);
    struct Row {
        int value;
        Handler handler;
        Answers::Set answers = Answers::None;  // what it tells somebody who waits
    };
    using Rows = std::initializer_list<Row>;

    void Add(Stage stage, Rows commands);

    // For a command that says in its first byte what it is about: a row for each such byte. Several families
    // may share the command.
    void AddKinds(Stage stage, int command, Rows kinds);

    void Handle(Stage stage, Message &message) const;  // nothing when nobody does
    bool Has(int command) const;
    Answers::Set AnswersIn(Message &message) const;

private:
    struct Place {
        Handler handler = nullptr;
        Answers::Set answers = Answers::None;
    };
    using Handlers = std::array<Place, 256>;

    // Throws when one is taken: of two handlers, one would wait in vain.
    static void Fill(Handlers &handlers, Rows rows);

    std::array<Handlers, 3> commands{};
    std::map<std::pair<Stage, int>, Handlers> kinds;
};

// The families of commands, a source file each.
namespace CommandFamilies {
void AddBattlefield(CommandTable &table);
void AddCharacters(CommandTable &table);
void AddClanRecords(CommandTable &table);
void AddCombat(CommandTable &table);
void AddCompanions(CommandTable &table);
void AddDisciples(CommandTable &table);
void AddDownload(CommandTable &table);
void AddEffects(CommandTable &table);
void AddEntry(CommandTable &table);
void AddEvents(CommandTable &table);
void AddGameData(CommandTable &table);
void AddInventory(CommandTable &table);
void AddLogin(CommandTable &table);
void AddMapItems(CommandTable &table);
void AddMonsters(CommandTable &table);
void AddNpcs(CommandTable &table);
void AddOrders(CommandTable &table);
void AddPeople(CommandTable &table);
void AddPictures(CommandTable &table);
void AddPings(CommandTable &table);
void AddPlayerStatus(CommandTable &table);
void AddRadarCards(CommandTable &table);
void AddServerDialogs(CommandTable &table);
void AddShops(CommandTable &table);
void AddSkills(CommandTable &table);
void AddTidings(CommandTable &table);
}  // namespace CommandFamilies
