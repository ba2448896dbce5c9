// The tree that grows magic beans, one each half a minute, for everybody who comes by.

#include <algorithm>
#include <fmt/format.h>
#include <string>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"

namespace practice {
namespace {

constexpr int tree = -34, beans = 21;
constexpr int most = 8, secondsToGrow = 30;
enum Act { looks, menu, harvest };

// Counted in steps of the world, not by the clock, and rounded down to whole seconds.
int SecondsSinceHarvest(const World &world, const Player &player) {
    return (world.stepCount - player.beansSince) / World::stepsPerSecond;
}

// After 95 seconds 95 / 30 gives 3 beans. From 240 seconds on it stays at 8.
int RipeBeans(const World &world, const Player &player) {
    return std::min(SecondsSinceHarvest(world, player) / secondsToGrow, most);
}

// After 95 seconds 5 of the 30 have gone, so 25 are left. Just when a bean is ripe it says 30,
// never 0. It goes on counting when the tree is full, so ChooseFromMenu leaves it out then.
int SecondsToNextBean(const World &world, const Player &player) {
    return secondsToGrow - SecondsSinceHarvest(world, player) % secondsToGrow;
}

}  // namespace

// The order of the lines matters: the answer 0 in ChooseFromMenu harvests, and another one tells
// how the tree is doing.
void OfferHarvest(Player &player) {
    player.Tell(tree, Payload().Byte(menu).Text("Thu hoạch").Text("Xem cây"));
}

void TendTree(World &world, Player &player, MessageReader &reader) {
    enum Request { wantsMenu = 1, wantsLooks };
    const int request = reader.ReadByte();
    if (request == wantsMenu) return OfferHarvest(player);
    if (request != wantsLooks) return;

    constexpr int picture = 500, unused = 0, level = 3;
    constexpr int places[most][2] = {{20, 30}, {34, 22}, {48, 18}, {62, 24},
                                     {28, 46}, {44, 40}, {58, 44}, {74, 36}};
    constexpr bool isGrowing = false;
    Payload payload;
    payload.Byte(looks).Short(picture).Text("Đậu thần").Short(unused).Short(unused).Byte(level);
    payload.Short(RipeBeans(world, player))
        .Short(most)
        .Text("")
        .Int(SecondsToNextBean(world, player))
        .Byte(most);
    // One spot for each bean the tree can bear, so their number must be the most sent just before.
    for (const auto &[x, y] : places) payload.Byte(x).Byte(y);
    player.Tell(tree, payload.Flag(isGrowing));
}

void ChooseFromMenu(World &world, Player &player, MessageReader &reader) {
    constexpr int treeMenu = 4, takesBeans = 0;
    if (reader.ReadByte() != treeMenu) return;
    const int ripe = RipeBeans(world, player);
    if (reader.ReadByte() != takesBeans) {
        const std::string next =
            ripe < most ? fmt::format(", còn {} giây nữa chín thêm một hạt", SecondsToNextBean(world, player))
                        : "";
        return player.Notice(fmt::format("Cây có {}/{} hạt đậu chín{}", ripe, most, next));
    }
    if (ripe == 0) return player.Notice("Chưa có đậu chín");
    // The beans go into the bag before the tree starts anew. If there is no room, beansSince stays
    // as it was and nothing is lost.
    if (!player.Take(NewItem(beans, ripe))) return player.Notice("Hành trang đã đầy");
    // Growth begins again from nothing: whoever harvests after 95 seconds gets 3 beans, and the 5
    // seconds towards the next are gone.
    player.beansSince = world.stepCount;
    // One call for each bean, so that a task can count them singly.
    for (int bean = 0; bean < ripe; ++bean) Advance(player, TaskStep::Harvest, beans);
    player.Tell(tree, Payload().Byte(harvest).Short(0).Int(secondsToGrow));
    player.TellBag();
}

}  // namespace practice
