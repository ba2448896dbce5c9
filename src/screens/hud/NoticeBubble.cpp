#include "screens/hud/NoticeBubble.h"

#include <algorithm>
#include <cstdlib>

#include "actors/AuraCharacter.h"
#include "actors/Player.h"
#include "actors/SmallImageCache.h"
#include "auto/AutoWheel.h"
#include "auto/Job.h"
#include "core/GameTime.h"
#include "core/GameUtil.h"
#include "core/OnLeavingGame.h"
#include "gfx/AnchorCombos.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Screen.h"
#include "screens/GameScreen.h"
#include "screens/GameWindows.h"
#include "screens/InfoPopup.h"
#include "screens/PlayerRequests.h"
#include "screens/gamepanel/PeoplePages.h"
#include "screens/hud/Hud.h"
#include "screens/hud/HudIcons.h"
#include "ui/Command.h"
#include "ui/Pointer.h"
#include "ui/Room.h"
#include "ui/ScreenBase.h"
#include "windows/LuckyWheelTab.h"
#include "windows/RewardWindow.h"
#include "world/Camera.h"
#include "world/World.h"

namespace {

const OnLeavingGame leaving([] {
    NoticeBubble::noticeBubble->Clear();
    NoticeBubble::chatBubble->Clear();
});

constexpr int besidePlayer = 20, aboveFeet = 62, margin = 2;  // its guide's head doesn't cover the player's
constexpr int emptySteps = 200;

// Of what others say, with the button that answers and the time that is left.
Box chatPlace;
constexpr int answerButton = 34;

Box FreePlaceFor(const SpeechBubble &chat) {
    constexpr int top = 4, timeBar = 2;
    return Room::Near(
        {Screen::width * 6 / 10 + chat.box.x, top, chat.box.width + answerButton, chat.box.height + timeBar});
}

bool IsMessagesPageOpen() {
    const GamePanel &panel = *GamePanel::instance;
    return panel.isShown && panel.page == GamePanel::Page::Messages;
}

}  // namespace

const Ref<NoticeBubble> NoticeBubble::noticeBubble = Make<NoticeBubble>();
const Ref<NoticeBubble> NoticeBubble::chatBubble = Make<NoticeBubble>();

void NoticeBubble::ShowNotice(const std::string &text) {
    noticeBubble->AddNotice(text, SpeechBubble::ByLength);
}

void NoticeBubble::TakeBack(const std::string &beginning) {
    noticeBubble->speech.TakeBack(beginning);
}

// The wheel says itself why it stops, or empties its chest.
void NoticeBubble::ShowServerNotice(const std::string &text) {
    const bool isExplained = AutoWheel::isOn && AutoWheel::FullPlaceIn(text) != AutoWheel::Place::None;
    Jobs::HearNotice(text);
    if (!isExplained) ShowNotice(text);
}

void NoticeBubble::AddNotice(const std::string &text, int kind) {
    constexpr int most = 10, tooMany = 5;
    const auto &texts = speech.texts;
    if (!texts.IsEmpty() && texts.LastElement()->text == text) {
        if (leavingSteps == 0 && texts.Size() == 1) speech.BeginTimeAnew();
        if (leavingSteps == 0) return;
        Clear();  // it comes again
    }
    if (texts.Size() > most) speech.DropOldest(tooMany);
    speech.AddText(text, kind);
    leavingSteps = 0;
    if (texts.Size() == 1) DropIn();
}

// The first text comes from above.
void NoticeBubble::DropIn() {
    if (IsChat()) chatPlace = FreePlaceFor(speech);
    FindPlace();
    x = targetX;
    y = 0;
}

void NoticeBubble::ShowTextFor(const std::string &text, const Ref<Character> &character, bool isServerChat) {
    const auto entry = Make<BubbleText>(text);
    entry->character = character;
    entry->isServerChat = isServerChat;
    MessagesPage::Add(entry);
    // The player knows what they have just said to somebody in a panel.
    const bool isOwn = !isServerChat && character->charId == Player::Me()->charId;
    if (!MessagesPage::showsWorldChat || (isOwn && IsHidden())) return;
    speech.AddText(entry, SpeechBubble::Timed);
    leavingSteps = 0;
    if (speech.texts.Size() == 1) DropIn();
}

