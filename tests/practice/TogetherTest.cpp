/*
 * Puts the client's player among other people, monsters and things, and checks that client and
 * server agree on who is where and in what state. The tests change the server's objects directly
 * or tell the hero a message, then step the world and look at what the client has made of it.
 * People made by hand have no client of their own, so what they do is set or told by the test.
 */
#include <fmt/format.h>

#include "actors/CharacterLooks.h"
#include "actors/Monster.h"
#include "actors/Player.h"
#include "app/MainCanvas.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/Content.h"
#include "tests/support/WorldTest.h"
#include "world/World.h"

namespace {

constexpr int firstZone = 1, stepsPerSecond = 60;

using TogetherTest = WorldTest;

TEST_F(TogetherTest, WhoArrivesLaterSeesOthersAsTheyAre) {
    practice::Zone &zone = world.GetZone(village, firstZone);
    practice::Person other(world.NewId(), "Bạn Hiền", 1, 29);
    // All this is set before the hero enters, so the client can learn it only from what it is told
    // on arrival, not from changes as they happen.
    other.at = zone.place.GroundBelow({700, 0});
    other.hp = 50;
    other.flag = 2;
    other.isGiant = true;
    other.worn[practice::Person::mount].kind = 396;
    zone.Enter(other);
    practice::Afflict(world, other, other, practice::Condition::Shield, 60);
    for (int thing = 0; thing < 300; ++thing)
        practice::LayDown(world, zone, practice::NewItem(22), other.at, other.id);
    const practice::Player &hero = Enter(village, other.at);
    Step(stepsPerSecond);
    const Ref<Character> seen = World::FindCharacterById(other.id);
    ASSERT_TRUE(seen && hero.zone == &zone);
    EXPECT_EQ(seen->hp, other.hp);
    EXPECT_EQ(seen->pkFlag, other.flag);
    EXPECT_EQ(seen->form, 1);
    EXPECT_TRUE(seen->looks->mount.isOwned);
    EXPECT_TRUE(seen->looks->hasShield);
    // Compared with what the zone really holds rather than with 300, so things from elsewhere
    // don't matter.
    EXPECT_EQ(World::mapItems.Size(), static_cast<int>(zone.items.size()));
    // The zone belongs to the world and outlives this local person, who therefore has to leave it
    // first.
    zone.Leave(other);
}

// Monsters fall and things vanish while the way is long.
TEST_F(TogetherTest, WhoeverIsOnTheWayHearsWhatChangesThere) {
    constexpr int prey = 0, picksUp = -19, stranger = 999;
    practice::Player &hero = Enter(village, {700, 300});
    practice::Zone &zone = world.GetZone(meadow, firstZone);
    for (const int x : {400, 500}) practice::LayDown(world, zone, practice::NewItem(22), {x, 300}, hero.id);
    // From now on the way takes time: the hero has no zone until it arrives, and all changes up to
    // the StepUntil below happen in between.
    delay = 500;
    hero.at = {300, 400};
    practice::EnterPlace(world, hero, meadow, firstZone);
    practice::Hit(world, zone, prey, hero, {.damage = 1'000'000});
    // Must come before pop_back, as it names the last item while that is still there.
    zone.Tell(picksUp, practice::Payload().Short(zone.items.back().id).Int(stranger));
    zone.items.pop_back();
    // The remaining things are due to vanish at the current step, so one is gone by being picked
    // up and the other by age.
    for (practice::LyingItem &item : zone.items) item.vanishesAt = world.stepCount;
    StepUntil([&] { return hero.zone != nullptr; });
    Step(2 * stepsPerSecond);
    EXPECT_TRUE(World::monsters.ElementAt(prey)->IsInactive());
    EXPECT_TRUE(World::mapItems.IsEmpty());
}

TEST_F(TogetherTest, TheDeadStayWhereTheyFell) {
    practice::Player &hero = Enter(village, {700, 300});
    hero.at = land::FindPlace(village)->gateways.at(0).arrival;
    hero.hp = 0;
    // Handed to the server directly, so that its own refusal is tested and not whether the client
    // would ask. With hp at 0 both ways must leave the hero in the village.
    for (const int gateway : {-23, -33}) world.Hear(*hero.client, gateway, {});
    EXPECT_EQ(hero.place, village);
}

// Also when the player reads, and doesn't walk on. Nobody moves while they die.
TEST_F(TogetherTest, TheServerKnowsWhereAFallEnds) {
    constexpr int thrown = 123, leaps = 58, backTo = 46, dies = -17, moves = -7, high = 96, somebody = 999;
    constexpr land::Spot ground{700, 432};
    practice::Player &hero = Enter(village, ground);
    const Player &player = *Player::Me();
    using practice::Payload;
    // The spot in all the messages is 432 - 96 = 336, well above the ground.
    const auto there = Payload().Short(ground.x).Short(ground.y - high).GetBytes();
    const std::pair<int, Payload> falls[] = {
        {thrown, Payload().Int(hero.id).Raw(there).Byte(0)},
        {leaps, Payload().Int(somebody).Raw(there).Int(hero.id)},
        {leaps, Payload().Int(hero.id).Raw(there).Int(somebody)},
        {backTo, Payload().Raw(there)},
    };
    Step(stepsPerSecond);
    for (const auto &[command, payload] : falls) {
        // Tell informs only the client, so the server's hero is lifted by hand to match. Both must
        // be back at 432 after three seconds without a key.
        hero.at.y = ground.y - high;
        hero.Tell(command, payload);
        Step(3 * stepsPerSecond);
        EXPECT_EQ(player.y, ground.y) << command;
        EXPECT_EQ(hero.at.y, ground.y) << command;
    }
    // Set after the falls above, where a living player may well report moves. From here on a move
    // is accepted only once the player is dead.
    hears = [&](int command, const Bytes &) {
        EXPECT_TRUE(command != moves || player.state == Character::Dead);
        return true;
    };
    hero.Tell(dies, Payload().Byte(0).Raw(there));
    StepUntil([&] { return player.state == Character::Dead; });
}

// On the same pixel each would see only themselves.
TEST_F(TogetherTest, FriendsArriveSideBySide) {
    for (const land::Place &place : land::Places()) {
        practice::Zone zone(place, firstZone);
        // Each person keeps its address while the vector grows, which matters as the zone was
        // given a reference. They stay for all gateways of the place, so arrivals from different
        // ones are kept apart too.
        std::vector<std::unique_ptr<practice::Person>> friends;
        for (const land::Place::Gateway &gateway : place.gateways) {
            for (int i = 0; i < 3; ++i) {
                SCOPED_TRACE(fmt::format("{}, to {}, friend {}", place.plan.name, gateway.to, i));
                const land::Spot spot = zone.RoomNear(gateway.arrival);
                for (const auto &other : friends)
                    EXPECT_FALSE(other->at.x == spot.x && other->at.y == spot.y);
                // Looking down from one tile above must lead to the same height: the spot is
                // neither in the air nor in the ground.
                EXPECT_EQ(place.GroundBelow({spot.x, spot.y - land::tileSize}).y, spot.y);
                // Nobody may arrive inside a gateway, and its edges count as inside: with right at
                // 24, x = 24 fails and x = 25 passes.
                for (const auto &other : place.gateways)
                    EXPECT_TRUE(spot.x < other.left || spot.x > other.right || spot.y > other.bottom ||
                                spot.y < other.top);
                friends.push_back(std::make_unique<practice::Person>(i, "Bạn Hiền", 1, 29));
                friends.back()->at = spot;
                zone.Enter(*friends.back());
            }
        }
    }
}

// The monster runs to and fro between them, and isn't in the same place for everybody.
TEST_F(TogetherTest, WhoeverFightsIsSeenWhereTheyStand) {
    constexpr int attacks = 54, fists = 0, prey = 0, arm = 10, blows = 10;
    const practice::Player &hero = Enter(meadow, {300, 400});
    practice::Zone &zone = *hero.zone;
    practice::Person other(world.NewId(), "Bạn Hiền", 1, 29);
    other.at = zone.monsters[prey].home;
    zone.Enter(other);
    Step(stepsPerSecond);
    const Ref<Character> seen = World::FindCharacterById(other.id);
    const Ref<Monster> monster = World::monsters.ElementAt(prey);
    for (int blow = 0; blow < blows; ++blow) {
        // Each blow starts with the monster right where the client shows the attacker, so any
        // shift would add up: 2 a blow makes 20 after ten, more than the 10 allowed.
        monster->x = seen->x;
        zone.Tell(attacks, practice::Payload().Int(other.id).Byte(fists).Byte(prey));
        Step(stepsPerSecond / 2);
    }
    EXPECT_LE(std::abs(seen->x - other.at.x), arm);
    zone.Leave(other);
}

TEST_F(TogetherTest, ASecondLoginEndsTheFirst) {
    // A second client without a connection: whatever the server sends it is dropped, and only what
    // it says to the world counts.
    struct : practice::Client {
        using Client::Client;
        void Send(int, const practice::Payload &) override {}
        void Write(const std::string &) const override {}
    } second{true};
    const practice::Player &hero = Enter(village, {700, 300});
    constexpr int account = -29, introduces = 2, logsIn = 0, computer = 4, zoom = 2;
    world.Hear(second, account, practice::Payload().Byte(introduces).Byte(computer).Byte(zoom).GetBytes());
    world.Hear(second, account,
               practice::Payload().Byte(logsIn).Text("mai").Text("bimat").Text("5.0.0").Byte(0).GetBytes());
    Await("Tài khoản này vừa được đăng nhập ở nơi khác");
    // The first hero still exists and can be asked; only its client is gone.
    EXPECT_FALSE(hero.client);
    // The client is a local, so the world must let go of it before the test ends.
    world.Forget(second);
}

TEST_F(TogetherTest, EnergyThatFlyingTakesComesBack) {
    const practice::Player &hero = Enter(village, {700, 300});
    const Player &player = *Player::Me();
    Step(2 * stepsPerSecond);
    MainCanvas::Instance()->KeyPressed(KeyCode::Up);
    Step(stepsPerSecond);
    MainCanvas::Instance()->KeyReleased(KeyCode::Up);
    // Shows that flying has cost something; without this the equality below would hold even if
    // nothing had ever been taken.
    EXPECT_LT(hero.mp, hero.Whole().mp);
    Step(60 * stepsPerSecond);
    // A minute is enough to be full again, and the client has to have heard of it as well.
    EXPECT_EQ(hero.mp, hero.Whole().mp);
    EXPECT_EQ(player.mp, player.maxMp);
}

}  // namespace
