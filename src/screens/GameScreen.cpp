#include "screens/GameScreen.h"

#include <algorithm>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/SpriteEffectBase.h"
#include "app/Main.h"
#include "core/RecordStore.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "gfx/PackagedImages.h"
#include "gfx/Screen.h"
#include "net/RequestService.h"
#include "screens/CommandMenu.h"
#include "screens/NoticeBubble.h"
#include "ui/Command.h"
#include "ui/InputPrompt.h"
#include "ui/TextField.h"
#include "world/Background.h"
#include "world/MapItem.h"
#include "world/MiniMap.h"
#include "world/TileMap.h"

namespace {

constexpr int chooseAnswer = 11057;

}  // namespace

Ref<NoticeBubble> GameScreen::noticeBubble = Make<NoticeBubble>();
Ref<NoticeBubble> GameScreen::chatBubble = Make<NoticeBubble>();

Ref<GameScreen> GameScreen::Instance() {
    if (!instance) instance = Make<GameScreen>();
    return instance;
}

void GameScreen::LoadHudImages() {
    MiniMap::LoadImages();
    softKeyImage = PackagedImages::Load("/mainImage/myTexture2dbtnl.png");
    softKeyFocusImage = PackagedImages::Load("/mainImage/myTexture2dbtnlf.png");
    menuButtonImage = PackagedImages::Load("/mainImage/myTexture2dmenu.png");
    lampImage = PackagedImages::Load("/mainImage/myTexture2dstat.png");
    for (int piece = 0; piece < 3; ++piece) {
        const std::string ending = std::to_string(piece) + ".png";
        emptyBarImages[piece] = PackagedImages::Load("/mainImage/myTexture2dlineColor0" + ending);
        fullBarImages[piece] = PackagedImages::Load("/mainImage/myTexture2dlineColor2" + ending);
    }
    joystickMode = Main::isIPhone && RecordStore::LoadInt("analog") != 0;
}

void GameScreen::PaintThreePartBar(GraphicsContext &g, const BarImages &images, int x, int y, int width,
                                   int filledWidth) {
    constexpr int piece = 15, height = 13;
    g.SetClip(x, y, filledWidth, height);
    for (int middle = piece; middle < width - piece; middle += piece)
        g.DrawImageTopLeft(images[1], x + std::min(middle, width - 2 * piece), y);
    g.DrawImageTopLeft(images[0], x, y);
    g.DrawImageTopLeft(images[2], x + width - piece, y);
    Screen::ResetClip(g);
}

void GameScreen::LayoutViewport(int x, int y) {
    viewWidth = Screen::width;
    viewHeight = Screen::height;
    twoThirdsViewHeight = 2 * viewHeight / 3;

    auto player = Character::MyCharacter();
    int lookAhead = player->direction * (viewWidth / 6);
    bool atPlayer = x == -1 && y == -1;
    cameraX = (atPlayer ? player->x - viewWidth / 2 : x - (viewHeight - 120)) + lookAhead;
    cameraY = (atPlayer ? player->y : y) - twoThirdsViewHeight;

    // The map ends one tile before its last column and row.
    int limitX = TileMap::tileSize * (TileMap::width - 1) - viewWidth;
    int limitY = TileMap::tileSize * (TileMap::height - 1) - viewHeight;
    cameraX = std::min(std::max(cameraX, TileMap::tileSize), limitX);
    cameraY = std::min(std::max(cameraY, 0), limitY);

    auto prompt = InputPrompt::Instance();
    prompt->listener = instance;
    prompt->field->y = viewHeight - prompt->field->height - 35;
    prompt->LayoutCommands();
}

void GameScreen::ClearWorldLists() {
    characters.RemoveAllElements();
    mapItems.RemoveAllElements();
    monsters.RemoveAllElements();
    npcs.RemoveAllElements();
    MiniMap::ResetForMap();
}

void GameScreen::Update() {
    noticeBubble->StepFrame();
    chatBubble->StepFrame();
    SpriteEffectBase::UpdateAll();
}

// The world between the scenery and the buttons: Not built yet.
void GameScreen::Paint(GraphicsContext &g) {
    Background::Paint(g);
    ScreenBase::Paint(g);
}

void GameScreen::PerformAction(int action, const Parameter &parameter) {
    if (action == chooseAnswer) {
        SpriteEffectBase::RemovePopups();
        RequestService::SendNpcMenuChoice(parameter.As<AuraCharacter>()->templateId,
                                          CommandMenu::instance->selectedIndex);
    }
}

void GameScreen::OpenActionMenuFor(const Array<std::string> &captions, const Ref<Character> &character) {
    ObjectList<Ref<Command>> entries;
    for (auto &caption : captions) entries.AddElement(Make<Command>(caption, chooseAnswer, character));
    CommandMenu::instance->Open(entries);
}
