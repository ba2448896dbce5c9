// The lucky wheel on the tower. What it gives lies in a chest of its own, until that is full.

#include <fmt/format.h>
#include <iterator>

#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "practice/server/Player.h"

namespace practice {
namespace {

constexpr int keeper = 19;

void Turn(Player &player) {
    constexpr int price = 200, room = 6, prizes[] = {21, 22, 23, 24, 29, 381, 382, 383};
    if (player.gold < price) return player.Notice("Bạn không đủ vàng để quay");
    if (player.wheelChest.size() >= room) return player.Notice("Rương phụ của bạn đã đầy");
    player.gold -= price;
    player.TellMoney();
    player.wheelChest.push_back(NewItem(prizes[Dice(std::size(prizes))]));
    player.Notice(fmt::format("Bạn quay được {}", FindItemKind(player.wheelChest.back().kind)->name));
}

}  // namespace

void OfferWheel(Player &player) {
    enum { turns, opensChest };
    constexpr int says = 124;  // for those who let the game turn it, and don't read what is offered
    if (player.wheelChest.empty()) player.Tell(says, Payload().Short(keeper).Text("Mỗi lượt 200 vàng nhé!"));
    Ask(player, keeper, "Mỗi lượt 200 vàng. Quà nằm trong rương phụ, nhớ lấy về nhé!",
        {"Quay", fmt::format("Rương phụ\n({} món)", player.wheelChest.size()), "Thôi"},
        [&player](int answer) {
            if (answer == turns) Turn(player);
            if (answer == opensChest) OpenWheelChest(player);
        });
}

}  // namespace practice
