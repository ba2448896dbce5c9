// The first talk with a client, accounts and logging in.

#include <algorithm>
#include <fmt/format.h>
#include <utility>

#include "core/MessageReader.h"
#include "core/Utf8.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int refuse = -26, registered = 1, newQuickPlayAccount = -101;

// Names that differ only in case are one account. Every name from a client has to pass through
// here before it is looked up or stored.
std::string AccountKey(const std::string &name) {
    return Utf8::Lower(name);
}

void Refuse(Client &client, const char *reason) {
    client.Send(refuse, Payload().Text(reason));
}

// The order matters: other connections to the account go first, then the player that this client
// had leaves the world, and only then does the client change accounts.
void Welcome(World &world, Client &client, Account &account) {
    world.HangUpOnOthers(client, account);
    if (client.player) world.Leave(*client.player);
    client.account = &account;
    SendVersions(client);
}

}  // namespace

void Introduce(World &world, Client &client, MessageReader &reader) {
    reader.ReadByte();  // the client's type
    // Keeps the zoom between 1 and 4, so 0 becomes 1 and 9 becomes 4. The picture caches, which
    // are kept by zoom, thus stay small.
    client.zoom = std::clamp(reader.ReadByte(), 1, 4);
    if (client.isMain) {
        SendIconChecks(client);
        SendDecorationChecks(client);
    }
    world.Greet(client);
    // The list is taken out of the client before it is replayed, so a Hear that adds to it can't
    // disturb this loop.
    for (const auto &[command, payload] : std::exchange(client.early, {}))
        world.Hear(client, command, payload);
}

// Whoever comes with a new name gets an account: here nobody has anything to lose.
void LogIn(World &world, Client &client, MessageReader &reader) {
    const std::string name = AccountKey(reader.ReadUtf()), password = reader.ReadUtf();
    if (name.empty()) return Refuse(client, "Bạn chưa nhập tên tài khoản");
    // Inserts only if the name is new; an existing account keeps its password and characters, and
    // isNew tells the cases apart.
    auto [entry, isNew] = world.accounts.try_emplace(name, Account{.name = name, .password = password});
    Account &account = entry->second;
    if (!isNew && !account.isQuickPlay && account.password != password)
        return Refuse(client, "Mật khẩu không đúng. Xin thử lại!");
    Welcome(world, client, account);
}

// Those who have played without a name keep their characters.
void Register(World &world, Client &client, MessageReader &reader) {
    const std::string name = AccountKey(reader.ReadUtf()), password = reader.ReadUtf();
    const std::string quickPlayName = reader.Available() > 0 ? AccountKey(reader.ReadUtf()) : "";
    if (name.empty() || world.accounts.contains(name))
        return client.Send(registered, Payload().Flag(false).Text("Tên tài khoản này đã có người dùng"));
    // Moves the map node itself to the new key. The Account stays at its address, so a client that
    // points to it keeps a valid pointer, and its characters come along.
    if (auto before = world.accounts.extract(quickPlayName)) {
        before.key() = before.mapped().name = name;
        world.accounts.insert(std::move(before));
    }
    // Finds the account that was just moved, or makes an empty one when there was nothing to take
    // over.
    Account &account = world.accounts[name];
    account.name = name;
    account.password = password;
    account.isQuickPlay = false;
    client.Send(registered, Payload().Flag(true));
}

void MakeQuickPlayAccount(World &world, Client &client, MessageReader &) {
    const std::string name = fmt::format("khach{}", world.NewId());
    // Only creates the account and tells its name. The client isn't attached to it until it logs
    // in.
    world.accounts[name] = {.name = name, .isQuickPlay = true};
    client.Send(newQuickPlayAccount, Payload().Text(name));
}

}  // namespace practice
