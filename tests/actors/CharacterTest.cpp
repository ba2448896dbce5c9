/*
 * Moves characters over a small flat map and checks where they end up and whether they paint
 * anything. The fixture resets the shared camera and tile map, so each test starts from the same
 * ground. Tests set a character's fields directly and then call its update once for each game
 * step.
 */
#include "actors/AuraCharacter.h"
#include "actors/CharacterMotion.h"
#include "actors/Player.h"
#include "core/GameTime.h"
#include "gfx/Screen.h"
#include "screens/InfoPopup.h"
#include "tests/support/CanvasTest.h"
#include "tests/support/Figures.h"
#include "tests/support/Painted.h"
#include "world/Camera.h"
#include "world/TileMap.h"

namespace {

struct CharacterTest : CanvasTest {
    // A plain, with its ground at (any, 240).
    CharacterTest() {
        LoadFigures();
        Camera::x = Camera::y = 0;
        Camera::viewWidth = Screen::width;
        Camera::viewHeight = Screen::height;
        TileMap::width = 40;
        TileMap::height = 20;
        TileMap::pixelWidth = TileMap::width * TileMap::tileSize;
        TileMap::pixelHeight = TileMap::height * TileMap::tileSize;
        TileMap::tileFlags.assign(TileMap::width * TileMap::height, 0);
        // Flags lie row by row, so column 3 of the ground row is entry 3 + 10 * 40 = 403. The
        // other rows keep 0.
        for (int column = 0; column < TileMap::width; ++column)
            TileMap::tileFlags[column + 10 * TileMap::width] = TileMap::Ground;
    }

    static bool IsSeen(Character &character) {
        const int size = 400 * GraphicsContext::zoom;
        auto picture = Painted(size, size, [&](GraphicsContext &g) { character.Paint(g); });
        // A row holds four values for each pixel. Blank and fully opaque values, 0 and 255, are
        // passed over, so it takes one value in between to count as seen.
        for (int y = 0; y < size; ++y)
            if (std::any_of(picture.At(0, y), picture.At(0, y) + 4 * size,
                            [](int value) { return value != 0 && value != 255; }))
                return true;
        return false;
    }
};

TEST_F(CharacterTest, IsGoneForTheTimeOfATeleport) {
    auto other = Make<Character>();
    other->hp = other->maxHp = 100;
    other->x = 100;
    other->y = 240;
    other->SetDefaultBodyAndLeg();
    EXPECT_TRUE(IsSeen(*other));

    CharacterMotion &motion = *other->motion;
    motion.isTeleporting = true;
    motion.teleportX = 200;
    motion.teleportY = 240;
    // One update is enough to hide the character, and ten more must finish the teleport.
    other->Update();
    EXPECT_FALSE(IsSeen(*other));
    for (int step = 0; step < 10; ++step) other->Update();
    EXPECT_EQ(other->x, 200);
    EXPECT_TRUE(IsSeen(*other));
}

// What is said to the player stays until they have read it, also when they leave the speaker.
TEST_F(CharacterTest, KeepsWhatIsSaidWhoeverIsNear) {
    const Ref<Player> player = Player::Me();
    const auto speaker = Make<AuraCharacter>(1, Character::Standing, 600, 240, 5, 0);
    for (bool isTalking : {false, true}) {
        InfoPopup::ShowPagedText("Xin chào", speaker);
        if (isTalking) player->focusAura = speaker;
        // The shared step counter is the loop variable itself, so the player is updated at steps 0
        // to 3 and the popup has to outlast all four.
        for (GameTime::stepCount = 0; GameTime::stepCount < 4; ++GameTime::stepCount)
            player->UpdateAutoFocus();
        EXPECT_TRUE(InfoPopup::currentPopup);
        InfoPopup::CloseAll();
    }
}

// Another player is where the server saw it last, and falls when that was in the air.
TEST_F(CharacterTest, FollowsWhereItWasSeen) {
    const struct {
        int x, y;
        // Places are reported one after another, ten steps apart. The second case ends in the air
        // at y 150 and must still come down to 240.
        std::vector<std::pair<int, int>> seen;
        int endX;
    } cases[] = {{100, 240, {{190, 240}}, 190},
                 {100, 240, {{160, 150}}, 160},
                 {100, 240, {{110, 170}, {150, 160}, {170, 240}}, 170},
                 {300, 100, {{240, 240}}, 240}};
    for (const auto &c : cases) {
        auto other = Make<Character>();
        other->hp = other->maxHp = 100;
        other->x = c.x;
        other->y = c.y;
        for (const auto &[x, y] : c.seen) {
            other->MoveTo(x, y, 0);
            for (int step = 0; step < 10; ++step) other->Update();
        }
        // Sixty steps let it settle; in the next thirty it may not move by a single pixel.
        for (int step = 0; step < 60; ++step) other->Update();
        for (int step = 0; step < 30; ++step) {
            other->Update();
            ASSERT_EQ(std::pair(other->x, other->y), std::pair(c.endX, 240)) << c.endX;
        }
    }
}

}  // namespace
