// Every character on the keyboard that does something in the game, and what. Arrows and Enter are game keys:
// PlayerControls.cpp.

#include <algorithm>
#include <iterator>
#include <utility>

#include "actors/Player.h"
#include "auto/AutoActions.h"
#include "auto/AutoItemPanel.h"
#include "auto/MapExitWalker.h"
#include "auto/ModFunctions.h"
#include "auto/Switches.h"
#include "screens/CountdownBox.h"
#include "screens/GameScreen.h"
#include "screens/PlayerControls.h"
#include "screens/PlayerRequests.h"
#include "screens/ZoneList.h"
#include "screens/gamepanel/GamePanel.h"
#include "screens/hud/NoticeBubble.h"
#include "screens/hud/SkillBar.h"
#include "screens/playerpanel/PlayerPanel.h"
#include "ui/Keys.h"
#include "windows/WorldMapWindow.h"
#include "world/TileMap.h"

namespace {

// Takes up what others want: a request first, then what was said.
void AnswerOrReply() {
    if (PlayerRequests::confirmBox) return PlayerRequests::confirmBox->PerformYes();
    if (NoticeBubble::chatBubble->speech.currentText) GamePanel::Open(GamePanel::Page::Messages);
}

void OfferTrade() {
    const Ref<Character> other = Player::Me()->focusCharacter.Lock();
    if (!other) return;
    PlayerRequests::OfferTrade(other->charId);
    NoticeBubble::ShowNotice("Đã gửi lời mời giao dịch đến " + other->name);
}

// The lowest ground of a column, where something would be below all of it.
int AboveGround(int x, int y) {
    // Any ground at or under y, down to the bottom of the map, leaves the height as it is. Only
    // over a gap does the second loop climb to the nearest ground above, and a column with none at
    // all gives y back.
    constexpr int tile = TileMap::tileSize;
    for (int below = y; below < TileMap::pixelHeight; below += tile)
        if (TileMap::IsGround(x, below)) return y;
    for (int above = y; above > 0; above -= tile)
        if (TileMap::IsGround(x, above)) return TileMap::SnapToTile(above);
    return y;
}

template <int dx, int dy>
void LeapBy() {
    constexpr int edge = TileMap::tileSize;
    const Player &player = *Player::Me();
    if (!AutoActions::CanPlayerAct()) return;
    // std::clamp needs its upper bound to be no less than the lower one, which the inner max
    // ensures on a very small map. A leap of -100 from 50 would end at -50 and is held at the
    // edge.
    const int x = std::clamp(player.x + dx, edge, std::max(TileMap::pixelWidth - edge, edge));
    const int y = std::clamp(player.y + dy, edge, std::max(TileMap::pixelHeight - edge, edge));
    AutoActions::MoveCharacterTo(x, AboveGround(x, y));
}

template <int itemTemplateId>
void Use() {
    AutoActions::UseBagItemByTemplate(itemTemplateId);
}

// The switch is a template argument, not a parameter, so that each one gives a plain function that
// fits Key::act. LeapBy and Use do the same.
template <Switches::Id id>
void Turn() {
    Switches::Of(id).TurnAloud();
}

void ChooseSkill(int digit) {
    // '1' to '9' give slots 0 to 8, and '0' gives the tenth, 9.
    const int slot = digit == '0' ? 9 : digit - '1';
    SkillBar::SelectSkill(SkillBar::SkillIn(SkillBar::keySkills, slot));
}

// A character in the first table works even during a blow; one in the second waits for its end.
// Digits don't belong in the second, since HandleTypedKey takes them before looking there.
constexpr struct Key {
    char character;
    void (*act)();
} urgent[] =
    {
        // they don't wait for the end of a blow
        {' ', SkillBar::UseKind6ItemTimed},  // a bean
        {'y', AnswerOrReply},
},
  usual[] = {
      {'r', GameScreen::AskForChat},
      {'e', PlayerRequests::ListFriends},
      {'g', OfferTrade},
      {'m', ZoneList::Ask},
      {'v', WorldMapWindow::Open},
      {PlayerPanel::key, PlayerPanel::Open},  // i

      {'a', LeapBy<-100, 0>},
      {'d', LeapBy<100, 0>},
      {'w', LeapBy<0, -100>},
      {'s', LeapBy<0, 100>},
      {'j', MapExitWalker::GoLeft},
      {'k', MapExitWalker::GoCentre},
      {'l', MapExitWalker::GoRight},

      {'b', Use<1296>},  // what these two are is up to the server
      {'t', Use<521>},
      {'c', AutoActions::UseTravelCapsule},
      {'f', AutoActions::UseFusionEarring},

      {'x', ModFunctions::OpenModMenu},
      {AutoItemPanel::key, AutoItemPanel::Open},  // z
      {'h', Turn<Switches::ZoneRefresh>},
      {'n', Turn<Switches::Pick>},
      {'u', Turn<Switches::Strike>},
};

template <std::size_t count>
bool Perform(const Key (&keys)[count], int code) {
    const auto key = std::ranges::find(keys, code, &Key::character);
    if (key == std::end(keys)) return false;
    // Cleared only when the key is found, so that one missing from the urgent table is still there
    // for HandleTypedKey, and before act, which may set it anew.
    Keys::lastTyped = 0;
    key->act();
    return true;
}

}  // namespace

bool PlayerControls::HandleUrgentKey() {
    // During a challenge 'y' is a letter to be typed, so only the space stays urgent.
    const bool isLetter = Keys::lastTyped != ' ';
    return !(challenge.isActive && isLetter) && Perform(urgent, Keys::lastTyped);
}

void PlayerControls::HandleTypedKey() {
    // Used up whether or not it does something. The challenge comes before the digits, so that
    // these can be typed into it too.
    const int code = std::exchange(Keys::lastTyped, 0);
    if (code == 0) return;
    if (challenge.isActive) return TypeChallenge(code);
    if (code >= '0' && code <= '9') return ChooseSkill(code);
    Perform(usual, code);
}