void NoticeBubble::Clear() {
    speech.Clear();
    leavingSteps = 0;
    answerCommand = nullptr;
}

void NoticeBubble::StepFrame() {
    if (speech.texts.IsEmpty() && y != hiddenY && --speech.emptyCountdown <= 0) {
        y = hiddenY;
        speech.emptyCountdown = emptySteps;
    }
    if (IsChat() && speech.currentText && IsMessagesPageOpen()) Clear();  // it is read there
    // What is said to the player alone, or by them, waits until they can read it.
    const Ref<BubbleText> &said = speech.currentText;
    const bool concernsPlayer =
        IsChat() && said && (!said->isServerChat || said->character->charId == Player::Me()->charId);
    if (concernsPlayer && leavingSteps == 0 && IsHidden()) speech.BeginTimeAnew();
    if (!IsChat()) WaitForWheel();
    if (!isShown || (IsChat() && PlayerRequests::confirmBox)) return;
    GameUtil::Ease(x, targetX, remainderX);
    GameUtil::Ease(y, targetY, remainderY);
    if (!speech.currentText) return;
    if (leavingSteps == 0 && GameTime::Every(3)) FindPlace();
    if (IsChat()) {
        OfferAnswer();
        OpenMessagesWhenTapped();
    }
    AdvanceTexts();
}

// Nobody reads while the wheel turns, or looks at what was won. What was said before, such as how many
// tickets there are, may not be true afterwards: it doesn't wait.
void NoticeBubble::WaitForWheel() {
    const auto &texts = speech.texts;
    const bool isBusy = LuckyWheelTab::IsSpinning() || RewardWindow::IsOpen();
    if (!isBusy) lastBeforeWheel = texts.ElementAt(texts.Size() - 1);
    if (isBusy && speech.currentText && leavingSteps == 0 && !texts.Contains(lastBeforeWheel))
        speech.BeginTimeAnew();
}

void NoticeBubble::AdvanceTexts() {
    constexpr int mostLeavingSteps = 20;  // the last text stays a little while it leaves
    // Silence is kept while somebody speaks in a popup.
    const bool isBroken = speech.currentText->text.empty() && !InfoPopup::currentPopup;
    if (!speech.CountTime() && !isBroken) return;
    if (speech.texts.Size() > 1) return speech.ShowNext();
    targetY = hiddenY;
    if (++leavingSteps <= mostLeavingSteps) return;
    Clear();
    speech.emptyCountdown = emptySteps;
}

void NoticeBubble::FindPlace() {
    if (IsChat()) return FindPlaceAtTop();
    GameWindows::IsAnyWindowOpen() ? FindPlaceOverWindow() : FindPlaceBesidePlayer();
}

// It covers no more than the title.
void NoticeBubble::FindPlaceOverWindow() {
    targetX = Screen::width / 2;
    targetY = margin - speech.box.y;
    side = 0;
}

// And beside what the player reads in a panel, where there is room. It hides neither the icons at the top nor
// what the player is saying, nor the name of whom they can talk to.
void NoticeBubble::FindPlaceBesidePlayer() {
    constexpr int nameHeight = 38;
    const Ref<Player> player = Player::Me();
    const Ref<AuraCharacter> person = player->focusAura.Lock();
    const int playerX = player->x - Camera::x, playerY = player->y - Camera::y;
    const int half = speech.box.width / 2 + margin;
    const bool isOverName = person && std::abs(person->x - player->x) < half + besidePlayer;
    const Box beside = GamePanel::Beside();
    const int leftmost = beside.x + half, rightmost = beside.Right() - half;
    targetX = leftmost > rightmost
                  ? (leftmost + rightmost) / 2
                  : std::clamp(playerX - besidePlayer * player->direction, leftmost, rightmost);
    targetY = std::max(playerY - aboveFeet - (isOverName ? nameHeight : 0),
                       HudIcons::bottom + margin - speech.box.y);
    // Small screens are full: it makes way for what is read there, a friend's line among it, and comes
    // without its guide where there is no room for both.
    constexpr int playerSize = 40, guideBelow = 27;
    const Room::Meanwhile meanwhile;
    Room::Take({playerX - playerSize / 2, playerY - playerSize, playerSize, playerSize});
    if (const Ref<SpeechBubble> &own = player->chatBubble; own && own->currentText)
        Room::Take({playerX + own->box.x + own->asideX,
                    playerY - player->HeadHeight() + own->box.y + own->asideY, own->box.width,
                    own->box.height});
    const Box &box = speech.box;
    const Box wanted{targetX + box.x, targetY + box.y, box.width, box.height};
    const auto forBoth = Room::FreeNear({wanted.x, wanted.y, wanted.width, wanted.height + guideBelow});
    const Box free = forBoth.value_or(Room::Near(wanted));
    targetX = free.x - box.x;
    targetY = free.y - box.y;
    side = !forBoth ? 0 : playerX < x ? -1 : 1;
}

