/*
 * Adds stars to the chosen thing until the target is reached, selling gold bars when gold runs
 * low. On each pass Run looks at the thing afresh and either waits, finishes, tries for a star or
 * sells. AddStar talks to the server in two steps through awaited: it sets what it waits for, and
 * TakesOffer or HearThings sets it back to None, which lets it go on. The wish itself is static
 * and outlives a job, so leaving the game clears it together with the switch.
 */
#include "auto/Crystallizing.h"

#include "actors/Player.h"
#include "actors/items/Item.h"
#include "actors/items/ItemOption.h"
#include "auto/AutoActions.h"
#include "auto/ModFunctions.h"
#include "core/Array.h"
#include "core/OnLeavingGame.h"
#include "net/RequestService.h"
#include "screens/ItemCommands.h"
#include "screens/gamepanel/CombinePage.h"
#include "screens/hud/NoticeBubble.h"
#include "ui/AudioPlayer.h"
#include "world/TileMap.h"

namespace {

constexpr int smith = 21, goldBar = 457;
// Two limits keep it from selling a bar before every try: selling begins at goldToTry or below and
// then goes on until goldToHave is reached.
constexpr std::int64_t goldToTry = 10'000'000'000, goldToHave = 60'000'000'001;
constexpr const char *cannotGoOn = "Không thể pha lê hóa tiếp, đã tắt Tự động Pha lê hóa";
constexpr const char *isElsewhere = "Cần đến Đảo Vude để sử dụng Tự động Pha lê hóa";
constexpr int betweenPasses = 500, untilOffer = 3000, patience = 5000;  // milliseconds

// Where the smith names no price: by the stars that there are.
int UsualPrice(int stars) {
    // The index is the number of stars: none costs 1 gem, seven cost 20, eight cost 30. Beyond the
    // table the price counts as 0.
    static const Array<int> gems{1, 2, 3, 4, 5, 6, 7, 20, 30};
    return gems.Has(stars) ? gems[stars] : 0;
}

int StarsOf(const Item &item) {
    return item.FindOption(ItemOption::StarPlaces).value_or(0);
}

std::int64_t Gold() {
    return Player::Me()->gold;
}

const OnLeavingGame leaving([] {
    ModFunctions::autoCrystallizeOn = false;
    Crystallizing::Forget();
});

}  // namespace

void Crystallizing::Turn() {
    if (!ModFunctions::autoCrystallizeOn)
        Jobs::Stop<Crystallizing>();
    else if (TileMap::mapId != TileMap::SmithsIsland)
        TurnOff(isElsewhere);
    else
        Jobs::Start(Make<Crystallizing>());
}

void Crystallizing::TurnOff(const std::string &why) {
    // The switch goes off with the job; left on, it would make the next Turn start the job again.
    ModFunctions::autoCrystallizeOn = false;
    Jobs::Stop<Crystallizing>();
    NoticeBubble::ShowNotice(why);
}

void Crystallizing::Want(const Ref<Item> &thing, int stars) {
    item = thing;
    targetStars = stars;
}

void Crystallizing::Forget() {
    item = nullptr;
    targetStars = -1;
}

Ref<Item> Crystallizing::Thing() {
    // item is a picture from the time of choosing, so the present thing is looked up each time and
    // must also still lie on the combine page.
    const Ref<Item> now = item ? ItemCommands::InBag(*item) : nullptr;
    return now && CombinePage::Things().Contains(now) ? now : nullptr;
}

Script Crystallizing::Run() {
    for (;; co_await Pause(betweenPasses)) {
        if (TileMap::mapId != TileMap::SmithsIsland) {
            TurnOff(isElsewhere);
            co_return;
        }
        const Ref<Item> thing = Thing();
        if (!thing) continue;  // the player is still choosing
        const int stars = StarsOf(*thing);
        if (stars >= targetStars)
            Finish();
        else if (Gold() > goldToTry)
            co_await AddStar(stars);
        else
            co_await SellGoldBars();
    }
}

