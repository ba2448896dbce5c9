#include "screens/PlayerRequests.h"

#include "actors/Character.h"
#include "core/OnLeavingGame.h"
#include "screens/CommandMenu.h"
#include "screens/CountdownBox.h"
#include "screens/GameScreenConfirmArgs.h"
#include "ui/Command.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving([] { PlayerRequests::confirmBox = nullptr; });

// As the game screen's actions are numbered.
constexpr int acceptDuel = 2000, acceptTraining = 2005, drop = 2009, acceptTrade = 11114, joinClan = 12002,
              refuseClan = 12003;

}  // namespace

void PlayerRequests::ShowRequestBox(const std::string &text, const Ref<Command> &yes,
                                    const Ref<Command> &no) {
    const auto box = Make<CountdownBox>();
    box->Show(text, yes, no);
    confirmBox = box;
}

void PlayerRequests::AskYesNo12002(const std::string &text, int a, int b) {
    auto numbers = Make<GameScreenConfirmArgs>();
    numbers->first = a;
    numbers->second = b;
    ShowRequestBox(text, Make<Command>("Có", joinClan, numbers), Make<Command>("Không", refuseClan, numbers));
}

void PlayerRequests::AskAcceptTrade(int charId) {
    const Ref<Character> trader = World::FindCharacterById(charId);
    if (!trader) return;
    ShowRequestBox(trader->name + " muốn giao dịch với bạn, bạn có đồng ý không ?",
                   Make<Command>("Có", acceptTrade, trader), Make<Command>("Không", drop, trader));
}

void PlayerRequests::ShowCharacterRequest(int charId, int value, const std::string &text, int kind) {
    constexpr int duel = 3, training = 4;
    const Ref<Character> other = World::FindCharacterById(charId);
    if ((kind != duel && kind != training) || !other) return;
    ShowRequestBox(text, Make<Command>("OK", kind == training ? acceptTraining : acceptDuel, other),
                   Make<Command>("Đóng", drop, other));
}

void PlayerRequests::OpenActionMenuFor(const Array<std::string> &captions, const Ref<Character> &character) {
    ObjectList<Ref<Command>> entries;
    for (auto &caption : captions) entries.AddElement(Make<Command>(caption, chooseAnswer, character));
    CommandMenu::instance->Open(entries);
}