// Beside or below the icons there and the lists. During the prize drop there are none; there it stands in the
// corner, below the money.
void NoticeBubble::FindPlaceAtTop() {
    constexpr int gap = 4, moneyHeight = 30;
    const auto &[boxX, boxY, boxWidth, boxHeight] = speech.box;
    const bool isInGame = ScreenBase::IsInGame();
    targetX = (isInGame ? chatPlace.x : Screen::width - gap - boxWidth) - boxX;
    targetY = (isInGame ? chatPlace.y : moneyHeight + gap) - boxY;
}

void NoticeBubble::TakePlace() const {
    if (!speech.currentText || leavingSteps > 0 || IsHidden()) return;
    chatPlace = FreePlaceFor(speech);
    const auto [x, y, width, height] = chatPlace;
    Room::Take({x, y, width - answerButton, height});
    Room::Take({x, y, width, answerButton});
}

// The button that answers who is speaking.
void NoticeBubble::OfferAnswer() {
    const Ref<Character> speaker = speech.currentText->character;
    if (speaker->charId == Player::Me()->charId || !ScreenBase::IsInGame()) {  // nobody can type
        answerCommand = nullptr;
        return;
    }
    if (!answerCommand) {
        answerCommand = Make<Command>();
        answerCommand->caption = "Chat";
        answerCommand->SetImages(Hud::letterButton, Hud::letterButtonPressed);
    }
    answerCommand->work = [speaker] { GameScreen::AskForReply(*speaker); };
    answerCommand->x = x + speech.box.x + speech.box.width + 2;
    answerCommand->y = y + speech.box.y;
    if (!IsHidden() && ScreenBase::IsCommandTapped(answerCommand)) answerCommand->Perform();
}

// The messages page has what was said before.
void NoticeBubble::OpenMessagesWhenTapped() const {
    const auto &[boxX, boxY, boxWidth, boxHeight] = speech.box;
    const bool isTapped =
        Pointer::isTap && Pointer::isUp && Pointer::IsInRect(x + boxX, y + boxY, boxWidth, boxHeight);
    if (!isTapped || IsHidden()) return;
    Pointer::isUp = false;
    GamePanel::Open(GamePanel::Page::Messages);
}

bool NoticeBubble::IsHidden() const {
    if (!isShown || !Hud::hudVisible || !ScreenBase::IsPlaying() || InfoPopup::scrollingPopup) return true;
    return IsChat() && (World::IsSpecialMapState() || PlayerRequests::confirmBox ||
                        GamePanel::instance->isShown || GameWindows::IsAnyWindowOpen());
}

void NoticeBubble::Paint(GraphicsContext &g) const {
    if (IsHidden()) return;
    Screen::ResetClip(g);
    speech.Paint(g, x, y, side);
    if (!speech.currentText) return;
    if (!IsChat() && side != 0) PaintGuide(g);
    if (answerCommand) answerCommand->Paint(g);
}

void NoticeBubble::PaintGuide(GraphicsContext &g) const {
    const int race = Player::Me()->race, step = GameTime::stepCount;
    if (!faces.Has(race) || faces[race].Size() < 2) return;
    SmallImageCache::DrawSmallImage(g, faces[race][step / 5 % 2], x, y + (step % 10 > 5 ? 4 : 3),
                                    side == 1 ? 0 : 2, AnchorCombos::Centre);
}
