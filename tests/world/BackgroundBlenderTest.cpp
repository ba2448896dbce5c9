/*
 * Checks that a background picture takes on a tint that depends on the tile set, and that the
 * tinted picture is kept in the record store for later runs. Each test calls Tint, which prepares
 * the blended image and reads one pixel from the shared image table. Removing the blended entry
 * from that table plays the part of a new run, since the record stays behind.
 */
#include "core/RecordStore.h"
#include "gfx/GraphicsContext.h"
#include "gfx/Image.h"
#include "host/Texture.h"
#include "tests/support/ClientTest.h"
#include "world/BackgroundBlender.h"
#include "world/BackgroundItem.h"
#include "world/TileMap.h"

namespace {

// 8 x 8 pixels of 4 bytes make the 256; alpha gets the shade too.
host::Pixels Square(std::uint8_t shade) {
    return {8, 8, std::vector<std::uint8_t>(256, shade)};
}

Ref<Image> Grey(std::uint8_t shade) {
    return Image::FromTexture(host::Texture::FromPixels(Square(shade)));
}

struct BackgroundBlenderTest : ClientTest {
    BackgroundBlenderTest() {
        GraphicsContext::zoom = 2;
        TileMap::tileSetId = 12;
        item.imageId = 5;
        item.layer = 1;
        BackgroundItem::images.Put("5", Grey(0x80));
    }
    int Tint() {
        item.PrepareBlendedImage();
        return BackgroundItem::images.Get(item.BlendedKey())->GetRgb(0, 0);
    }

    BackgroundItem item;
};

TEST_F(BackgroundBlenderTest, TintsOnceForEachTileSet) {
    int dark = Tint();
    EXPECT_LT(dark, 0x808080);

    // The next run finds it, and doesn't need the plain picture's colour.
    BackgroundItem::images.Remove(item.BlendedKey());
    BackgroundItem::images.Put("5", Grey(0xFF));
    EXPECT_EQ(Tint(), dark);

    TileMap::tileSetId = 4;
    EXPECT_GT(Tint(), 0xC0C0C0);
}

TEST_F(BackgroundBlenderTest, TintsANewerPictureAnew) {
    const int dark = Tint();
    BackgroundItem::images.Clear();
    item.LoadPlainImage();  // asks for it
    BackgroundItem::ReceiveImage(5, Square(0xFF).ToPng());
    EXPECT_GT(Tint(), dark);
}

TEST_F(BackgroundBlenderTest, HealsADamagedRecord) {
    ExpectError("CREAT IMAGE FROM ARRAY FAIL");
    int dark = Tint();
    BackgroundItem::images.Remove(item.BlendedKey());
    // The name repeats the fixture's values: zoom 2, image 5, layer 1, tile set 12. If they
    // change, this must follow, or the damage lands in a record that isn't read.
    RecordStore::SaveData("x2blend5layer1set12", {1, 2, 12});
    EXPECT_EQ(Tint(), dark);
    EXPECT_GT(RecordStore::LoadData("x2blend5layer1set12")->size(), 3u);
}

}  // namespace
