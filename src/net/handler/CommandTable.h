#pragma once

#include <array>
#include <initializer_list>
#include <utility>

class Message;

// Who handles which server command. Every message passes the stages in order with one reader, so that a
// command with a handler in two of them is read on where the first one stopped.
class CommandTable {
public:
    enum class Stage { Early, Main, Late };
    using Handler = void (*)(Message &message);

    void Add(Stage stage, std::initializer_list<std::pair<int, Handler>> commands);
    void Handle(Stage stage, Message &message) const;  // nothing when nobody does

private:
    std::array<std::array<Handler, 256>, 3> handlers{};
};

// The families of commands, a source file each.
namespace CommandFamilies {
void AddGameData(CommandTable &table);
void AddPictures(CommandTable &table);
void AddDialogs(CommandTable &table);
void AddPings(CommandTable &table);
}  // namespace CommandFamilies
