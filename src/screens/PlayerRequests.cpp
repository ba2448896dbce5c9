#include "screens/PlayerRequests.h"

#include "actors/AuraCharacter.h"
#include "screens/CommandMenu.h"
#include "ui/Command.h"

void PlayerRequests::OpenActionMenuFor(const Array<std::string> &captions, const Ref<Character> &character) {
    ObjectList<Ref<Command>> entries;
    for (auto &caption : captions) entries.AddElement(Make<Command>(caption, chooseAnswer, character));
    CommandMenu::instance->Open(entries);
}

// Not built yet.
void PlayerRequests::ShowRequestBox(const std::string &text, const Ref<Command> &yes,
                                    const Ref<Command> &no) {}

// Not built yet.
void PlayerRequests::AskYesNo12002(const std::string &text, int a, int b) {}

// Not built yet.
void PlayerRequests::AskAcceptTrade(int charId) {}

// Not built yet.
void PlayerRequests::ShowCharacterRequest(int charId, int value, const std::string &text, int kind) {}
