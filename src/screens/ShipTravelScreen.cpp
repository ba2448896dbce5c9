#include "screens/ShipTravelScreen.h"

#include <algorithm>

#include "actors/Character.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/SystemUtil.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "net/handler/MessageHandler.h"
#include "screens/UiTexts.h"
#include "ui/Command.h"
#include "ui/Dialogs.h"

namespace {

// How each craft and its sky look.
struct Look {
    const char *image;
    int width, height, transform;
    int sky, farColour, nearColour;
};
const Look looks[] = {
    {"/mainImage/myTexture2dfutherShip.png", 72, 95, 7, 0, 0xE1DEDE, 0xE3E3E3},
    {"/mainImage/taungam.png", 144, 79, 2, 0x2EA4FF, 0xA9FEFF, 0x72FDFF},
};

}  // namespace

void ShipTravelScreen::Begin(int craft, int seconds) {
    if (!instance) instance = Make<ShipTravelScreen>();
    instance->craft = craft == Ship ? Ship : Fish;
    instance->elapsedSeconds = 0;
    instance->totalSeconds = seconds;
    instance->lastSecondAt = SystemUtil::NowMillis();
    instance->SwitchToMe();
}

ShipTravelScreen::ShipTravelScreen() {
    for (Layer *layer : {&farStars, &nearStars}) {
        int y = 0;
        for (Star &star : *layer) {
            star = {GameUtil::RandomBetween(0, Screen::width), y};
            y += Screen::height / static_cast<int>(layer->size());
        }
    }
}

void ShipTravelScreen::SwitchToMe() {
    constexpr int hurryText = 432;
    for (int i = 0; i < 2; ++i)
        if (!images[i]) images[i] = PackagedImages::Load(looks[i].image);
    isHurrying = hasArrived = false;
    way = 0;
    const bool canHurry = craft == Ship && Character::MyCharacter()->GetTotalGems() > 0;
    leftCommand = canHurry ? Make<Command>(UiTexts::Text(hurryText), this, AskToHurry) : nullptr;
    ScreenBase::SwitchToMe();
}

void ShipTravelScreen::PerformAction(int action, const Parameter &) {
    constexpr int questionText = 433, yesText = 142, noText = 143;
    if (action == AskToHurry) {
        return Dialogs::ShowYesNo(UiTexts::Text(questionText),
                                  Make<Command>(UiTexts::Text(yesText), this, Hurry),
                                  Make<Command>(UiTexts::Text(noText), this, KeepGoing));
    }
    Dialogs::End();
    if (action != Hurry || Character::MyCharacter()->GetTotalGems() <= 0) return;
    isHurrying = true;
    leftCommand = nullptr;
}

void ShipTravelScreen::Update() {
    constexpr int second = 1000, behindEdge = 30;
    MessageHandler::holdMessages = 0;
    if (craft == Fish)
        way += 2;
    else if (isHurrying)
        way += 3;
    else
        way = totalSeconds > 0 ? elapsedSeconds * Screen::halfWidth / totalSeconds : Screen::width;
    for (int i = 0; i < 3; ++i) baseX = craft == Fish ? 0 : (baseX + Screen::halfWidth) / 2;
    MoveStars();
    if (SystemUtil::NowMillis() - lastSecondAt >= second) {
        ++elapsedSeconds;
        lastSecondAt += second;
    }
    if (way >= Screen::halfWidth + behindEdge && !std::exchange(hasArrived, true))
        RequestService::SendTransportNow();
}

void ShipTravelScreen::MoveStars() {
    constexpr int gone = -21;
    const auto move = [](Layer &layer, int speed) {
        for (Star &star : layer) star.x = star.x <= gone ? Screen::width : star.x - speed;
    };
    move(farStars, starSpeed / 2);
    move(nearStars, starSpeed);
    if (GameTime::stepCount % 3 == 0)
        starSpeed = std::min(starSpeed + (isHurrying ? 2 : 1), isHurrying ? 80 : 25);
}

void ShipTravelScreen::Paint(GraphicsContext &g) {
    const Look &look = looks[craft];
    const auto paint = [&](const Layer &layer, int colour, int length, int thickness) {
        g.SetColor(colour);
        for (const Star &star : layer) g.FillRect(star.x, star.y, length, thickness);
    };
    Screen::Fill(g, look.sky);
    paint(farStars, look.farColour, 10, 2);
    if (images[craft])
        g.DrawRegion(images[craft], 0, 0, look.width, look.height, look.transform, baseX + way,
                     Screen::halfHeight, AnchorCombos::Centre);
    paint(nearStars, look.nearColour, 18, 3);
    ScreenBase::Paint(g);
}
