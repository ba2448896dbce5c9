/*
 * Runs the travel scene from departure until the game screen returns. Travel resets the state of
 * the one shared instance and switches to it; Update then moves craft and stars, and once IsThere
 * holds, AskToLand repeats a request to the server and finally gives up waiting. A ship follows
 * the clock unless the player pays to hurry, while the other form moves a fixed distance each
 * step.
 */
#include "screens/ShipTravelScreen.h"

#include <algorithm>

#include "actors/Player.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "host/Clock.h"
#include "net/RequestService.h"
#include "net/Session.h"
#include "screens/GameScreen.h"
#include "screens/gamepanel/GamePanel.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

Ref<ShipTravelScreen> ShipTravelScreen::Instance() {
    static const auto instance = Make<ShipTravelScreen>();
    return instance;
}

void ShipTravelScreen::Travel(int seconds, int newForm) {
    if (!shipImage) shipImage = PackagedImages::LoadMain("myTexture2dfutherShip");
    if (!fishImage) fishImage = PackagedImages::LoadMain("taungam");
    form = newForm;
    baseX = travelOffset = 0;
    constexpr int longest = 600;
    // Held to 0 to 600 seconds, then kept in milliseconds to match the clock.
    duration = 1000 * std::clamp(seconds, 0, longest);
    startedAt = host::Clock::MonotonicMillis();
    starSpeed = 5;
    travellingNow = false;
    askedAt = nextRequestAt = 0;
    Scatter(farStars);
    Scatter(nearStars);
    const bool canHurry = form == Ship && Player::Me()->GetTotalGems() > 0;
    leftCommand = canHurry ? Make<Command>("Tăng tốc", [this] { AskToHurry(); }) : nullptr;
    GamePanel::instance->Vanish();
    SwitchToMe();
}

void ShipTravelScreen::AskToHurry() {
    Dialogs::Ask("Bạn có đến tương lai ngay bây giờ với giá 1 ngọc không ?", [this] {
        // Checked again, as the gems may have been spent while the question was open. Nothing is
        // sent here: the craft speeds up first, and AskToLand sends the request when it arrives.
        if (Player::Me()->GetTotalGems() <= 0) return;
        travellingNow = true;
        leftCommand = nullptr;
    });
}

// Rows are evenly spaced and only x is random: a height of 400 puts 20 stars at 0, 20, up to 380.
void ShipTravelScreen::Scatter(Stars &stars) {
    for (int i = 0; i < std::ssize(stars); ++i)
        stars[i] = {GameUtil::RandomBelow(std::max(1, Screen::width)),
                    Screen::height / static_cast<int>(std::ssize(stars)) * i};
}

void ShipTravelScreen::Move(Stars &stars, int speed) {
    // The longest star is 18 wide, so at -21 it is wholly out of view before it returns on the
    // right.
    constexpr int gone = -21;
    for (Star &star : stars) {
        star.x -= speed;
        if (star.x <= gone) star.x = Screen::width;
    }
}

void ShipTravelScreen::Update() {
    const int middle = Screen::width / 2;
    Session::holdMessages = 0;
    if (travellingNow) {
        travelOffset += 3;
    } else if (form == Ship) {
        const std::int64_t elapsed = host::Clock::MonotonicMillis() - startedAt;
        // Halfway through the duration the craft is halfway to the middle. The comparison also
        // keeps a duration of 0 from being divided by.
        travelOffset = elapsed < duration ? static_cast<int>(elapsed * middle / duration) : middle;
    } else {
        travelOffset += 2;
    }
    // Covers an eighth of the gap each step: with a middle of 200, 0 becomes 25, then 46. Integer
    // division stops it 7 short.
    if (form == Ship) baseX += (middle - baseX) / 8;

    Move(farStars, starSpeed / 2);
    Move(nearStars, starSpeed);
    if (GameTime::Every(3))
        starSpeed = std::min(starSpeed + (travellingNow ? 2 : 1), travellingNow ? 80 : 25);
    if (IsThere()) AskToLand();
}

// The server ends the way of a ship by itself. A forgotten traveller asks it to: that may cost a gem.
bool ShipTravelScreen::IsThere() const {
    constexpr int grace = 10'000;
    // Unhurried, the offset stops at the middle and never reaches WayToGo, so the clock has to
    // decide.
    if (form == Ship && !travellingNow) return host::Clock::MonotonicMillis() - startedAt >= duration + grace;
    return travelOffset >= WayToGo();
}

// Nobody stays between the stars for a lost answer.
void ShipTravelScreen::AskToLand() {
    constexpr int again = 10'000, patience = 30'000;
    const std::int64_t now = host::Clock::MonotonicMillis();
    if (askedAt == 0) askedAt = now;
    // Tested before sending: requests go out at about 0, 10 and 20 seconds, and at 30 the game
    // screen returns instead.
    if (now - askedAt >= patience) return GameScreen::Instance()->SwitchToMe();
    if (now < nextRequestAt) return;
    nextRequestAt = now + again;
    RequestService::SendTransportNow();
}

int ShipTravelScreen::WayToGo() {
    constexpr int beyond = 30;
    return Screen::width / 2 + beyond;
}

void ShipTravelScreen::PaintStars(GraphicsContext &g, const Stars &stars, int width, int height, int colour) {
    g.SetColor(colour);
    for (const Star &star : stars) g.FillRect(star.x, star.y, width, height);
}

void ShipTravelScreen::Paint(GraphicsContext &g) const {
    const bool isShip = form == Ship;
    Screen::Fill(g, isShip ? 0 : 0x2EA4FF);
    PaintStars(g, farStars, 10, 2, isShip ? 0xE1DEDE : 0xA9FEFF);
    const int y = Screen::height / 2;
    if (isShip) {
        constexpr int length = 95;  // all of it stays in view until it is there
        // On a width of 400, room is 153, so the centre ends near 350 and the front half of 47
        // still fits.
        const int room = Screen::width / 2 - length / 2, way = std::min(travelOffset, WayToGo());
        g.DrawRegion(shipImage, 0, 0, 72, length, 7, baseX + way * room / WayToGo(), y, AnchorCombos::Centre);
    } else {
        g.DrawRegion(fishImage, 0, 0, 144, 79, 2, travelOffset, y, AnchorCombos::Centre);
    }
    // Drawn after the craft, so that it flies between the two layers of stars.
    PaintStars(g, nearStars, 18, 3, isShip ? 0xE3E3E3 : 0x72FDFF);
    ScreenBase::Paint(g);
}