void Crystallizing::Finish() {
    constexpr int noticeSound = 5;
    AudioPlayer::PlayOneShot(1, noticeSound);
    NoticeBubble::ShowNotice("Đã đạt đến số sao yêu cầu");
    // Only the wish is dropped. The switch stays on and Run idles until the player chooses another
    // thing.
    Forget();
}

// The next one waits until this one is over: a far server mustn't be asked for a star too many. One that
// refuses now and then is asked again.
Script Crystallizing::AddStar(int stars) {
    constexpr int yes = 0, mostInVain = 10;
    // Counted before the try and reset only by an outcome: after ten tries in a row without one,
    // the eleventh call turns the job off.
    if (++timesInVain > mostInVain) {
        TurnOff(cannotGoOn);
        co_return;
    }
    const auto isThere = [this] { return awaited == Answer::None; };
    AutoActions::TeleportToNpc(smith);
    // Set before the things are handed over, so that the offer that follows isn't taken for a late
    // one.
    awaited = Answer::Offer;
    CombinePage::HandOver();
    if (!co_await Until(isThere, untilOffer)) co_return;
    const Ref<Item> now = Thing();  // what was tried before may have come of it meanwhile
    // This also catches an offer that ended in Finish: the wish is forgotten by then, and Thing
    // returns null.
    if (!now || StarsOf(*now) != stars) co_return;
    // A price in the offer goes before the table. With seven stars and no price named, 20 gems are
    // enough and 19 turn the job off.
    if (offer.GemPriceOf(yes).value_or(UsualPrice(stars)) > Player::Me()->gems) {
        TurnOff("Hết ngọc xanh, đã tắt Tự động Pha lê hóa");
        co_return;
    }
    awaited = Answer::Outcome;
    RequestService::SendNpcMenuChoice(smith, yes);
    // Any outcome resets the count, whether the star was won or not. On a timeout the count stays,
    // and Run tries again.
    if (co_await Until(isThere, patience)) timesInVain = 0;
}

bool Crystallizing::TakesOffer(const Offer &newOffer) {
    if (newOffer.npcTemplateId != smith) return false;
    const bool isLate = awaited != Answer::Offer;
    // An offer that comes when none is awaited is neither stored nor answered, so it can't set off
    // another try; it is claimed only if it is about an upgrade and the thing is still wanted.
    if (isLate) return Thing() && newOffer.IsAboutUpgrade();
    awaited = Answer::None;
    if (newOffer.IsAboutUpgrade() && !newOffer.answers.empty()) {
        offer = newOffer;
        return true;
    }
    // "tối đa" means the maximum: the thing can't get more stars, so this ends like a target
    // reached and not like a failure.
    if (newOffer.words.find("tối đa") != newOffer.words.npos)
        Finish();
    else
        TurnOff(cannotGoOn);
    return false;
}

void Crystallizing::HearThings() {
    const Ref<Crystallizing> job = Jobs::Find<Crystallizing>();
    // Things that are laid down at any other time say nothing about a try and mustn't end the wait
    // for an offer.
    if (job && job->awaited == Answer::Outcome) job->awaited = Answer::None;
}

// While the player leaves the thing there, to be paid for.
Script Crystallizing::SellGoldBars() {
    while (Gold() < goldToHave) {
        // Asked again before each bar, since the player may take the thing away or leave the map
        // during the waits.
        if (!Thing() || TileMap::mapId != TileMap::SmithsIsland) co_return;
        if (!AutoActions::FindInBag(goldBar)) {
            NoticeBubble::ShowNotice("Không tìm thấy thỏi vàng");
            TurnOff("Vàng không đủ, đã tắt Tự động Pha lê hóa");
            co_return;
        }
        const std::int64_t before = Gold();
        AutoActions::UseBagItemByTemplate(goldBar);
        NoticeBubble::ShowNotice("Đang bán thỏi vàng");
        co_await Pause(betweenPasses);
        // The sale is known only by its effect: any change in gold counts as sold, and none within
        // the time allowed turns the job off.
        const bool isSold = co_await Until([=] { return Gold() != before; }, patience);
        if (!isSold) {
            TurnOff("Không bán được thỏi vàng, đã tắt Tự động Pha lê hóa");
            co_return;
        }
    }
    NoticeBubble::ShowNotice("Đã bán xong");
}
