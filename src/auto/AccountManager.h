#pragma once

#include <string>

#include "core/Array.h"
#include "core/Ref.h"

class Command;
class GraphicsContext;

// An account and its password.
struct KeyValuePairText {
    std::string key, value;
    bool operator==(const KeyValuePairText &) const = default;
};

// The accounts that the player has typed lately, to choose from with one touch. The account login screen
// shows them in place of its form.
class AccountManager : public virtual Object {
public:
    static Ref<AccountManager> Instance();

    void LoadAccountList();
    void RememberAccount(const std::string &account, const std::string &password);  // becomes the first

    bool accountListShown = false;
    void Update();
    void Paint(GraphicsContext &g) const;

private:
    void ReadAccounts();
    void SaveAccountList();
    void BuildCommands();
    void Take(const KeyValuePairText &account);
    void AskToDelete(const KeyValuePairText &account);  // its password may stand nowhere else

    Array<KeyValuePairText> savedAccounts;  // the latest first
    bool areSomeLost = false;               // nobody can read them: the next list doesn't take their place
    Array<Ref<Command>> accountCommands, accountDeleteCommands;
    Ref<Command> closeCommand;
};
