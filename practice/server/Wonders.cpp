// What happens now and then in a large world. Here it comes when somebody says the word for it.

#include <algorithm>
#include <fmt/format.h>
#include <string_view>

#include "core/MessageReader.h"
#include "practice/server/Answers.h"
#include "practice/server/Blow.h"
#include "practice/server/World.h"

namespace practice {
namespace {

// Things circle in the air, and whoever pays may pick some. Daisies will do, too.
constexpr int prizes = -127, prizeCount = 7, pickPrice = 100, daisy = 25;
// RainPrizes shows the seven from the third on, 29 to 32, so at least nine must stand here.
// PickPrizes draws from all eleven, and may give one that was not shown.
constexpr int prizeKinds[] = {22, 21, 29, 23, 24, 33, 34, 35, 32, 31, 193};

// Only shows the prizes and the price; nothing is paid or given until PickPrizes is asked. It also
// serves as the answer there to anything that isn't a pick.
void RainPrizes(World &, Player &player) {
    constexpr int begin = 0, forGold = 0;
    Payload payload;
    payload.Byte(begin).Byte(prizeCount);
    for (int prize = 0; prize < prizeCount; ++prize) payload.Short(FindItemKind(prizeKinds[prize + 2])->icon);
    player.Tell(prizes, payload.Byte(forGold).Int(pickPrice).Short(daisy));
}

void BeginRain(World &world, Player &player) {
    RainPrizes(world, player);
    player.Notice(
        fmt::format("Mỗi món tốn 1 {}. Hết hoa thì tốn {} vàng", FindItemKind(daisy)->name, pickPrice));
}

// Whoever calls it has a wish.
enum Dragon { ofEarth = 0, ofJade = 2, inSplendour, ofIce };

// The kind goes out as a byte and also picks the face, so its numbers matter: earth is 0, jade 2,
// splendour 3 and ice 4, with 1 left out.
template <Dragon kind>
void SummonDragon(World &world, Player &player) {
    constexpr int comes = 0, unused = 0, itself = 24, seconds = 180;
    // There is one dragon for the whole world. Somebody else's blocks the call, but the caller's
    // own is replaced by the new one, and its time starts again.
    if (world.dragon && world.dragon->caller != &player)
        return player.Notice(fmt::format("Rồng đang chờ điều ước của {}. Lát nữa bạn gọi lại nhé!",
                                         world.dragon->caller->name));
    // The announcement is kept with the dragon as well as sent. StepDragon compares the last
    // value, a step count and not a time of day, to send it away after 180 seconds.
    world.dragon = {&player,
                    Payload()
                        .Byte(comes)
                        .Short(player.place)
                        .Short(unused)
                        .Byte(player.zoneNumber)
                        .Int(player.id)
                        .Text("")
                        .Short(player.at.x)
                        .Short(player.at.y)
                        .Byte(kind),
                    world.stepCount + seconds * World::stepsPerSecond};
    world.TellEverybody(World::Dragon::command, world.dragon->call);
    Greet(player, itself, dragonFaces + kind);
}

// Sent as it is: 0 for the ship, 1 for the fish.
enum Vessel { ship, fish };

template <Vessel vessel>
void Travel(World &, Player &player) {
    constexpr int longWay = -105, seconds = 20;
    player.Tell(longWay, Payload().Short(seconds).Byte(vessel));
}

void Remind(World &, Player &player) {
    constexpr int reminder = 94;
    player.Tell(reminder, Payload().Text("Nhớ uống nước và nghỉ mắt một chút nhé!"));
}

void RollNumber(World &, Player &player) {
    constexpr int lottery = -126, rolls = 1, unused = 0;
    player.Tell(lottery,
                Payload().Byte(rolls).Byte(unused).Text("2468").Text("Con số may mắn hôm nay là 2468"));
}

void Strengthen(World &, Player &player) {
    constexpr int strengthening = 65, id = 1, seconds = 60;
    player.Tell(strengthening, Payload().Byte(id).Text("Trà gừng ấm bụng").Short(seconds));
}

void RaiseTier(World &world, Player &player) {
    constexpr int banners = 24, tier = 5, gold = 3, seconds = 600;
    // Mark gets a function that writes the banner for the seconds still left, not a finished
    // message. It holds a copy of the id, so it needs nothing from the player later.
    Mark(world, player, seconds, {banners, [id = player.id](int secondsLeft) {
                                      return Payload().Byte(tier).Int(id).Byte(gold).Int(secondsLeft);
                                  }});
}

void WriteAtTheTop(World &world, Player &player) {
    constexpr int lottery = -126, line = 0, seconds = 10;
    player.Tell(lottery, Payload().Byte(line).Text("Hội làng bắt đầu sau 10 phút"));
    // An empty text on the same line takes the first one's place after ten seconds. The event
    // holds a reference, so the player must still exist by then.
    world.Later(seconds, [&player] { player.Tell(lottery, Payload().Byte(line).Text("")); });
}

void GiveTitle(World &world, Player &player) {
    constexpr int banners = 24, title = 2, seconds = 30, goldCrest = 42;
    Mark(world, player, seconds, {banners, [id = player.id](int secondsLeft) {
                                      // The seconds go out as one byte here, where RaiseTier sends
                                      // an int. A title that lasts longer than a byte can hold
                                      // would need another message.
                                      return Payload().Byte(title).Int(id).Byte(secondsLeft).Short(goldCrest);
                                  }});
}

constexpr int runningNotice = 93;

// They go on as long as a line runs that begins with "!", or one behind it.
void LightFireworks(World &, Player &player) {
    for (const char *line :
         {"!Làng Nevro đốt pháo hoa mừng hội trăng rằm, mời cả nhà ra xem",
          "Ai chưa có đèn lồng thì ghé sạp Bà Mây nhé", "Chúc bà con một mùa trăng thật vui"})
        player.Tell(runningNotice, Payload().Text(line));
}

void WarnOfBoss(World &, Player &player) {
    player.Tell(runningNotice, Payload().Text("!Boss Vua cóc vừa xuất hiện tại Rừng Xương"));
}

// The player's powers have a name, and last for a while.
void LendStrength(World &, Player &player) {
    constexpr int notice = -115, now = 7, most = 10, seconds = 60;
    player.Tell(notice, Payload().Text("Nội lực").Short(now).Short(most).Short(seconds));
}

// Two villages against each other, where the player stands. It is over soon.
void BeginBattle(World &world, Player &player) {
    constexpr int battle = 20, isTold = 0, points = 100, seconds = 90, livesEach = 3;
    // What kind of message follows. The numbers are sent, so lives must stay 4 although 3 is not
    // used.
    enum Kind { begin, score, end, lives = 4 };
    // Puts the command's two leading bytes before each content. The events below take a copy of
    // this function, but the player in it is still a reference.
    const auto tell = [&player](Kind kind, const Payload &payload) {
        player.Tell(battle, Payload().Byte(isTold).Byte(kind).Raw(payload.GetBytes()));
    };
    tell(begin, Payload()
                    .Short(player.place)
                    .Text("Làng Tre")
                    .Text("Làng Biển")
                    .Int(points)
                    .Short(seconds)
                    .Byte(livesEach));
    // The score and the lives left are fixed, and nothing is counted: 60 to 35 and 3 to 1, a
    // second after the beginning.
    world.Later(1, [tell] {
        tell(score, Payload().Int(60).Int(35));
        tell(lives, Payload().Byte(3).Byte(1));
    });
    // The same 90 seconds were told at the beginning, so the end comes when the time shown has run
    // out.
    world.Later(seconds, [tell] { tell(end, Payload().Byte(1)); });
}

void Train(World &, Player &player) {
    Reward(player, 10'000);
    Teach(player);
}

// The zone is used without a look, here and in other wonders. That holds because Wonder calls them
// only for a living player who is in a zone.
void ChangeForm(World &, Player &player) {
    constexpr int changes = 125, fusion = 4;
    player.zone->Tell(changes, Payload().Byte(fusion).Int(player.id));
}

constexpr int peach = 22, lostPurse = 673;

// The thing is fixed when compiling, so that each one is a plain function that fits in the table
// of wonders.
template <int thing>
void LayBeside(World &world, Player &player) {
    constexpr int step = 36;
    const land::Spot beside{player.at.x + step, player.at.y};
    // Laid down first, since the message about it is written from the lying item itself.
    const LyingItem &lying = LayDown(world, *player.zone, NewItem(thing), beside, player.id);
    player.zone->Tell(LyingItem::appears, Payload().Add(lying));
}

void StrikeLightning(World &, Player &player) {
    constexpr int hurts = 56, damage = 7, noEffect = -1;
    // It never kills: with 5 health left, 5 - 7 is raised to 1. The damage told is 7 all the same.
    player.hp = std::max<std::int64_t>(player.hp - damage, 1);
    player.zone->Tell(hurts, Payload().Int(player.id).Long(player.hp).Long(damage).Flag(true).Byte(noEffect));
}

// Health goes to nothing before Die is called, so that whatever looks at it there finds a player
// without any.
void Faint(World &, Player &player) {
    player.hp = 0;
    Die(player);
}

// A long way: it arrives so tired that one blow is enough.
void GoToTheBosses(World &world, Player &player) {
    // The second spot marked k on the map; there must be at least two.
    player.at = land::FindPlace(land::bones)->Marked('k').at(1);
    // Takes health down to 10, but never up: somebody with 4 arrives with 4.
    player.hp = std::min<std::int64_t>(player.hp, 10);
    EnterPlace(world, player, land::bones, Zone::numbers[0]);
    player.TellHealth();
}

// Goes to the first zone of a place, beside the first spot marked <. Such a mark must be on the
// map of each place used here.
template <int place>
void Visit(World &world, Player &player) {
    player.at = land::FindPlace(place)->Marked('<').at(0);
    player.at.x += 2 * land::tileSize;  // not in the gateway
    EnterPlace(world, player, place, Zone::numbers[0]);
}

// The events of the next two wonders wait this long, so that the player is there to see them.
constexpr int secondsToArrive = 3;

// A bar fills over the crater's middle, and then the ground bursts open.
void WakeVolcano(World &world, Player &player) {
    constexpr int event = -117, full = 100, share = 10;
    Visit<land::crater>(world, player);
    // Visit only begins the journey, so the zone is taken from nextZone. The events keep a
    // reference to it and speak to whoever is there by then.
    const Zone &zone = *player.nextZone;
    // Eleven messages, one a second: 0 percent after 3 seconds, 10 after 4, and 100 after 13.
    for (int percent = 0; percent <= full; percent += share)
        world.Later(secondsToArrive + percent / share,
                    [&zone, percent] { zone.Tell(event, Payload().Byte(percent)); });
}

// There only the heads are seen of those who were swallowed. Somebody was there before.
void GetSwallowed(World &world, Player &player) {
    constexpr int hides = 52, seconds = 10, bite = 40, head = 29, distance = 150;
    enum { setsFree, swallows, fillsBar = 3 };
    Visit<land::belly>(world, player);
    Zone &zone = *player.nextZone;
    // Shared, because the zone is given only a reference. The last event below holds a copy, which
    // keeps this person alive until it has left the zone.
    const auto other = std::make_shared<Person>(world.NewId(), "Cuội", player.race, head);
    other->at = {player.at.x + distance, player.at.y};
    zone.Enter(*other);
    world.Later(secondsToArrive, [&zone] {
        zone.Tell(hides, Payload().Byte(fillsBar).Byte(bite));
        // Everybody in the zone is swallowed, not only the one who said the word.
        for (const Person *person : zone.People())
            zone.Tell(hides,
                      Payload().Byte(swallows).Int(person->id).Short(person->at.x).Short(person->at.y));
    });
    // Ten seconds later the bar is emptied and all are set free. The companion leaves after that,
    // so that the loop still finds it among the people.
    world.Later(secondsToArrive + seconds, [&zone, other] {
        zone.Tell(hides, Payload().Byte(fillsBar).Byte(0));
        for (const Person *person : zone.People()) zone.Tell(hides, Payload().Byte(setsFree).Int(person->id));
        zone.Leave(*other);
    });
}

// Whoever lets the game go on by itself needs much of everything.
void LendTools(World &, Player &player) {
    constexpr int shirt = 6, stones = 29, charms = 381, goldBars = 457;
    for (const Item &item : {NewItem(shirt), NewItem(stones, 30), NewItem(charms, 3), NewItem(goldBars, 5)})
        player.Gain(item);
    player.gold += 20'000;
    player.gems += 30;
    player.TellBag();
    player.TellMoney();
    // The amounts are written out in the text, and must be changed together with the numbers
    // above.
    player.Notice("Đồ nghề, 20.000 vàng và 30 ngọc đã vào hành trang của bạn");
}

void MeetStarSmith(World &, Player &player) {
    constexpr int starSmith = 21;
    OpenSmithy(player, starSmith);
}

void OfferTopUp(World &, Player &player) {
    constexpr int talk = -70, shopkeeper = 7, withLink = 1;
    player.Tell(talk, Payload()
                          .Short(shopkeeper)
                          .Text("Nạp tiền để ủng hộ làng nhé!")
                          .Byte(withLink)
                          .Text("http://localhost/")
                          .Text("Nạp tiền"));
}

// What nobody can do in earnest here.
void TopUp(World &, Player &player) {
    // Only the total of what was topped up grows, not gold or gems. The notice names the amount in
    // words of its own.
    constexpr int amount = 50'000;
    player.toppedUp += amount;
    player.Notice("Làng cảm ơn bạn đã nạp 50.000đ!");
}

// Windows that only the server opens.
template <void (*answer)(World &, Player &, MessageReader &), std::uint8_t page = 0>
void Show(World &world, Player &player) {
    Open(world, player, answer, page);
}

// The village has never been so full. They stay for a while.
void InviteGuests(World &world, Player &player) {
    constexpr int seconds = 180, distance = 30, heads[] = {64, 29, 27}, shirts[] = {6, 8, 10, 12, 14};
    constexpr const char *names[] = {"An Nhiên",   "Bảo Châu",   "Cát Tường",  "Diễm My",   "Đông Quân",
                                     "Gia Hân",    "Hoài Phong", "Khánh Linh", "Lam Giang", "Mộc Miên",
                                     "Nhật Minh",  "Oanh Vũ",    "Phúc Lộc",   "Quỳnh Anh", "Sơn Ca",
                                     "Thanh Trúc", "Uyên Nhi",   "Việt Hoàng", "Xuân Mai",  "Yến Vy"};
    constexpr int count = std::size(names);
    // The zone is given references, so the guests must live until they leave it. An event has to
    // be copyable, which a vector of unique pointers is not; hence the shared pointer around it.
    const auto guests = std::make_shared<std::vector<std::unique_ptr<Person>>>();
    Zone &zone = *player.zone;
    constexpr int row = count * distance;
    // The row is 20 * 30 = 600 wide, with the player in the middle, and is pushed inwards at the
    // edges. On a map 1500 wide, a player at 1000 gives 700, and one at 1400 gives 900 instead of
    // 1100. The map must be at least 630 wide, or the bounds of clamp would cross.
    const int left = std::clamp(player.at.x - row / 2, distance, zone.place.Width() - row);
    for (int i = 0; i < count; ++i) {
        // Goes round 0, 1, 2, and picks the head that belongs to the race.
        const int race = i % static_cast<int>(std::size(heads));
        Person &guest =
            *guests->emplace_back(std::make_unique<Person>(world.NewId(), names[i], race, heads[race]));
        // Looked for from one tile above the player's height, so that a guest also finds ground
        // that rises a little.
        guest.at = zone.place.GroundBelow({left + i * distance, player.at.y - land::tileSize});
        guest.worn[0] = {.kind = shirts[i % std::ssize(shirts)]};
        // Each shirt's trousers have the next number: 6 goes with 7, 8 with 9. That is why the
        // shirts go up in twos.
        guest.worn[1] = {.kind = guest.worn[0].kind + 1};
        zone.Enter(guest);
    }
    // Holds the last share in the guests. When the event is done they are gone, so all must have
    // left the zone by then.
    world.Later(seconds, [&zone, guests] {
        for (const auto &guest : *guests) zone.Leave(*guest);
    });
}

// A word to say and what it sets off. The word is only a view, so it must be a literal or
// something else that lasts.
struct Wonder {
    std::string_view word;
    void (*happen)(World &, Player &);
};
// A word must match as a whole, so one may begin like another, as those for the dragons do. Each
// should stand here once, since Wonder goes through the whole table and does not stop at the first
// match.
constexpr Wonder wonders[] = {
    {"đệ tử", TakeDisciple},
    {"người iuu", TakePartner},
    {"mời giao dịch", InviteToTrade},
    {"thôi giao dịch", LeaveTrade},
    {"mưa quà", BeginRain},
    {"gọi rồng", SummonDragon<ofEarth>},
    {"gọi rồng ngọc", SummonDragon<ofJade>},
    {"gọi rồng lửa", SummonDragon<inSplendour>},
    {"gọi rồng băng", SummonDragon<ofIce>},
    {"rồng đi", DismissDragon},
    {"du hành", Travel<ship>},
    {"lặn biển", Travel<fish>},
    {"nhắc nhở", Remind},
    {"lò rèn", ShowGreatWorks},
    {"quay số", RollNumber},
    {"thông báo", PutUpNotices},
    {"uống trà", Strengthen},
    {"danh hiệu", GiveTitle},
    {"thiên phú", ListTalents},
    {"xem thẻ", Show<TendRadarCards>},
    {"pháo hoa", LightFireworks},
    {"báo boss", WarnOfBoss},
    {"linh thú", CallSpirit},
    {"hoa bay", BringPetals},
    {"lên hạng", RaiseTier},
    {"dòng đầu", WriteAtTheTop},
    {"nội lực", LendStrength},
    {"chiến trường", BeginBattle},
    {"võ đài", EnterDuelGround},
    {"khán đài", WatchDuel},
    {"tập luyện", Train},
    {"gặp boss", GoToTheBosses},
    {"khách đông", InviteGuests},
    {"ra đảo", Visit<land::island>},
    {"thành lửa", Visit<land::ruinsOnFire>},
    {"thành sương", Visit<land::ruinsInFog>},
    {"lên tháp", Visit<land::temple>},
    {"núi lửa", WakeVolcano},
    {"bị nuốt", GetSwallowed},
    {"đồ nghề", LendTools},
    {"thợ đá", MeetStarSmith},
    {"hợp thể", ChangeForm},
    {"quà rơi", LayBeside<peach>},
    {"của rơi", LayBeside<lostPurse>},
    {"sét đánh", StrikeLightning},
    {"kiệt sức", Faint},
    {"bảng tin", Show<ReadNews>},
    {"dò radar", Show<ScanWithRadar>},
    {"xếp hạng", Show<RankEvent>},
    {"hộp thư", OpenMailbox},
    {"hộp quà", OfferGifts},
    {"mở quà", OpenFestivalGift},
    {"hàng rong", MeetPedlar},
    {"thẻ thành viên", Show<RewardFirstTopUp, 2>},
    {"mốc sức mạnh", Show<TellOfPower>},
    {"mốc nạp", Show<TellOfTopUps>},
    {"gói ưu đãi", Show<SellOfferPacks>},
    {"gói ngày", Show<SellDailyPacks>},
    {"nạp tiền", OfferTopUp},
    {"đã nạp", TopUp},
    {"sưu tầm", Show<ShowCollection>},
    {"sứ mệnh", Show<OpenMissionBook>},
};

}  // namespace

// The first byte is the number of notices. Each has a number, a title and a text, so another
// notice means another count.
void PutUpNotices(World &, Player &player) {
    constexpr int notices = 50;
    player.Tell(notices, Payload()
                             .Byte(2)
                             .Short(1)
                             .Text("Hội làng")
                             .Text("Tối rằm này cả làng thả đèn trời. Ai cũng được mời!")
                             .Short(2)
                             .Text("Mèo lạc")
                             .Text("Mèo Vàng lại trốn lên mái chùa. Ai thấy thì gọi Bà Mây nhé."));
}

void DismissDragon(World &world, Player &caller) {
    constexpr int goes = 1;
    // Without a dragon, or with somebody else's, nothing happens. So this may be called without
    // asking first.
    if (!world.dragon || world.dragon->caller != &caller) return;
    world.dragon.reset();
    world.TellEverybody(World::Dragon::command, Payload().Byte(goes));
}

void MissDragon(Player &caller) {
    caller.Notice("Rồng đã bay đi mà chưa nghe điều ước. Bạn hãy gọi lại nhé!");
}

void StepDragon(World &world) {
    if (!world.dragon) return;
    // Taken out before DismissDragon clears world.dragon. The player lives on outside it, so the
    // reference is still good for MissDragon.
    Player &caller = *world.dragon->caller;
    // The dragon stays only while its caller lives and its time is not up. Either one ends it.
    if (caller.IsAlive() && world.stepCount < world.dragon->leavesAt) return;
    DismissDragon(world, caller);
    MissDragon(caller);
}

std::vector<std::string_view> WonderWords() {
    std::vector<std::string_view> words;
    // Wonder is also the name of a function below, so struct has to be said here to mean the type.
    for (const struct Wonder &wonder : wonders) words.push_back(wonder.word);
    return words;
}

// Words that are not in the table do nothing, and neither does a right word from somebody who has
// fallen or is between two maps.
void Wonder(World &world, Player &player, const std::string &words) {
    for (auto [word, happen] : wonders)
        if (words == word && player.zone && player.IsAlive()) happen(world, player);
}

void GrantWish(World &world, Player &player, int wish) {
    enum { Gold, Gems, Strength };
    constexpr int hoard = 10'000, handful = 10, practice = 5'000;
    if (!world.dragon || world.dragon->caller != &player) return;
    if (wish == Gold) player.gold += hoard;
    if (wish == Gems) player.gems += handful;
    if (wish == Strength) Reward(player, practice);
    player.TellMoney();
    player.Notice("Điều ước của bạn đã thành sự thật");
    // Last, because it clears the dragon that the check above asks for. A second wish then stops
    // at that check, so one call grants one wish.
    DismissDragon(world, player);
}

void PickPrizes(World &world, Player &player, MessageReader &reader) {
    constexpr int result = 1, picked = 2;
    if (reader.ReadByte() != picked) return RainPrizes(world, player);
    // Without a number nothing is picked, and with one it is kept between 0 and 7, so that a
    // negative or huge wish does no harm to the sums below.
    const int wanted = std::clamp(reader.Available() > 0 ? reader.ReadByte() : 0, 0, prizeCount);
    // Daisies pay first, and gold for the rest as far as it goes. Wanting 5 with 2 daisies and 250
    // gold gives 2 + min(3, 2) = 4 prizes, and 50 gold stays.
    const int forDaisies = player.TakeAway(daisy, wanted);
    const int forGold =
        static_cast<int>(std::min<std::int64_t>(wanted - forDaisies, player.gold / pickPrice));
    const int count = forDaisies + forGold;
    player.gold -= pickPrice * forGold;
    Payload payload;
    payload.Byte(result).Byte(count);
    // The count has been written already, so each round must add exactly one icon. The same kind
    // may come more than once.
    for (int i = 0; i < count; ++i) {
        const int kind = prizeKinds[Dice(std::size(prizeKinds))];
        player.Gain(NewItem(kind));
        payload.Short(FindItemKind(kind)->icon);
    }
    player.Tell(prizes, payload);
    player.TellBag();
    player.TellMoney();
}

}  // namespace practice
